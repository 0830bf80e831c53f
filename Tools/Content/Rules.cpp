#include "Tools/Content/Rules.h"

#include "Tovrask.Bravadon.Config/Catalogs/ScreenStatesCatalog.h"

#include <set>

namespace Content
{

using namespace Tovrask::Bravadon::Config;

namespace
{

// RuleFor<ChampionCatalogEntry, CheckChampion> also looks at classes that derive from it.
template<class T, void (*Check)(const T&, const Complain&)>
constexpr Rule RuleFor{&T::recordTable,
    [](const Base::Record& object, const Complain& complain) { Check(static_cast<const T&>(object), complain); }};

void CheckEntry(const CatalogEntry& entry, const Complain& complain)
{
    if (entry.id.empty())
        complain("", "Expected an \"id\": the game finds the entry by it.");
}

template<class T>
void CheckCatalog(const Catalog<T>& catalog, const Complain& complain)
{
    std::set<std::string> ids;
    for (const T* entry : catalog.entries)
    {
        if (!ids.insert(entry->id).second)
            complain("", "Two entries have the id " + entry->id + "; the second would never be found.");
    }
}

void CheckScreens(const ScreenStatesCatalog& catalog, const Complain& complain)
{
    CheckCatalog(catalog, complain);
    if (!catalog.startupState)
        complain("", "Expected a \"startupState\": the game begins with it.");
}

constexpr Rule rules[] = {
    RuleFor<CatalogEntry, CheckEntry>,
    RuleFor<ScreenStatesCatalog, CheckScreens>,
};

}

std::span<const Rule> Rules() { return rules; }

}
