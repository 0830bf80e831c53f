#include "Base/RecordMapper.h"
#include "Base/RecordValues.h"

#include <map>

namespace Base
{

using namespace Details;

namespace
{

template<class T>
const T& As(const void* value)
{
    return *static_cast<const T*>(value);
}

template<class T>
T& As(void* value)
{
    return *static_cast<T*>(value);
}

// Skips former keys, because their members are also listed with their present keys.
const RecordMember* FindMember(const RecordTable& table, std::string_view name)
{
    for (const RecordTable* part = &table; part; part = part->parent)
        for (size_t i = 0; i < part->memberCount; i++)
            if (part->members[i].use != MemberUse::Former && part->members[i].name == name)
                return &part->members[i];
    return nullptr;
}

// Returns the nearest number that fits into the type.
int64_t NearestIn(const ValueType& type, int64_t number)
{
    if (type.size == sizeof(int64_t)) // All numbers fit, except negative ones in an unsigned type.
        return type.isSigned ? number : std::max<int64_t>(number, 0);

    const int64_t count = int64_t(1) << (8 * type.size);
    return type.isSigned ? std::clamp(number, -count / 2, count / 2 - 1) : std::clamp<int64_t>(number, 0, count - 1);
}

// If `value` holds a number that its enumeration lacks, returns that number. Otherwise, and for flags, returns nothing.
std::optional<int64_t> FindUnknownValue(const ValueType& type, const void* value)
{
    if (type.kind == ValueKind::Optional && type.optional->get(value))
        return FindUnknownValue(*type.element, type.optional->get(value));
    if (type.kind != ValueKind::Enum || type.enumeration().isFlags)
        return std::nullopt;

    const int64_t number = IntegerIn(type, value);
    return type.enumeration().Find(number) ? std::nullopt : std::optional(number);
}

void CheckEnumeration(const RecordMember& member, const ValueType& type, const void* value)
{
    const std::optional<int64_t> number = FindUnknownValue(type, value);
    if (!number)
        return;

    const EnumTable& table = (type.kind == ValueKind::Optional ? *type.element : type).enumeration();
    throw ArgumentOutOfRangeException(
        std::string(member.name), std::to_string(*number) + " is no " + std::string(table.name) + ".");
}

}

// Copies values, also between different classes whose members have the same names.
class RecordCopier
{
public:
    explicit RecordCopier(const RecordMapper* mapper = nullptr) : mapper(mapper) {}

    std::unique_ptr<Record> Copy(const Record& from, const RecordTable& to, const Record* defaults = nullptr)
    {
        ++depth;
        const Finally leave([this] { --depth; });
        if (depth > DeepestNesting)
            throw InvalidOperationException("This " + std::string(to.name) + " cannot be copied: it contains itself.");
        if (!to.create)
            throw InvalidOperationException(std::string(to.name) + " is abstract: this " +
                                            std::string(from.GetRecordTable().name) + " cannot become one.");

        std::unique_ptr<Record> copy(to.create());
        // Defaults of another derived class are ignored, because they have other members.
        const bool hasDefaults = defaults && &defaults->GetRecordTable() == &to;
        CopyMembers(from, *copy, hasDefaults ? defaults : nullptr);
        return copy;
    }

    void CopyMembers(const Record& from, Record& to, const Record* defaults)
    {
        const RecordTable& fromTable = from.GetRecordTable();
        const RecordTable& toTable = to.GetRecordTable();
        CopyMembers(fromTable, &from, toTable, &to, defaults);
        if (&fromTable == &toTable)
            return; // Rules and checks are only for copies into another class.

        if (mapper)
            for (const RecordMapper::Rule& rule : mapper->rules)
                if (fromTable.Is(*rule.from) && toTable.Is(*rule.to))
                    rule.finish(from, to);
        // Rules may set any number, and members of the same enumeration were copied without a check.
        ForEachMember(
            toTable, [&](const RecordMember& member) { CheckEnumeration(member, *member.type, PlaceOf(member, &to)); });
    }

    // The names of classes that correspond to each other differ only in the last word: HeroDailyDealDocument and
    // HeroDailyDealData.
    static const RecordTable& CounterpartOf(const RecordTable& source, const RecordTable& declared)
    {
        const RecordTable* found = FindClass(declared, [&](const RecordTable& candidate)
            { return WithoutLastWord(candidate.name) == WithoutLastWord(source.name); });
        return found ? *found : declared;
    }

private:
    struct Route
    {
        const RecordMember* from;
        const RecordMember* to;
    };

    // `defaults` has the same class as `to`, or is null.
    void CopyMembers(
        const RecordTable& fromTable, const void* from, const RecordTable& toTable, void* to, const void* defaults)
    {
        if (&fromTable == &toTable)
            return ForEachMember(toTable,
                [&](const RecordMember& member) {
                    CopyMember({&member, &member}, from, to, defaults);
                });

        for (const Route& route : RoutesBetween(fromTable, toTable))
            CopyMember(route, from, to, defaults);
    }

    // Cached, so that a copy of many records compares the members of two classes only once.
    const std::vector<Route>& RoutesBetween(const RecordTable& from, const RecordTable& to)
    {
        const auto cached = routes.find({&from, &to});
        if (cached != routes.end())
            return cached->second;

        std::vector<Route> found;
        ForEachMember(to,
            [&](const RecordMember& member)
            {
                const RecordMember* source = FindSource(from, to, member.name);
                if (!source)
                    return;
                if (source->type->kind != member.type->kind)
                    throw InvalidCastException(std::string(member.name) + " is of another kind in " +
                                               std::string(from.name) + " than in " + std::string(to.name) + ".");
                found.push_back({.from = source, .to = &member});
            });
        return routes.emplace(std::pair(&from, &to), std::move(found)).first->second;
    }

    const RecordMember* FindSource(
        const RecordTable& fromTable, const RecordTable& toTable, std::string_view toName) const
    {
        if (mapper)
            for (const RecordMapper::Name& pair : mapper->names)
            {
                if (pair.name == toName && toTable.Is(*pair.table))
                    return FindMember(fromTable, pair.otherName);
                if (pair.otherName == toName && fromTable.Is(*pair.table))
                    return FindMember(fromTable, pair.name);
            }
        return FindMember(fromTable, toName);
    }

    // Only a null record, list or map is missing. An empty text or optional is a value of its own, such as "no date".
    static bool IsMissing(const ValueType& type, const void* value)
    {
        const bool canBeMissing =
            type.kind == ValueKind::Record || type.kind == ValueKind::List || type.kind == ValueKind::Map;
        return canBeMissing && IsNull(type, value);
    }

    // Copies the member's value from `fromRecord`. If the value is missing there, copies the value from `defaults`. If
    // both values are missing, `toRecord` keeps its own value, except in a clone.
    void CopyMember(const Route& route, const void* fromRecord, void* toRecord, const void* defaults)
    {
        const ValueType& fromType = *route.from->type;
        const ValueType& toType = *route.to->type;
        const void* from = PlaceOf(*route.from, fromRecord);
        void* to = PlaceOf(*route.to, toRecord);
        const void* defaultValue = defaults ? PlaceOf(*route.to, defaults) : nullptr;
        if (mapper && mapper->skipsUnknownValues && FindUnknownValue(fromType, from))
            return;

        if (!IsMissing(fromType, from))
        {
            if (defaultValue && toType.kind == ValueKind::Record) // The inner record may need the inner defaults.
                CopyRecord(fromType, RecordIn(fromType, from), toType, to, RecordIn(toType, defaultValue));
            else
                CopyValue(fromType, from, toType, to);
            return;
        }

        const bool isSameMember = route.from == route.to;
        if (defaultValue && !IsNull(toType, defaultValue))
            CopyValue(toType, defaultValue, toType, to);
        else if (isSameMember) // In a clone, null must be copied, too.
            ClearValue(toType, to);
    }

    void CopyValue(const ValueType& fromType, const void* from, const ValueType& toType, void* to)
    {
        switch (toType.kind)
        {
        case ValueKind::Bool:
            As<bool>(to) = As<bool>(from);
            break;
        case ValueKind::Integer:
            CopyInteger(fromType, IntegerIn(fromType, from), toType, to);
            break;
        case ValueKind::Enum:
            CopyInteger(fromType, EnumValueFor(fromType, IntegerIn(fromType, from), toType), toType, to);
            break;
        case ValueKind::Float:
            As<float>(to) = As<float>(from);
            break;
        case ValueKind::Double:
            As<double>(to) = As<double>(from);
            break;
        case ValueKind::Text:
            As<std::string>(to) = As<std::string>(from);
            break;
        case ValueKind::Date:
            As<DateTime>(to) = As<DateTime>(from);
            break;
        case ValueKind::Span:
            As<TimeSpan>(to) = As<TimeSpan>(from);
            break;
        case ValueKind::Custom:
            NeedSameType(fromType.custom == toType.custom);
            toType.custom->copy(from, to);
            break;
        case ValueKind::Optional:
            CopyOptional(fromType, from, toType, to);
            break;
        case ValueKind::Struct:
            CopyMembers(*fromType.record, from, *toType.record, to, /*defaults=*/nullptr);
            break;
        case ValueKind::Record:
        case ValueKind::Owned:
            CopyRecord(fromType, RecordIn(fromType, from), toType, to);
            break;
        case ValueKind::Authored:
            CopyAuthored(fromType.pointer->get(from), toType, to);
            break;
        case ValueKind::List:
            CopyList(fromType, from, toType, to);
            break;
        case ValueKind::Map:
            CopyMap(fromType, from, toType, to);
            break;
        }
    }

    static void NeedSameType(bool isSame)
    {
        if (!isSame)
            throw InvalidCastException("Two members with the same name have different types.");
    }

    static void CopyInteger(const ValueType& fromType, int64_t number, const ValueType& toType, void* to)
    {
        const bool isSame = fromType.size == toType.size && fromType.isSigned == toType.isSigned;
        TryPutInteger(toType, to, isSame ? number : NearestIn(toType, number));
    }

    // The values of corresponding enumerations have the same names, but not always the same numbers. No flags have a
    // corresponding enumeration, so `number` is a single value.
    static int64_t EnumValueFor(const ValueType& fromType, int64_t number, const ValueType& toType)
    {
        if (fromType.enumeration == toType.enumeration)
            return number;

        const EnumTable& table = toType.enumeration();
        const EnumValue* source = fromType.enumeration().Find(number);
        const EnumValue* found = source ? table.FindName(source->name) : nullptr;
        if (!found)
        {
            const std::string missing = source ? std::string(source->name) : std::to_string(number);
            throw ArgumentOutOfRangeException(
                std::string(table.name), std::string(table.name) + " has no value for " + missing + ".");
        }
        return found->value;
    }

    void CopyOptional(const ValueType& fromType, const void* from, const ValueType& toType, void* to)
    {
        NeedSameType(fromType.element->kind == toType.element->kind);
        if (const void* value = fromType.optional->get(from))
            CopyValue(*fromType.element, value, *toType.element, toType.optional->create(to));
        else
            toType.optional->clear(to);
    }

    void CopyRecord(const ValueType& fromType, const Record* from, const ValueType& toType, void* to,
        const Record* defaults = nullptr)
    {
        if (!from)
            return ClearValue(toType, to);

        const RecordTable& source = from->GetRecordTable();
        const bool isSameType = fromType.record == toType.record;
        const RecordTable& target = isSameType ? source : CounterpartOf(source, *toType.record);
        PutRecord(toType, to, Copy(*from, target, defaults));
    }

    static std::string_view WithoutLastWord(std::string_view name)
    {
        return name.substr(0, name.find_last_of("ABCDEFGHIJKLMNOPQRSTUVWXYZ"));
    }

    static void CopyAuthored(const Record* from, const ValueType& toType, void* to)
    {
        NeedSameType(!from || from->GetRecordTable().Is(*toType.record));
        toType.pointer->set(to, from);
    }

    void CopyList(const ValueType& fromType, const void* from, const ValueType& toType, void* to)
    {
        NeedSameType(fromType.element->kind == toType.element->kind);
        if (fromType.list->isNull(from))
            return toType.list->clear(to);

        const size_t size = fromType.list->size(from);
        toType.list->create(to, size);
        for (size_t i = 0; i < size; i++)
            CopyValue(*fromType.element, fromType.list->at(from, i), *toType.element, toType.list->at(to, i));
    }

    void CopyMap(const ValueType& fromType, const void* from, const ValueType& toType, void* to)
    {
        NeedSameType(fromType.element->kind == toType.element->kind);
        if (fromType.map->isNull(from))
            return toType.map->clear(to);

        const size_t size = fromType.map->size(from);
        toType.map->create(to, size);
        for (size_t i = 0; i < size; i++)
            CopyValue(*fromType.element, fromType.map->at(from, i), *toType.element,
                toType.map->add(to, fromType.map->key(from, i)));
    }

    const RecordMapper* mapper;
    std::map<std::pair<const RecordTable*, const RecordTable*>, std::vector<Route>> routes;
    int depth = 0;
};

std::unique_ptr<Record> RecordMapper::Make(const Record* from, const RecordTable& to, const Record* defaults) const
{
    if (!from)
        return nullptr;

    const RecordTable& counterpart = RecordCopier::CounterpartOf(from->GetRecordTable(), to);
    return RecordCopier(this).Copy(*from, counterpart, defaults);
}

Ref<Record> CloneRecord(const Record* record)
{
    return Ref<Record>(record ? RecordCopier().Copy(*record, record->GetRecordTable()).release() : nullptr);
}

void CopyMembers(const Record& from, Record& to, const Record* defaults)
{
    if (defaults && &defaults->GetRecordTable() != &to.GetRecordTable())
        throw ArgumentException("The defaults are of another class than the record that needs them.", "defaults");

    RecordCopier().CopyMembers(from, to, defaults);
}

}
