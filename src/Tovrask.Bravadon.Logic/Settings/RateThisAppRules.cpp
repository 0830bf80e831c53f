#include "Tovrask.Bravadon.Logic/Settings/RateThisAppRules.h"

#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.Data/Notices/NoticeData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"

namespace Tovrask::Bravadon::Logic
{

namespace
{

constexpr int MostTries = 2;
constexpr int TournamentsBetweenTries = 7;
constexpr int FirstPoorPlacement = 4;

}

bool CanShowRateThisAppDialog(
    const Data::PlayerUserData& player, const BackendConfigs::BackendInitializationConfig* backend)
{
    if (!backend || backend->RateThisAppUrl.empty() || !backend->ApplicationConfiguration ||
        backend->ApplicationConfiguration->RateThisAppOverride != true)
        return false;

    const Data::RateThisAppData& asked = *player.RateThisApp;
    const int played = player.NumberOfTournamentsPlayed();
    const bool isDue = asked.RateLastSeenAtTournament == 0
                           ? played > 0
                           : played - asked.RateLastSeenAtTournament >= TournamentsBetweenTries;
    return !asked.UserRated && asked.UserRateTries < MostTries && isDue &&
           player.LastTournamentPlacement.value_or(FirstPoorPlacement) < FirstPoorPlacement;
}

void SetLastRateAndRateThisAppTriesNumber(Data::PlayerUserData& player)
{
    player.RateThisApp->RateLastSeenAtTournament = player.NumberOfTournamentsPlayed();
    player.RateThisApp->UserRateTries++;
}

void SetRated(Data::PlayerUserData& player) { player.RateThisApp->UserRated = true; }

}
