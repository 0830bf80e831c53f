#include "Tovrask.Bravadon.Logic/Home/HomeStateModel.h"

#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Data/GameModes/GameModesData.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassGenerator.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Home/HubModel.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeagueIntermediateMilestonesList.h"
#include "Tovrask.Bravadon.Logic/Matchmaking/MatchmakingStateModel.h"
#include "Tovrask.Bravadon.Logic/Startup/StartupLoading.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"

namespace Tovrask::Bravadon::Logic
{
HomeStateModel::HomeStateModel(ApplicationContext& application, Ref<Data::PlayerUserData> player)
    : application(application), currentPlayer(std::move(player))
{
    application.Tournament.Handler.FinishAllTournaments(); // Each may have had an army of its own.
    CheckAndUnlockAll(application, *currentPlayer);
    TryActivateNewBattlePass(*currentPlayer, application, application.Banker);
    HubModel = std::make_unique<Logic::HubModel>(application, currentPlayer, currentPlayer->Army, HubModelParams());
}

HomeStateModel::~HomeStateModel() = default;

const Config::LeagueCatalogEntry& HomeStateModel::CurrentLeague() const
{
    return Need(application.Catalogs.LeaguesCatalog->GetEntry(currentPlayer->League->ActiveLeagueId));
}

const std::string& HomeStateModel::GetCurrentLeagueArenaId() const { return Need(CurrentLeague().arena).id; }

Ref<Data::TournamentParametersData> HomeStateModel::GetCurrentTournamentParameters() const
{
    return CreateDefaultTournamentParameters(*currentPlayer, application);
}

bool HomeStateModel::HasNewRecruit() const
{
    const int size = GetUnlockedArmySize(*currentPlayer, application);
    return size > LeagueIntermediateMilestonesList::GetStartingArmySize() && size > currentPlayer->LastNewRecruitSeen;
}

void HomeStateModel::UpdateBattlePass() { UpdateBattlePassStatus(*currentPlayer, application, application.Banker); }

void HomeStateModel::MarkModeAsPlayed()
{
    Data::GameModesData& modes = *currentPlayer->GameModesData;
    modes.TournamentsPlayedBeforeModeChange++;
    if (!modes.SeenGameModes.Contains(currentPlayer->TournamentTypeId()))
        modes.SeenGameModes.Add(currentPlayer->TournamentTypeId());
}
}
