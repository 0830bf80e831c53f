#include "LocalServer/Testing/DirectHttp.h"
#include "LocalServer/Testing/ServerControls.h"
#include "Tovrask.Bravadon.BackendConfigs/TokenShop/TokenShopBackendConfig.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Controllers/Album/AlbumScreens.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
#include "Tovrask.Bravadon.Controllers/TokenShop/TokenPopupControllers.h"
#include "Tovrask.Bravadon.Data/TokenShop/TokenShopData.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Events/EventsUnlockModel.h"
#include "Tovrask.Bravadon.Logic/PlayerRepository.h"
#include "Tovrask.Bravadon.Logic/Purchasing/InAppPurchaseHandlerFactory.h"
#include "Tovrask.Bravadon.Logic/TokenShop/TokenCycle.h"
#include "Tovrask.Bravadon.Views/LocalStore/PurchaseDialogUiView.h"
#include "Tovrask.Bravadon.Views/Restore/RestoreStateUiView.h"
#include "Tovrask.Nimbrel/AppPlugin.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Game
{

namespace
{

using Host::Testing::MemoryFiles;

constexpr int OldTokens = 40;
constexpr int NewTokens = 220; // as many as the largest pack of gems contains
constexpr int GoldPerToken = 3;

// The player has tokens of this week. After the week's end, but before the next visit to the home screen, the player
// gets more tokens. Only the tokens of this week may be changed into gold.
class TokenWeekTest : public testing::Test
{
protected:
    TokenWeekTest()
    {
        game->WaitForHome();
        const Logic::ApplicationContext& application = Application();
        Logic::EventsUnlockModel events(game->Context().User, application.Catalogs, application.Configurations);
        events.SetEventUnlockAnimationAsSeen({events.GetEvents().front()}, game->Player());
        Logic::EnterTokenCycle(game->Player(), application);
        Give(OldTokens);
        game->Player().TokenShopData->NewTokensAvailable = false;
        application.Players.SavePlayer(game->Player());
        thisWeek = game->Files();
    }

    Logic::ApplicationContext& Application() const { return game->Context().Application; }
    int Balance(const char* currency) const { return Logic::GetCurrencyBalance(game->Player(), currency); }
    int Tokens() const { return Balance("TokenCurrency"); }
    int Gold() const { return Balance("SoftCurrency"); }
    void Give(int tokens) const
    {
        Application().Banker.GiveCurrency({Application().Catalogs.CurrenciesCatalog->tokensEntry, tokens});
    }

    void StartAgain(MemoryFiles files)
    {
        game.reset();
        game.emplace(files);
    }
    void Kill() { StartAgain(game->Files()); }
    void GoHome() { game->Present(Controllers::NewHomeState); }

    // On the home screen, the game would announce the next week at once.
    void EndWeekInTheAlbum()
    {
        game->Present(Controllers::NewAlbumState);
        game->WaitUntilAtRest();
        game->PassTime(*Logic::GetTokenCycle(Application())->EndDate - DateTime::UtcNow());
    }

    // Orders a pack of gems, which also contains tokens.
    void Order(const char* answer)
    {
        Store::InAppPurchaseData request;
        request.IapId = "com.fennickworks.glimmerfall.gems.pack_050";
        game->Context().InAppPurchaseHandlerFactory.Buy(request);
        game->Tap(game->WaitFor<Views::PurchaseDialogUiView>(), answer);
    }

    void Buy()
    {
        Order("buyButton");
        game->WaitUntil([this] { return Tokens() == OldTokens + NewTokens; }, "the tokens");
        game->WaitUntilReady();
    }

    // Buys tokens in a game that the server then offers. This phone starts with the older game of this week.
    void BuyOnAnotherPhone()
    {
        EndWeekInTheAlbum();
        Buy();
        LocalServer::Testing::OfferRestore(
            game->Server(), Nimbrel::AppPlugin::Uid(), game->Player(), /*isRemote=*/true);
        MemoryFiles files = game->Files();
        const auto isOfPhone = [](const auto& file) { return file.first.starts_with("Preferences/"); };
        std::erase_if(files.files, isOfPhone);
        std::ranges::copy_if(thisWeek.files, std::inserter(files.files, files.files.end()), isOfPhone);
        StartAgain(files);
    }

    void ChooseGame(const char* button)
    {
        game->Tap(game->WaitFor<Views::RestoreStateUiView>(), button);
        game->Tap("Yes");
    }

    // Closes the screens that come before `screen`. Returns false if `screen` does not appear before the home screen.
    bool TryReach(std::string_view screen)
    {
        game->WaitUntil([this] { return game->IsReady() && game->Scene().HasStarted(); }, "the game");
        game->WaitUntilAtRest();
        for (int screens = 0; screens < 9 && game->Screen() != screen; screens++)
        {
            if (game->Screen() == "HomeState")
                return false;
            game->PressBack();
            game->WaitUntilAtRest();
        }
        return game->Screen() == screen;
    }

    std::optional<PlayedGame> game{std::in_place};
    MemoryFiles thisWeek;
};

TEST_F(TokenWeekTest, OnlyOldTokensTurnIntoGold)
{
    const std::pair<const char*, std::function<void()>> cases[] = {
        {"bought after the end",
            [this]
            {
                EndWeekInTheAlbum();
                Buy();
                GoHome();
            }},
        {"bought after the end, before the game was killed",
            [this]
            {
                EndWeekInTheAlbum();
                Buy();
                Kill();
            }},
        {"ordered before the end, and delivered after it",
            [this]
            {
                Order("payLaterButton");
                MemoryFiles files = game->Close();
                PlayedGame::PassTime(files, TimeSpan::FromDays(7));
                StartAgain(files);
            }},
        {"bought without a connection to the server",
            [this]
            {
                game->Http().reachability = Host::Reachability::None;
                EndWeekInTheAlbum();
                Buy();
                GoHome();
                game->WaitForScreen("NoInternetConnectionState");
                game->Http().reachability = Host::Reachability::LocalNetwork;
                game->Tap("Try again");
            }},
        {"bought on another phone, whose game is continued",
            [this]
            {
                BuyOnAnotherPhone();
                ChooseGame("acceptRestoreButton");
            }},
        {"bought on another phone, whose game is declined",
            [this]
            {
                BuyOnAnotherPhone();
                ChooseGame("cancelRestoreButton");
            }},
        {"won after the end",
            [this]
            {
                EndWeekInTheAlbum();
                Give(NewTokens);
                GoHome();
            }},
    };
    const int gold = Gold();
    for (const auto& [name, getNewTokens] : cases)
    {
        SCOPED_TRACE(name);
        StartAgain(thisWeek);
        game->WaitForHome();
        getNewTokens();

        ASSERT_TRUE(TryReach("TokenExpiredPopupState"));
        const auto& popup = *As<Controllers::TokenExpiredPopupStateController>(game->Machine().CurrentState());
        EXPECT_EQ(popup.Model.CurrentTokens, OldTokens);
        EXPECT_EQ(Gold(), gold + OldTokens * GoldPerToken);
        EXPECT_TRUE(game->Player().TokenShopData->NewTokensAvailable);
        ASSERT_TRUE(TryReach("HomeState"));
        EXPECT_EQ(Tokens(), NewTokens);

        StartAgain(game->Close());
        EXPECT_FALSE(TryReach("TokenExpiredPopupState")) << "The new tokens must not expire after a restart.";
        EXPECT_EQ(Tokens(), NewTokens);
    }
}

}

}
