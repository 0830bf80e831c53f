#pragma once

#include "Tovrask.Bravadon.Data/Characters/CharacterViewData.h"
#include "Tovrask.Bravadon.Views/Armies/CharacterLevelComponent.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Controls/ReorderableScrollComponent.h"

namespace Tovrask::Bravadon::Views
{

struct HeroDetailsViewData
{
    Data::HeroViewData HeroViewData;
    bool IsHeroActive = false; // It is the one that is shown.
    std::string HeroId;
    bool IsHeroUpgradable = false;
};

class ClickableHeroUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Host::ImageComponent* icon MEMBER icon REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::CharacterLevelComponent* level MEMBER level REQUIRED)
    Q_PROPERTY(Host::SceneObject* selectedGlow MEMBER selectedGlow REQUIRED)
    Q_PROPERTY(Host::SceneObject* upgradableIndicator MEMBER upgradableIndicator REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::ButtonComponent* button MEMBER button REQUIRED)

public:
    using SceneObject::SceneObject;

    Event<>& OnClicked() { return button->OnClicked; }
    void Init(const HeroDetailsViewData& hero) const;

private:
    Host::ImageComponent* icon = nullptr;
    CharacterLevelComponent* level = nullptr;
    Host::SceneObject* selectedGlow = nullptr;
    Host::SceneObject* upgradableIndicator = nullptr;
    ButtonComponent* button = nullptr;
};

// The player's heroes in a row.
class HeroSelectionPanelUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Tovrask::Bravadon::Views::ReorderableScrollComponent* list MEMBER list REQUIRED)
    Q_PROPERTY(QQmlComponent* heroPrefab MEMBER heroPrefab REQUIRED) // a ClickableHeroUiView

public:
    using SceneObject::SceneObject;

    Event<std::string> OnHeroChanged;

    void SetHeroes(const std::vector<HeroDetailsViewData>& heroes); // The same ones as before keep their cells.

private:
    ReorderableScrollComponent* list = nullptr;
    QQmlComponent* heroPrefab = nullptr;
    std::map<std::string, ClickableHeroUiView*> cells;
};

}
