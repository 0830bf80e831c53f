#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
}

namespace Tovrask::Bravadon::Networking
{

// Defines what happens to a record if one of its members has an unknown value. Such a value is, for example, a name
// that its catalog lacks, an enumeration value that the game does not have, or a negative price.
enum class MemberRole : uint8_t
{
    Plain,  // The record is removed. If the member is a list or a record, only the unknown part is removed.
    Hint,   // Only the value is cleared. In a list, an unknown element becomes empty, but keeps its place.
    Needed, // The record is removed if the member is empty, or if nothing known remains in it.
    Whole,  // The record is removed if any part of the member is unknown. Paid goods, for example, must be complete.
    // The member is not checked. A part of it would be worse than nothing, and the code that uses the member checks it
    // as a whole.
    AsIs,
};

using NameCheck = bool (*)(std::string_view name, const Config::Catalogs& catalogs, const Record& owner);

struct Naming
{
    const RecordTable* record;
    std::string_view member;
    MemberRole role;
    NameCheck isKnown;          // checks a text, or each text of a list; null if the texts are not names
    int64_t lowest = INT64_MIN; // the lowest valid value of an integer
};

// Returns the description of the member. Null means that its role is Plain and that it contains no names.
const Naming* FindNaming(const RecordMember& member);

}
