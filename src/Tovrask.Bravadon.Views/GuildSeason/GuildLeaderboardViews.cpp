#include "Tovrask.Bravadon.Views/GuildSeason/GuildLeaderboardViews.h"

#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Views
{

void GuildWeeklySplitStateUiView::Init(const Data::GuildWeeklySplitData& data, bool rewardsDisplay, bool hasModifiers)
{
    SetTitle(data.Title);
    SetupNavigation(data.ShouldShowNavigationBar);
    conditionsTitle->SetText(data.ConditionsTitle);
    rewardsTitle->SetText(data.RewardsTitle);
    runningWeekPanel->SetActive(!rewardsDisplay);
    conditionsPanel->SetActive(!rewardsDisplay && hasModifiers);
}

void GuildRewardTierCellUiView::Setup(
    const AssetReference& tier, const std::string& text, const std::vector<Data::TooltipRewardViewData>& rewards)
{
    ShowSprite(*rewardTierImage, tier);
    rewardText->SetText(text);
    rewardList->Init(rewards);
}

void GuildSeasonLeaderboardsStateUiView::OnCreated()
{
    GuildLeaderboardUiView::OnCreated();
    RecyclingScroller().OnMoved.Add([this] { UpdateFooter(false); });
}

void GuildSeasonLeaderboardsStateUiView::SetUpFooterCell(std::optional<Data::GuildCellViewData> guild)
{
    ownIndex.reset();
    if (guild)
    {
        ownIndex = guild->Index;
        guild->ForceShowStandingsNumber = true;
        footerGuildInfoPanel->Setup(*guild);
    }
    UpdateFooter(true);
}

void GuildSeasonLeaderboardsStateUiView::UpdateFooter(bool immediate)
{
    bool isWanted = ownIndex.has_value();
    bool isAbove = false;
    for (Host::SceneObject* cell : RecyclingScroller().VisibleCells<Host::SceneObject>())
    {
        if (const auto* guild = qobject_cast<GuildInfoPanelCellUiView*>(cell))
        {
            isWanted = isWanted && guild->Index() != ownIndex;
            isAbove = ownIndex >= 0 && ownIndex < guild->Index();
        }
    }
    if (isWanted)
    {
        upPointingArrow->SetActive(isAbove);
        downPointingArrow->SetActive(!isAbove);
    }
    if (std::exchange(isFooterSeen, isWanted) == isWanted)
        return;

    (isWanted ? hideGuildCellTimeline : showGuildCellTimeline)->Stop();
    Host::Director& slide = isWanted ? *showGuildCellTimeline : *hideGuildCellTimeline;
    if (immediate)
        slide.PlayInstant();
    else
        slide.PlayFromStart();
}

}
