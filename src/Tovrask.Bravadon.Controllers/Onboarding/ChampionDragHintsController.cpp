#include "Tovrask.Bravadon.Controllers/Onboarding/ChampionDragHintsController.h"

#include "Tovrask.AssetBundles/AssetLoader.h"
#include "Tovrask.AssetBundles/ViewTemplate.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentStateConfigs.h"
#include "Tovrask.Bravadon.Controllers/Armies/ChampionPositionerController.h"
#include "Tovrask.Bravadon.Controllers/Battles/SimulationController.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/ViewSystemData.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentBoard.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmySizeLimitModel.h"
#include "Tovrask.Bravadon.Logic/Armies/ChampionPositioner.h"
#include "Tovrask.Bravadon.Logic/Battles/JumpModifierSolver.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentStateModel.h"
#include "Tovrask.Bravadon.Views/Armies/ChampionPositionerWorldView.h"
#include "Tovrask.Bravadon.Views/Boards/BoardWorldView.h"
#include "Tovrask.Bravadon.Views/Boards/TileWorldView.h"
#include "Tovrask.Bravadon.Views/Characters/ChampionWorldViewBase.h"
#include "Tovrask.Bravadon.Views/Effects/BezierLineComponent.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

bool IsAssassin(const Config::Catalogs& catalogs, const std::string& championId)
{
    const Config::ChampionCatalogEntry* champion = catalogs.ChampionsCatalog->GetEntry(championId);
    return champion && champion->championClass == catalogs.ClassesCatalog->assassinClass;
}

// Returns the army as it would be if the player dropped the champion now.
Ref<Data::ArmyData> WithChampionAt(const TournamentBoard& board, const DraggingChampionData& dragged, int x, int y)
{
    const Ref<Data::ArmyData> army = Clone(board.Model.CurrentPlayer()->Army);
    Logic::DuplicateChampionPositioner(army, /*tournament=*/nullptr, *board.Model.ArmySizeLimitModel)
        .AddChampion(dragged.Id, dragged.Level, dragged.FromPosition, {x, y}, Data::ChampionPlacementMode::Drag,
            Data::ChampionReplacementMode::Swap);
    return army;
}

}

ChampionDragHintsController::ChampionDragHintsController(
    const TournamentBoard& board, SimulationController& battle, ChampionPositionerController& positioner)
    : board(board), battle(battle)
{
    subscriptions.push_back(positioner.OnDrag.Subscribe(this, &ChampionDragHintsController::OnDragChampion));
    subscriptions.push_back(positioner.OnDragEnded.Subscribe([this] { HideIndicator(); }));
}

ChampionDragHintsController::~ChampionDragHintsController()
{
    prediction.Cancel();
    EndTasks();
    if (jumpVfx)
        jumpVfx->Destroy();
}

// If the dragged champion is an assassin, an arc shows where the assassin would jump from the new tile.
void ChampionDragHintsController::OnDragChampion(const ChampionDraggingEventArgs& drag)
{
    if (!drag.Tile || !drag.DragInfo.WorldView || !IsAssassin(board.Context.Application.Catalogs, drag.Champion.Id))
        return HideIndicator();

    const auto [x, y] = drag.Tile->BoardPosition;
    if (!Need(battle.ViewSystemData().BoardView).IsBottomTile(x, y))
        return HideIndicator(); // The champion can only be dropped in the player's half.
    if (!drag.PositionChanged)
        return; // The jump from this tile is already shown or being predicted.
    if (battle.GetEnemyChampions().empty())
        return; // Without enemies, there is no battle to predict.

    PlaceIndicator(Need(drag.DragInfo.WorldView.Get()));
    prediction.Cancel(); // ends the prediction for the previous tile
    prediction = {};
    Spawn(RunJumpSimulation(WithChampionAt(board, drag.Champion, x, y), x, y));
}

void ChampionDragHintsController::PlaceIndicator(Views::ChampionWorldViewBase& champion)
{
    if (!jumpVfx)
    {
        jumpVfx = As<Views::BezierLineComponent>(
            &board.AssetFactory.Load<AssetBundles::ViewTemplate>(board.Config.jumpIndicatorVfxPrefab)
                 .Create(champion.FindAbove<Views::ChampionPositionerWorldView>()));
    }
    jumpVfx->startPoint = &champion;
}

// Predicts where the dragged champion would jump, and draws the arc to this tile.
Task<> ChampionDragHintsController::RunJumpSimulation(Ref<Data::ArmyData> army, int x, int y)
{
    const Logic::ApplicationContext& application = board.Context.Application;
    const Logic::SimulationModelCreationParameters parameters{
        .Catalogs = &application.Catalogs,
        .BattleSpecification = &application.Configurations.BattleSpecification,
        .GameModeSpecification = &board.Model.GetGameModeSystemSpecificationConfig(),
        .Seed = battle.RandomSeed(),
        .TeamA = std::move(army),
        .TeamB = Clone(board.Model.Enemy.Army),
        .ArenaId = board.Model.ArenaId(),
        .UnlockedArtifacts = board.Model.GetUnlockedArtifacts(),
    };
    const CancellationToken token = prediction.Token();
    // Null if the champion does not jump from this tile.
    const auto landing = co_await WithToken(Logic::GetJumpDestination(parameters, x, y, token), token);
    jumpVfx->endPoint = landing ? Need(battle.ViewSystemData().BoardView).GetTile(landing->X, landing->Y) : nullptr;
    jumpVfx->SetActive(landing != nullptr);
}

void ChampionDragHintsController::HideIndicator()
{
    if (!jumpVfx)
        return;

    prediction.Cancel();
    jumpVfx->SetActive(false);
}

}
