#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
}

namespace Tovrask::Bravadon::Networking
{

// What becomes of a record when this member has something that the game does not know, such as a name that its catalog
// lacks, an enumeration's word, or a price below nothing.
enum class MemberRole : uint8_t
{
    Plain,  // The record is left out. Of a list or a record, only the unknown part is.
    Hint,   // Only the value itself is gone, as if nobody had set it. Places in a list stay, but empty.
    Needed, // The record is left out when nothing remains here, or nothing was here.
    Whole,  // The record is left out when it is, or any element of the list. Goods that are paid for come together.
    AsIs,   // Nothing in it is looked at. Half of it would be worse than none, and whoever takes it checks the whole.
};

using NameCheck = bool (*)(std::string_view name, const Config::Catalogs& catalogs, const Record& owner);

struct Naming
{
    const RecordTable* record;
    std::string_view member;
    MemberRole role;
    NameCheck isKnown;          // Of a text or of a list's texts. Null when they name nothing.
    int64_t lowest = INT64_MIN; // Of a whole number.
};

// How the member is described; null: it is Plain and names nothing.
const Naming* FindNaming(const RecordMember& member);

}
