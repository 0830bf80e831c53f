#include "Tovrask.Bravadon.Views/Profile/PlayerProfileRankedUiView.h"

#include "Host.Qt/Bundles/LoadView.h"

namespace Tovrask::Bravadon::Views
{

void PlayerProfilePastSeasonEntryUiView::SetUp(const Data::PlayerProfileRankEntryViewData& season)
{
    badge->SetActive(season.Rank);
    if (season.Rank)
        badge->SetRank(*season.Rank);
    seasonText->SetText(season.SeasonName);
    rankText->SetText(season.RankLocalizedName);
    positionButton->SetText(season.MythicLeaderboardPosition);
    positionButton->SetActive(!season.MythicLeaderboardPosition.empty());
}

void PlayerProfileRankedUiView::SetUpClassicRankedGameMode(
    const Data::PlayerProfileRankEntryViewData& best, const std::vector<Data::PlayerProfileRankEntryViewData>& seasons)
{
    classicRanked->SetActive(true);
    SetUp(*bestSeason, best);
    for (const Data::PlayerProfileRankEntryViewData& season : seasons)
    {
        auto& entry = Host::LoadView<PlayerProfilePastSeasonEntryUiView>(*pastSeasonPrefab, *pastSeasonEntriesHolder);
        entry.setX(pastSeasonEntriesHolder->width());
        pastSeasonEntriesHolder->setWidth(entry.x() + entry.width());
        SetUp(entry, season);
    }
    scrollRect->SetPosition(scrollRect->LastPosition());
}

void PlayerProfileRankedUiView::SetUpPlayRanksMode(bool isButtonAvailable)
{
    playRanks->SetActive(true);
    playRanksButton->SetEnabled(isButtonAvailable);
}

void PlayerProfileRankedUiView::SetUpRankedLockedMode(bool isStranger)
{
    rankedLocked->SetActive(true);
    playerOnlyText->SetActive(!isStranger);
}

void PlayerProfileRankedUiView::SetUp(
    PlayerProfilePastSeasonEntryUiView& entry, const Data::PlayerProfileRankEntryViewData& season)
{
    entry.SetUp(season);
    entry.PositionButton().OnClicked.Add(
        [this, &entry] { OnPastSeasonTooltipRequested.Raise(&entry.PositionButton()); });
}

}
