#pragma once

#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Synergies/ISynergyPanelView.h"
#include "Tovrask.Bravadon.Views/Synergies/SynergyTierUnitUiView.h"

#include <QtQml/QQmlComponent>

namespace Tovrask::Bravadon::Views
{

// A synergy's picture above the places of its champions.
class SynergyUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Host::ImageComponent* synergyImage MEMBER synergyImage REQUIRED)
    Q_PROPERTY(QQmlComponent* synergyUnitPrefab MEMBER synergyUnitPrefab REQUIRED) // a SynergyTierUnitUiView
    Q_PROPERTY(QQuickItem* synergyTiersHolder MEMBER synergyTiersHolder REQUIRED)
    Q_PROPERTY(QQuickItem* synergyCanvasGroup MEMBER synergyCanvasGroup REQUIRED) // fades while no tier is reached
    Q_PROPERTY(double disabledAlphaValue MEMBER disabledAlphaValue)
    Q_PROPERTY(Host::Director* synergyGlowTimeline MEMBER synergyGlowTimeline REQUIRED)
    Q_PROPERTY(Host::SceneObject* backgroundSelected MEMBER backgroundSelected)
    Q_PROPERTY(Tovrask::Bravadon::Views::ButtonComponent* button MEMBER button) // Without one it cannot be tapped.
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
    QColor SynergyColor() const { return synergyColor; }
    SynergyTierUnitUiView* LastCountedUnit() const; // Null when nobody counts.

    Host::ImageComponent* synergyImage = nullptr;
    QQmlComponent* synergyUnitPrefab = nullptr;
    QQuickItem* synergyTiersHolder = nullptr;
    QQuickItem* synergyCanvasGroup = nullptr;
    double disabledAlphaValue = 0.5;
    Host::Director* synergyGlowTimeline = nullptr;
    Host::SceneObject* backgroundSelected = nullptr;
    ButtonComponent* button = nullptr;

    SynergyViewData viewData;
    QColor synergyColor;
    std::vector<SynergyTierUnitUiView*> synergyUnits; // of all tiers
    bool isInPotentialState = false;
};

}
