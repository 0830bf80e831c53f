/*
 * Presents a stage before its battle: the texts, the opponent's fighters, the rewards and the
 * buttons to start or close. The owner fills the view through its setters, and adds rewards
 * directly to the nested view that Rewards returns. Clicks are only passed on, so the owner must
 * close the screen or start the battle.
 */
#pragma once

#include "Tovrask.Bravadon.Views/Onboarding/StageRewardsUiView.h"
#include "Tovrask.Bravadon.Views/Screens/BaseStateUiView.h"

namespace Tovrask::Bravadon::Views
{

// A hero or champion of the stage's opponent.
class StagePopupFighterUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    struct Content
    {
        AssetReference Icon;
        AssetReference Frame;
        AssetReference LevelBadge;
        std::optional<int> Level; // null if hidden
    };

    // Without a level, the badge is deactivated and the level text is left untouched.
    void SetContent(const Content& fighter);

private:
    HOST_PART(ImageComponent, icon)
    HOST_PART(ImageComponent, rarityFrame)
    HOST_PART(ImageComponent, levelBadgeIcon)
    HOST_PART(TextComponent, level)
};

class StagePreBattleStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& CloseButtonClicked() { return closeButton->OnClicked; }
    Event<>& BattleButtonClicked() { return battleButton->OnClicked; }
    StageRewardsUiView& Rewards() const { return *rewards; }

    void SetTitleContent(
        const std::string& title, const std::string& subtitle, const std::string& description, const std::string& hint);
    // Creates a cell for each fighter and removes none. Call it once per view, because the column
    // count is computed from the new list alone.
    void SetLineUp(const std::vector<StagePopupFighterUiView::Content>& fighters);
    void SetCloseButtonVisibility(bool isVisible) { closeButton->SetActive(isVisible); }
    void SetStartButtonVisibility(bool isVisible) { battleButton->SetActive(isVisible); }

    // Seven fighters give (7 + 1) / 2 = 4 columns, so rows of 4 and 3. Rounding down would give 3
    // columns and a third row. Ten fighters keep 5 columns.
    static int GetColumnCount(int fighters);

private:
    VIEW_PART(ButtonComponent, closeButton)
    VIEW_PART(ButtonComponent, battleButton)
    HOST_PART(TextComponent, titleLabel)
    HOST_PART(TextComponent, stageIndexLabel)
    HOST_PART(TextComponent, descriptionLabel)
    HOST_PART(TextComponent, hintLabel)
    VIEW_PART(StageRewardsUiView, rewards)
    PART(QQuickItem, lineupGridLayout)
    PART(QQmlComponent, fighterPrefab)
};

}
