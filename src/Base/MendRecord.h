#pragma once

namespace Base
{

struct Record;

// Takes null records out of lists and maps, at any depth.
void RemoveNullRecords(Record& record);

}
