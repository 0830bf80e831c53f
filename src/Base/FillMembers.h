#pragma once

#include <string>
#include <vector>

namespace Base
{

struct Record;
struct RecordTable;

// For tests of many records at once: gives every described member a value, down to the last sub-record. Numbers and
// texts differ from each other. Where several classes may stand, a list gets one of each. Pointers to authored objects
// and lists of them stay as they are.
void FillMembers(Record& record);

// A member that no table names is neither stored nor copied. This finds room for one in a record and in all that it can
// hold: "PlayerDocument, behind Count". What is smaller than 8 bytes may hide between others.
std::vector<std::string> FindForgottenMembers(const RecordTable& root);

}
