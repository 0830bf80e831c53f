#include "Tovrask.Bravadon.Views/Synergies/SynergyUiView.h"

#include "Host.Qt/Bundles/LoadView.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergyViewConfig.h"
#include "Tovrask.Bravadon.Simulation/Data/SynergySpecification.h"
#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Views
{

void SynergyUiView::OnCreated()
{
    if (button)
        button->OnClicked.Add([this] { OnClicked.Raise(); });
}

void SynergyUiView::Init(const SynergyViewData& data)
{
    const Config::SynergyViewConfig& config = Need(data.ViewConfig);
    synergyColor = ToQt(config.color);
    Q_EMIT synergyColorChanged();
    ShowSprite(*synergyImage, config.icon);

    for (const Simulation::SynergyTier* tier : Need(data.SynergyData.Synergy).Tiers)
        AddTier(*tier);
    Update(data);
}

void SynergyUiView::AddTier(const Simulation::SynergyTier& tier)
{
    // Only the first unit of a tier has a gap before it, and only if there is an earlier tier.
    bool needsGapBefore = !synergyUnits.empty();
    // The requirement includes the units of the earlier tiers.
    while (std::ssize(synergyUnits) < tier.Requirement)
    {
        auto& unit = Host::LoadView<SynergyTierUnitUiView>(*synergyUnitPrefab, *synergyTiersHolder);
        unit.Init(synergyColor, needsGapBefore);
        unit.OnActivationEnded.Add([this] { OnActivationEnded.Raise(); });
        synergyUnits.push_back(&unit);
        needsGapBefore = false;
    }
}

void SynergyUiView::Update(const SynergyViewData& data)
{
    viewData = data;
    int index = 0;
    for (SynergyTierUnitUiView* unit : synergyUnits)
        unit->SetActiveStatus(index++ < data.SynergyData.Count);
    synergyCanvasGroup->setOpacity(data.SynergyData.IsActive() ? 1 : disabledAlphaValue);
}

SynergyTierUnitUiView* SynergyUiView::LastCountedUnit() const
{
    const int counted = std::min(viewData.SynergyData.Count, static_cast<int>(synergyUnits.size()));
    return counted > 0 ? At(synergyUnits, counted - 1) : nullptr;
}

void SynergyUiView::SetPotentialState(bool isPotential)
{
    isInPotentialState = isPotential;
    const SynergyTierUnitUiView* potentialUnit = LastCountedUnit(); // The potential champion is already counted.
    for (SynergyTierUnitUiView* unit : synergyUnits)
        unit->SetPotentialActiveStatus(isPotential && unit == potentialUnit);
    if (isPotential)
        synergyGlowTimeline->PlayFromStart();
    else
        synergyGlowTimeline->StopAndReset();
}

void SynergyUiView::ToggleSelectedState(bool isSelected) const
{
    if (backgroundSelected)
        backgroundSelected->SetActive(isSelected);
}

void SynergyUiView::ShowSynergyActivated(Host::Vector2 fromScreenPosition)
{
    if (SynergyTierUnitUiView* unit = LastCountedUnit())
        unit->PlayActivatedTimeline(fromScreenPosition);
}

void SynergyUiView::CancelTimelines()
{
    for (SynergyTierUnitUiView* unit : synergyUnits)
        unit->CancelActivatedTimelinePlaying();
}

}
