#include "Tovrask.Bravadon.Logic/Tournaments/TournamentBestOfXLeaderboardStateModel.h"

#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Localization/TmpExtensions.h"
#include "Tovrask.Bravadon.Logic/Avatars/AvatarViewDataLoader.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentHeaderModel.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;

namespace
{

constexpr int UsualTimeoutSeconds = 10;

}

TournamentBestOfXLeaderboardViewData TournamentBestOfXLeaderboardStateModel::GetStandingsData(
    AssetBundles::IAssetLoaderFactory& assets) const
{
    const auto nameOf = [this](const UserData& user)
    { return GetNameWithFlag(application, player, user, Localization::TmpStyle::Sprite); };
    const AvatarViewDataLoader avatars(application.Catalogs, assets);
    const TournamentData& tournament = *player.CurrentTournament();
    const TournamentOpponentData& opponent = *tournament.Opponents[0];
    TournamentBestOfXLeaderboardViewData data{
        .PlayerAvatarName = {avatars.GetCurrentPlayerViewData(player, /*hideRankedBadge=*/true), nameOf(*player.User)},
        .OpponentAvatarName = {avatars.CreateAvatarViewData(/*rankId=*/{}, opponent.AvatarId, opponent.AvatarFrameId),
            nameOf(*opponent.User)},
        .NumberOfRounds = GetNumberOfRounds(),
        .NumberOfCurrentRound = roundNumber,
        .IsManuallyAccessed = isManuallyAccessed,
    };
    for (const Ref<BattleStatisticsData>& battle : tournament.Battles)
        data.PlayerWonRounds.push_back(battle->Result == BattleResult::Won);
    return data;
}

int TournamentBestOfXLeaderboardStateModel::GetNumberOfRounds() const
{
    const Ref<TournamentData> tournament = player.CurrentTournament();
    if (!tournament || !tournament->Parameters->NumberOfRounds)
        throw ArgumentNullException(
            "numberOfLives", "Value is required to be set in tournament parameters for best out of X tournament type.");

    const int neededVictories = *tournament->Parameters->NumberOfRounds;
    return 2 * neededVictories - 1;
}

TimeSpan TournamentBestOfXLeaderboardStateModel::GetTimeoutTime() const
{
    const Ref<TournamentTimersData>& timers = player.CurrentTournament()->Parameters->TournamentTimers;
    return TimeSpan::FromSeconds(
        timers ? timers->TransitionalScreensTimer.value_or(UsualTimeoutSeconds) : UsualTimeoutSeconds);
}

}
