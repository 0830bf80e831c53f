#pragma once

#include "Host.Qt/Images/ImageComponent.h"
#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Figures/Figure.h"
#include "Tovrask.Bravadon.Views/Screens/ClosableStateUiView.h"
#include "Tovrask.Bravadon.Views/Tournaments/TournamentModifiersPanelUiView.h"

namespace Tovrask::AssetBundles
{
class ViewTemplate;
}

namespace Tovrask::Bravadon::Config
{
struct DungeonIslandPopupViewConfig;
}

namespace Tovrask::Bravadon::Views
{

// Returns 12 for 0.125, because halves are rounded to the nearest even number.
int GetHealthRewardPercentage(float healthAmount);

// One reward of an island.
class DungeonBattleRewardUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    // Call only one of these functions.
    void SetUpArtifactUiView() { artifactPanel->SetActive(true); }
    void SetUpCurrencyUiView(int tokenAmount, const AssetReference& tokenSprite);
    void SetUpHealthRewardUiView(float healthAmount);

private:
    HOST_PART(SceneObject, artifactPanel)
    HOST_PART(SceneObject, healthPanel)
    HOST_PART(ImageComponent, tokenImage)
    HOST_PART(TextComponent, amountText)
};

// Shows the opponent on an island, the rewards, and the rules of the battle.
class DungeonBattlePopupStateUiView : public Tovrask::Bravadon::Views::ClosableStateUiView
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QColor backgroundColor MEMBER backgroundColor NOTIFY colorsChanged)
    Q_PROPERTY(QColor gradientColor MEMBER gradientColor NOTIFY colorsChanged)

public:
    Event<>& OnBattleButtonClicked() { return battleButton->OnClicked; }

    void Setup(const std::string& levelTitleText, bool playable, const Config::DungeonIslandPopupViewConfig& viewConfig,
        const AssetBundles::ViewTemplate& battlePopupVfx);
    void SetDefeatText(const std::string& text) { defeatText->SetText(text); }
    void ShowHero(const std::string& heroId);
    void InstantiateDragonWorldView(const AssetBundles::ViewTemplate& dragon);
    DungeonBattleRewardUiView& InstantiateDungeonBattleRewardUiView();
    TournamentModifiersPanelUiView& Conditions() const { return *conditions; }

Q_SIGNALS:
    void colorsChanged();

private:
    VIEW_PART(ButtonComponent, battleButton)
    HOST_PART(TextComponent, notYetText) // shown if the battle cannot be fought yet
    HOST_PART(TextComponent, levelText)
    HOST_PART(TextComponent, defeatText)
    HOST_PART(SceneObject, vfxParent)
    HOST_PART(SceneObject, opponentHolder)
    VIEW_PART(Figure, hero)
    VIEW_PART(TournamentModifiersPanelUiView, conditions)
    PART(QQuickItem, rewardsParent)
    PART(QQmlComponent, rewardPrefab) // a DungeonBattleRewardUiView

    QColor backgroundColor;
    QColor gradientColor;
};

class RevivePopupStateUiView : public Tovrask::Bravadon::Views::ClosableStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& OnReviveButtonClicked() { return reviveButton->OnClicked; }

    void Setup(const std::string& description, const std::string& price);

private:
    VIEW_PART(ButtonComponent, reviveButton)
    HOST_PART(TextComponent, descriptionText)
};

}
