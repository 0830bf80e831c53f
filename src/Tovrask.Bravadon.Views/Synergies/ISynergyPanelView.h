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
    int Order = 0; // its place in the panel
};

// A list of an army's synergies. Ids are those of the catalog; those that are not in it are ignored.
class ISynergyPanelView
{
public:
    virtual ~ISynergyPanelView() = default;

    virtual bool ShouldDisablePanelIfEmpty() const = 0;
    virtual void SetPanelEnabled(bool isEnabled) = 0;

    virtual void AddSynergy(const SynergyViewData& data) = 0; // or updates it
    virtual void RemoveSynergy(const std::string& id) = 0;
    virtual void RemoveAllSynergies() = 0;
    virtual std::vector<SynergyViewData> GetShownSynergies() const = 0;

    virtual void BringToTop(const std::string& id) = 0;
    virtual void Reorder() = 0;                                                  // by their Order
    virtual void SetPotentialState(const std::string& id, bool isPotential) = 0; // A dragged champion would add to it.
    // Something flies there from the screen point. Throws when there is no such synergy.
    virtual void ShowSynergyIncreased(const std::string& id, Host::Vector2 screenPosition) = 0;
};

}
