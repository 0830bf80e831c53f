#pragma once

#include "Base/Record.h"

namespace Base
{

// A value somewhere inside of a record.
struct InnerValue
{
    const ValueType& type;
    void* value;
    const RecordMember* member; // the member that contains the value, perhaps in a list; null if no record contains it
    const std::string& path;    // "SpecialOffersConfig.Offers[2].MinimumLeagueId"
};

using ValueVisitor = std::function<void(const InnerValue&)>;

// Visits all values in a record, at any depth. A list or record is visited before the values in it. The visitor may
// change the values. Values inside authored objects are not visited.
void ForEachValue(Record& record, const ValueVisitor& visit);
void ForEachValue(const Record& record, const ValueVisitor& visit); // for visitors that only read
void ForEachValue(const ValueType& type, void* value, const ValueVisitor& visit);

}
