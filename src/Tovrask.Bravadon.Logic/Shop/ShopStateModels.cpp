#include "Tovrask.Bravadon.Logic/Shop/ShopStateModels.h"

#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Shop/IapsCatalog.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/DailyDeals/DailyDealData.h"
#include "Tovrask.Bravadon.Data/Rewards/HubReward.h"
#include "Tovrask.Bravadon.Data/Shop/BonusPackData.h"
#include "Tovrask.Bravadon.Data/SpecialOffers/SpecialOffersStateData.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassRules.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/DailyDeals/DailyDealsGenerator.h"
#include "Tovrask.Bravadon.Logic/Events/EventsUnlockModel.h"
#include "Tovrask.Bravadon.Logic/GuardOnce.h"
#include "Tovrask.Bravadon.Logic/Home/HubQueues.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/Restore/UserStateHandler.h"
#include "Tovrask.Bravadon.Logic/Shop/ShopCurrencyAssetProvider.h"
#include "Tovrask.Bravadon.Logic/Shop/ShopPacks.h"
#include "Tovrask.Bravadon.Logic/SpecialOffers/SpecialOffersProvider.h"
#include "Tovrask.Bravadon.Logic/TokenShop/TokenCycle.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;

namespace
{

template<class Kind>
auto GetSpecialOffers(const ApplicationContext& application, PlayerUserData& player)
{
    std::vector<std::shared_ptr<ShopSpecialOfferData<Kind>>> found;
    for (const auto& offer : SpecialOffersProvider(application, player).GetAvailableOffers())
    {
        if (const auto ofKind = std::dynamic_pointer_cast<const Kind>(offer))
            found.push_back(std::make_shared<ShopSpecialOfferData<Kind>>(ofKind));
    }
    return found;
}

}

void ShopStateModel::AfterBuyIapSuccess(const ShopOffer& offer)
{
    TrySendPlayerUserState(true);
    OnAfterBuySuccess.Raise(offer);
}

void ShopStateModel::AfterNonIapBuySuccess(const ShopOffer& offer)
{
    userStateScheduled = true;
    OnAfterBuySuccess.Raise(offer);
}

void ShopStateModel::TrySendPlayerUserState(bool force)
{
    if ((std::exchange(userStateScheduled, false) || force) && application.UserStateHandler)
        application.UserStateHandler->SendUserData();
}

bool ShopOffersStateModel::IsBattlePassUnlocked() const { return application.OnboardingContext.WasQuestsIntroduced(); }

bool ShopOffersStateModel::IsBattlePassIapAvailable() const
{
    return TryGetPurchasePack(application, application.GetBattlePassIapEntry()).has_value();
}

std::shared_ptr<ShopBattlePassOfferData> ShopOffersStateModel::TryGetBattlePassOffer() const
{
    const BattlePassData* const season = Player().BattlePass.Get();
    const auto pack = TryGetPurchasePack(application, application.GetBattlePassIapEntry());
    if (!pack || !season || season->HasPremium || !IsActive(season) || !IsBattlePassUnlocked())
        return nullptr;

    const auto offer = std::make_shared<ShopBattlePassOfferData>();
    offer->FormattedPrice = pack->FormattedPrice;
    offer->IapCatalogEntry = pack->Iap;
    return offer;
}

std::vector<std::shared_ptr<ShopSpecialOfferStarterPackData>> ShopOffersStateModel::GetStarterPacks()
{
    return GetSpecialOffers<StarterPackSpecialOfferData>(application, Player());
}

List<Ref<DailyDealData>> ShopOffersStateModel::GetAvailableDailyDeals(const Config::LeaguesOrderConfig& leaguesOrder)
{
    const bool canDraw = !application.Configurations.Get(&BackendConfigs::CdnItemConfigs::DailyDealsLoot).empty();
    if (Player().DailyDeals.empty() && canDraw) // The daily reset removes the deals, so new deals are drawn every day.
        Player().DailyDeals = GenerateDailyDeals(Player(), application, leaguesOrder);
    return Player().DailyDeals;
}

void ShopOffersStateModel::ClearStarterPackNotification()
{
    Player().SpecialOffers->ShowStarterPackOfferNotification = false;
}

bool ShopGoldGemsStateModel::ShouldShowTokenText() const
{
    // Before the first event is unlocked, the player cannot open the shop that accepts tokens.
    const EventsUnlockModel events(user, application.Catalogs, application.Configurations);
    return offersTokens && GetTokenCycle(application) && events.IsAnyEventUnlockedThroughPersistence();
}

std::vector<std::shared_ptr<ShopPremiumCurrencyData>> ShopGoldGemsStateModel::GetGemPacks(
    const Config::ShopCurrencyConfig& looks) const
{
    std::vector<PurchasePackData> packs = GetAvailablePurchasePacks(application);
    std::erase_if(packs, [](const PurchasePackData& pack) { return pack.Rewards.empty(); });
    std::ranges::reverse(packs);

    std::vector<std::shared_ptr<ShopPremiumCurrencyData>> offers;
    const auto add = [&](const PurchasePackData& pack)
    {
        const auto offer = std::make_shared<ShopPremiumCurrencyData>();
        offer->RewardCurrency = pack.Rewards[0];
        offer->SecondaryRewardCurrency = GetSecondaryRewardCurrency(pack.Iap->id);
        offer->ShopCurrencyAsset = GetCurrencyAsset(*offer->RewardCurrency, looks, application);
        offer->InAppPurchaseData = pack.InAppPurchaseData;
        offer->OfferFormattedPrice = pack.FormattedPrice;
        offer->HasPremiumView = offers.empty();
        offer->ConcurrentNumber = static_cast<int>(offers.size());
        offers.push_back(offer);
    };
    for (const PurchasePackData& pack : packs)
        GuardOnce([&] { add(pack); });
    return offers;
}

std::vector<std::shared_ptr<ShopSoftCurrencyData>> ShopGoldGemsStateModel::GetGoldPacks(
    const Config::ShopCurrencyConfig& looks) const
{
    std::vector<std::shared_ptr<ShopSoftCurrencyData>> offers;
    const auto add = [&](const CurrencyBonusPack& pack)
    {
        const auto offer = std::make_shared<ShopSoftCurrencyData>();
        offer->PriceCurrency = pack.Price;
        offer->RewardCurrency = pack.Reward;
        offer->ShopCurrencyAsset = GetCurrencyAsset(*pack.Reward, looks, application);
        offer->BonusPackId = pack.Id;
        offers.push_back(offer);
    };
    for (const auto& bonusPack : GetAvailableBonusPacks(application))
    {
        if (const auto* const pack = dynamic_cast<const CurrencyBonusPack*>(bonusPack.get()))
            GuardOnce([&] { add(*pack); });
    }
    std::ranges::reverse(offers);
    return offers;
}

Ref<CurrencyData> ShopGoldGemsStateModel::GetSecondaryRewardCurrency(const std::string& offerId) const
{
    const auto cycle = GetTokenCycle(application);
    if (!cycle || !ShouldShowTokenText())
        return nullptr;

    for (const auto& bonus : cycle->OfferDecorationConfig)
    {
        if (bonus->OfferId == offerId)
            return New<CurrencyData>(application.Catalogs.CurrenciesCatalog->tokensEntry, bonus->Amount);
    }
    return nullptr;
}

std::vector<std::shared_ptr<ShopChestsOfferData>> ShopChestStateModel::GenerateChestSection() const
{
    std::vector<std::shared_ptr<ShopChestsOfferData>> offers;
    for (const auto& bonusPack : GetAvailableBonusPacks(application))
    {
        const auto* const pack = dynamic_cast<const ChestBonusPack*>(bonusPack.get());
        if (!pack)
            continue;

        const auto offer = std::make_shared<ShopChestsOfferData>();
        offer->PriceCurrency = pack->Price;
        offer->ChestId = pack->Chest->id;
        offer->BonusPackId = pack->Id;
        offers.push_back(offer);
    }
    std::ranges::stable_sort(offers, std::greater(), [](const auto& offer) { return offer->PriceCurrency->Amount; });
    return offers;
}

std::vector<std::shared_ptr<ShopSpecialOfferBundleData>> ShopPacksStateModel::GenerateSpecialOffersSection()
{
    auto bundles = GetSpecialOffers<BundleSpecialOfferData>(application, Player());
    // While no pack has been generated yet, an empty page shows that there is no connection. Later, an empty page only
    // means that all offers have ended.
    if (!bundles.empty())
        wasAnyPackGenerated = true;
    return bundles;
}

void ShopPacksStateModel::CloseAllShopPackNotifications()
{
    Player().SpecialOffers->ShowNewShopOfferNotification = false;
}

const Config::ShopCurrencyAsset& GetCurrencyAsset(
    const CurrencyData& reward, const Config::ShopCurrencyConfig& looks, const ApplicationContext& application)
{
    return looks.GetAsset(ShopCurrencyAssetProvider(looks, application).GetAssetId(Need(reward.Entry), reward.Amount));
}

// The shop has already shown how the currency flies into the bar, so the home screen must not show it again.
void RemoveHubCurrencyReward(PlayerUserData& player, const CurrencyData& currency)
{
    for (const auto& queued : player.HubRewardQueue)
    {
        const auto* const reward = dynamic_cast<const HubCurrencyReward*>(queued.get());
        if (reward && reward->CurrencyId == currency.Id() && reward->Amount == currency.Amount)
            return DequeueHubReward(player, *reward);
    }
}

}
