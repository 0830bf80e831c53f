#include "Base/FillMembers.h"

#include "Base/RecordValues.h"

#include <set>

namespace Base
{

using namespace Details;

namespace
{

class Filler
{
public:
    void Fill(const RecordTable& table, void* record)
    {
        ForEachMember(table, [&](const RecordMember& member) { FillValue(*member.type, PlaceOf(member, record)); });
    }

private:
    void FillValue(const ValueType& type, void* value)
    {
        ++number; // All numbers and texts are different, so that a test finds mixed-up members.
        switch (type.kind)
        {
        case ValueKind::Bool:
            *static_cast<bool*>(value) = true;
            break;
        case ValueKind::Integer:
            // The remainder fits into a byte, and + 1 avoids 0.
            TryPutInteger(type, value, type.size == 1 ? number % 100 + 1 : number);
            break;
        case ValueKind::Float:
            // The fraction shows whether the value was rounded.
            *static_cast<float*>(value) = static_cast<float>(number) + 0.1f;
            break;
        case ValueKind::Double:
            *static_cast<double*>(value) = static_cast<double>(number) + 0.1;
            break;
        case ValueKind::Text:
            *static_cast<std::string*>(value) = "text " + std::to_string(number);
            break;
        case ValueKind::Date:
            *static_cast<DateTime*>(value) =
                DateTime(2020, 1, 1, DateTimeKind::Utc) + TimeSpan::FromMilliseconds(number);
            break;
        case ValueKind::Span:
            *static_cast<TimeSpan*>(value) = TimeSpan::FromMilliseconds(number);
            break;
        case ValueKind::Enum:
            // The first value is the default of most members, so the last value is a better test.
            TryPutInteger(type, value, LastValueOf(type.enumeration()));
            break;
        case ValueKind::Custom:
        {
            // Some text types accept any text. A colour must be a # with eight digits.
            const std::string eightDigits = std::to_string(10'000'000 + number);
            type.custom->read(value, type.custom->isText ? "#" + eightDigits : eightDigits);
            break;
        }
        case ValueKind::Optional:
            FillValue(*type.element, type.optional->create(value));
            break;
        case ValueKind::Struct:
            Fill(*type.record, value);
            break;
        case ValueKind::Record:
        case ValueKind::Owned:
        {
            const bool isAbstract = !type.record->create;
            PutRecord(type, value, Make(isAbstract ? *type.record->classes[0] : *type.record));
            break;
        }
        case ValueKind::Authored:
            break; // These objects are owned elsewhere.
        case ValueKind::List:
            FillList(type, value);
            break;
        case ValueKind::Map:
            FillMap(type, value);
            break;
        }
    }

    static int64_t LastValueOf(const EnumTable& table) { return table.values[table.valueCount - 1].value; }

    std::unique_ptr<Record> Make(const RecordTable& table)
    {
        std::unique_ptr<Record> record(table.create());
        Fill(table, record.get());
        return record;
    }

    static size_t ClassesOf(const ValueType& type) { return type.record ? type.record->classCount : 0; }

    void FillElement(const ValueType& type, void* value, size_t index)
    {
        const size_t classCount = ClassesOf(type);
        if (classCount > 0) // Each element gets the next class, so that every class is tested.
            PutRecord(type, value, Make(*type.record->classes[index % classCount]));
        else
            FillValue(type, value);
    }

    // A list gets one element for each class, but at least two elements. A single element would not show whether the
    // order is kept.
    static size_t ElementsToMake(const ValueType& type) { return std::max<size_t>(2, ClassesOf(type)); }

    void FillList(const ValueType& type, void* list)
    {
        if (type.element->kind == ValueKind::Authored)
            return; // These objects are owned elsewhere, and such a list must not contain null.

        const size_t size = ElementsToMake(*type.element);
        type.list->create(list, size);
        for (size_t i = 0; i < size; i++)
            FillElement(*type.element, type.list->at(list, i), i);
    }

    void FillMap(const ValueType& type, void* map)
    {
        const size_t size = ElementsToMake(*type.element);
        type.map->create(map, size);
        for (size_t i = 0; i < size; i++)
            FillElement(*type.element, type.map->add(map, std::to_string(++number)), i);
    }

    int number = 0;
};

// Finds members that are missing in their tables. Visits every class that a record can hold.
class GapFinder
{
public:
    std::vector<std::string> gaps;

    void Visit(const RecordTable& table)
    {
        if (!visited.insert(&table).second)
            return;
        FindGaps(table);
        ForEachMember(table, [&](const RecordMember& member) { Visit(*member.type); });
        for (size_t i = 0; i < table.classCount; i++)
            Visit(*table.classes[i]);
    }

private:
    void Visit(const ValueType& type)
    {
        if (type.element)
            Visit(*type.element);
        const bool isOwned = type.kind != ValueKind::Authored; // Authored objects are owned elsewhere.
        if (type.record && isOwned)
            Visit(*type.record);
    }

    // A gap between the members that a table lists means that a member is missing in the table.
    void FindGaps(const RecordTable& table)
    {
        std::vector<const RecordMember*> members;
        ForEachMember(table, [&](const RecordMember& member) { members.push_back(&member); });
        std::sort(members.begin(), members.end(), [](auto* a, auto* b) { return a->offset < b->offset; });

        std::string previousName = "its beginning";
        size_t previousEnd = table.parent ? SizeOfShared : 0; // A struct has no parent and does not derive from Shared.
        const auto addGapBefore = [&](size_t next, size_t alignment)
        {
            if (next >= previousEnd + alignment) // Padding is always smaller than the alignment.
                gaps.push_back(std::string(table.name) + ", after " + previousName);
        };
        for (const RecordMember* member : members)
        {
            addGapBefore(member->offset, member->alignment);
            previousName = member->name;
            previousEnd = member->offset + member->size;
        }
        addGapBefore(table.size, alignof(void*)); // a gap after the last member
    }

    // size of the members of Shared, with which every record begins
    static constexpr size_t SizeOfShared = sizeof(void*) + sizeof(int32_t);

    std::set<const RecordTable*> visited;
};

}

void FillMembers(Record& record) { Filler().Fill(record.GetRecordTable(), &record); }

std::vector<std::string> FindForgottenMembers(const RecordTable& root)
{
    GapFinder finder;
    finder.Visit(root);
    return finder.gaps;
}

}
