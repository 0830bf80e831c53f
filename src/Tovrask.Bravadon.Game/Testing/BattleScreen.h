#pragma once

#include "Tovrask.Bravadon.Config/Battles/BattleCatalogs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Catalogs/ScreenStatesCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentStateConfigs.h"
#include "Tovrask.Bravadon.Controllers/Battles/BattleScreens.h"
#include "Tovrask.Bravadon.Controllers/Battles/SimulationController.h"
#include "Tovrask.Bravadon.Controllers/Battles/SimulationDisposal.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/ViewSystemData.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Settings/SettingsData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Game/Testing/PreparedBattle.h"
#include "Tovrask.Bravadon.Simulation/Data/GameModeSpecification.h"

namespace Tovrask::Bravadon::Game
{

struct BattlePlan
{
    int zombies = 0;      // how many zombies live at any time; if not 0, they replace the upper army
    float health = 1;     // factor for the health of all champions
    bool isReplay = true; // If false, the result of the battle counts, and analytics records the battle.
};

// The game with its real battle screen, on which any battle can be shown.
class BattleScreen
{
public:
    explicit BattleScreen(const PlayOptions& options = {}) : game({}, options) { ShowPreparedBattle(game); }

    PlayedGame game;
    std::shared_ptr<Controllers::SimulationController> battle;

    // Shows a battle of ten champions against ten others, or against zombies. They fight as soon as the screen has
    // opened.
    void Show(const BattlePlan& plan)
    {
        constexpr const char* ArenaId = "ForestArena"; // 7 x 10 tiles

        Controllers::Context& context = game.Context();
        const Config::Catalogs& catalogs = context.Application.Catalogs;
        const Config::ScreenStateCatalogEntry& board = Need(catalogs.ScreenStatesCatalog->GetEntry("TournamentState"));
        const Ref<Data::ArmyData> lower = MakeArmy(catalogs, false, plan.health);
        const Ref<Data::ArmyData> upper = MakeArmy(catalogs, true, plan.health);
        if (plan.zombies > 0)
            upper->Champions.Clear();

        while (!game.Machine().PendingTransitions().empty())
            game.Step(0.1); // DisposeAll misses the battle of a screen that is still opening.
        context.SimulationDisposal.DisposeAll();
        battle = std::make_shared<Controllers::SimulationController>(
            Controllers::SimulationControllerParams{
                .Catalogs = &catalogs,
                .SimulationConfig = As<const Config::SimulationControllerConfig>(board.assets.at(0)),
                .GameModeSystemSpecification = &ChooseMode(*catalogs.GameplayModesCatalog, plan.zombies),
                .ArenaId = ArenaId,
                .CameraWorldView = context.Screen.WorldCamera,
                .GlobalInstanceProvider = &context.TournamentInstanceProvider,
                .ForceInstancePoolsGrowth = plan.zombies > 0,
            },
            Data::QualitySettingsType::High);
        battle->SetSeed(7);
        battle->SpawnTeamAArmy(*lower);
        battle->SpawnTeamBArmy(*upper);
        battle->ForceTick();
        battle->StartBattle({});

        const Ref<Data::UserData> user = context.User.CurrentPlayer()->User;
        Controllers::BattleStateArgs args{
            .SimulationController = battle,
            .Player = {.IsCurrentPlayer = true, .User = user, .Army = lower},
            .Enemy = {.User = user, .Army = upper},
            .IsReplay = plan.isReplay,
        };
        game.Machine().PresentState(Controllers::NewBattleState(context, std::move(args)));
    }

    bool IsFighting() const
    {
        return battle->ViewSystemData().GetSimulationState() == Simulation::SimulationState::Battle;
    }

private:
    // Takes champions in the order of the catalog: the first ten for the lower army, the next ten for the upper one.
    static Ref<Data::ArmyData> MakeArmy(const Config::Catalogs& catalogs, bool isUpper, float health)
    {
        constexpr int Size = 10;
        constexpr int Columns = 5;

        auto army = New<Data::ArmyData>();
        for (int i = 0; i < Size; ++i)
        {
            const int row = i / Columns;
            auto champion =
                New<Data::PlacedChampionData>(At(catalogs.ChampionsCatalog->entries, isUpper ? Size + i : i)->id, 1,
                    New<Data::ChampionPositionData>(1 + i % Columns, isUpper ? 6 + row : 3 - row));
            champion->StatisticAdjustments->Health = health;
            army->AddChampion(std::move(champion));
        }
        army->Hero = New<Data::HeroData>(isUpper ? "UndeadHero" : "EmpireHero", 1);
        return army;
    }

    const Simulation::GameModeSpecification& ChooseMode(const Config::GameplayModesCatalog& modes, int zombies)
    {
        if (zombies == 0)
            return *modes.defaultGameplayMode->gameModeSpecificationConfig;

        const auto* entry = Need(modes.GetEntry("ZombieHorde")).gameModeSpecificationConfig;
        horde = Need(dynamic_cast<const Simulation::ZombieHordeGameModeSpecification*>(entry));
        horde.MinimumZombiesAlive = horde.MaximumZombiesAlive = zombies;
        return horde;
    }

    Simulation::ZombieHordeGameModeSpecification horde;
};

}
