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
    Plain,  // The record is removed. But a member that is a list or a record only loses its unknown part.
    Hint,   // Only the value is cleared. In a list, an unknown element becomes empty, but keeps its place.
    Needed, // The record is removed if the member is empty, or if all its parts are unknown.
    Whole,  // The record is removed if the member or an element of its list is removed. Paid goods must be complete.
    // The member is not checked here, because it is useless if a part is removed. The code that uses the member checks
    // it as a whole.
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
