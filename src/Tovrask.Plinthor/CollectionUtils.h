#pragma once

#include "Base/Collections.h"
#include "Base/Format.h"

namespace Tovrask::Plinthor::CollectionUtils
{

// Returns the items as one text, for example "1,2,3". A null list gives "null", and a null item gives an empty text.
template<class Collection>
std::string CollectionToDelimitedString(const Collection& collection, std::string_view delimiter)
{
    if constexpr (std::derived_from<Collection, SharedHandle>)
        if (!collection)
            return "null";

    std::string text;
    bool isFirst = true;
    for (const auto& item : collection)
    {
        if (!isFirst)
            text += delimiter;
        isFirst = false;
        if constexpr (requires { item->ToText(); })
            text += item ? item->ToText() : "";
        else
            text += Format("{0}", item);
    }
    return text;
}

template<class Collection>
std::string CollectionToCommaDelimitedString(const Collection& collection)
{
    return CollectionToDelimitedString(collection, ",");
}

}
