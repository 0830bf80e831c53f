#include "Tovrask.Bravadon.Controllers/Tournaments/ArmyPlacementController.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/PowerLevel/PowerLevelConfigs.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentStateConfigs.h"
#include "Tovrask.Bravadon.Controllers/Battles/SimulationController.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/ViewSystemData.h"
#include "Tovrask.Bravadon.Controllers/Navigation/NavigationController.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateTimers.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmyDeckModel.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmySizeLimitModel.h"
#include "Tovrask.Bravadon.Logic/Characters/ChampionPanelModel.h"
#include "Tovrask.Bravadon.Logic/Characters/CustomChampionsPanelModel.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Home/HubModel.h"
#include "Tovrask.Bravadon.Logic/Synergies/ISynergyProvider.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentStateModel.h"
#include "Tovrask.Bravadon.Views/Boards/BoardWorldView.h"
#include "Tovrask.Bravadon.Views/Tournaments/TournamentStateUiView.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"
#include "Tovrask.Timers/Timer.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

constexpr float SecondsPerSuggestedChampion = 0.2f;

}

ArmyPlacementController::ArmyPlacementController(const TournamentBoard& board, SimulationController& battle)
    : board(board),
      context(board.Context),
      uiView(board.UiView),
      model(board.Model),
      battle(battle),
      assetFactory(board.AssetFactory),
      championPanel(CreateChampionPanelModel(),
          std::make_unique<Logic::ChampionPositionerModel>(model.CurrentPlayer()->Army, model.Enemy.Army,
              context.Application.Catalogs, *model.ChampionPositioner, context.Application.OnboardingContext),
          uiView.HubUiView().ChampionPanelUiView(),
          {
              .AssetFactory = assetFactory,
              .BoardView = Need(battle.ViewSystemData().BoardView),
              .BoardTileProvider = battle,
              .InstanceProvider = context.TournamentInstanceProvider,
              .DragOnlyWorldViewChampions = model.IsMirroringOpponentFormation(),
          }),
      championFilter(uiView.HubUiView().ChampionPanelUiView().Filter(), championPanel, context.Application.Catalogs),
      armyDecks(uiView.DecksUiView(), battle, *model.ArmyDeckModel),
      synergyPanel(uiView.SynergyPanelUiView(), assetFactory, *context.Application.Catalogs.SynergiesCatalog),
      playerSynergies(battle, *context.Application.Catalogs.ChampionsCatalog, *model.SynergyProvider,
          model.CurrentPlayer()->Army, synergyPanel),
      playerArtifacts(uiView.ArtifactPanelUiView(), assetFactory, *context.Application.Catalogs.ArtifactsCatalog),
      playerPowerLevel(model.CurrentPlayer()->Army, model.Enemy.Army, uiView.PlayerPowerLevel(),
          Need(board.Config.powerLevelConfig), context.Application.Catalogs),
      opponentPowerLevel(model.Enemy.Army, model.CurrentPlayer()->Army, uiView.OpponentPowerLevel(),
          Need(board.Config.powerLevelConfig), context.Application.Catalogs)
{
    Logic::IChampionPositioner& positioner = *model.ChampionPositioner;
    subscriptions.push_back(positioner.OnChampionAdded.Subscribe(this, &ArmyPlacementController::OnChampionPlaced));
    subscriptions.push_back(positioner.OnChampionRemoved.Subscribe(this, &ArmyPlacementController::OnChampionRemoved));
    subscriptions.push_back(
        positioner.OnChampionNumberChanged.Subscribe(this, &ArmyPlacementController::UpdateChampionCounter));
    subscriptions.push_back(
        model.OnPlayerArtifactChanged.Subscribe(&playerArtifacts, &ArtifactPanelController::Update));

    subscriptions.push_back(uiView.HubArtifactRewardUiView().OnRequestChampionCounterUpdate.Subscribe(
        this, &ArmyPlacementController::UpdateChampionCounter));

    ChampionPositionerController& dragging = Positioner();
    dragging.OnBeforeDragStarted.Add(
        [this](ChampionDragSource, const std::string& championId)
        {
            championFilter.SetFiltersOpen(false); // The open filters cover some tiles.
            championFilter.ShowChampion(championId);
            championPanel.OnBeforeChampionDragStarted();
        });
    dragging.OnDragStarted.Add([this](const ChampionDragEventArgs& drag) { OnChampionDragStateChanged(drag); });
    dragging.OnDragEnded.Add([this](const ChampionDragEventArgs& drag) { OnChampionDragStateChanged(drag); });

    armyDecks.OnSwitchArmyDeck.Add([this] { OnArmyDeckSwitch(); });
    uiView.DecksUiView().SetActive(model.ShouldShowArmyDecks());
    uiView.HubUiView().ChampionPanelUiView().Filter().SetActive(model.IsInitialTutorialDone());
    uiView.ChampionPlaceLimitUiView().SetDescriptionTextsAllowed(model.ShouldShowChampionLimitHints());

    opponentPowerLevel.IsPowerLevelUnknown = model.IsEnemyPowerLevelUnknown();
    playerPowerLevel.ToggleUiView(model.ShowPowerLevel());
    opponentPowerLevel.ToggleUiView(model.ShowPowerLevel() && model.Enemy.Army);
    ShowPlayer();
    // This can wait, because the opponent comes into sight a little later.
    showOpponentTimer = MainLoop::After({}, [this] { ShowOpponent(); });
}

std::unique_ptr<Logic::IChampionPanelModel> ArmyPlacementController::CreateChampionPanelModel() const
{
    const Logic::ApplicationContext& application = context.Application;
    const Config::Catalogs& catalogs = application.Catalogs;
    const auto& lentArmy = model.CurrentPlayer()->CurrentTournament()->Parameters->CustomArmyCollection;
    if (lentArmy)
        return std::make_unique<Logic::CustomChampionsPanelModel>(lentArmy, context.User, *catalogs.ChampionsCatalog);

    return std::make_unique<Logic::ChampionPanelModel>(context.User, catalogs,
        Logic::CharacterUpgradePriceList::OfChampions(application.Configurations), model.IsFocusMode());
}

void ArmyPlacementController::ShowArmies()
{
    ShowPlayer();
    ShowOpponent();
}

void ArmyPlacementController::ShowPlayer()
{
    playerSynergies.OnSpawnArmy();
    playerArtifacts.Update(model.GetPlayerArtifacts());
}

void ArmyPlacementController::ShowOpponent()
{
    showOpponentTimer.End(); // Otherwise, the constructor's timer could show the opponent a second time.
    if (!model.Enemy.Army)
        return;

    // The new army of a friend arrives only when the battle begins.
    opponentPowerLevel.UpdateArmy(model.Enemy.Army);
    const Config::Catalogs& catalogs = context.Application.Catalogs;
    SynergyPanelController(uiView.OpponentSynergyPanelUiView(), assetFactory, *catalogs.SynergiesCatalog)
        .UpdateSynergies(model.Enemy.Army->Synergies, /*includeInactiveSynergies=*/true);
    ArtifactPanelController(uiView.OpponentArtifactPanelUiView(), assetFactory, *catalogs.ArtifactsCatalog)
        .Update(model.GetOpponentArtifacts());
}

void ArmyPlacementController::ShowFightingArmy(bool isAnimated)
{
    const Ref<Data::ArmyData> fightingArmy = GetFightingArmy();
    UpdateLimitNote(*fightingArmy);
    UpdatePowerLevels(fightingArmy, isAnimated);
}

// Champions that exceed a limit do not fight. They are marked on the board, and a note explains the marks.
void ArmyPlacementController::UpdateLimitNote(const Data::ArmyData& fightingArmy)
{
    const bool areSomeMarked = fightingArmy.Champions.size() < model.CurrentPlayer()->Army->Champions.size();
    uiView.ChampionPlaceLimitUiView().SetSomeMarked(areSomeMarked);
}

void ArmyPlacementController::UpdatePowerLevels(const Ref<Data::ArmyData>& fightingArmy, bool isAnimated)
{
    playerPowerLevel.UpdateArmy(fightingArmy);
    opponentPowerLevel.UpdateOpponentArmy(fightingArmy); // The opponent's chance to win depends on the player's army.
    playerPowerLevel.Update(isAnimated);
    opponentPowerLevel.Update();
}

// Returns the player's army without the champions that are marked because they exceed a limit.
Ref<Data::ArmyData> ArmyPlacementController::GetFightingArmy() const
{
    const Ref<Data::ArmyData>& army = model.CurrentPlayer()->Army;
    const auto fightingArmy = New<Data::ArmyData>(*army);
    fightingArmy->Champions = {};
    for (const Ref<Data::PlacedChampionData>& champion : army->Champions)
    {
        if (!model.ChampionPositioner->IsChampionExceedingFormationConstraints(*champion))
            fightingArmy->Champions.Add(champion);
    }
    if (fightingArmy->Champions.size() < army->Champions.size()) // The copied synergies include marked champions.
        fightingArmy->Synergies = model.SynergyProvider->GetSynergies(fightingArmy->Champions);
    return fightingArmy;
}

void ArmyPlacementController::BringToFront()
{
    // From now on, champions land with an animation when the player places them.
    battle.SetChampionRotationProvider(&Positioner());
    championPanel.Update(); // The player may have upgraded champions on another screen.
    Positioner().UpdateTileHighlight();
    championFilter.OnBringToFront();
    model.ArmyDeckModel->SaveDeck(); // The selected deck must always match the board.
    armyDecks.ReloadDeckCells();
    UpdateChampionCounter();
    ShowFightingArmy(/*isAnimated=*/false);
}

void ArmyPlacementController::SendToBack()
{
    battle.SetChampionRotationProvider(nullptr);
    Positioner().EndDrag();
    // Otherwise, the landing animation of the last move could still be played when the player returns.
    Positioner().ClearLastMoveOperation();
}

void ArmyPlacementController::OnRewardClaimed()
{
    playerSynergies.OnSpawnArmy();
    if (!IsArtifactOnItsWay()) // A new artifact first flies to the panel.
        playerArtifacts.Update(model.GetPlayerArtifacts());
    ShowOpponent();
    championPanel.ReloadChampions();
    championPanel.Update();
    UpdateChampionCounter();
    ShowFightingArmy(/*isAnimated=*/false);
}

HubRewardStateArgs ArmyPlacementController::GetRewardPlaces()
{
    return {
        .HeroTargetTransform = uiView.HubUiView().HeroRewardTargetTransform(),
        .ChampionPanelController = &championPanel,
        .ArtifactPanelController = &playerArtifacts,
        .ViewSystemData = &battle.ViewSystemData(),
        .HubArtifactRewardUiView = &uiView.HubArtifactRewardUiView(),
    };
}

bool ArmyPlacementController::IsArtifactOnItsWay() const
{
    const Logic::HubRewardAnimationModel& rewards = model.HubModel->RewardAnimationModel;
    return rewards.ShouldPlay() && dynamic_cast<const Data::HubArtifactReward*>(rewards.GetRewards().back().get());
}

void ArmyPlacementController::UpdateChampionCounter()
{
    const int limit = model.ArmySizeLimitModel->GetArmySizeLimit();
    const int placed = static_cast<int>(model.CurrentPlayer()->Army->Champions.size());
    Views::ChampionPlaceLimitUiView& counter = uiView.ChampionPlaceLimitUiView();
    if (!model.HasToShowArmyIncreaseSizeAnimation())
    {
        counter.SetNewChampionLimitStatus(placed, limit);
    }
    else if (model.HasRewardsToGive || IsArtifactOnItsWay())
    {
        counter.ShowBeforeIncrease(placed, limit); // The new limit is shown after the rewards.
    }
    else
    {
        counter.PlayChampionLimitIncreased(placed, limit);
        model.ClearShowAnimationState();
    }
    context.NavigationController->ResetButtonLockedState(); // The battle button depends on the placed champions.
}

// Armies are suggested only in the prologue, where the time to place champions is not limited.
void ArmyPlacementController::SpawnSuggestedArmy(const Ref<Data::ArmyData>& suggestedArmy)
{
    const bool isRunning = suggestionLock.has_value();
    if (isRunning || !suggestedArmy || suggestedArmy->Champions.empty())
        return;

    model.ClearPlayerFormation();
    suggestionLock = board.Machine.TouchLocker.Lock();
    const auto timer = board.Timers.NewTimer(SecondsPerSuggestedChampion, TimerBehaviourOnBackground::Tick);
    timer->Repeat = true;
    timer->AddListener(
        [this, army = suggestedArmy, placedCount = size_t{0}](Timers::Timer& ticking) mutable
        {
            const Ref<Data::PlacedChampionData> champion = army->Champions[placedCount];
            ++placedCount;
            // CreateChampionAt may throw. So touch is unlocked before the last champion is placed.
            if (placedCount == army->Champions.size())
            {
                ticking.Destroy(); // The captures stay valid until this function returns.
                suggestionLock.reset();
            }
            Positioner().CreateChampionAt(champion->Id, champion->Level, champion->Position->X, champion->Position->Y);
        });
    timer->Start();
}

// ---- What the player does ----

void ArmyPlacementController::OnChampionPlaced(const Logic::ChampionPlacedEventArgs& placed)
{
    battle.CreatePlayerChampion(*placed.Champion);
    championFilter.SetFiltersOpen(false); // The open filters cover the synergies and the number of champions.
    playerSynergies.OnPlaceChampion(placed);
    championPanel.OnChampionPlaced();
    if (!Positioner().IsDraggingChampion()) // During a drag, the change is saved only when the drag ends.
        SaveChangedArmy();
}

void ArmyPlacementController::OnChampionRemoved(const Logic::ChampionRemovedEventArgs& removed)
{
    battle.DestroyChampion(*removed.Champion);
    championFilter.SetFiltersOpen(false); // The open filters cover the synergies and the number of champions.
    playerSynergies.OnRemoveChampion();
    if (removed.RemovalReason == Data::ChampionRemovalReason::ExceedingLimit)
        ShowFightingArmy(/*isAnimated=*/true);
    if (removed.RemovalReason != Data::ChampionRemovalReason::Manual)
        return; // The player has not removed the champion. Another champion has replaced it, for example.

    uiView.SynergyPanelUiView().PlaySynergyRemovalTimeline();
    if (!Positioner().IsDraggingChampion()) // During a drag, the change is saved only when the drag ends.
        SaveChangedArmy();
}

void ArmyPlacementController::OnArmyDeckSwitch()
{
    model.UpdateFormationConstraints();
    playerSynergies.OnSpawnArmy();
    championPanel.Update();
    UpdateChampionCounter();
    ShowFightingArmy(/*isAnimated=*/true);
}

void ArmyPlacementController::OnChampionDragStateChanged(const ChampionDragEventArgs& drag)
{
    // A champion that comes from the board is hidden on its tile while the player drags it.
    if (drag.ChampionSourcePosition)
        battle.SetPlayerChampionVisible(
            drag.ChampionId, *drag.ChampionSourcePosition, !Positioner().IsDraggingChampion());
    playerSynergies.OnDragStateChange(drag);
    if (drag.DragState == ChampionDragState::Ended)
        SaveChangedArmy();
}

void ArmyPlacementController::SaveChangedArmy()
{
    model.ArmyDeckModel->SaveDeck();
    ShowFightingArmy(/*isAnimated=*/true);
    OnArmyChanged.Raise();
}

}
