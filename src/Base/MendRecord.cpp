#include "Base/MendRecord.h"

#include "Base/RecordWalk.h"

namespace Base
{

namespace
{

bool IsNull(const void* record) { return !*static_cast<const Ref<Record>*>(record); }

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
                type.list->removeIf(inner.value, IsNull);
            else if (type.kind == ValueKind::Map)
                type.map->removeIf(inner.value, [](const std::string&, void* record) { return IsNull(record); });
        });
}

}
