#pragma once

#include "Base/Event.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Shop/ShopData.h"
#include "Tovrask.Bravadon.Data/SpecialOffers/SpecialOfferData.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"

namespace Tovrask::Bravadon::Config
{
struct LeaguesOrderConfig;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;

using ShopOffer = std::shared_ptr<const Data::IShopOfferData>;

// The base class of the models of the shop pages. A purchase for money is sent to the backend at once. Other purchases
// are sent when the page closes.
class ShopStateModel
{
public:
    ShopStateModel(const UserContext& user, const ApplicationContext& application)
        : user(user), application(application)
    {
    }

    Event<ShopOffer> OnOfferClicked;
    Event<ShopOffer> OnAfterBuySuccess;

    void AfterBuyIapSuccess(const ShopOffer& offer);
    void AfterNonIapBuySuccess(const ShopOffer& offer);
    void TrySendPlayerUserState(bool force = false);

protected:
    Data::PlayerUserData& Player() const { return *user.CurrentPlayer(); }

    const UserContext& user;
    const ApplicationContext& application;

private:
    bool userStateScheduled = false;
};

class ShopOffersStateModel : public ShopStateModel
{
public:
    using ShopStateModel::ShopStateModel;

    bool IsBattlePassUnlocked() const;
    bool IsBattlePassIapAvailable() const; // False if the battle pass is not for sale, or if its price is unknown.

    std::shared_ptr<Data::ShopBattlePassOfferData> TryGetBattlePassOffer() const;
    std::vector<std::shared_ptr<Data::ShopSpecialOfferStarterPackData>> GetStarterPacks();
    List<Ref<Data::DailyDealData>> GetAvailableDailyDeals(
        const Config::LeaguesOrderConfig& leaguesOrder); // Draws new deals once a day.
    void ClearStarterPackNotification();
};

class ShopGoldGemsStateModel : public ShopStateModel
{
public:
    ShopGoldGemsStateModel(const UserContext& user, const ApplicationContext& application, bool offersTokens = true)
        : ShopStateModel(user, application), offersTokens(offersTokens)
    {
    }

    bool ShouldShowTokenText() const; // true if this page shows the tokens that come with packs of gems

    // Both functions return the packs in the reverse order of the backend, so that the largest comes first. A pack
    // without a picture is reported and left out.
    std::vector<std::shared_ptr<Data::ShopPremiumCurrencyData>> GetGemPacks(
        const Config::ShopCurrencyConfig& looks) const;
    std::vector<std::shared_ptr<Data::ShopSoftCurrencyData>> GetGoldPacks(
        const Config::ShopCurrencyConfig& looks) const;

private:
    Ref<Data::CurrencyData> GetSecondaryRewardCurrency(const std::string& offerId) const;

    const bool offersTokens;
};

class ShopChestStateModel : public ShopStateModel
{
public:
    using ShopStateModel::ShopStateModel;

    std::vector<std::shared_ptr<Data::ShopChestsOfferData>> GenerateChestSection() const; // the most expensive first
};

class ShopPacksStateModel : public ShopStateModel
{
public:
    using ShopStateModel::ShopStateModel;

    bool WasAnyPackGenerated() const { return wasAnyPackGenerated; }
    // May replace expired offers with other ones.
    std::vector<std::shared_ptr<Data::ShopSpecialOfferBundleData>> GenerateSpecialOffersSection();
    void CloseAllShopPackNotifications();

private:
    bool wasAnyPackGenerated = false;
};

// Returns the picture and the name that this amount of a currency has in the shop.
const Config::ShopCurrencyAsset& GetCurrencyAsset(
    const Data::CurrencyData& reward, const Config::ShopCurrencyConfig& looks, const ApplicationContext& application);

// The shop has already shown how the currency flies into the bar, so the home screen must not show it again.
void RemoveHubCurrencyReward(Data::PlayerUserData& player, const Data::CurrencyData& currency);

}
