#pragma once

#include "Base/Record.h"

#include <algorithm>
#include <string>
#include <vector>

// Finds entries of catalogs and tables by any condition.
namespace Tovrask::Bravadon::Config::Lookup
{

// A list may contain the entries themselves, or pointers or references to them.
template<class T>
const T* PointerTo(const T* entry)
{
    return entry;
}

template<class T>
const T* PointerTo(const Ref<T>& entry)
{
    return entry.Get();
}

template<class T>
const T* PointerTo(const T& entry)
{
    return &entry;
}

// Returns the first match, or null.
template<class List, class Condition>
auto FirstOrNull(const List& entries, const Condition& condition) -> decltype(PointerTo(entries[0]))
{
    for (const auto& entry : entries)
        if (condition(*PointerTo(entry)))
            return PointerTo(entry);
    return nullptr;
}

// Returns the only match, or null. Throws if there are several.
template<class List, class Condition>
auto SingleOrNull(const List& entries, const Condition& condition) -> decltype(PointerTo(entries[0]))
{
    const auto* found = FirstOrNull(entries, condition);
    const auto isOther = [&](const auto& entry) { return &entry != found && condition(entry); };
    if (found && FirstOrNull(entries, isOther))
        throw InvalidOperationException("More than one entry matches.");

    return found;
}

// Returns the only match. Throws if there is none, or more than one.
template<class List, class Condition>
const auto& Single(const List& entries, const Condition& condition)
{
    const auto* found = SingleOrNull(entries, condition);
    if (!found)
        throw InvalidOperationException("No entry matches.");

    return *found;
}

// Returns all matches in their order, each of them once.
template<class T, class Condition>
std::vector<const T*> All(const std::vector<const T*>& entries, const Condition& condition)
{
    std::vector<const T*> found;
    for (const T* entry : entries)
        if (condition(*entry) && std::find(found.begin(), found.end(), entry) == found.end())
            found.push_back(entry);
    return found;
}

template<class T>
bool Contains(const std::vector<T>& items, const T& item)
{
    return std::find(items.begin(), items.end(), item) != items.end();
}

}
