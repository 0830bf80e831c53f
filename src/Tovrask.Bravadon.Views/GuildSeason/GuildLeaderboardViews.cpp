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
    RecyclingScroller().OnMoved.Add([this] { UpdateFooter(/*immediate=*/false); });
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
    UpdateFooter(/*immediate=*/true);
}

void GuildSeasonLeaderboardsStateUiView::UpdateFooter(bool immediate)
{
    bool isOwnRowVisible = false;
    int lastVisibleIndex = -1;
    for (Host::SceneObject* cell : RecyclingScroller().VisibleCells<Host::SceneObject>())
    {
        if (const auto* guild = qobject_cast<GuildInfoPanelCellUiView*>(cell)) // The other cells are dividers.
        {
            isOwnRowVisible = isOwnRowVisible || guild->Index() == ownIndex;
            lastVisibleIndex = guild->Index();
        }
    }

    const bool isWanted = ownIndex && !isOwnRowVisible;
    if (isWanted)
    {
        // The index is -1 if the guild is below the last row.
        const bool isAbove = ownIndex >= 0 && ownIndex < lastVisibleIndex;
        upPointingArrow->SetActive(isAbove);
        downPointingArrow->SetActive(!isAbove);
    }
    if (isFooterSeen == isWanted)
        return;

    isFooterSeen = isWanted;
    SlideFooter(immediate);
}

void GuildSeasonLeaderboardsStateUiView::SlideFooter(bool immediate)
{
    Host::Director& opposite = isFooterSeen ? *hideGuildCellTimeline : *showGuildCellTimeline;
    Host::Director& slide = isFooterSeen ? *showGuildCellTimeline : *hideGuildCellTimeline;
    opposite.Stop();
    if (immediate)
        slide.PlayInstant();
    else
        slide.PlayFromStart();
}

}
