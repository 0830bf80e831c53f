#include "Base/MendRecord.h"

#include "Base/RecordValues.h"

namespace Base
{

using namespace Details;

namespace
{

// Calls the function before it goes on to what the value holds then.
template<class Function>
void ForEachValue(const ValueType& type, void* value, const Function& function);

template<class Function>
void ForEachValue(const RecordTable& table, void* record, const Function& function)
{
    ForEachMember(
        table, [&](const RecordMember& member) { ForEachValue(*member.type, PlaceOf(member, record), function); });
}

template<class Function>
void ForEachValue(const ValueType& type, void* value, const Function& function)
{
    function(type, value);
    switch (type.kind)
    {
    case ValueKind::Optional:
        if (void* present = type.optional->get(value))
            ForEachValue(*type.element, present, function);
        break;
    case ValueKind::Struct:
        ForEachValue(*type.record, value, function);
        break;
    case ValueKind::Record:
    case ValueKind::Owned:
        if (const Record* record = RecordIn(type, value))
            ForEachValue(record->GetRecordTable(), const_cast<Record*>(record), function);
        break;
    case ValueKind::List:
        for (size_t i = 0; i < type.list->size(value); i++)
            ForEachValue(*type.element, type.list->at(value, i), function);
        break;
    case ValueKind::Map:
        for (size_t i = 0; i < type.map->size(value); i++)
            ForEachValue(*type.element, type.map->at(value, i), function);
        break;
    default:
        break;
    }
}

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

}

void RemoveNullRecords(Record& record)
{
    ForEachValue(record.GetRecordTable(), &record,
        [](const ValueType& type, void* value)
        {
            if (type.kind == ValueKind::List && type.element->kind == ValueKind::Record)
                RemoveNullsFromList(*type.list, value);
            else if (type.kind == ValueKind::Map && type.element->kind == ValueKind::Record)
                RemoveNullsFromMap(*type.map, value);
        });
}

}
