#pragma once

#include <string>
#include <vector>

namespace Base
{

struct Record;
struct RecordTable;

// For tests of many records at once. Gives every member in the record's table a value, and does the same in all
// sub-records. All numbers and texts are different. If the elements of a list may be of several classes, the list gets
// one element of each. Pointers to authored objects, and lists of such pointers, are not changed.
void FillMembers(Record& record);

// Finds members that are missing in their record's table: such members are neither stored nor copied. Checks the record
// and all records that it can hold. A result looks like "PlayerDocument, after Count". A missing member that is
// smaller than 8 bytes may be overlooked.
std::vector<std::string> FindForgottenMembers(const RecordTable& root);

}
