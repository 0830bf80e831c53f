#include "Tovrask.Bravadon.Controllers/Battles/World/TileModifierUnitViewFactory.h"

#include "Tovrask.Bravadon.Config/Battles/BattleCatalogs.h"
#include "Tovrask.Bravadon.Config/Battles/BattleViewConfigs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Simulation/Components/Motion.h"
#include "Tovrask.Bravadon.Views/Projectiles/ThrownWorldView.h"

namespace Tovrask::Bravadon::Controllers
{

void TileModifierUnitViewFactory::CreateView(
    Simulation::DataComponent& dataComponent, ComponentViews& createdComponents)
{
    const auto& unit = *Simulation::As<Simulation::TileModifierUnitComponent>(&dataComponent);
    const Config::TileModifierUnitCatalogEntry& entry =
        Need(viewSystemData.Catalogs.TileModifierUnitCatalog->GetEntry(unit.Id));
    if (!entry.viewConfig.RuntimeKeyIsValid())
        return;

    const AssetReference& view =
        Load<Config::TileModifierUnitViewConfig>(entry.viewConfig).tileModifierUnitWorldViewRef;
    if (view.RuntimeKeyIsValid()) // Some units are not seen.
        Take<Views::TileModifierUnitWorldView>(view, EntityViewOf(unit), createdComponents);
}

}
