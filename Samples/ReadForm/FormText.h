// What the module has read on a form, in the order in which people read it.
#pragma once
#include "FormRequests.h"
#include <string>

std::string ToText( const VObj::CUnicodeString& );
// Such as " 7:55".
std::string DescribeReading( const std::string& text, int confidence );
// Fields side by side are one line. After it may come what else its characters and words could be.
std::string WriteLines( const std::vector<CFormPart>&, bool wantsVariants );
