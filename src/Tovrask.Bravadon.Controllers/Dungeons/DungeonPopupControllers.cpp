#include "Tovrask.Bravadon.Controllers/Dungeons/DungeonPopupControllers.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Dungeons/DungeonIslandsCatalog.h"
#include "Tovrask.Bravadon.Config/Dungeons/DungeonStateConfigs.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/Events/EventsScreens.h"
#include "Tovrask.Bravadon.Controllers/Events/PopupModifiers.h"
#include "Tovrask.Bravadon.Controllers/Rewards/RewardPictures.h"
#include "Tovrask.Bravadon.Controllers/Screens/ViewLoading.h"
#include "Tovrask.Bravadon.Controllers/Shop/ShopScreens.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentStarter.h"
#include "Tovrask.Bravadon.Data/Events/EventsData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Localization/PercentageText.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Events/EventRules.h"
#include "Tovrask.Localization/Localizer.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

using AssetBundles::ViewTemplate;

DungeonBattlePopupStateController::DungeonBattlePopupStateController(
    Controllers::Context& context, DungeonBattlePopupStateArgs args)
    : StateController(context, "DungeonBattlePopupState", ScreenType::Opaque),
      StateArgs(std::move(args)),
      model(context.Application.Catalogs, context.User.CurrentPlayer(), StateArgs.DungeonNodeData)
{
}

std::optional<Data::CurrencyStatusSettings> DungeonBattlePopupStateController::CurrencyStatusSettings()
{
    return DungeonCurrencyStatusSettings();
}

Task<> DungeonBattlePopupStateController::LoadAsync()
{
    co_await StateController::LoadAsync();
    co_await MakeViewsAheadAsync(&AssetFactory(), {{.View = IslandViewConfig().battlePopupVfx}});
}

void DungeonBattlePopupStateController::OnCreate()
{
    StateController::OnCreate();
    Views::DungeonBattlePopupStateUiView& view = UiView();
    ShowOpponent();
    if (const auto& rewards = StateArgs.DungeonNodeData->DungeonNodeRewards)
        ShowRewards(*rewards);
    ShowPopupModifiers(
        Context(), Machine(), *this, AssetFactory(), view.Conditions(), StateArgs.BattleDataParameters->Modifiers);
    const int costOfDefeat = Views::GetHealthRewardPercentage(StateArgs.DungeonNodeData->NodeDamage);
    view.SetDefeatText(
        Localizer::Instance().GetText("dungeon.defeat_costs", Localization::GetPercentageText(costOfDefeat)));
    const auto& config = GetStateAsset<Config::DungeonBattlePopupStateConfig>();
    view.Setup(model.GetLocalizedLevelTitleText(config.titleLocaleKey), StateArgs.Playable, IslandViewConfig(),
        AssetFactory().Load<ViewTemplate>(IslandViewConfig().battlePopupVfx));

    Listen(view.OnCloseButtonClicked(), [this] { PopState(); });
    Listen(view.OnBattleButtonClicked(), &DungeonBattlePopupStateController::HandleBattleCase);
}

const Config::DungeonIslandPopupViewConfig& DungeonBattlePopupStateController::IslandViewConfig()
{
    return AssetFactory().Load<Config::DungeonIslandPopupViewConfig>(model.GetIslandEntry().popupViewConfig);
}

void DungeonBattlePopupStateController::ShowOpponent()
{
    const auto& config = GetStateAsset<Config::DungeonBattlePopupStateConfig>();
    if (model.GetIslandEntry().isLastDragonBossIsland)
        UiView().InstantiateDragonWorldView(AssetFactory().Load<ViewTemplate>(config.dragonWorldViewPrefab));
    else
        UiView().ShowHero(model.GetIslandEntry().HeroId());
}

void DungeonBattlePopupStateController::ShowRewards(const Data::DungeonNodeRewardsData& rewards)
{
    const auto& tokens = Need(Context().Application.Catalogs.CurrenciesCatalog->tokensEntry);
    if (rewards.HasArtifactReward)
        UiView().InstantiateDungeonBattleRewardUiView().SetUpArtifactUiView();
    if (rewards.CurrencyAmount > 0) // Islands give no other currency than tokens.
        UiView().InstantiateDungeonBattleRewardUiView().SetUpCurrencyUiView(
            rewards.CurrencyAmount, RewardPictures(Context(), AssetFactory()).GetPile(tokens));
    if (rewards.HealthRewardAmount > 0)
        UiView().InstantiateDungeonBattleRewardUiView().SetUpHealthRewardUiView(rewards.HealthRewardAmount);
}

// Starts the battle, except if a developer skips the battles of dungeons.
void DungeonBattlePopupStateController::HandleBattleCase()
{
    if (!StateArgs.Playable)
        return;

    // Saves the move to this island. The move counts as lost until the battle is won.
    model.SetDungeonNodeData(StateArgs.BlockIdTo, StateArgs.NodeIdFrom);
    if (model.TrySkipBattle())
        return Machine().PresentState(NewDungeonState(Context()));

    model.AdjustPlayerArmy();
    TournamentStarter(Machine(), Context())
        .StartTournament(StateArgs.BattleDataParameters, StateArgs.DungeonNodeData->Opponents);
}

RevivePopupStateController::RevivePopupStateController(Controllers::Context& context, RevivePopupStateArgs args)
    : StateController(context, "RevivePopupState", ScreenType::Transparent),
      StateArgs(std::move(args)),
      model(context.Application.Catalogs, context.Application.Banker)
{
}

std::optional<Data::CurrencyStatusSettings> RevivePopupStateController::CurrencyStatusSettings()
{
    return Data::CurrencyStatusSettings{};
}

void RevivePopupStateController::OnCreate()
{
    StateController::OnCreate();
    UiView().Setup(model.GetDescriptionText(StateArgs.HealPercentage), model.GetPriceText(StateArgs.Price));
    OfferWhile(StateArgs.CanRevive);
    Listen(UiView().OnCloseButtonClicked(), &RevivePopupStateController::Decline);
    Listen(UiView().OnReviveButtonClicked(), &RevivePopupStateController::TryRevive);
}

void RevivePopupStateController::TryRevive()
{
    if (CloseIfOfferHasEnded())
        return;
    if (!model.TryBuyRevive(StateArgs.Price))
        return PushCurrencyShop(Context(), *this);

    if (StateArgs.OnRevivePurchased)
        StateArgs.OnRevivePurchased();
    OnRevived.Raise(); // for analytics
    PopState();
}

void RevivePopupStateController::Decline()
{
    Machine().PresentState(
        NewEventGameOverState(Context(), Logic::GetEventInProgress(Context().User.CurrentPlayer()->Events)));
}

Data::CurrencyStatusSettings DungeonCurrencyStatusSettings()
{
    return {
        .AllowCurrencyRedirects = true,
        .StatusBackgroundImageVisible = true,
        .TokensVisible = true,
        .HideVaultIcon = true,
        .OpenShopInPopupMode = true,
    };
}

State NewDungeonBattlePopupState(Context& context, DungeonBattlePopupStateArgs args)
{
    return std::make_shared<DungeonBattlePopupStateController>(context, std::move(args));
}

State NewRevivePopupState(Context& context, RevivePopupStateArgs args)
{
    return std::make_shared<RevivePopupStateController>(context, std::move(args));
}

}
