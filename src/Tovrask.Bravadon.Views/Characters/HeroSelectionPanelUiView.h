#pragma once

#include "Tovrask.Bravadon.Data/Characters/CharacterViewData.h"
#include "Tovrask.Bravadon.Views/Characters/HeroUiView.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Controls/ReorderableScrollComponent.h"

namespace Tovrask::Bravadon::Views
{

struct HeroDetailsViewData
{
    Data::HeroViewData HeroViewData;
    bool IsHeroActive = false; // true for the hero on the large card
    std::string HeroId;
    bool IsHeroUpgradable = false;
};

class ClickableHeroUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    Event<>& OnClicked() { return button->OnClicked; }
    void SetData(const HeroDetailsViewData& hero) const;

private:
    VIEW_PART(HeroUiView, heroUiView)
    HOST_PART(SceneObject, selectedGlow) // Plays its own animation when it is activated.
    HOST_PART(SceneObject, upgradableIndicator)
    VIEW_PART(ButtonComponent, button)
};

// Heroes to choose from, in a row.
class HeroSelectionPanelUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    Event<std::string> OnHeroChanged;

    void SetHeroes(const std::vector<HeroDetailsViewData>& heroes); // Heroes that are already shown keep their cells.
    void ScrollToHero(const std::string& heroId);

private:
    VIEW_PART(ReorderableScrollComponent, list)
    PART(QQmlComponent, heroPrefab) // a ClickableHeroUiView
    std::map<std::string, ClickableHeroUiView*> cells;
};

}
