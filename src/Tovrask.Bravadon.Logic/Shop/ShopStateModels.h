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

// What the pages of the shop share. The backend learns of a purchase for money at once, of others when the page closes.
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
    bool IsBattlePassIapAvailable() const; // False while its price is unknown.

    std::shared_ptr<Data::ShopBattlePassOfferData> TryGetBattlePassOffer() const;
    std::vector<std::shared_ptr<Data::ShopSpecialOfferStarterPackData>> GetStarterPacks();
    List<Ref<Data::DailyDealData>> GetAvailableDailyDeals(
        const Config::LeaguesOrderConfig& leaguesOrder); // Draws them once a day.
    void ClearStarterPackNotification();
};

class ShopGoldGemsStateModel : public ShopStateModel
{
public:
    ShopGoldGemsStateModel(const UserContext& user, const ApplicationContext& application, bool offersTokens = true)
        : ShopStateModel(user, application), offersTokens(offersTokens)
    {
    }

    bool ShouldShowTokenText() const; // Some packs of gems come with tokens.

    // Both in the backend's order reversed: the largest first. A pack without a picture is reported and left out.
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

    std::vector<std::shared_ptr<Data::ShopChestsOfferData>> GenerateChestSection() const; // The dearest first.
};

class ShopPacksStateModel : public ShopStateModel
{
public:
    using ShopStateModel::ShopStateModel;

    bool WasAnyPackGenerated() const { return wasAnyPackGenerated; }
    std::vector<std::shared_ptr<Data::ShopSpecialOfferBundleData>> GenerateSpecialOffersSection(); // May rotate them.
    void CloseAllShopPackNotifications();

private:
    bool wasAnyPackGenerated = false;
};

// The picture and the name that so much of a currency has in the shop.
const Config::ShopCurrencyAsset& GetCurrencyAsset(
    const Data::CurrencyData& reward, const Config::ShopCurrencyConfig& looks, const ApplicationContext& application);

// The shop has shown it fly into the bar, so home must not do so again.
void RemoveHubCurrencyReward(Data::PlayerUserData& player, const Data::CurrencyData& currency);

}
