#pragma once

#include "Host/Scene/Geometry.h"
#include "Tovrask.Bravadon.Simulation/SynergyProvider.h"

namespace Tovrask::Bravadon::Config
{
struct SynergyViewConfig;
}

namespace Tovrask::Bravadon::Views
{

struct SynergyViewData
{
    const Config::SynergyViewConfig* ViewConfig = nullptr;
    Simulation::SynergyData SynergyData;
    int Order = 0; // position of the synergy in the panel
};

// A list of an army's synergies. The ids come from the catalog. Ids of synergies that are not in the list are ignored.
class ISynergyPanelView
{
public:
    virtual ~ISynergyPanelView() = default;

    virtual bool ShouldDisablePanelIfEmpty() const = 0;
    virtual void SetPanelEnabled(bool isEnabled) = 0;

    virtual void AddSynergy(const SynergyViewData& data) = 0; // also updates an existing synergy
    virtual void RemoveSynergy(const std::string& id) = 0;
    virtual void RemoveAllSynergies() = 0;
    virtual std::vector<SynergyViewData> GetShownSynergies() const = 0;

    virtual void BringToTop(const std::string& id) = 0;
    virtual void Reorder() = 0; // sorts the synergies by Order
    // `isPotential` is true if a dragged champion, or a champion selected as a reward, would add to the synergy.
    virtual void SetPotentialState(const std::string& id, bool isPotential) = 0;
    // Shows a gem that flies from the screen position to the synergy. Throws if the synergy is not in the list.
    virtual void ShowSynergyIncreased(const std::string& id, Host::Vector2 screenPosition) = 0;
};

}
