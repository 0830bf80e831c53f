#include "Tovrask.Bravadon.Controllers/Battles/World/TileModifierUnitViewFactory.h"

#include "Tovrask.Bravadon.Config/Battles/BattleCatalogs.h"
#include "Tovrask.Bravadon.Config/Battles/BattleViewConfigs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Simulation/Components/Motion.h"
#include "Tovrask.Bravadon.Views/Projectiles/ThrownWorldView.h"

namespace Tovrask::Bravadon::Controllers
{

const AssetReference* TileModifierUnitViewFactory::FindView(const Config::TileModifierUnitCatalogEntry& entry) const
{
    if (!entry.viewConfig.RuntimeKeyIsValid())
        return nullptr;

    const auto& config = Load<Config::TileModifierUnitViewConfig>(entry.viewConfig);
    const AssetReference& view = config.tileModifierUnitWorldViewRef;
    return view.RuntimeKeyIsValid() ? &view : nullptr;
}

void TileModifierUnitViewFactory::CreateView(
    Simulation::DataComponent& dataComponent, ComponentViews& createdComponents)
{
    const auto& unit = *Simulation::As<Simulation::TileModifierUnitComponent>(&dataComponent);
    const auto& entry = Need(viewSystemData.Catalogs.TileModifierUnitCatalog->GetEntry(unit.Id));
    const AssetReference* reference = FindView(entry);
    if (!reference)
        return;

    // The drawing order depends on the entity's view, so the entity's view gets the hazard's `sortingOffset`.
    const auto& view =
        TakeFromPool<Views::TileModifierUnitWorldView>(*reference, EntityViewOf(unit), createdComponents);
    view.parentItem()->setProperty("sortingOffset", view.property("sortingOffset"));
}

void TileModifierUnitViewFactory::Prewarm()
{
    constexpr int ViewsPerHazard = 24; // The pool keeps these views for later battles.

    std::map<std::string, int> counts;
    for (const Config::TileModifierUnitCatalogEntry* entry :
        viewSystemData.Catalogs.TileModifierUnitCatalog->GetAllEntries())
        if (const AssetReference* view = FindView(*entry))
            counts[view->RuntimeKey()] = ViewsPerHazard;
    Reserve(counts);
}

}
