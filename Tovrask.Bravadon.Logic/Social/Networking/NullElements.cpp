#include "Tovrask.Bravadon.Logic/Social/Networking/NullElements.h"

#include "Base/RecordValues.h"

namespace Tovrask::Bravadon::Logic
{
namespace
{
const Record* RecordAt(const void* value) { return static_cast<const Ref<Record>*>(value)->Get(); }

template<class Operations>
bool HasNull(const Operations& operations, const ValueType& element, const void* container)
{
    for (size_t i = 0; i < operations.size(container); ++i)
    {
        const void* value = operations.at(container, i);
        if ((element.kind == ValueKind::Record && !RecordAt(value)) || HasNullElements(element, value))
            return true;
    }
    return false;
}
}

bool HasNullElements(const ValueType& type, const void* value)
{
    if (type.kind == ValueKind::List)
        return HasNull(*type.list, *type.element, value);
    if (type.kind == ValueKind::Map)
        return HasNull(*type.map, *type.element, value);

    const Record* record = type.kind == ValueKind::Record ? RecordAt(value) : nullptr;
    bool hasNull = false;
    if (record)
    {
        Details::ForEachMember(record->GetRecordTable(), [&](const RecordMember& member)
            { hasNull = hasNull || HasNullElements(*member.type, Details::PlaceOf(member, record)); });
    }
    return hasNull;
}
}
