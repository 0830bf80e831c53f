#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
#include "Tovrask.Bravadon.Controllers/Purchasing/PurchaseScreens.h"
#include "Tovrask.Bravadon.Data/Shop/PurchaseData.h"
#include "Tovrask.Bravadon.Game/Testing/RewardsTest.h"
#include "Tovrask.Bravadon.Logic/Purchasing/InAppPurchaseHandlerFactory.h"
#include "Tovrask.Bravadon.Views/BattlePass/BattlePassPopupUiViews.h"
#include "Tovrask.Bravadon.Views/LocalStore/PurchaseDialogUiView.h"
#include "Tovrask.Bravadon.Views/Purchasing/IapTokensReceivedPopupStateUiView.h"
#include "Tovrask.Bravadon.Views/Rewards/HubRewardStateUiView.h"
#include "Tovrask.Native/NativeFactory.h"
#include "Tovrask.Nimbrel/StorePlugin.h"

namespace Tovrask::Bravadon::Game
{

namespace
{

class PurchaseScreenTest : public RewardsTest
{
protected:
    void Buy(const std::string& product)
    {
        const auto request = New<Store::InAppPurchaseData>();
        request->IapId = product;
        const auto note = [this](const char* outcome) { return [this, outcome](const auto&) { outcomes += outcome; }; };
        outcomes.clear();
        Machine().CurrentState()->PushState(Controllers::NewInAppPurchaseBuyState(
            Context(), {request, note("success"), note("pending"), note("error")}));
    }

    void PayLate(const std::string& product) const
    {
        Context().NativeFactory.Store.OnBuyComplete.Raise(
            Format(R"({{"id": "{0}", "transactionId": "late {0}"}})", product));
    }

    void WaitUntilClosed()
    {
        game.WaitUntil([this] { return game.IsReady() && !outcomes.empty(); }, "an outcome");
        EXPECT_EQ(Machine().CurrentState()->Id(), "HomeState");
    }

    static constexpr const char* Gems = "com.fennickworks.glimmerfall.gems.pack_001";
    std::string outcomes;
};

TEST_F(PurchaseScreenTest, EveryAnswerOfTheStoreClosesItAndIsToldOnce)
{
    const std::tuple<const char*, const char*, int, bool> cases[] = {
        {"cancelButton", "error", 0, false},
        {"failButton", "error", 0, true},
        {"buyButton", "success", 40, false},
        {"payLaterButton", "pending", 0, true},
    };
    for (const auto& [button, outcome, gain, isExplained] : cases)
    {
        const int gems = Balance(Currencies().premiumCurrency);
        Buy(Gems);
        game.Tap(game.WaitFor<Views::PurchaseDialogUiView>(), button);
        if (isExplained)
            game.Tap("Okay");
        WaitUntilClosed();

        EXPECT_EQ(outcomes, outcome) << button;
        EXPECT_EQ(Balance(Currencies().premiumCurrency), gems + gain) << button;
    }
}

TEST_F(PurchaseScreenTest, AProductThatNobodyKnowsDoesNotKeepItOpen)
{
    Buy("unknown");
    game.Tap("Okay");
    WaitUntilClosed();
    EXPECT_EQ(outcomes, "error");
}

TEST_F(PurchaseScreenTest, WhoHasPaidCannotLeaveItBeforeTheGoodsAreThere)
{
    const int gems = Balance(Currencies().premiumCurrency);
    Buy(Gems);
    const auto& dialog = game.WaitFor<Views::PurchaseDialogUiView>();
    Context().InAppPurchaseHandlerFactory.ReadyToDeliverPurchases = false;
    game.Tap(dialog, "buyButton");
    game.WaitUntilGone<Views::PurchaseDialogUiView>();

    for (int impatience = 0; impatience < 3; ++impatience)
    {
        game.PressBack();
        TapTheFoot(game); // where the navigation bar has its battle button
        Pass(0.3);
    }
    EXPECT_EQ(Machine().CurrentState()->Id(), "InAppPurchaseBuyState");

    Context().InAppPurchaseHandlerFactory.ReadyToDeliverPurchases = true;
    WaitUntilClosed();
    EXPECT_EQ(outcomes, "success");
    EXPECT_EQ(Balance(Currencies().premiumCurrency), gems + 40);
}

TEST_F(PurchaseScreenTest, AnAnswerThatComesWhileItIsCoveredWaits)
{
    Buy(Gems);
    const auto& dialog = game.WaitFor<Views::PurchaseDialogUiView>();
    Machine().CurrentState()->PushState(Controllers::NewIapTokensReceivedPopupState(Context(), 0));
    const auto& cover = game.WaitFor<Views::IapTokensReceivedPopupStateUiView>();
    game.Tap(dialog, "buyButton");
    Pass(1);
    EXPECT_EQ(outcomes, "");

    game.Tap(cover, "closeButton");
    WaitUntilClosed();
    EXPECT_EQ(outcomes, "success");
}

TEST_F(PurchaseScreenTest, WhatIsPaidForLateIsShownAtHomeAtOnce)
{
    PayLate(Gems);
    game.WaitUntil([this] { return game.Find<Views::HubRewardStateUiView>(); }, "the gems");
    game.WaitForScreen("HomeState");
    EXPECT_TRUE(Player().HubRewardQueue.empty());

    PayLate("com.fennickworks.glimmerfall.battle_pass.pass_010");
    game.Tap(game.WaitFor<Views::BattlePassPurchasePopupStateUiView>(), "closeButton");
    game.WaitForScreen("HomeState");
    game.Present(Controllers::NewHomeState);
    EXPECT_EQ(game.Screen(), "HomeState") << "The message is shown only once.";
}

}

}
