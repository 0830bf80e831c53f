#pragma once

#include "Host.Qt/Timelines/Director.h"
#include "Tovrask.Bravadon.Data/Guilds/GuildViewData.h"
#include "Tovrask.Bravadon.Views/Countdowns/CountdownTimerUiView.h"
#include "Tovrask.Bravadon.Views/Guilds/GuildPanels.h"
#include "Tovrask.Bravadon.Views/Rewards/RewardUiView.h"
#include "Tovrask.Bravadon.Views/Screens/BaseStateUiView.h"
#include "Tovrask.Bravadon.Views/Social/RowList.h"
#include "Tovrask.Bravadon.Views/Tournaments/TournamentModifiersPanelUiView.h"

namespace Tovrask::Bravadon::Views
{

// A leaderboard of guilds. If `hasTabs` is true, the template leaves space for the tabs.
class GuildLeaderboardUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ANONYMOUS
    Q_PROPERTY(bool hasTabs MEMBER hasTabs NOTIFY navigationChanged)

public:
    RowList& RecyclingScroller() const { return *recyclingScroller; }
    const RowTemplate& GuildCellPrefab() const { return *guildCellPrefab; }
    CountdownTimerUiView& CountdownTimer() const { return *countdownTimer; }

    void SetTitle(const std::string& title) { titleText->SetText(title); }
    void SetLoading(bool isLoading) { progressIndicator->SetActive(isLoading); }
    void SetBetaTextActive(bool isActive) { guildBetaText->SetActive(isActive); }
    void SetupNavigation(bool shouldShowTabs) { setProperty("hasTabs", shouldShowTabs); }

Q_SIGNALS:
    void navigationChanged();

private:
    VIEW_PART(RowList, recyclingScroller)
    VIEW_PART(RowTemplate, guildCellPrefab)
    VIEW_PART(CountdownTimerUiView, countdownTimer)
    HOST_PART(TextComponent, titleText)
    HOST_PART(SceneObject, progressIndicator)
    HOST_PART(SceneObject, guildBetaText)
    bool hasTabs = false;
};

class GuildWeeklySplitStateUiView : public Tovrask::Bravadon::Views::GuildLeaderboardUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    ButtonComponent& RewardsButton() const { return *rewardsButton; }
    ButtonComponent& TooltipButton() const { return *tooltipButton; }
    TournamentModifiersPanelUiView& Modifiers() const { return *modifiersPanel; }

    void Init(const Data::GuildWeeklySplitData& data, bool rewardsDisplay, bool hasModifiers);
    void ShowQualificationWeekInfoPanel() { qualificationWeekInfoPanel->SetActive(true); }

private:
    VIEW_PART(ButtonComponent, rewardsButton)
    VIEW_PART(ButtonComponent, tooltipButton)
    VIEW_PART(TournamentModifiersPanelUiView, modifiersPanel)
    HOST_PART(TextComponent, conditionsTitle)
    HOST_PART(TextComponent, rewardsTitle)
    HOST_PART(SceneObject, runningWeekPanel)
    HOST_PART(SceneObject, conditionsPanel)
    HOST_PART(SceneObject, qualificationWeekInfoPanel)
};

// The heading above guilds that get the same rewards.
class GuildRewardTierCellUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    void Setup(
        const AssetReference& tier, const std::string& text, const std::vector<Data::TooltipRewardViewData>& rewards);

private:
    HOST_PART(ImageComponent, rewardTierImage)
    HOST_PART(TextComponent, rewardText)
    VIEW_PART(RewardListUiView, rewardList)
};

// While the row of the player's own guild is not visible, a footer shows that guild.
class GuildSeasonLeaderboardsStateUiView : public Tovrask::Bravadon::Views::GuildLeaderboardUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& OnGuildCellClicked() { return footerGuildInfoPanel->OnClick(); }
    const RowTemplate& RewardCellPrefab() const { return *rewardCellPrefab; }
    bool IsFooterSeen() const { return isFooterSeen; }

    void SetEmptyLeaderboardsMode(bool isEmpty) { emptyLeaderboardPanel->SetActive(isEmpty); }
    void SetUpFooterCell(std::optional<Data::GuildCellViewData> guild); // call after setting the rows; null: no footer

protected:
    void OnCreated() override;

private:
    std::vector<int> GetVisibleGuildIndexes() const;
    void UpdateFooter(bool immediate);
    void SlideFooter(bool immediate); // in or out

    VIEW_PART(RowTemplate, rewardCellPrefab)
    VIEW_PART(GuildInfoPanelCellUiView, footerGuildInfoPanel)
    HOST_PART(SceneObject, emptyLeaderboardPanel)
    HOST_PART(SceneObject, downPointingArrow)
    HOST_PART(SceneObject, upPointingArrow)
    HOST_PART(Director, showGuildCellTimeline)
    HOST_PART(Director, hideGuildCellTimeline)
    std::optional<int> ownIndex;
    bool isFooterSeen = false;
};

}
