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

std::vector<int> GuildSeasonLeaderboardsStateUiView::VisibleGuilds() const
{
    std::vector<int> indices;
    for (Host::SceneObject* cell : RecyclingScroller().VisibleCells<Host::SceneObject>())
    {
        if (const auto* guild = qobject_cast<GuildInfoPanelCellUiView*>(cell))
            indices.push_back(guild->Index());
    }
    return indices;
}

void GuildSeasonLeaderboardsStateUiView::UpdateFooter(bool immediate)
{
    const std::vector<int> visible = VisibleGuilds();
    const bool isWanted = ownIndex && std::ranges::find(visible, *ownIndex) == visible.end();
    if (isWanted)
    {
        // The index is -1 if the guild is below the last row.
        const bool isAbove = ownIndex >= 0 && !visible.empty() && ownIndex < visible.back();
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
