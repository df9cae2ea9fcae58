// A form to try the system on: lines of digits, drawn with a pen whose hand is not quite steady.
#pragma once
#include "PnmImage.h"

// The pitch counts in widths of a digit: from 1 downwards neighbours touch.
CPnmImage DrawDigits( const std::vector<std::string>& lines, double pitch = 1.3 );
CPnmImage DrawSampleForm();
