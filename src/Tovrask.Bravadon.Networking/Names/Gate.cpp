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
    bool Clean(const ValueType& type, void* value, const Naming* naming, const Record* owner)
    {
        switch (type.kind)
        {
        case ValueKind::Text:
            return CheckName(*static_cast<const std::string*>(value), naming, owner);
        case ValueKind::Integer:
            return CheckNumber(Details::IntegerIn(type, value), naming);
        case ValueKind::Enum:
            return CheckEnum(type, value);
        case ValueKind::Optional:
        {
            void* present = type.optional->get(value);
            return !present || Clean(*type.element, present, naming, owner);
        }
        case ValueKind::Struct:
            return CleanMembers(*type.record, value, owner);
        case ValueKind::Record:
        case ValueKind::Owned:
            if (Record* record = Details::RecordIn(type, value))
                return CleanMembers(record->GetRecordTable(), record, record);
            return true;
        case ValueKind::List:
            CleanList(type, value, naming, owner);
            return true;
        case ValueKind::Map:
            CleanMap(type, value, owner);
            return true;
        default:
            return true; // All other kinds of values are always valid.
        }
    }

    // Cleans all members and returns whether the record can still be used.
    bool CleanMembers(const RecordTable& table, void* record, const Record* owner)
    {
        bool isUsable = true;
        Details::ForEachMember(table,
            [&](const RecordMember& member)
            {
                const size_t length = path.size();
                path.append(path.empty() ? "" : ".").append(member.name);
                if (!CleanMember(member, Details::PlaceOf(member, record), owner))
                    isUsable = false;
                path.resize(length);
            });
        return isUsable;
    }

private:
    // Cleans a member and returns whether its record can still be used. The member's role decides this.
    bool CleanMember(const RecordMember& member, void* value, const Record* owner)
    {
        const Naming* naming = FindNaming(member);
        const MemberRole role = naming ? naming->role : MemberRole::Plain;
        if (role == MemberRole::AsIs)
            return true;

        // The parts of a list are its elements. Any other member has one part, or none if the member is null.
        const size_t partsBefore = CountParts(*member.type, value);
        const bool isUsable = Clean(*member.type, value, naming, owner);
        if (!isUsable)
            Details::ClearValue(*member.type, value);
        const size_t partsLeft = CountParts(*member.type, value);
        switch (role)
        {
        case MemberRole::Hint: // The record does not need this member.
            return true;
        case MemberRole::Whole: // The record needs all parts of this member.
            return partsLeft == partsBefore;
        case MemberRole::Needed: // The record needs at least one part of this member.
            if (partsBefore == 0)
                AddUnknown("missing");
            return partsLeft > 0;
        case MemberRole::Plain:
        case MemberRole::AsIs:
            break;
        }
        // If a plain record cannot be used, only this member is cleared, and its owner stays. Members that the owner
        // needs have the role Needed or Whole.
        const ValueKind kind = member.type->kind;
        return isUsable || kind == ValueKind::Record || kind == ValueKind::Owned;
    }

    static size_t CountParts(const ValueType& type, const void* value)
    {
        return type.kind == ValueKind::List ? type.list->size(value) : !Details::IsNull(type, value);
    }

    bool CheckName(const std::string& name, const Naming* naming, const Record* owner)
    {
        if (!naming || !naming->isKnown || naming->isKnown(name, catalogs, *owner))
            return true;
        AddUnknown("'" + name + "'");
        return false;
    }

    bool CheckNumber(int64_t number, const Naming* naming)
    {
        if (!naming || number >= naming->lowest)
            return true;
        AddUnknown(std::to_string(number));
        return false;
    }

    bool CheckEnum(const ValueType& type, const void* value)
    {
        const EnumTable& table = type.enumeration();
        const int64_t number = Details::IntegerIn(type, value);
        // A member that is missing in the JSON text can be 0, even if the enumeration has no such value.
        if (number == 0 || table.isFlags || table.Find(number))
            return true;
        AddUnknown("no " + std::string(table.name));
        return false;
    }

    void AddUnknown(const std::string& text) { unknown.push_back(path + ": " + text); }

    void CleanList(const ValueType& type, void* value, const Naming* naming, const Record* owner)
    {
        if (naming && naming->role == MemberRole::Hint)
            ClearUnusableElements(type, value, naming, owner);
        else
            RemoveUnusableElements(type, value, naming, owner);
    }

    // An unusable element becomes empty, so that the other elements keep their places.
    void ClearUnusableElements(const ValueType& type, void* value, const Naming* naming, const Record* owner)
    {
        const ListOperations& list = *type.list;
        for (size_t i = 0; i < list.size(value); i++)
            if (!CleanElement(std::to_string(i), *type.element, list.at(value, i), naming, owner))
                Details::ClearValue(*type.element, list.at(value, i));
    }

    void RemoveUnusableElements(const ValueType& type, void* value, const Naming* naming, const Record* owner)
    {
        const ListOperations& list = *type.list;
        const size_t size = list.size(value);
        size_t index = 0; // the element's place in the received list, for the log
        const auto isUnusable = [&](void* element)
        {
            const std::string key = std::to_string(index++);
            return !CleanElement(key, *type.element, element, naming, owner);
        };
        list.removeIf(value, isUnusable);
        // If no element is left, the list is set to null. The game replaces a null table by the authored table.
        if (size > 0 && list.size(value) == 0)
            list.clear(value);
    }

    void CleanMap(const ValueType& type, void* value, const Record* owner)
    {
        type.map->removeIf(value, [&](const std::string& key, void* element)
            { return !CleanElement(key, *type.element, element, /*naming=*/nullptr, owner); });
    }

    bool CleanElement(
        const std::string& key, const ValueType& type, void* element, const Naming* naming, const Record* owner)
    {
        const size_t length = path.size();
        path += "[" + key + "]";
        const bool isUsable = Clean(type, element, naming, owner);
        path.resize(length);
        return isUsable;
    }

    const Config::Catalogs& catalogs;
    std::string path; // "Offers[2].Packs[0].IapId"
};

}

std::vector<std::string> LeaveOutUnknown(Record& record, const Config::Catalogs& catalogs)
{
    Walk walk(catalogs);
    walk.CleanMembers(record.GetRecordTable(), &record, &record);
    return walk.unknown;
}

Gate::Gate(const Config::Catalogs& catalogs) : catalogs(catalogs), previous(std::exchange(current, this)) {}

Gate::~Gate() { current = previous; }

void Gate::Clean(const ValueType& type, void* value)
{
    if (!current)
        return; // There is no game, as in tests of the server.

    if (onArrival)
        onArrival(type, value);

    Walk walk(current->catalogs);
    if (!walk.Clean(type, value, /*naming=*/nullptr, /*owner=*/nullptr))
        Details::ClearValue(type, value);
    // The log names the type of the record or, for a list, the type of its elements.
    const RecordTable* record = type.element ? type.element->record : type.record;
    current->LogUnknown(walk.unknown, record ? record->name : "An answer");
}

void Gate::LogUnknown(const std::vector<std::string>& unknown, std::string_view source)
{
    for (const std::string& text : unknown)
        if (logged.insert(text).second)
            Host::WriteLog(
                Host::LogKind::Warning, std::string(source) + " has something that this version cannot use. " + text);
}

}
