#include "Base/MendRecord.h"

#include "Base/RecordWalk.h"

namespace Base
{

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

}

void RemoveNullRecords(Record& record)
{
    ForEachValue(record,
        [](const InnerValue& inner)
        {
            const ValueType& type = inner.type;
            if (!type.element || type.element->kind != ValueKind::Record)
                return;
            if (type.kind == ValueKind::List)
                RemoveNullsFromList(*type.list, inner.value);
            else if (type.kind == ValueKind::Map)
                RemoveNullsFromMap(*type.map, inner.value);
        });
}

}
