#pragma once

#include "Base/Record.h"

// JSON for analytics and pages of news. What says nothing is left out: null, an empty text, false. An optional
// text, list or bool is written whenever it has a value.
//
// Members marked ALWAYS come first, then the others; among both, a record's own ones before the inherited ones. One
// with the key of an inherited member replaces it. Fractions have a point or an exponent, and dates are texts.
namespace Base
{

std::string WriteReportJson(const Record* record);

}
