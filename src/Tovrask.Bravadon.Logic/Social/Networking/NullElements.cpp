#include "Tovrask.Bravadon.Logic/Social/Networking/NullElements.h"

#include "Base/RecordValues.h"
#include "Base/RecordWalk.h"

namespace Tovrask::Bravadon::Logic
{

bool HasNullElements(const ValueType& type, void* value)
{
    bool hasNull = false;
    ForEachValue(type, value,
        [&](const InnerValue& inner)
        {
            const bool isElement = inner.path.ends_with(']'); // A path such as "Friends[2]" ends with the index.
            const bool isRecord = inner.type.kind == ValueKind::Record;
            if (isElement && isRecord && Details::IsNull(inner.type, inner.value))
                hasNull = true;
        });
    return hasNull;
}

}
