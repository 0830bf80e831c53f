#include "Tovrask.Bravadon.Networking/Names/Gate.h"

#include "Base/RecordValues.h"
#include "Host/Log.h"
#include "Tovrask.Bravadon.Networking/Names/Naming.h"

namespace Tovrask::Bravadon::Networking
{
namespace
{
Gate* current = nullptr; // Null without a game, as in the server that comes along with it.

// Walks through a value and takes out what is unknown.
class Walk
{
public:
    explicit Walk(const Config::Catalogs& catalogs) : catalogs(catalogs) {}

    std::vector<std::string> unknown;

    // Whether the value, which stands in this member, still makes sense.
    bool Check(const ValueType& type, void* value, const Naming* naming, const Record* owner)
    {
        switch (type.kind)
        {
        case ValueKind::Text:
            return CheckName(*static_cast<const std::string*>(value), naming, owner);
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
            if (auto* record = const_cast<Record*>(Details::RecordIn(type, value)))
                return CheckMembers(record->GetRecordTable(), record, record);
            return true;
        case ValueKind::List:
            return CheckList(type, value, naming, owner);
        case ValueKind::Map:
            return CheckMap(type, value, owner);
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
    bool CheckMember(const RecordMember& member, void* value, const Record* owner)
    {
        const Naming* naming = FindNaming(member);
        const MemberRole role = naming ? naming->role : MemberRole::Plain;
        if (role == MemberRole::AsIs)
            return true;

        const size_t before = CountParts(*member.type, value);
        const bool makesSense = Check(*member.type, value, naming, owner);
        if (!makesSense)
            Details::ClearValue(*member.type, value);
        switch (role)
        {
        case MemberRole::Hint:
            return true;
        case MemberRole::Whole:
            return CountParts(*member.type, value) == before;
        case MemberRole::Needed:
            return CountParts(*member.type, value) > 0;
        case MemberRole::Plain:
        case MemberRole::AsIs:
            break;
        }
        const ValueKind kind = member.type->kind;
        return makesSense || kind == ValueKind::Record || kind == ValueKind::Owned;
    }

    static size_t CountParts(const ValueType& type, const void* value)
    {
        return type.kind == ValueKind::List ? type.list->size(value) : !Details::IsNull(type, value);
    }

    bool CheckName(const std::string& name, const Naming* naming, const Record* owner)
    {
        if (name.empty() || !naming || !naming->isKnown || naming->isKnown(name, catalogs, *owner))
            return true;
        Tell("'" + name + "'");
        return false;
    }

    bool CheckWord(const ValueType& type, const void* value)
    {
        const EnumTable& table = type.enumeration();
        const int64_t word = Details::IntegerIn(type, value);
        if (word == 0 || table.isFlags || table.Find(word))
            return true;
        Tell("no " + std::string(table.name));
        return false;
    }

    void Tell(const std::string& text) { unknown.push_back(place + ": " + text); }

    bool CheckList(const ValueType& type, void* value, const Naming* naming, const Record* owner)
    {
        const ListOperations& list = *type.list;
        const bool keepsPlaces = naming && naming->role == MemberRole::Hint;
        std::vector<size_t> known;
        for (size_t i = 0; i < list.size(value); i++)
        {
            const size_t length = place.size();
            place += "[" + std::to_string(i) + "]";
            if (Check(*type.element, list.at(value, i), naming, owner))
                known.push_back(i);
            else if (keepsPlaces)
                Details::ClearValue(*type.element, list.at(value, i));
            place.resize(length);
        }
        if (!keepsPlaces && known.size() < list.size(value))
            Keep(known, type, value);
        return true;
    }

    static void Keep(const std::vector<size_t>& places, const ValueType& type, void* value)
    {
        switch (type.element->kind)
        {
        case ValueKind::Text:
            return Keep<std::string>(places, *type.list, value);
        case ValueKind::Record:
            return Keep<Ref<Record>>(places, *type.list, value);
        case ValueKind::Enum:
            return type.element->size == 1 ? Keep<uint8_t>(places, *type.list, value)
                                           : Keep<int>(places, *type.list, value);
        default:
            return; // A struct stays, without its unknown parts.
        }
    }

    template<class T>
    static void Keep(const std::vector<size_t>& places, const ListOperations& list, void* value)
    {
        std::vector<T> kept;
        for (const size_t i : places)
            kept.push_back(*static_cast<const T*>(list.at(value, i)));
        list.create(value, kept.size());
        for (size_t i = 0; i < kept.size(); i++)
            *static_cast<T*>(list.at(value, i)) = kept[i];
        if (kept.empty()) // It is none then: for a table, the authored one counts.
            list.clear(value);
    }

    bool CheckMap(const ValueType& type, void* value, const Record* owner)
    {
        const MapOperations& map = *type.map;
        std::vector<std::pair<std::string, Ref<Record>>> known;
        for (size_t i = 0; i < map.size(value); i++)
        {
            const size_t length = place.size();
            const std::string key = map.key(value, i);
            place += "[" + key + "]";
            if (Check(*type.element, map.at(value, i), nullptr, owner) && type.element->kind == ValueKind::Record)
                known.emplace_back(key, *static_cast<const Ref<Record>*>(map.at(value, i)));
            place.resize(length);
        }
        if (type.element->kind == ValueKind::Record && known.size() < map.size(value))
        {
            map.create(value, known.size());
            for (const auto& [key, record] : known)
                *static_cast<Ref<Record>*>(map.add(value, key)) = record;
        }
        return true;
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
    if (!walk.Check(type, value, nullptr, nullptr))
        Details::ClearValue(type, value);
    const RecordTable* record = type.element ? type.element->record : type.record;
    current->Tell(walk.unknown, record ? record->name : "An answer");
}

void Gate::Tell(const std::vector<std::string>& unknown, std::string_view source)
{
    for (const std::string& text : unknown)
        if (told.insert(text).second)
            Host::WriteLog(Host::LogKind::Warning,
                std::string(source) + " has something that this version does not know. " + text);
}
}
