#include "Tovrask.Bravadon.Controllers/Shop/ChestOfferControllers.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Shop/ShopOfferConfigs.h"
#include "Tovrask.Bravadon.Controllers/Rewards/RewardPictures.h"
#include "Tovrask.Bravadon.Controllers/Shop/GoodsPopupControllers.h"
#include "Tovrask.Bravadon.Controllers/Tooltips/TooltipCreator.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Chests/DailyChestHelper.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Resetters/Resetter.h"
#include "Tovrask.Bravadon.Logic/Shop/CardOffers.h"
#include "Tovrask.Bravadon.Logic/Shop/ShopTexts.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

const Config::ChestCatalogEntry& ChestOf(const Data::ShopChestsOfferData& offer, const ShopPlace& place)
{
    return Need(place.Context.Application.Catalogs.ChestsCatalog->GetEntry(offer.ChestId));
}

const Config::ChestCatalogEntry& DailyChestOf(const ShopPlace& place)
{
    return Need(place.Context.Application.Catalogs.ChestsCatalog->dailyChest);
}

}

ChestShopOfferController::ChestShopOfferController(const ShopPlace& place,
    std::shared_ptr<const Data::ShopChestsOfferData> offer, Data::RewardAnalyticsData analytics,
    std::function<bool()> canBeHad)
    : ShopOfferController(place, Need(ChestOf(*offer, place).shopOfferConfig).offerPrefab, offer),
      offer(offer),
      analytics(std::move(analytics)),
      canBeHad(std::move(canBeHad))
{
}

void ChestShopOfferController::SetUpViewData(Views::ShopOfferSectionCellUiView& cell)
{
    auto& view = *As<Views::ChestShopOfferUiView>(&cell);
    view.SetViewData(DescribeChest(ChestOf(*offer, place), place.Context, place.AssetFactory),
        Logic::GetOfferPriceText(*offer->PriceCurrency, place.Context.Application));
    Listen(view.OnPurchaseButtonClicked(), [this] { PushShopPopupState(); });
    Listen(view.OnChestInfoClicked(), [this] { Push(NewChestInfoMessage(place.Context)); });
    OnOfferBecameVisible.Raise();
}

void ChestShopOfferController::PushShopPopupState()
{
    const auto onBought = [this](const std::vector<Data::GridReward>& rewards)
    {
        OnBuySuccess.Raise(offer);
        OnRewardsObtained.Raise(rewards);
    };
    OnOfferClicked.Raise(offer);
    Push(NewShopChestPopupState(place.Context,
        {
            .Chest = &ChestOf(*offer, place),
            .PriceCurrency = offer->PriceCurrency,
            .CanBeHad = canBeHad,
            .RewardAnalyticsData = analytics,
            .OnBuySuccess = WhileAlive(onBought),
            .OnLackCurrency = WhileAlive([this] { OnLackCurrency.Raise(); }),
        }));
    OnOfferWasClicked.Raise(); // The analytics of the token shop use this event instead of OnOfferClicked.
}

ShopBattleChestController::ShopBattleChestController(
    const ShopPlace& place, const Config::ShopBattleChestOfferConfig& config)
    : ShopBattleChestController(place, config, std::make_shared<Data::ShopBattleChestData>())
{
}

ShopBattleChestController::ShopBattleChestController(const ShopPlace& place,
    const Config::ShopBattleChestOfferConfig& config, std::shared_ptr<Data::ShopBattleChestData> chest)
    : ShopOfferController(place, config.offerPrefab, chest), config(config), chest(std::move(chest))
{
}

void ShopBattleChestController::SetUpViewData(Views::ShopOfferSectionCellUiView& cell)
{
    auto& view = *As<Views::ShopBattleChestUiView>(&cell);
    Listen(view.OnPurchaseButtonClicked(), [this, &view] { OpenChest(view); });
    Listen(view.OnChestButtonClicked(), [this, &view] { ShowTooltip(view); });
    // OnShopRefreshRequested is raised when the chest's cooldown has ended.
    Listen(OnShopRefreshRequested, [this, &view] { UpdateViewData(view); });
    UpdateViewData(view);
}

void ShopBattleChestController::ResetEndedCooldown()
{
    const auto& dailyChest = place.Context.User.CurrentPlayer()->DailyChest;
    const auto cooldownEnd = dailyChest ? dailyChest->NextBattleChestResetTime : std::nullopt;
    if (cooldownEnd && *cooldownEnd <= DateTime::UtcNow())
        Need(place.Context.Resetter).TryReset(); // The resetter's own timer may run a moment later.
}

void ShopBattleChestController::UpdateViewData(Views::ShopBattleChestUiView& view)
{
    ResetEndedCooldown();
    Data::PlayerUserData& player = *place.Context.User.CurrentPlayer();
    // If the player has no DailyChest, this constructor creates one.
    const Logic::DailyChestHelper rules(
        Need(config.dailyChestPointCurrencyCatalogEntry), player, place.Context.Application.Banker);
    chest->ShopBattleChestMode = rules.GetShopChestMode();
    chest->NumberActiveProgressCount = rules.CollectedPoints();
    chest->NumberInactiveProgressCount = rules.RequiredPoints - rules.CollectedPoints();
    chest->AmountText = rules.IsDailyChestOnCooldown()
                            ? Localizer::Instance().GetText(config.chestOnCooldownLocalizationKey)
                            : Format("{0}/{1}", rules.CollectedPoints(), rules.RequiredPoints);
    view.SetViewData(*chest, RewardPictures(place.Context, place.AssetFactory).GetIcon(DailyChestOf(place)));
    BindCountdown(view.Countdown(), player.DailyChest->NextBattleChestResetTime);
}

void ShopBattleChestController::OpenChest(Views::ShopBattleChestUiView& view)
{
    const auto rewards = Logic::TryOpenBattleChest(*place.Context.User.CurrentPlayer(), place.Context.Application,
        *config.dailyChestPointCurrencyCatalogEntry, TimeSpan::FromHours(config.hoursTillChestReset));
    if (!rewards)
        return; // The player has not won enough points in battles yet.

    UpdateViewData(view);
    Push(NewOpenedChestState(
        place.Context, place.Machine, DailyChestOf(place), *rewards, {.Source = Data::RewardSource::BattleChest}));
}

void ShopBattleChestController::ShowTooltip(Views::ShopBattleChestUiView& view) const
{
    const Localizer& texts = Localizer::Instance();
    const std::string description = Format("{0} \n \n {1} \n {2} \n {3} \n \n {4}",
        texts.GetText("daily_chest.battle_points_introduction"), texts.GetText("daily_chest.win_description"),
        texts.GetText("daily_chest.draw_description"), texts.GetText("daily_chest.lose_description"),
        texts.GetText("daily_chest.daily_limit", config.hoursTillChestReset));
    TooltipCreator(place.Context, place.Machine, place.Screen)
        .PresentDescriptionTooltip(
            {.Source = &view.TooltipSourcePosition(), .PrefabReference = config.battleChestTooltipInfoPrefabReference},
            description);
}

}
