#pragma once

#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Views/Synergies/ISynergyPanelView.h"

#include <functional>

namespace Tovrask::AssetBundles
{
class IAssetLoaderFactory;
}

namespace Tovrask::Bravadon::Controllers
{

// Shows an army's synergies, the strongest first.
class SynergyPanelController
{
public:
    SynergyPanelController(Views::ISynergyPanelView& synergyPanelView,
        AssetBundles::IAssetLoaderFactory& assetLoaderFactory, const Config::SynergiesCatalog& synergiesCatalog)
        : synergyPanelView(synergyPanelView), assetLoaderFactory(assetLoaderFactory), synergiesCatalog(synergiesCatalog)
    {
    }

    // Inactive synergies have champions, but do not reach a tier yet. If they are left out and the panel becomes
    // empty, the panel may be hidden. Then the caller must show it again.
    void UpdateSynergies(const Simulation::SynergiesData& synergies, bool includeInactiveSynergies);
    void RemoveSynergy(const std::string& synergyId) { synergyPanelView.RemoveSynergy(synergyId); }
    void RemoveAll() { synergyPanelView.RemoveAllSynergies(); }

    void SetPotentialSynergyState(const std::string& synergyId, bool isPotentialState);
    void BringSynergyToTop(const std::string& synergyId) { synergyPanelView.BringToTop(synergyId); }
    void ShowSynergyActivation(const std::string& synergyId, Host::Vector2 screenPosition)
    {
        synergyPanelView.ShowSynergyIncreased(synergyId, screenPosition);
    }

    std::vector<Simulation::SynergyData> GetAllShownSynergyData() const;

private:
    void AddSynergies(const std::vector<Simulation::SynergyData>& synergies); // also updates existing synergies

    Views::ISynergyPanelView& synergyPanelView;
    AssetBundles::IAssetLoaderFactory& assetLoaderFactory;
    const Config::SynergiesCatalog& synergiesCatalog;
};

}
