#include "Tovrask.Bravadon.Controllers/Dungeons/DungeonStateController.h"

#include "Tovrask.AutoOpenStates/AutoOpenStatesSolver.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactViewConfig.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Dungeons/DungeonIslandsCatalog.h"
#include "Tovrask.Bravadon.Config/Dungeons/DungeonStateConfigs.h"
#include "Tovrask.Bravadon.Controllers/Artifacts/ArtifactPanelController.h"
#include "Tovrask.Bravadon.Controllers/Characters/CharacterScreens.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/Dungeons/DungeonScreens.h"
#include "Tovrask.Bravadon.Controllers/Events/EventResultControllers.h"
#include "Tovrask.Bravadon.Controllers/Friends/FriendsScreens.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
#include "Tovrask.Bravadon.Controllers/Home/HubController.h"
#include "Tovrask.Bravadon.Controllers/Rewards/HubRewardScreens.h"
#include "Tovrask.Bravadon.Controllers/Rewards/RewardScreens.h"
#include "Tovrask.Bravadon.Controllers/Screens/AutoOpen.h"
#include "Tovrask.Bravadon.Controllers/TokenShop/TokenShopScreens.h"
#include "Tovrask.Bravadon.Controllers/Tooltips/TooltipCreator.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentPlayerViewData.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/InitializationConfigRules.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Dungeons/DungeonMapRules.h"
#include "Tovrask.Bravadon.Logic/Home/HubModel.h"
#include "Tovrask.Bravadon.Logic/Rewards/RewardClaiming.h"
#include "Tovrask.Bravadon.Logic/Shop/ShopTexts.h"
#include "Tovrask.Bravadon.Logic/TokenShop/TokenCycle.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

using Logic::DungeonEnterBehaviour;

DungeonStateController::DungeonStateController(Controllers::Context& context)
    : StateController(context, "DungeonState", ScreenType::Opaque),
      Model(context.Application, context.User.CurrentPlayer()),
      hubRewards(context.User.CurrentPlayer(), context.Application.Catalogs, Logic::GetDungeonHubRewards)
{
}

std::optional<Data::CurrencyStatusSettings> DungeonStateController::CurrencyStatusSettings()
{
    return DungeonCurrencyStatusSettings();
}

Task<> DungeonStateController::LoadAsync()
{
    co_await StateController::LoadAsync();
    mapController.emplace(Model.Dungeon->Map, *Context().Application.Catalogs.DungeonIslandsCatalog,
        Need(GetStateAsset<Config::DungeonStateConfig>().viewConfig), AssetFactory());
    co_await MakeViewsAheadAsync(&AssetFactory(), mapController->GetViewsToMake());
}

void DungeonStateController::OnCreate()
{
    StateController::OnCreate();
    Views::DungeonStateUiView& view = UiView();
    Listen(view.OnExitStateButtonClicked(), &DungeonStateController::Exit);
    Listen(view.OnHeroClicked(), &DungeonStateController::PresentHeroDetails);
    Listen(view.HeroDetailsUiView().OnHeroClicked(), &DungeonStateController::PresentHeroDetails);
    Listen(view.ArtifactPanelUiView().OnArtifactClicked, &DungeonStateController::PresentArtifactTooltip);
    Listen(view.DungeonMapUiView().OnAnimationSequenceFinished, &DungeonStateController::OnAnimationFinished);
    Listen(mapController->OnDungeonNodeTapped, &DungeonStateController::HandleDungeonNodeTapped);
    Listen(view.TokenShopEntry().OnDungeonTokenShopClicked(),
        [this] { PushState(NewTokenShopState(Context(), {.IsPopup = true})); });

    // The health that the hero lost in the battle does not count. Instead, the island defines how much health a defeat
    // costs.
    Model.ClearHealthChangesInLastBattle();
    mapController->Init(view.DungeonMapUiView());
    // The islands first show their state before the last battle. OnIdle then plays the animation of the change.
    const std::vector<Data::DungeonNodeVisualOverrideData> previousStates = Model.RecalculateNewMap();
    mapController->RefreshDungeonMap(previousStates);
    schedule = CreateSchedule();
}

void DungeonStateController::OnDestroy()
{
    StateController::OnDestroy();
    mapController.reset();
    animationLock.reset();
}

// While another screen was open, the player may have chosen another hero.
void DungeonStateController::OnBringToFront()
{
    StateController::OnBringToFront();
    UpdateHero();
    ArtifactPanelController(
        UiView().ArtifactPanelUiView(), AssetFactory(), *Context().Application.Catalogs.ArtifactsCatalog)
        .Update(Model.GetArtifacts());
    UpdateTokenShopEntry();
    UiView().DungeonMapUiView().PlayOceanAmbientLoopAudio();
}

void DungeonStateController::OnSendToBack()
{
    StateController::OnSendToBack();
    UiView().DungeonMapUiView().StopOceanAmbientLoopAudio();
}

void DungeonStateController::OnIdle()
{
    if (animationLock) // A popup was closed during the animation. The screen is not idle before the animation ends.
    {
        IsIdle = false;
        return;
    }
    if (Model.ShouldForceExitDungeon() && !Model.IsVictory()) // After a victory, the player first gets the tokens.
        return Exit();

    switch (Model.GetOnDungeonEnterBehaviour())
    {
    case DungeonEnterBehaviour::DungeonMovement:
        return ProcessLastMoveData();
    case DungeonEnterBehaviour::NewDungeon:
        Model.OpenNewDungeon();
        BeginAnimation();
        return mapController->PlayNewDungeonSequence();
    case DungeonEnterBehaviour::HardRefreshMap:
        mapController->RefreshDungeonMap();
        if (Model.GetHealthChange() != 0) // After a revival, only the change of health is animated.
            PlaySequence(/*sequence=*/{});
    }
}

DungeonStateController::Entries DungeonStateController::CreateSchedule()
{
    return {
        // Needed if the game was closed while the result was on the screen.
        std::make_shared<AutoOpen>(
            "TournamentRewardState", [this] { return Model.Dungeon->Completed() && !Model.IsVictory(); },
            [this] { EventEndedFlowSolver(Context(), Machine()).PresentNextState(); }),
        std::make_shared<AutoOpen>(
            "RevivePopupState",
            [this] { return Model.IsPlayerDead() && !animationLock && !Model.ShouldForceExitDungeon(); },
            [this] { OfferRevive(); }),
        std::make_shared<AutoOpen>(
            "RewardGridState", [this] { return Model.AreRewardsPending(); }, [this] { ShowNodeRewards(); }),
        NewHubRewardAutoOpen(
            Context(), *this, hubRewards, [this] { return HubRewardStateArgs{UiView().PlayerHero()}; }),
        NewFriendlyChallengeRequestAutoOpen(Context(), Machine()),
    };
}

void DungeonStateController::OfferRevive()
{
    if (!Model.CanRevive())
        return Machine().PresentState(NewEventGameOverState(Context(), Model.Dungeon));

    PushState(NewRevivePopupState(Context(),
        {
            .CanRevive = [this] { return !Model.ShouldForceExitDungeon(); },
            .OnRevivePurchased = [this] { Model.ReviveHero(); },
            .HealPercentage = Model.GetReviveHealPercentage(),
            .Price = Model.GetRevivePriceAmount(),
        }));
}

void DungeonStateController::ShowNodeRewards()
{
    const Ref<Data::CurrencyData> currency = Model.AwardRewards();
    if (!currency) // Health and artifacts are given without a screen. So the next entry of the schedule can open.
        return Context().AutoOpenSolver->Solve(*this);

    PushState(NewRewardGridState(Context(),
        {
            .Rewards = {currency},
            .HaveRewardsBeenClaimed = true,
            .OnContinueButtonClicked = [this] { Machine().CurrentState()->PopState(); }, // closes the reward screen
        }));
}

// Shows the health without the change that is still to be animated.
void DungeonStateController::UpdateHero()
{
    Model.SetDungeonHeroHealth();
    const Ref<Data::PlayerUserData>& player = Context().User.CurrentPlayer();
    const Logic::HubModel hub(Context().Application, player, player->Army, /*parameters=*/{});
    const bool isUpgradable = hub.DisplayUpgradableHeroGlow();

    Views::HeroDetailsUiView& panel = UiView().HeroDetailsUiView();
    panel.UpdateTournamentPlayerView({
        .Player = {.Army = player->Army},
        .HeroViewData = GetHeroViewData(Model.Hero(), Context().Application.Catalogs, AssetFactory()),
        .ShowHealth = true,
        .NameWithFlag = hub.PlayerUserName(),
    });
    panel.PrepareHealthChange(Model.Hero());
    panel.DisplayUpgradableGlow(isUpgradable);
    UiView().PlayerHero().SetCharacter(Model.Hero().Id);
    UiView().PlayerHero().SetGlowEnabled(isUpgradable);
}

// The shop may have closed while the player was fighting.
void DungeonStateController::UpdateTokenShopEntry()
{
    const auto cycle = Logic::GetTokenCycle(Context().Application);
    const bool isShopOpen = Logic::IsValid(cycle.Get());
    Views::DungeonTokenShopEntryUiView& entry = UiView().TokenShopEntry();
    entry.SetActive(isShopOpen);
    if (!isShopOpen)
        return;

    entry.SetVFX(Logic::IsTokenCycleEndUrgent(*cycle));
    entry.UpdateTokenSprite(Logic::GetCurrentTokenCreative(Context().Application).sprite);
}

void DungeonStateController::ProcessLastMoveData()
{
    if (Model.IsVictory())
    {
        Model.SetEventToWon();
        return Machine().PresentState(NewEventTokenRewardState(Context(), Model.Dungeon));
    }

    Views::SequenceBuilderData sequence = mapController->GetMoveSequence(*Model.Dungeon->LastDungeonMoveData);
    mapController->ScrollToCurrentBlock(); // The animation starts here, even if EndMove unlocks the next block.
    Model.EndMove();
    PlaySequence(std::move(sequence));
}

void DungeonStateController::PlaySequence(Views::SequenceBuilderData sequence)
{
    UpdateHero();
    sequence.HealthChange = Model.GetHealthChange();
    if (sequence.HealthChange != 0)
    {
        sequence.HeroWorldView = &UiView().PlayerHero();
        sequence.HeroStatusUiView = &UiView().HeroDetailsUiView();
    }
    BeginAnimation();
    UiView().DungeonMapUiView().PlayAnimationSequence(sequence);
}

// Locks touches during the animation. Sets IsIdle to false, because no other screen may open by itself during the
// animation.
void DungeonStateController::BeginAnimation()
{
    animationLock = Machine().TouchLocker.Lock();
    IsIdle = false;
}

void DungeonStateController::OnAnimationFinished()
{
    animationLock.reset();
    Model.ClearHealthChangesInLastBattle();
    UpdateHero();
    if (Model.IsPlayerDead())
        OnPlayerDeath.Raise();
    if (Machine().PendingTransitions().empty()) // After a transition, the solver runs by itself.
        Context().AutoOpenSolver->Solve(*this);
}

void DungeonStateController::HandleDungeonNodeTapped(
    const Ref<Data::DungeonBlockData>& block, const Ref<Data::DungeonNodeData>& node)
{
    DungeonBattlePopupStateArgs args{
        .DungeonNodeData = node,
        .BattleDataParameters = Model.GetModifiedTournamentParameters(*node),
        .BlockIdTo = block->BlockId,
        .NodeIdFrom = Logic::GetCurrentNodeData(*block)->Id,
        .Playable = Logic::IsNodePlayable(*block, *node),
    };
    PushState(NewDungeonBattlePopupState(Context(), std::move(args)));
}

void DungeonStateController::PresentHeroDetails()
{
    PushState(NewHeroDetailsState(Context(), {.HeroId = Model.Hero().Id}));
}

void DungeonStateController::PresentArtifactTooltip(const std::string& artifactId, Host::SceneObject* picture)
{
    const auto& artifact = Need(Context().Application.Catalogs.ArtifactsCatalog->GetEntry(artifactId));
    Tooltip().PresentArtifactTooltip(artifactId, AssetFactory().Load<Config::ArtifactViewConfig>(artifact.viewConfig),
        Model.GetArtifacts(), Simulation::TileSide::Bottom, // the player's side
        TooltipCreator::NewData<Views::BoostTooltipViewData>({
            .Source = picture,
            .TooltipSettings = UiView().ArtifactTooltipSettings(),
            .PrefabReference = GetStateAsset<Config::DungeonStateConfig>().artifactTooltipPrefab,
        }));
}

void DungeonStateController::Exit()
{
    Model.ExitDungeonEvent();
    Machine().PresentState(NewHomeOrTournamentState(Context()));
}

State NewDungeonState(Context& context) { return std::make_shared<DungeonStateController>(context); }

}
