#pragma once

#include "Base/Record.h"

// How copying, comparing, reading and writing reach the values of members whose types they know only by description.
namespace Base::Details
{

constexpr int DeepestNesting = 256;

int64_t IntegerIn(const ValueType& type, const void* value);            // Of a whole number or an enumeration.
bool TryPutInteger(const ValueType& type, void* value, int64_t number); // False when it does not fit.

const Record* RecordIn(const ValueType& type, const void* value); // Of Ref and std::unique_ptr.
void PutRecord(const ValueType& type, void* value, std::unique_ptr<Record> record);

bool IsNull(const ValueType& type, const void* value); // Null, absent or an empty text.
void ClearValue(const ValueType& type, void* value);

inline const void* PlaceOf(const RecordMember& member, const void* record)
{
    return static_cast<const char*>(record) + member.offset;
}

inline void* PlaceOf(const RecordMember& member, void* record) { return static_cast<char*>(record) + member.offset; }

// The members that carry data, those of the base classes first.
template<class Function>
void ForEachMember(const RecordTable& table, Function&& function)
{
    if (table.parent)
        ForEachMember(*table.parent, function);
    for (size_t i = 0; i < table.memberCount; i++)
        if (table.members[i].use != MemberUse::Former)
            function(table.members[i]);
}

// Among the classes that the RECORD_FAMILY of `declared` names, at any depth, the first that fits; null for none.
template<class Condition>
const RecordTable* FindClass(const RecordTable& declared, const Condition& fits)
{
    for (size_t i = 0; i < declared.classCount; i++)
    {
        const RecordTable& candidate = *declared.classes[i];
        if (fits(candidate))
            return &candidate;
        if (&candidate != &declared)
            if (const RecordTable* found = FindClass(candidate, fits))
                return found;
    }
    return nullptr;
}

}
