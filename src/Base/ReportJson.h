#pragma once

#include "Base/Record.h"

// JSON for analytics and for the pages of the news. Null, empty texts and false are left out. But empty lists are
// written. An optional text or bool is written whenever it has a value.
//
// Members marked ALWAYS come first, then the others. In both groups, a record's own members come before the inherited
// ones. A member that has the same key as an inherited member replaces it. Floating-point numbers have a point or an
// exponent, and dates are texts.
namespace Base
{

std::string WriteReportJson(const Record* record);

}
