#include "Tovrask.Bravadon.Controllers/Synergies/SynergyPanelController.h"

#include "Tovrask.AssetBundles/IAssetLoader.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergyViewConfig.h"

namespace Tovrask::Bravadon::Controllers
{

void SynergyPanelController::UpdateSynergies(const Simulation::SynergiesData& synergies, bool includeInactiveSynergies)
{
    std::vector<Simulation::SynergyData> shown = synergies.List;
    if (!includeInactiveSynergies)
        std::erase_if(shown, [](const Simulation::SynergyData& synergy) { return !synergy.IsActive(); });
    if (shown.empty())
    {
        if (!includeInactiveSynergies && synergyPanelView.ShouldDisablePanelIfEmpty())
            synergyPanelView.SetPanelEnabled(false); // The caller must show the panel again.
        return RemoveAll();
    }

    for (const Simulation::SynergyData& former : GetAllShownSynergyData())
        if (!synergies.ContainsSynergy(*former.Synergy))
            RemoveSynergy(former.Id);
    int order = static_cast<int>(shown.size()); // The strongest synergy is last in the list, but first in the panel.
    for (const Simulation::SynergyData& synergy : shown)
    {
        --order;
        const AssetReference& viewConfig = Need(synergiesCatalog.GetEntry(synergy.Id)).synergyViewConfig;
        synergyPanelView.AddSynergy({
            .ViewConfig = &assetLoaderFactory.Load<Config::SynergyViewConfig>(viewConfig),
            .SynergyData = synergy,
            .Order = order,
        });
    }
    synergyPanelView.Reorder();
}

void SynergyPanelController::SetPotentialSynergyState(const std::string& synergyId, bool isPotentialState)
{
    if (isPotentialState)
        synergyPanelView.BringToTop(synergyId);
    synergyPanelView.SetPotentialState(synergyId, isPotentialState);
}

std::vector<Simulation::SynergyData> SynergyPanelController::GetAllShownSynergyData() const
{
    std::vector<Simulation::SynergyData> shown;
    for (const Views::SynergyViewData& synergy : synergyPanelView.GetShownSynergies())
        shown.push_back(synergy.SynergyData);
    return shown;
}

}
