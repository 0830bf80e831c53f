#pragma once

#include "Base/Record.h"

// Access to members whose types are known only by their descriptions. Used for copying, comparing, reading and writing.
namespace Base::Details
{

constexpr int DeepestNesting = 256;

int64_t IntegerIn(const ValueType& type, const void* value); // returns a whole number or an enumeration's number
bool TryPutInteger(const ValueType& type, void* value, int64_t number); // returns false if the number does not fit

// These functions are for Ref and std::unique_ptr.
const Record* RecordIn(const ValueType& type, const void* value);
inline Record* RecordIn(const ValueType& type, void* value)
{
    return const_cast<Record*>(RecordIn(type, static_cast<const void*>(value)));
}
void PutRecord(const ValueType& type, void* value, std::unique_ptr<Record> record);

bool IsNull(const ValueType& type, const void* value); // true for null, an empty optional and an empty text
void ClearValue(const ValueType& type, void* value);

inline const void* PlaceOf(const RecordMember& member, const void* record)
{
    return static_cast<const char*>(record) + member.offset;
}

inline void* PlaceOf(const RecordMember& member, void* record) { return static_cast<char*>(record) + member.offset; }

// Calls the function for all members except former keys. The members of the base classes come first.
template<class Function>
void ForEachMember(const RecordTable& table, Function&& function)
{
    if (table.parent)
        ForEachMember(*table.parent, function);
    for (size_t i = 0; i < table.memberCount; i++)
        if (table.members[i].use != MemberUse::Former)
            function(table.members[i]);
}

// Searches the classes that are listed in the RECORD_FAMILY of `declared`, and in the families of those classes.
// Returns the first class that fits, or null.
template<class Condition>
const RecordTable* FindClass(const RecordTable& declared, const Condition& fits)
{
    for (size_t i = 0; i < declared.classCount; i++)
    {
        const RecordTable& candidate = *declared.classes[i];
        if (fits(candidate))
            return &candidate;
        if (&candidate != &declared) // Otherwise a class in its own family would be searched forever.
            if (const RecordTable* found = FindClass(candidate, fits))
                return found;
    }
    return nullptr;
}

}
