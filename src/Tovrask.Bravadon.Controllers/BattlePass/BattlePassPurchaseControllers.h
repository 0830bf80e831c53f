#pragma once

#include "Tovrask.Bravadon.Controllers/BattlePass/BattlePassCatchUpControllers.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/Shop/PurchaseData.h"

namespace Tovrask::Bravadon::Controllers
{

std::string WritePrice(const Data::CurrencyData& price); // the amount and the currency's picture

class BattlePassPurchasePopupStateController : public StateController<Views::BattlePassPurchasePopupStateUiView>
{
public:
    BattlePassPurchasePopupStateController(
        Controllers::Context& context, Data::PurchasePackData pack, std::function<void()> onPurchase);

    const Data::PurchasePackData Pack;

protected:
    void OnCreate() override;

private:
    void ShowBenefits();
    void ShowCatchUpBanner();
    void TryToBuyPack();
    void BuyPack();

    const std::function<void()> onPurchase;
    std::optional<BattlePassCatchUpBannerController> catchUpBanner;
};

// Warns that the season is nearly over.
class BattlePassLatePurchasePopupStateController : public StateController<Views::BattlePassPopupStateUiView>
{
public:
    BattlePassLatePurchasePopupStateController(Controllers::Context& context, std::function<void()> onBuyConfirmed);

protected:
    void OnCreate() override;

private:
    const std::function<void()> onBuyConfirmed;
};

struct BattlePassUnlockTierPopupStateArgs
{
    Data::CurrencyData Price;
    int Tier = 0;
    std::function<void()> BuyNextTier; // must check whether the player can pay
};

class BattlePassUnlockTierPopupStateController : public StateController<Views::BattlePassUnlockTierPopupStateUiView>
{
public:
    BattlePassUnlockTierPopupStateController(Controllers::Context& context, BattlePassUnlockTierPopupStateArgs args);

protected:
    void OnCreate() override;
    void OnBringToFront() override;

private:
    const BattlePassUnlockTierPopupStateArgs args;
};

}
