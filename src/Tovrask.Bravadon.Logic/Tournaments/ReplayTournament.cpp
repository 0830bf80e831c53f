#include "Tovrask.Bravadon.Logic/Tournaments/ReplayTournament.h"

#include "Tovrask.Bravadon.Config/Battles/AllSpecificationsProvider.h"
#include "Tovrask.Bravadon.Config/Battles/BattleCatalogs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentModifiersCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyDecksData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentModifierData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Logic/Artifacts/ArtifactRules.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Mappers/ReplayMapper.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"
#include "Tovrask.Bravadon.Simulation.Balancing/ReplayPlayer.h"
#include "Tovrask.Bravadon.Simulation/Data/GameModeSpecification.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;
using Simulation::ReplayStorage::Replay;

namespace
{

const char* GetTournamentType(const Replay& replay, const Config::GameplayModesCatalog& gameModes)
{
    const auto& gameMode = Need(Need(gameModes.GetEntry(replay.GameModeSystemId)).gameModeSpecificationConfig);
    return gameMode.Kind() == Simulation::GameModeKind::ZombieHorde ? "singleBattleZombies" : "singleBattle";
}

// The whole army may fight, even if it is larger than the player's progress allows.
Ref<TournamentParametersData> MakeParameters(const std::string& tournamentType, const std::string& arenaId,
    const Ref<ArmyData>& army, const Config::Catalogs& catalogs)
{
    const auto parameters = New<TournamentParametersData>(tournamentType, arenaId);
    parameters->Modifiers = {New<ArmySizeLimitOverrideData>(static_cast<int>(army->Champions.size()),
        Need(catalogs.TournamentModifiersCatalog->armySizeLimitTournamentModifier).id)};
    parameters->CustomArmyDeck = New<ArmyDeckData>();
    parameters->CustomArmyDeck->Decks = {army};
    return parameters;
}

Ref<TournamentOpponentData> MakeOpponent(const Ref<ArmyData>& army)
{
    const auto opponent = New<TournamentOpponentData>();
    opponent->User = New<UserData>();
    opponent->User->Name = "Replay Opponent";
    opponent->Battles = {New<BattleData>()};
    opponent->Battles[0]->Army = army;
    return opponent;
}

}

void CheckReplay(const ApplicationContext& application, const Ref<Replay>& replay)
{
    if (!replay->TeamA->Hero || !replay->TeamB->Hero)
        throw ArgumentException("An army of the stored battle has no hero.");
    // The constructor throws if the replay is invalid.
    Simulation::ReplayPlayer(
        replay, Config::GetAllSpecifications(application.Catalogs, application.Configurations.BattleSpecification));
}

void StartReplayTournament(ApplicationContext& application, PlayerUserData& player, const Ref<Replay>& replay)
{
    const Config::Catalogs& catalogs = application.Catalogs;
    const char* tournamentType = GetTournamentType(*replay, *catalogs.GameplayModesCatalog);
    TournamentHandler& handler = application.Tournament.Handler;
    handler.FinishAllTournaments();
    handler.CreateAndSetTournament({MakeOpponent(ToArmyData(*replay->TeamB))},
        MakeParameters(tournamentType, replay->BoardId, ToArmyData(*replay->TeamA), catalogs));
    handler.StartTournament(*application.Tournament.ConfigurationProvider.GetCurrentConfig());
    player.Army->Artifacts.Clear(); // Not every kind of tournament clears the artifacts when it starts.
    for (const auto& artifact : replay->TeamA->Artifacts)
        AddArtifact(player.Army->Artifacts, artifact->ArtifactId, artifact->Count);
    player.CurrentTournament()->CachedRandomSeed = replay->SimulationInfo->RandomSeed;
}

}
