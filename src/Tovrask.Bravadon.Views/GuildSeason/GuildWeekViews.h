#pragma once

#include "Host.Qt/Timelines/Director.h"
#include "Tovrask.Bravadon.Views/Countdowns/CountdownTimerUiView.h"
#include "Tovrask.Bravadon.Views/Guilds/GuildPanels.h"
#include "Tovrask.Bravadon.Views/Rewards/RewardUiView.h"
#include "Tovrask.Bravadon.Views/Screens/ClosableStateUiView.h"

namespace Tovrask::Bravadon::Config
{
struct RankViewConfig;
}

namespace Tovrask::Bravadon::Views
{

// Shows the results and the rewards at the end of a week or a season.
class GuildRewardsStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int numberOfRewards MEMBER numberOfRewards NOTIFY rewardsChanged)
    Q_PROPERTY(int backgroundEffect MEMBER backgroundEffect NOTIFY rewardsChanged) // 0: mythic, 1: silver, 2: other
    Q_PROPERTY(QColor rankColor MEMBER rankColor NOTIFY rankChanged)

public:
    Event<>& OnFinalStandingsButtonPressed() { return finalStandingsButton->OnClicked; }
    Event<>& OnClaimButtonPressed() { return claimButton->OnClicked; }
    GuildCrestUiView& Crest() const { return *crestUiView; }

    // `rank` is null for a week, because only a season has a rank.
    void Init(const std::string& title, const std::string& standing, const std::string& score,
        const Config::RankViewConfig* rank);
    void InitRewards(
        const std::vector<Data::TooltipRewardViewData>& rewards, const std::vector<std::string>& rewardIds);

Q_SIGNALS:
    void rewardsChanged();
    void rankChanged();

private:
    VIEW_PART(ButtonComponent, finalStandingsButton)
    VIEW_PART(ButtonComponent, claimButton)
    VIEW_PART(GuildCrestUiView, crestUiView)
    VIEW_PART(RewardListUiView, rewardList)
    HOST_PART(TextComponent, titleText)
    HOST_PART(TextComponent, standingText)
    HOST_PART(TextComponent, scoreText)
    HOST_PART(SceneObject, seasonalPanel)
    HOST_PART(ImageComponent, rankedHeader)
    HOST_PART(ImageComponent, rankedFooter)
    int numberOfRewards = 0;
    int backgroundEffect = 2;
    QColor rankColor = Qt::transparent;
};

class GuildSeasonWeekStartStateUiView : public Tovrask::Bravadon::Views::ClosableStateUiView
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(double timeTillForceCloseScreen MEMBER TimeTillForceCloseScreen REQUIRED)

public:
    double TimeTillForceCloseScreen = 0; // in seconds, after the intro
    Event<> OnIntroTimelineFinished;

    CountdownTimerUiView& Countdown() const { return *countdownTimerUiView; }
    GuildCrestUiView& Crest() const { return *crestUiView; }

    void SetUp(bool isSeasonScreen, const std::string& title, const std::string& weekBegunText);

protected:
    void OnCreated() override;

private:
    VIEW_PART(CountdownTimerUiView, countdownTimerUiView)
    VIEW_PART(GuildCrestUiView, crestUiView)
    HOST_PART(SceneObject, seasonOnlyElements)
    HOST_PART(TextComponent, headerTitleText)
    HOST_PART(TextComponent, weekHasBegunText)
    HOST_PART(Director, seasonStartTimeline)
    HOST_PART(Director, weekStartTimeline)
};

}
