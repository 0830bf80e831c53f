#include "Base/MendRecord.h"

#include "Base/RecordValues.h"

namespace Base
{

using namespace Details;

namespace
{

using Reference = Ref<Record>; // What lists and maps keep for all references.

void RemoveNullsFromList(const ListOperations& list, void* value)
{
    std::vector<Reference> present;
    for (size_t i = 0; i < list.size(value); i++)
        if (const auto& record = *static_cast<const Reference*>(list.at(value, i)))
            present.push_back(record);
    if (present.size() == list.size(value))
        return;

    list.create(value, present.size());
    for (size_t i = 0; i < present.size(); i++)
        *static_cast<Reference*>(list.at(value, i)) = present[i];
}

void RemoveNullsFromMap(const MapOperations& map, void* value)
{
    std::vector<std::pair<std::string, Reference>> present;
    for (size_t i = 0; i < map.size(value); i++)
        if (const auto& record = *static_cast<const Reference*>(map.at(value, i)))
            present.emplace_back(map.key(value, i), record);
    if (present.size() == map.size(value))
        return;

    map.create(value, present.size());
    for (const auto& [key, record] : present)
        *static_cast<Reference*>(map.add(value, key)) = record;
}

void RemoveNulls(const RecordTable& table, void* record);

void RemoveNulls(const ValueType& type, void* value)
{
    switch (type.kind)
    {
    case ValueKind::Optional:
        if (void* present = type.optional->get(value))
            RemoveNulls(*type.element, present);
        break;
    case ValueKind::Struct:
        RemoveNulls(*type.record, value);
        break;
    case ValueKind::Record:
    case ValueKind::Owned:
        if (const Record* record = RecordIn(type, value))
            RemoveNulls(record->GetRecordTable(), const_cast<Record*>(record));
        break;
    case ValueKind::List:
        if (type.element->kind == ValueKind::Record)
            RemoveNullsFromList(*type.list, value);
        for (size_t i = 0; i < type.list->size(value); i++)
            RemoveNulls(*type.element, type.list->at(value, i));
        break;
    case ValueKind::Map:
        if (type.element->kind == ValueKind::Record)
            RemoveNullsFromMap(*type.map, value);
        for (size_t i = 0; i < type.map->size(value); i++)
            RemoveNulls(*type.element, type.map->at(value, i));
        break;
    default:
        break;
    }
}

void RemoveNulls(const RecordTable& table, void* record)
{
    ForEachMember(table, [&](const RecordMember& member) { RemoveNulls(*member.type, PlaceOf(member, record)); });
}

}

void RemoveNullRecords(Record& record) { RemoveNulls(record.GetRecordTable(), &record); }

}
