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
    const bool hidesEmptyPanel = !includeInactiveSynergies && synergyPanelView.ShouldDisablePanelIfEmpty();
    if (shown.empty() && hidesEmptyPanel)
        synergyPanelView.SetPanelEnabled(false); // The caller must show the panel again.
    if (shown.empty())
        return RemoveAll();

    for (const Simulation::SynergyData& oldSynergy : GetAllShownSynergyData())
    {
        if (!synergies.ContainsSynergy(*oldSynergy.Synergy))
            RemoveSynergy(oldSynergy.Id);
    }
    AddSynergies(shown);
    synergyPanelView.Reorder();
}

void SynergyPanelController::AddSynergies(const std::vector<Simulation::SynergyData>& synergies)
{
    // The strongest synergy is last in the list, but first in the panel.
    int order = static_cast<int>(synergies.size());
    for (const Simulation::SynergyData& synergy : synergies)
    {
        --order;
        const AssetReference& viewConfig = Need(synergiesCatalog.GetEntry(synergy.Id)).synergyViewConfig;
        synergyPanelView.AddSynergy({
            .ViewConfig = &assetLoaderFactory.Load<Config::SynergyViewConfig>(viewConfig),
            .SynergyData = synergy,
            .Order = order,
        });
    }
}

// `isPotentialState` is true if a dragged champion, or a champion selected as a reward, would add to the synergy.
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
