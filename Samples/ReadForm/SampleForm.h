// A form to try the system on: lines of digits, drawn with a pen whose hand is not quite steady.
#pragma once
#include "PnmImage.h"

CPnmImage DrawSampleForm();
