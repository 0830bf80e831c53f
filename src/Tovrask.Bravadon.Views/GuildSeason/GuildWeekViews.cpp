#include "Tovrask.Bravadon.Views/GuildSeason/GuildWeekViews.h"

#include "Tovrask.Bravadon.Config/RankedMode/RankViewConfig.h"
#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Views
{

void GuildRewardsStateUiView::Init(
    const std::string& title, const std::string& standing, const std::string& score, const Config::RankViewConfig* rank)
{
    titleText->SetText(title);
    standingText->SetText(standing);
    scoreText->SetText(score);
    seasonalPanel->SetActive(rank != nullptr);
    if (!rank)
        return;
    ShowSprite(*rankedHeader, rank->IconBorderTopMiddle());
    ShowSprite(*rankedFooter, rank->IconBorderBottomMiddle());
    rankColor = ToQt(rank->BackgroundTierColor());
    Q_EMIT rankChanged();
}

void GuildRewardsStateUiView::InitRewards(
    const std::vector<Data::TooltipRewardViewData>& rewards, const std::vector<std::string>& rewardIds)
{
    const auto mentions = [&](std::string_view word)
    { return std::ranges::any_of(rewardIds, [&](const std::string& id) { return id.find(word) != id.npos; }); };
    rewardList->Init(rewards);
    numberOfRewards = static_cast<int>(rewards.size());
    backgroundEffect = mentions("Mythic") ? 0 : mentions("Silver") ? 1 : 2;
    Q_EMIT rewardsChanged();
}

void GuildSeasonWeekStartStateUiView::OnCreated()
{
    ClosableStateUiView::OnCreated();
    seasonStartTimeline->OnStopped.Add([this] { OnIntroTimelineFinished.Raise(); });
    weekStartTimeline->OnStopped.Add([this] { OnIntroTimelineFinished.Raise(); });
}

void GuildSeasonWeekStartStateUiView::SetUp(
    bool isSeasonScreen, const std::string& title, const std::string& weekBegunText)
{
    seasonOnlyElements->SetActive(isSeasonScreen);
    headerTitleText->SetText(title);
    weekHasBegunText->SetText(weekBegunText);
    weekHasBegunText->SetActive(isSeasonScreen);
    if (isSeasonScreen)
        seasonStartTimeline->PlayFromStart();
    else
        weekStartTimeline->PlayFromStart();
}

}
