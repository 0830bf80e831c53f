#pragma once

#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Synergies/ISynergyPanelView.h"
#include "Tovrask.Bravadon.Views/Synergies/SynergyTierUnitUiView.h"

#include <QtQml/QQmlComponent>

namespace Tovrask::Bravadon::Simulation
{
struct SynergyTier;
}

namespace Tovrask::Bravadon::Views
{

// A synergy's picture above the places of its champions.
class SynergyUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(double disabledAlphaValue MEMBER disabledAlphaValue)
    Q_PROPERTY(QColor synergyColor READ SynergyColor NOTIFY synergyColorChanged)

public:
    using SceneObject::SceneObject;

    Event<> OnClicked;
    Event<> OnActivationEnded;

    void Init(const SynergyViewData& data);
    void Update(const SynergyViewData& data);
    const SynergyViewData& ViewData() const { return viewData; }

    bool IsInPotentialState() const { return isInPotentialState; }
    void SetPotentialState(bool isPotential);

    void ToggleSelectedState(bool isSelected) const;
    void ShowSynergyActivated(Host::Vector2 fromScreenPosition);
    void CancelTimelines();

    Host::SceneObject& SynergyIconTransform() const { return *synergyImage; }

Q_SIGNALS:
    void synergyColorChanged();

protected:
    void OnCreated() override;

private:
    void AddTier(const Simulation::SynergyTier& tier);
    QColor SynergyColor() const { return synergyColor; }
    SynergyTierUnitUiView* LastCountedUnit() const; // null if there are no champions

    HOST_PART(ImageComponent, synergyImage)
    PART(QQmlComponent, synergyUnitPrefab) // a SynergyTierUnitUiView
    PART(QQuickItem, synergyTiersHolder)
    PART(QQuickItem, synergyCanvasGroup) // partly transparent while no tier is reached
    double disabledAlphaValue = 0.5;
    HOST_PART(Director, synergyGlowTimeline)
    OPTIONAL_HOST_PART(SceneObject, backgroundSelected)
    OPTIONAL_VIEW_PART(ButtonComponent, button) // Without a button, the synergy cannot be tapped.

    SynergyViewData viewData;
    QColor synergyColor;
    std::vector<SynergyTierUnitUiView*> synergyUnits; // the units of all tiers
    bool isInPotentialState = false;
};

}
