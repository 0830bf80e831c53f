#pragma once

#include "Base/Errors.h"
#include "Base/Random.h"
#include "Base/Record.h"

#include <algorithm>
#include <string>
#include <string_view>
#include <vector>

namespace Tovrask::Bravadon::Config
{

struct CatalogEntry : Record
{
    std::string id; // Unique in its catalog.
    RECORD_TYPE
};

// An authored list of entries, whose order matters. The lists are short, so a lookup goes through the entries one by
// one.
template<class T>
struct Catalog : Record
{
    std::vector<const T*> entries;

    // Returns the first entry with this id, or null. SeasonsCatalog creates missing seasons instead.
    virtual const T* GetEntry(std::string_view id) const
    {
        const auto found =
            std::find_if(entries.begin(), entries.end(), [id](const T* entry) { return entry->id == id; });
        return found == entries.end() ? nullptr : *found;
    }

    const T* GetEntryOrFirst(std::string_view id) const
    {
        const T* entry = GetEntry(id);
        return entry ? entry : GetEntryAt(0);
    }

    const T* GetEntryAt(int32_t index) const { return At(entries, index); }
    const std::vector<const T*>& GetAllEntries() const { return entries; }

    const T* GetRandomEntry() const { return Random::Pick(entries); }

    // Returns -1 for an entry of another catalog, even if an entry of this catalog has the same id.
    int32_t GetIndexOf(const T& entry) const
    {
        const auto found = std::find(entries.begin(), entries.end(), &entry);
        return found == entries.end() ? -1 : static_cast<int32_t>(found - entries.begin());
    }
};

}
