#include "Tovrask.Bravadon.Controllers/Battles/PreparedBattle.h"

#include "Tovrask.Bravadon.Config/Battles/AllSpecificationsProvider.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Catalogs/ScreenStatesCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentStateConfigs.h"
#include "Tovrask.Bravadon.Controllers/Battles/BattleStateArgs.h"
#include "Tovrask.Bravadon.Controllers/Battles/SimulationController.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/Screens.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Settings/SettingsData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Simulation.Balancing/MixedBattles.h"
#include "Tovrask.Bravadon.Simulation/Data/HeroSpecification.h"
#include "Tovrask.Localization/Localizer.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

using namespace Data;
namespace ReplayStorage = Simulation::ReplayStorage;

namespace
{

constexpr const char* ArenaId = "ForestArena";
constexpr int FirstBattle = 20; // Players win the first ones.

Ref<ArmyData> ToArmyData(const ReplayStorage::Army& army, const Config::HeroesCatalog& heroes)
{
    auto data = New<ArmyData>();
    for (const auto& stored : army.Champions)
    {
        auto champion = New<PlacedChampionData>();
        champion->Id = stored->ChampionId;
        champion->Level = stored->Level;
        champion->Position = New<ChampionPositionData>(stored->BoardPosition.X, stored->BoardPosition.Y);
        data->AddChampion(champion);
    }
    for (const auto& stored : army.Artifacts)
    {
        auto artifact = New<ArtifactData>();
        artifact->Id = stored->ArtifactId;
        artifact->Count = stored->Count;
        data->Artifacts.Add(artifact);
    }
    data->Hero = New<HeroData>();
    data->Hero->Id = army.Hero->HeroId;
    data->Hero->Level = army.Hero->Level;
    data->Hero->HealthRatio = 1;
    data->Hero->MaxHealth =
        static_cast<float>(Need(heroes.GetEntry(army.Hero->HeroId)).Specification().GetMaxHealth(army.Hero->Level));
    return data;
}

}

Ref<ReplayStorage::Replay> PreparedBattle::MakeArmies(const Simulation::AllSpecifications& specifications, int number)
{
    auto armies =
        Simulation::MakeMixedBattle(specifications, FirstBattle + number, {.BoardId = ArenaId, .ArmySize = 10});
    for (const auto& army : {armies->TeamA, armies->TeamB})
        std::ranges::sort(army->Champions, {}, // Row by row, as armies enter a battle.
            [](const auto& champion) { return std::pair(champion->BoardPosition.Y, champion->BoardPosition.X); });
    return armies;
}

void PreparedBattle::Show()
{
    PreparePlayer();
    PlayerUserData& player = *context.User.CurrentPlayer();
    const Logic::ApplicationContext& application = context.Application;
    const Config::HeroesCatalog& heroes = *application.Catalogs.HeroesCatalog;
    const int number = player.NumberOfTournamentsPlayed();
    const auto armies = MakeArmies(
        Config::GetAllSpecifications(application.Catalogs, application.Configurations.BattleSpecification), number);
    player.Army = ToArmyData(*armies->TeamA, heroes);
    const Ref<ArmyData> enemy = ToArmyData(*armies->TeamB, heroes);
    player.SetNumberOfTournamentsPlayed(number + 1);
    context.Application.Tournament.Handler.CreateAndSetTournament(
        {}, New<TournamentParametersData>("singleBattle", ArenaId));

    auto enemyUser = New<UserData>();
    enemyUser->Name = Localizer::Instance().GetText(heroes.GetEntry(enemy->Hero->Id)->heroNameKey);
    screenMachine.PresentState(NewBattleState(
        context, {
                     .SimulationController = CreateSimulation(*enemy, armies->SimulationInfo->RandomSeed),
                     .Player = {.IsCurrentPlayer = true, .User = player.User, .Army = player.Army},
                     .Enemy = {.User = enemyUser, .Army = enemy},
                     .IsReplay = true,
                 }));
}

// A copy that has all speeds and no tutorial.
void PreparedBattle::PreparePlayer() const
{
    if (context.User.CurrentPlayer()->IsTemporary)
        return;

    const Ref<PlayerUserData> player = Clone(context.User.CurrentPlayer());
    player->IsTemporary = true;
    player->Onboarding->MarkAllStepsAsDone();
    player->Tournaments.Clear();
    player->SetNumberOfTournamentsPlayed(0);
    player->BattlePass = New<BattlePassData>();
    player->BattlePass->HasPremium = true;
    context.User.SetCurrentPlayer(player);
}

// The order decides how the battle goes.
std::shared_ptr<SimulationController> PreparedBattle::CreateSimulation(const ArmyData& enemy, int seed) const
{
    const Logic::ApplicationContext& application = context.Application;
    const PlayerUserData& player = *context.User.CurrentPlayer();
    const auto tournament = application.Tournament.ConfigurationProvider.GetCurrentConfig();
    const Config::ScreenStateCatalogEntry& board =
        Need(application.Catalogs.ScreenStatesCatalog->GetEntry("TournamentState"));

    context.SimulationDisposal.DisposeAll();
    auto battle = std::make_shared<SimulationController>(
        SimulationControllerParams{
            .Catalogs = &application.Catalogs,
            .SimulationConfig = As<const Config::SimulationControllerConfig>(board.assets.at(0)),
            .GameModeSystemSpecification = &tournament->GameModeSystemSpecificationConfig(),
            .ArenaId = ArenaId,
            .CameraWorldView = context.Screen.WorldCamera,
            .GlobalInstanceProvider = &context.TournamentInstanceProvider,
        },
        player.Settings->Quality->QualitySettingsType);
    battle->SetSeed(seed);
    battle->SpawnTeamAArmy(*player.Army);
    const auto enemyArtifacts = battle->ModifyArtifactsPreBattle(enemy.Artifacts, {});
    const auto playerArtifacts = battle->ModifyArtifactsPreBattle(player.Army->Artifacts, {});
    battle->SpawnTeamBArmy(enemy);
    battle->SpawnTeamBArtifacts(enemyArtifacts);
    battle->SpawnTeamAArtifacts(playerArtifacts);
    battle->ForceTick();
    battle->StartBattle({});
    return battle;
}

}
