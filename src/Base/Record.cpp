#include "Base/Record.h"

#include "Base/RecordValues.h"
#include "Base/RecordWalk.h"
#include "Base/Unicode.h"

#include <cmath>
#include <cstring>

namespace Base
{

void SharedHandle::Release() noexcept
{
    if (object->handles.fetch_sub(1, std::memory_order_acq_rel) == 1)
        delete object;
}

template class Details::KeyList<std::string>;
template class Details::KeyList<int32_t>;

constinit const RecordTable Record::recordTable{.name = "Record"};

void Details::ThrowRaw(int64_t raw) { throw OverflowException(std::to_string(raw) + " is out of range."); }

void Details::ThrowKey(std::string_view key)
{
    throw FormatException("'" + std::string(key) + "' is no key of this map.");
}

bool RecordTable::Is(const RecordTable& ancestor) const
{
    for (const RecordTable* table = this; table; table = table->parent)
        if (table == &ancestor)
            return true;
    return false;
}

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

}

namespace Details
{

int64_t IntegerIn(const ValueType& type, const void* value)
{
    switch (type.size)
    {
    case 1:
        return type.isSigned ? int64_t{As<int8_t>(value)} : int64_t{As<uint8_t>(value)};
    case 2:
        return type.isSigned ? int64_t{As<int16_t>(value)} : int64_t{As<uint16_t>(value)};
    case 4:
        return type.isSigned ? int64_t{As<int32_t>(value)} : int64_t{As<uint32_t>(value)};
    default:
        return As<int64_t>(value);
    }
}

bool TryPutInteger(const ValueType& type, void* value, int64_t number)
{
    std::memcpy(value, &number, type.size); // Works because the processor stores the lowest bytes first.
    return IntegerIn(type, value) == number;
}

const Record* RecordIn(const ValueType& type, const void* value)
{
    return type.kind == ValueKind::Record ? As<Ref<Record>>(value).Get() : type.pointer->get(value);
}

void PutRecord(const ValueType& type, void* value, std::unique_ptr<Record> record)
{
    if (type.kind == ValueKind::Record)
        As<Ref<Record>>(value) = Ref<Record>(record.release());
    else
        type.pointer->set(value, record.release());
}

void ClearValue(const ValueType& type, void* value)
{
    switch (type.kind)
    {
    case ValueKind::Bool:
        As<bool>(value) = false;
        break;
    case ValueKind::Integer:
    case ValueKind::Enum:
        std::memset(value, 0, type.size);
        break;
    case ValueKind::Float:
        As<float>(value) = 0;
        break;
    case ValueKind::Double:
        As<double>(value) = 0;
        break;
    case ValueKind::Text:
        As<std::string>(value).clear();
        break;
    case ValueKind::Date:
        As<DateTime>(value) = {};
        break;
    case ValueKind::Span:
        As<TimeSpan>(value) = {};
        break;
    case ValueKind::Custom:
        type.custom->clear(value);
        break;
    case ValueKind::Optional:
        type.optional->clear(value);
        break;
    case ValueKind::Struct:
        ForEachMember(
            *type.record, [&](const RecordMember& member) { ClearValue(*member.type, PlaceOf(member, value)); });
        break;
    case ValueKind::Record:
        As<Ref<Record>>(value) = nullptr;
        break;
    case ValueKind::Owned:
    case ValueKind::Authored:
        type.pointer->set(value, nullptr);
        break;
    case ValueKind::List:
        type.list->clear(value);
        break;
    case ValueKind::Map:
        type.map->clear(value);
        break;
    }
}

// An empty text also counts as null.
bool IsNull(const ValueType& type, const void* value)
{
    switch (type.kind)
    {
    case ValueKind::Text:
        return As<std::string>(value).empty();
    case ValueKind::Optional:
        return type.optional->get(value) == nullptr;
    case ValueKind::Record:
    case ValueKind::Owned:
        return RecordIn(type, value) == nullptr;
    case ValueKind::Authored:
        return type.pointer->get(value) == nullptr;
    case ValueKind::List:
        return type.list->isNull(value);
    case ValueKind::Map:
        return type.map->isNull(value);
    default:
        return false;
    }
}

}

using namespace Details;

namespace
{

bool AreEqualValues(const ValueType& type, const void* a, const void* b);

bool HaveEqualMembers(const RecordTable& table, const void* a, const void* b)
{
    bool isEqual = true; // ForEachMember cannot stop early, but after a difference, no further values are compared.
    ForEachMember(table, [&](const RecordMember& member)
        { isEqual = isEqual && AreEqualValues(*member.type, PlaceOf(member, a), PlaceOf(member, b)); });
    return isEqual;
}

// Not-a-number equals itself here: a copy must equal its source.
template<class T>
bool AreEqualFloats(const void* a, const void* b)
{
    return As<T>(a) == As<T>(b) || (std::isnan(As<T>(a)) && std::isnan(As<T>(b)));
}

bool AreEqualLists(const ValueType& type, const void* a, const void* b)
{
    const ListOperations& list = *type.list;
    const size_t size = list.size(a);
    if (list.isNull(a) != list.isNull(b) || size != list.size(b))
        return false;

    for (size_t i = 0; i < size; i++)
        if (!AreEqualValues(*type.element, list.at(a, i), list.at(b, i)))
            return false;
    return true;
}

bool AreEqualMaps(const ValueType& type, const void* a, const void* b)
{
    const MapOperations& map = *type.map;
    const size_t size = map.size(a);
    if (map.isNull(a) != map.isNull(b) || size != map.size(b))
        return false;

    for (size_t i = 0; i < size; i++)
    {
        const void* other = map.find(b, map.key(a, i));
        if (!other || !AreEqualValues(*type.element, map.at(a, i), other))
            return false;
    }
    return true;
}

bool AreEqualValues(const ValueType& type, const void* a, const void* b)
{
    switch (type.kind)
    {
    case ValueKind::Bool:
        return As<bool>(a) == As<bool>(b);
    case ValueKind::Integer:
    case ValueKind::Enum:
        return std::memcmp(a, b, type.size) == 0;
    case ValueKind::Float:
        return AreEqualFloats<float>(a, b);
    case ValueKind::Double:
        return AreEqualFloats<double>(a, b);
    case ValueKind::Text:
        return As<std::string>(a) == As<std::string>(b);
    case ValueKind::Date:
        return As<DateTime>(a) == As<DateTime>(b);
    case ValueKind::Span:
        return As<TimeSpan>(a) == As<TimeSpan>(b);
    case ValueKind::Custom:
        return type.custom->equal(a, b);
    case ValueKind::Optional:
    {
        const void* x = type.optional->get(a);
        const void* y = type.optional->get(b);
        if (!x || !y)
            return x == y; // Two optionals without a value are equal.
        return AreEqualValues(*type.element, x, y);
    }
    case ValueKind::Struct:
        return HaveEqualMembers(*type.record, a, b);
    case ValueKind::Record:
    case ValueKind::Owned:
        return AreEqual(RecordIn(type, a), RecordIn(type, b));
    case ValueKind::Authored:
        return type.pointer->get(a) == type.pointer->get(b);
    case ValueKind::List:
        return AreEqualLists(type, a, b);
    case ValueKind::Map:
        return AreEqualMaps(type, a, b);
    }
    return false;
}

template<class Condition>
const EnumValue* FindFirst(const EnumTable& table, const Condition& fits)
{
    const std::span values(table.values, table.valueCount);
    const auto found = std::ranges::find_if(values, fits);
    return found == values.end() ? nullptr : &*found;
}

}

bool AreEqual(const Record* a, const Record* b)
{
    if (!a || !b)
        return a == b; // Null only equals null.
    if (a == b)
        return true;

    return &a->GetRecordTable() == &b->GetRecordTable() && HaveEqualMembers(a->GetRecordTable(), a, b);
}

void ClearMembers(Record& record)
{
    ForEachMember(record.GetRecordTable(),
        [&](const RecordMember& member) { ClearValue(*member.type, PlaceOf(member, &record)); });
}

const EnumValue* EnumTable::Find(int64_t value) const
{
    return FindFirst(*this, [&](const EnumValue& candidate) { return candidate.value == value; });
}

const EnumValue* EnumTable::FindName(std::string_view name) const
{
    return FindFirst(*this, [&](const EnumValue& candidate) { return candidate.name == name; });
}

const EnumValue* EnumTable::Find(std::string_view text) const
{
    if (const auto* found = FindFirst(*this, [&](const EnumValue& candidate) { return candidate.text == text; }))
        return found;
    if (const EnumValue* found = FindName(text))
        return found;

    const std::string lower = ToLowerCase(text);
    return FindFirst(*this, [&](const EnumValue& candidate)
        { return ToLowerCase(candidate.text) == lower || ToLowerCase(candidate.name) == lower; });
}

void ForEachAuthored(const Record& record, const std::function<void(const Record&)>& function)
{
    ForEachValue(record,
        [&](const InnerValue& inner)
        {
            if (inner.type.kind != ValueKind::Authored)
                return;
            if (const Record* authored = inner.type.pointer->get(inner.value))
                function(*authored);
        });
}

ENUM(DayOfWeek,
    VALUE(Sunday),
    VALUE(Monday),
    VALUE(Tuesday),
    VALUE(Wednesday),
    VALUE(Thursday),
    VALUE(Friday),
    VALUE(Saturday))

}
