#pragma once

namespace Base
{

struct Record;

// For tests of many records at once: gives every described member a value of its own, down to the last sub-record.
// Where several classes may stand, a list gets one of each. Pointers to authored objects and lists of them stay as they
// are.
void FillMembers(Record& record);

}
