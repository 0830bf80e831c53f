#include "Tovrask.Bravadon.Networking/Names/Gate.h"

#include "Base/RecordValues.h"
#include "Host/Log.h"
#include "Tovrask.Bravadon.Networking/Names/Naming.h"

namespace Tovrask::Bravadon::Networking
{

namespace
{

Gate* current = nullptr; // Null without a game, as in tests of the server.

// Goes through a value and removes all unknown parts.
class Walk
{
public:
    explicit Walk(const Config::Catalogs& catalogs) : catalogs(catalogs) {}

    std::vector<std::string> unknown;

    // Removes the unknown parts of a value and returns whether the rest can be used. `naming` describes the member that
    // holds the value.
    bool Check(const ValueType& type, void* value, const Naming* naming, const Record* owner)
    {
        switch (type.kind)
        {
        case ValueKind::Text:
            return CheckName(*static_cast<const std::string*>(value), naming, owner);
        case ValueKind::Integer:
            return CheckNumber(Details::IntegerIn(type, value), naming);
        case ValueKind::Enum:
            return CheckWord(type, value);
        case ValueKind::Optional:
        {
            void* present = type.optional->get(value);
            return !present || Check(*type.element, present, naming, owner);
        }
        case ValueKind::Struct:
            return CheckMembers(*type.record, value, owner);
        case ValueKind::Record:
        case ValueKind::Owned:
            if (Record* record = Details::RecordIn(type, value))
                return CheckMembers(record->GetRecordTable(), record, record);
            return true;
        case ValueKind::List:
            CheckList(type, value, naming, owner);
            return true;
        case ValueKind::Map:
            CheckMap(type, value, owner);
            return true;
        default:
            return true;
        }
    }

    bool CheckMembers(const RecordTable& table, void* record, const Record* owner)
    {
        bool makesSense = true;
        Details::ForEachMember(table,
            [&](const RecordMember& member)
            {
                const size_t length = place.size();
                place.append(place.empty() ? "" : ".").append(member.name);
                makesSense &= CheckMember(member, Details::PlaceOf(member, record), owner);
                place.resize(length);
            });
        return makesSense;
    }

private:
    // Returns whether the record that has this member can still be used. The member's role decides this.
    bool CheckMember(const RecordMember& member, void* value, const Record* owner)
    {
        const Naming* naming = FindNaming(member);
        const MemberRole role = naming ? naming->role : MemberRole::Plain;
        if (role == MemberRole::AsIs)
            return true;

        const size_t partsBefore = CountParts(*member.type, value);
        const bool makesSense = Check(*member.type, value, naming, owner);
        if (!makesSense)
            Details::ClearValue(*member.type, value);
        const size_t partsLeft = CountParts(*member.type, value);
        switch (role)
        {
        case MemberRole::Hint:
            return true;
        case MemberRole::Whole:
            return partsLeft == partsBefore;
        case MemberRole::Needed:
            if (partsBefore == 0)
                Tell("missing");
            return partsLeft > 0;
        case MemberRole::Plain:
        case MemberRole::AsIs:
            break;
        }
        // If a plain record makes no sense, only this member is cleared, and its owner stays. Members that the owner
        // needs have the role Needed or Whole.
        const ValueKind kind = member.type->kind;
        return makesSense || kind == ValueKind::Record || kind == ValueKind::Owned;
    }

    static size_t CountParts(const ValueType& type, const void* value)
    {
        return type.kind == ValueKind::List ? type.list->size(value) : !Details::IsNull(type, value);
    }

    bool CheckName(const std::string& name, const Naming* naming, const Record* owner)
    {
        if (!naming || !naming->isKnown || naming->isKnown(name, catalogs, *owner))
            return true;
        Tell("'" + name + "'");
        return false;
    }

    bool CheckNumber(int64_t number, const Naming* naming)
    {
        if (!naming || number >= naming->lowest)
            return true;
        Tell(std::to_string(number));
        return false;
    }

    bool CheckWord(const ValueType& type, const void* value)
    {
        const EnumTable& table = type.enumeration();
        const int64_t word = Details::IntegerIn(type, value);
        // A member that is missing in the JSON text can be 0, even if the enumeration has no such value.
        if (word == 0 || table.isFlags || table.Find(word))
            return true;
        Tell("no " + std::string(table.name));
        return false;
    }

    void Tell(const std::string& text) { unknown.push_back(place + ": " + text); }

    void CheckList(const ValueType& type, void* value, const Naming* naming, const Record* owner)
    {
        const ListOperations& list = *type.list;
        const size_t size = list.size(value);
        if (naming && naming->role == MemberRole::Hint)
        {
            for (size_t i = 0; i < size; i++)
                if (!CheckAt(std::to_string(i), *type.element, list.at(value, i), naming, owner))
                    Details::ClearValue(*type.element, list.at(value, i));
            return;
        }

        size_t i = 0;
        list.removeIf(
            value, [&](void* element) { return !CheckAt(std::to_string(i++), *type.element, element, naming, owner); });
        // If no element is left, the list is set to null. The game replaces a null table by the authored table.
        if (size > 0 && list.size(value) == 0)
            list.clear(value);
    }

    void CheckMap(const ValueType& type, void* value, const Record* owner)
    {
        type.map->removeIf(value, [&](const std::string& key, void* element)
            { return !CheckAt(key, *type.element, element, /*naming=*/nullptr, owner); });
    }

    bool CheckAt(
        const std::string& key, const ValueType& type, void* element, const Naming* naming, const Record* owner)
    {
        const size_t length = place.size();
        place += "[" + key + "]";
        const bool makesSense = Check(type, element, naming, owner);
        place.resize(length);
        return makesSense;
    }

    const Config::Catalogs& catalogs;
    std::string place; // "Offers[2].Packs[0].IapId"
};

}

std::vector<std::string> LeaveOutUnknown(Record& record, const Config::Catalogs& catalogs)
{
    Walk walk(catalogs);
    walk.CheckMembers(record.GetRecordTable(), &record, &record);
    return walk.unknown;
}

Gate::Gate(const Config::Catalogs& catalogs) : catalogs(catalogs), previous(std::exchange(current, this)) {}

Gate::~Gate() { current = previous; }

void Gate::Pass(const ValueType& type, void* value)
{
    if (!current)
        return;
    if (onArrival)
        onArrival(type, value);

    Walk walk(current->catalogs);
    if (!walk.Check(type, value, /*naming=*/nullptr, /*owner=*/nullptr))
        Details::ClearValue(type, value);
    const RecordTable* record = type.element ? type.element->record : type.record;
    current->Tell(walk.unknown, record ? record->name : "An answer");
}

void Gate::Tell(const std::vector<std::string>& unknown, std::string_view source)
{
    for (const std::string& text : unknown)
        if (told.insert(text).second)
            Host::WriteLog(
                Host::LogKind::Warning, std::string(source) + " has something that this version cannot use. " + text);
}

}
