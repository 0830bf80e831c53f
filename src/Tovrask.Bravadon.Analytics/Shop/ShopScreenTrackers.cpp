#include "Tovrask.Bravadon.Analytics/Attribution/AppsflyerEvents.h"
#include "Tovrask.Bravadon.Analytics/Rewards/RewardGcTracker.h"
#include "Tovrask.Bravadon.Analytics/Screens/ScreenTrackerTable.h"
#include "Tovrask.Bravadon.Analytics/SpecialOffers/SpecialOfferEvents.h"
#include "Tovrask.Bravadon.Analytics/Stopwatch.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Shop/IapsCatalog.h"
#include "Tovrask.Bravadon.Controllers/Shop/ShopChestStateController.h"
#include "Tovrask.Bravadon.Controllers/Shop/ShopGoldGemStateController.h"
#include "Tovrask.Bravadon.Controllers/Shop/ShopOffersStateController.h"
#include "Tovrask.Bravadon.Controllers/Shop/ShopPacksStateController.h"
#include "Tovrask.Bravadon.Controllers/Vault/VaultStateController.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/DailyDeals/DailyDealData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Vault/VaultRules.h"

namespace Tovrask::Bravadon::Analytics
{

namespace
{

using namespace Data;

Ref<Schema::DailyDealInfo> DescribeDailyDeal(const DailyDealData& deal)
{
    const auto info = New<Schema::DailyDealInfo>();
    info->DealType = Schema::DailyDealType::Currency; // The backend expects this type for every deal.
    info->PriceCurrency = deal.Price->Id();
    info->Price = deal.Price->Amount;
    if (const auto* chestDeal = dynamic_cast<const ChestDailyDealData*>(&deal))
    {
        info->ItemId = Need(chestDeal->Chest).id;
        info->Amount = 1;
        return info;
    }

    // All other deals sell a currency. The cards of a champion or hero are a currency, too.
    const CurrencyData& reward = *dynamic_cast<const CurrencyDailyDealData&>(deal).Reward;
    info->Amount = reward.Amount;
    if (const auto* championDeal = dynamic_cast<const ChampionDailyDealData*>(&deal))
        info->ItemId = Need(championDeal->Champion).id;
    else if (const auto* heroDeal = dynamic_cast<const HeroDailyDealData*>(&deal))
        info->ItemId = Need(heroDeal->Hero).id;
    else
        info->ItemId = reward.Id();
    return info;
}

Ref<Schema::VaultInfo> DescribeVault(const Controllers::Context& context)
{
    const PlayerUserData& player = *context.User.CurrentPlayer();
    const VaultInterestData& stored = *player.Vault->StoredVaultInterest;
    const auto info = New<Schema::VaultInfo>();
    info->Fill = Logic::GetVaultProgress(stored, player, context.Application);
    info->Resources = New<Schema::VaultResourceInfos>();
    info->Resources->SoftCurrency = stored.SoftCurrency;
    info->Resources->PremiumCurrency = stored.PremiumCurrency;
    info->Resources->HeroDuplicates = stored.HeroDuplicates;
    info->Resources->ChampionDuplicates = stored.ChampionDuplicates;
    return info;
}

void AddShopScreenEnterEvent(const Controllers::Context& context, const std::string& sourceStateId,
    const std::string& stateId, const List<Ref<Schema::DailyDealInfo>>& dailyDeals = nullptr)
{
    Schema::VaultAndDailyDealsJointInfo data;
    data.Vault = DescribeVault(context);
    data.DailyDeals = dailyDeals;
    Post("screen-iap", "screen-enter", {.p1 = sourceStateId, .p2 = stateId, .data = data});
}

// Reports the events of the offers on all pages of the shop. Each kind of offer is only on one of these pages.
class ShopOfferTracker
{
public:
    ShopOfferTracker(const Controllers::Context& context, const std::string& stateId)
        : context(context), stateId(stateId)
    {
    }

    // Daily deals are not reported here. AddShopScreenEnterEvent reports all of them when the page opens.
    void HandleSeen(const IShopOfferData& offer) const
    {
        if (const std::optional<std::string> itemId = GetItemId(offer))
            AddShopOfferSeenEvent(*itemId);
        else if (const auto* starterPack = dynamic_cast<const ShopSpecialOfferStarterPackData*>(&offer))
        {
            const std::string& iapId = Need(starterPack->Offer->Pack.Iap).id;
            AddShopOfferSeenEvent(starterPack->Offer->Id, iapId);
            AddSpecialOfferEvent("offer-show", *starterPack->Offer,
                {.p1 = stateId, .p2 = starterPack->Offer->CreativePackId, .p5 = iapId});
        }
        else if (const auto* bundle = dynamic_cast<const ShopSpecialOfferBundleData*>(&offer))
        {
            AddShopOfferSeenEvent(/*shopItemId=*/"", bundle->Offer->Id);
            AddSpecialOfferEvent("offer-show", *bundle->Offer, {.p1 = stateId, .p5 = bundle->Offer->Id});
        }
    }

    void HandleClick(const IShopOfferData& offer) const
    {
        if (const auto* bundle = dynamic_cast<const ShopSpecialOfferBundleData*>(&offer))
        {
            // A click on a bundle only opens the screen with its packs. Therefore, the click is not sent to AppsFlyer.
            // In p2, the backend expects an empty text.
            AddClickEvent({.p2 = "", .p5 = bundle->Offer->Id});
            return;
        }

        if (const auto* starterPack = dynamic_cast<const ShopSpecialOfferStarterPackData*>(&offer))
        {
            const std::string& iapId = Need(starterPack->Offer->Pack.Iap).id;
            AddSpecialOfferEvent("offer-click", *starterPack->Offer, {.p2 = starterPack->Offer->Id, .p5 = iapId});
            AddClickEvent({.p2 = starterPack->Offer->Id, .p5 = iapId});
        }
        else if (const DailyDealData* deal = GetDailyDeal(offer))
        {
            const auto info = DescribeDailyDeal(*deal);
            AddClickEvent({.p2 = info->ItemId, .data = info});
        }
        else
            AddClickEvent({.p2 = GetItemId(offer)});

        AppsflyerEvents::SendEvent(context, AppsflyerEvents::StoreItemClicked);
    }

    // The goods of purchases with real money are not reported here. InAppPurchaseTracker reports them when they are
    // delivered.
    void HandlePurchase(const IShopOfferData& offer) const
    {
        if (const auto* chest = dynamic_cast<const ShopChestsOfferData*>(&offer))
        {
            AddItemCompleteEvent(chest->BonusPackId);
            AddPriceEvent("chest", *chest->PriceCurrency, chest->ChestId);
        }
        else if (const auto* gold = dynamic_cast<const ShopSoftCurrencyData*>(&offer))
            HandleGoldPurchase(*gold);
        else if (const auto* starterPack = dynamic_cast<const ShopSpecialOfferStarterPackData*>(&offer))
        {
            AddSpecialOfferEvent("offer-complete", *starterPack->Offer,
                {.p2 = starterPack->Offer->CreativePackId, .p5 = Need(starterPack->Offer->Pack.Iap).id});
        }
        else if (const DailyDealData* deal = GetDailyDeal(offer))
            HandleDailyDealPurchase(*deal);
    }

private:
    static const DailyDealData* GetDailyDeal(const IShopOfferData& offer)
    {
        const auto* cell = dynamic_cast<const ShopOfferData*>(&offer);
        return cell ? cell->DailyDeal.Get() : nullptr;
    }

    static std::optional<std::string> GetItemId(const IShopOfferData& offer) // Null for deals and special offers.
    {
        if (const auto* chest = dynamic_cast<const ShopChestsOfferData*>(&offer))
            return chest->ChestId;
        if (const auto* gold = dynamic_cast<const ShopSoftCurrencyData*>(&offer))
            return gold->BonusPackId;
        if (const auto* gems = dynamic_cast<const ShopPremiumCurrencyData*>(&offer))
            return gems->IapId();
        if (const auto* battlePass = dynamic_cast<const ShopBattlePassOfferData*>(&offer))
            return Need(battlePass->IapCatalogEntry).id;
        return std::nullopt;
    }

    void HandleGoldPurchase(const ShopSoftCurrencyData& gold) const
    {
        const CurrencyData& price = *gold.PriceCurrency;
        const CurrencyData& reward = *gold.RewardCurrency;
        AddPriceEvent("conversion", price, reward.Id());
        AddCurrencyEvent("conversion", reward.Id(), reward.Amount, {.p2 = price.Id()});
        AddItemCompleteEvent(gold.BonusPackId);
        // The backend expects the gold a second time, as a reward.
        AddCurrencyGcEvent(context, reward,
            {.Source = RewardSource::Shop, .CustomData = ShopRewardAnalyticsCustomData{gold.BonusPackId}});
    }

    void HandleDailyDealPurchase(const DailyDealData& deal) const
    {
        const auto info = DescribeDailyDeal(deal);
        AddCurrencyEvent("daily-deal", info->PriceCurrency, -info->Price, {.data = info});
        // ChestScreenTracker reports the goods of a chest.
        if (const auto* currencyDeal = dynamic_cast<const CurrencyDailyDealData*>(&deal))
            AddCurrencyGcEvent(context, *currencyDeal->Reward, {.Source = RewardSource::DailyDeal});
        Post("shop-item", "item-complete", {.p1 = stateId, .p2 = info->ItemId, .data = info});
    }

    void AddShopOfferSeenEvent(
        const std::string& shopItemId, const std::optional<std::string>& packId = std::nullopt) const
    {
        PostIfActive("shop-item", "item-show", {.p1 = stateId, .p2 = shopItemId, .p5 = packId});
    }

    void AddClickEvent(EventFields fields) const
    {
        fields.p1 = stateId;
        Post("shop-item", "item-click", fields);
    }

    static void AddSpecialOfferEvent(const char* eventId, const SpecialOfferData& offer, EventFields fields)
    {
        // `fields` only refers to the record, so the record must exist until Post returns.
        const auto data = DescribeSpecialOffer(offer);
        fields.data = data;
        Post("special-offer", eventId, fields);
    }

    void AddItemCompleteEvent(const std::string& itemId) const
    {
        Post("shop-item", "item-complete", {.p1 = stateId, .p2 = itemId});
    }

    void AddPriceEvent(const char* eventId, const CurrencyData& price, const std::string& item) const
    {
        AddCurrencyEvent(eventId, price.Id(), -price.Amount, {.p2 = item});
    }

    // Also reports the player's current balance.
    void AddCurrencyEvent(const char* eventId, const std::string& currencyId, int amount, EventFields fields) const
    {
        fields.p1 = currencyId;
        fields.p3 = amount;
        fields.p4 = Logic::GetCurrencyBalance(*context.User.CurrentPlayer(), currencyId);
        Post("gc", eventId, fields);
    }

    const Controllers::Context& context;
    const std::string& stateId;
};

template<class TController>
class ShopOfferScreenTracker : public ScreenTracker<TController>
{
public:
    using ScreenTracker<TController>::ScreenTracker;

private:
    void AfterCreated() override
    {
        if (!IsShop())
            return; // The guild shop is not reported.

        using Offer = Logic::ShopOffer;
        TController& controller = this->StateController();
        enterTime.Restart();
        AddShopScreenEnterEvent(this->Context(), controller.StateArgs.SourceStateId, controller.Id(), GetDailyDeals());
        this->Observe(
            controller.Model.OnAfterBuySuccess, [this](const Offer& offer) { offers.HandlePurchase(*offer); });
        // Separate from HandlePurchase, because this event must also be raised if HandlePurchase throws.
        this->Observe(controller.Model.OnAfterBuySuccess,
            [this](const Offer& offer) { this->Analytics().OnShopPurchase.Raise(offer); });
        this->Observe(controller.Model.OnOfferClicked, [this](const Offer& offer) { offers.HandleClick(*offer); });
        this->Observe(this->UiView().OfferList().SeenDetector.OnOfferSeen,
            [this](const Offer& offer) { offers.HandleSeen(*offer); });
    }

    void AfterDestroy() override
    {
        if (IsShop())
            Post("screen-iap", "screen-exit", {.elapsedMilliseconds = enterTime.Milliseconds()});
    }

    // The guild shop looks like a page of this shop, but does not belong to it.
    bool IsShop() const { return typeid(this->StateController()) == typeid(TController); }

    List<Ref<Schema::DailyDealInfo>> GetDailyDeals() const // Null for pages without daily deals.
    {
        if (!std::is_same_v<TController, Controllers::ShopOffersStateController>)
            return nullptr;

        auto deals = List<Ref<Schema::DailyDealInfo>>::New();
        for (const Ref<DailyDealData>& deal : this->Player().DailyDeals)
        {
            const auto info = DescribeDailyDeal(*deal);
            info->Purchased = deal->Purchased;
            deals.Add(info);
        }
        return deals;
    }

    const ShopOfferTracker offers{this->Context(), this->StateController().Id()};
    Stopwatch enterTime;
};

class ShopVaultScreenTracker : public ScreenTracker<Controllers::VaultStateController>
{
    using ScreenTracker::ScreenTracker;

    void AfterCreated() override
    {
        AddShopScreenEnterEvent(Context(), StateController().StateArgs.SourceStateId, StateController().Id());
    }
};

// Tracks both popups that sell the vault, the premium one and the standard one.
class VaultPurchaseScreenTracker : public ScreenTracker<Controllers::VaultPurchaseStateController>
{
    using ScreenTracker::ScreenTracker;

    void AfterCreated() override
    {
        Observe(UiView().OnVaultPurchaseButtonClicked(),
            [this] { AppsflyerEvents::SendEvent(Context(), AppsflyerEvents::StoreItemClicked); });
    }
};

}

void AddShopTrackers(ScreenTrackerTable& table)
{
    table.Add<ShopOfferScreenTracker<Controllers::ShopChestStateController>>();
    table.Add<ShopOfferScreenTracker<Controllers::ShopGoldGemStateController>>();
    table.Add<ShopOfferScreenTracker<Controllers::ShopOffersStateController>>();
    table.Add<ShopOfferScreenTracker<Controllers::ShopPacksStateController>>();
    table.Add<ShopVaultScreenTracker>();
    table.Add<VaultPurchaseScreenTracker>();
}

}
