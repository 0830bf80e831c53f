/*
 * Runs the in-app purchase screen inside a played game and checks how it ends for each answer of
 * the store. Buy pushes the purchase state with three callbacks that write to a shared string, the
 * tests tap the store's dialog, and WaitUntilClosed needs both a recorded outcome and a return to
 * the home state. Late payments skip this path: they raise the store's completion event directly,
 * with no purchase screen open.
 */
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
        // Outcomes are appended, not assigned, so a purchase that reports twice gives
        // "successsuccess" and fails the comparison. The generic parameter lets one helper serve
        // callbacks with different argument types.
        const auto note = [this](const char* outcome) { return [this, outcome](const auto&) { outcomes += outcome; }; };
        // Without this, the outcome of an earlier purchase would satisfy WaitUntilClosed before
        // the new one is answered.
        outcomes.clear();
        Machine().CurrentState()->PushState(Controllers::NewInAppPurchaseBuyState(
            Context(), {request, note("success"), note("pending"), note("error")}));
    }

    void PayLate(const std::string& product) const
    {
        // Doubled braces become single ones: product "p" gives {"id": "p", "transactionId": "late
        // p"}. Different products therefore get different transactions, but the same product paid
        // twice repeats its transaction.
        Context().NativeFactory.Store.OnBuyComplete.Raise(
            Format(R"({{"id": "{0}", "transactionId": "late {0}"}})", product));
    }

    void WaitUntilClosed()
    {
        // Only usable after Buy, because without a recorded outcome this wait cannot succeed.
        game.WaitUntil([this] { return game.IsReady() && !outcomes.empty(); }, "an outcome");
        EXPECT_EQ(Machine().CurrentState()->Id(), "HomeState");
    }

    static constexpr const char* GemPack = "com.fennickworks.glimmerfall.gems.pack_001";
    static constexpr int GemsInPack = 40;
    static constexpr const char* BattlePass = "com.fennickworks.glimmerfall.battle_pass.pass_010";
    std::string outcomes; // since the last call of Buy
};

TEST_F(PurchaseScreenTest, EveryAnswerOfTheStoreClosesTheScreen)
{
    struct Answer
    {
        const char* button; // in the store's dialog
        const char* outcome;
        int gems = 0;
        bool hasMessage = false; // The game explains the outcome.
    };
    // Rows that leave out the gems expect an unchanged balance.
    const Answer answers[] = {
        {.button = "cancelButton", .outcome = "error"},
        {.button = "failButton", .outcome = "error", .hasMessage = true},
        {.button = "buyButton", .outcome = "success", .gems = GemsInPack},
        {.button = "payLaterButton", .outcome = "pending", .hasMessage = true},
    };
    for (const Answer& answer : answers)
    {
        // Read again in each round, because the rows share one player: if the "buyButton" round
        // starts with 100 gems, the "payLaterButton" round starts with 140 and must end there.
        const int gems = Gems();
        Buy(GemPack);
        game.Tap(game.WaitFor<Views::PurchaseDialogUiView>(), answer.button);
        if (answer.hasMessage)
            game.Tap("OK");
        WaitUntilClosed();

        EXPECT_EQ(outcomes, answer.outcome) << answer.button;
        EXPECT_EQ(Gems(), gems + answer.gems) << answer.button;
    }
}

TEST_F(PurchaseScreenTest, UnknownProductsCloseTheScreen)
{
    Buy("unknown");
    game.Tap("OK");
    WaitUntilClosed();
    EXPECT_EQ(outcomes, "error");
}

TEST_F(PurchaseScreenTest, ScreenStaysOpenUntilPaidGoodsArrive)
{
    const int gems = Gems();
    Buy(GemPack);
    const auto& dialog = game.WaitFor<Views::PurchaseDialogUiView>();
    // Must be switched off before the tap, or the goods could arrive and close the screen before
    // the attempts to leave it.
    Context().InAppPurchaseHandlerFactory.ReadyToDeliverPurchases = false;
    game.Tap(dialog, "buyButton");
    game.WaitUntilGone<Views::PurchaseDialogUiView>();

    // The player cannot leave the screen.
    for (int attempt = 0; attempt < 3; ++attempt)
    {
        game.PressBack();
        TapTheFoot(game); // where the navigation bar has its battle button
        Pass(0.3);
    }
    EXPECT_EQ(Machine().CurrentState()->Id(), "InAppPurchaseBuyState");

    // Nothing is tapped or bought again, so the success below belongs to the payment already made.
    Context().InAppPurchaseHandlerFactory.ReadyToDeliverPurchases = true;
    WaitUntilClosed();
    EXPECT_EQ(outcomes, "success");
    EXPECT_EQ(Gems(), gems + GemsInPack);
}

TEST_F(PurchaseScreenTest, AnswersWaitWhileAPopupCoversTheScreen)
{
    Buy(GemPack);
    const auto& dialog = game.WaitFor<Views::PurchaseDialogUiView>();
    Machine().CurrentState()->PushState(Controllers::NewIapTokensReceivedPopupState(Context(), /*rewardedTokens=*/0));
    const auto& popup = game.WaitFor<Views::IapTokensReceivedPopupStateUiView>();
    game.Tap(dialog, "buyButton");
    // Gives the answer time to arrive; checked at once, the outcome could be empty merely because
    // nothing had happened yet.
    Pass(1);
    EXPECT_EQ(outcomes, "");

    game.Tap(popup, "closeButton");
    WaitUntilClosed();
    EXPECT_EQ(outcomes, "success");
}

TEST_F(PurchaseScreenTest, LatePurchasesAreShownAtHome)
{
    // No callbacks are registered here, so the test follows the views and screens instead of the
    // outcomes.
    PayLate(GemPack);
    game.WaitUntil([this] { return game.Find<Views::HubRewardStateUiView>(); }, "the gems");
    game.WaitForScreen("HomeState");
    EXPECT_TRUE(Player().HubRewardQueue.empty());

    PayLate(BattlePass);
    game.Tap(game.WaitFor<Views::BattlePassPurchasePopupStateUiView>(), "closeButton");
    game.WaitForScreen("HomeState");
    // Enters home afresh, where a message that was still pending would get another chance to
    // appear.
    game.Present(Controllers::NewHomeState);
    EXPECT_EQ(game.Screen(), "HomeState") << "The message is shown only once.";
}

}

}
