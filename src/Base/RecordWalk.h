#pragma once

#include "Base/Record.h"

namespace Base
{

// A value somewhere inside of a record.
struct InnerValue
{
    const ValueType& type;
    void* value;
    const RecordMember* member; // Where it stands, perhaps in a list. Null for a value that no record holds.
    const std::string& path;    // "SpecialOffersConfig.Offers[2].MinimumLeagueId"
};

using ValueVisitor = std::function<void(const InnerValue&)>;

// Visits all that a record holds, at any depth: first a member, a list or an element, then what is in it. The visitor
// may change what it gets. Authored objects are not entered.
void ForEachValue(Record& record, const ValueVisitor& visit);
void ForEachValue(const Record& record, const ValueVisitor& visit); // for one that only reads
void ForEachValue(const ValueType& type, void* value, const ValueVisitor& visit);

}
