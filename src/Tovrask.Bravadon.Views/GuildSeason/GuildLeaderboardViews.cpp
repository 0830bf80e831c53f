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

std::vector<int> GuildSeasonLeaderboardsStateUiView::GetVisibleGuildIndexes() const
{
    std::vector<int> indexes;
    for (Host::SceneObject* cell : RecyclingScroller().VisibleCells<Host::SceneObject>())
    {
        if (const auto* guild = qobject_cast<GuildInfoPanelCellUiView*>(cell)) // The other cells are dividers.
            indexes.push_back(guild->Index());
    }
    return indexes;
}

// The footer shows the player's own guild while its row is not visible. An arrow points towards this row.
void GuildSeasonLeaderboardsStateUiView::UpdateFooter(bool immediate)
{
    const std::vector<int> visible = GetVisibleGuildIndexes();
    const bool needsFooter = ownIndex && std::ranges::find(visible, *ownIndex) == visible.end();
    if (needsFooter)
    {
        const bool isBelowLastRow = *ownIndex < 0;
        const bool isAbove = !isBelowLastRow && !visible.empty() && *ownIndex < visible.back();
        upPointingArrow->SetActive(isAbove);
        downPointingArrow->SetActive(!isAbove);
    }
    if (isFooterSeen == needsFooter)
        return;

    isFooterSeen = needsFooter;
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
