#include "LocalServer/Testing/ServerControls.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/RankedMode/RankedModeData.h"
#include "Tovrask.Bravadon.Data/Settings/SettingsData.h"
#include "Tovrask.Bravadon.Data/Statistics/StatisticsData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Restore/UserStateHandler.h"
#include "Tovrask.Bravadon.Logic/Rewards/BackendRewardProvider.h"
#include "Tovrask.Bravadon.Views/Album/AlbumStateUiView.h"
#include "Tovrask.Bravadon.Views/Arenas/ArenaWorldView.h"
#include "Tovrask.Bravadon.Views/Restore/RestoreStateUiView.h"
#include "Tovrask.Nimbrel/AppPlugin.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Game
{

namespace
{

// The server offers the game of another device, which the player can accept or decline.
class RestoreTest : public testing::Test
{
protected:
    static constexpr const char* PlayerOnDevice = "Here";
    static constexpr const char* PlayerOnServer = "Elsewhere";
    static constexpr double WinRateOnServer = 0.75;

    RestoreTest()
    {
        game->WaitForHome();
        game->Player().User->Name = PlayerOnServer;
        game->Player().BattlePass->HasPremium = true;
        game->Player().RankedMode->WinRate = WinRateOnServer;
        game->Player().Settings->MusicEnabled = false;
        LocalServer::Testing::OfferRestore(
            game->Server(), Nimbrel::AppPlugin::Uid(), game->Player(), /*isRemote=*/true);
        game->Player().User->Name = PlayerOnDevice;
        game->Player().BattlePass->HasPremium = false;
        game->Player().RankedMode->WinRate = 0;
        game->Player().Settings->MusicEnabled = true;
    }

    void StartAgain()
    {
        const Host::Testing::MemoryFiles files = game->Close();
        game.reset();
        game.emplace(files);
    }

    void Choose(const char* button, const char* answer)
    {
        game->Tap(game->WaitFor<Views::RestoreStateUiView>(), button);
        game->Tap(answer);
    }

    void ExpectHomeOf(const char* name)
    {
        game->WaitForHome();
        game->WaitUntilAtRest();
        EXPECT_FALSE(game->Find<Views::RestoreStateUiView>());
        EXPECT_EQ(game->Player().User->Name, name);
        const auto& arena = Need(game->Find<Views::ArenaWorldView>());
        EXPECT_TRUE(arena.property("playerStandMesh").value<Host::SceneObject*>()->IsActive());
    }

    std::optional<PlayedGame> game{std::in_place};
};

TEST_F(RestoreTest, EachGameIsShownWithTheArenaOfItsLeague)
{
    game->Player().League->ActiveLeagueId = "ForestLeague"; // The game on the server is still in the first league.
    StartAgain();
    const auto& view = game->WaitFor<Views::RestoreStateUiView>();
    const auto boardIn = [](Host::SceneObject& world) { return Need(world.Find<Views::ArenaWorldView>()).BoardSize(); };
    EXPECT_EQ(boardIn(view.ArenaParent()), QSize(5, 8)) << "The first league has a small board.";
    EXPECT_EQ(boardIn(view.CurrentArenaParent()), QSize(7, 10)) << "The forest has a large board.";
}

TEST_F(RestoreTest, ThePlayerCanCompareBothGames)
{
    // These values are only in the game on the device.
    game->Player().Currencies.At("SoftCurrency")->Balance = 777;
    game->Player().Currencies.At("PremiumCurrency")->Balance = 888;
    game->Player().Army->Hero->Level = 17;
    game->Player().League->ActiveLeagueId = "ForestLeague"; // The player sees this league as "Mossdeep".
    StartAgain();
    const auto& view = game->WaitFor<Views::RestoreStateUiView>();
    game->WaitUntilAtRest(); // The amounts count up.
    const auto shows = [&](const char* column, std::string_view text)
    {
        const auto texts = view.property(column).value<Views::SavedGameUiView*>()->FindAll<Host::TextComponent>();
        return std::ranges::any_of(texts, [&](const auto* shown) { return shown->Text() == text; });
    };
    EXPECT_TRUE(shows("savedGame", PlayerOnServer));
    EXPECT_TRUE(shows("currentGame", PlayerOnDevice));
    for (const char* text : {"777", "888", "17", "Mossdeep"})
    {
        EXPECT_FALSE(shows("savedGame", text)) << text;
        EXPECT_TRUE(shows("currentGame", text)) << text;
    }
}

// The game on the device shows no date. The date would always be today, because the player is playing this game now.
TEST_F(RestoreTest, OnlyTheGameOnTheServerHasADate)
{
    StartAgain();
    const auto& view = game->WaitFor<Views::RestoreStateUiView>();
    const auto dateOf = [&](const char* column)
    {
        const auto* const shown = view.property(column).value<Views::SavedGameUiView*>();
        return Need(Need(shown).property("dateText").value<Host::TextComponent*>()).Text();
    };
    EXPECT_NE(dateOf("savedGame"), "");
    EXPECT_EQ(dateOf("currentGame"), "");
}

TEST_F(RestoreTest, SendingABackupUpdatesTheLastActiveDay)
{
    game->PassTime(TimeSpan::FromHours(5)); // The game was started five hours ago.
    game->Context().UserStateHandler.SendUserData();
    EXPECT_EQ(game->Player().AppUsage->LastActiveDay, DateTime::UtcNow());
}

TEST_F(RestoreTest, ADeclinedOfferDoesNotAppearAgain)
{
    StartAgain();
    Choose("cancelRestoreButton", "Yes");
    ExpectHomeOf(PlayerOnDevice);
    StartAgain();
    ExpectHomeOf(PlayerOnDevice);
}

TEST_F(RestoreTest, PurchasesOfADeclinedGameAreKeptAndShown)
{
    constexpr int BoughtGems = 40;
    constexpr int BoughtCards = 5;
    // The player of the offered game has also bought cards of the last champion.
    const auto& champions = game->Context().Application.Catalogs.ChampionsCatalog->GetAllEntries();
    const std::string cards = Logic::GetCurrencyOfReward(*champions.back()).id;
    const auto purchase = New<Data::IapStatisticData>();
    purchase->Goods["PremiumCurrency"] = BoughtGems;
    purchase->Goods[cards] = BoughtCards;
    auto& purchases = game->Player().Statistics->IapStatistics->IapPurchases;
    purchases.Add(purchase);
    LocalServer::Testing::OfferRestore(game->Server(), Nimbrel::AppPlugin::Uid(), game->Player(), /*isRemote=*/true);
    purchases.Clear(); // The game on the device does not contain this purchase.
    const int gems = Logic::GetCurrencyBalance(game->Player(), "PremiumCurrency");

    StartAgain();
    Choose("cancelRestoreButton", "Yes");
    ExpectHomeOf(PlayerOnDevice);
    EXPECT_EQ(Logic::GetCurrencyBalance(game->Player(), "PremiumCurrency"), gems + BoughtGems);
    EXPECT_EQ(Logic::GetCurrencyBalance(game->Player(), cards), BoughtCards);

    // The album can show the cards, although the player does not have the champion yet.
    StartAgain();
    ExpectHomeOf(PlayerOnDevice);
    game->Tap("Album");
    game->WaitFor<Views::AlbumStateUiView>();
}

// A friend is rewarded for inviting a new player only.
TEST_F(RestoreTest, ReturningPlayersDoNotCountAsNew)
{
    // The player has deleted the game, and installs it again with the link of a friend.
    Host::Testing::MemoryFiles files = game->Close();
    std::erase_if(files.files, [](const auto& file) { return file.first.starts_with("Preferences/PlayerPrefs"); });
    game.reset();
    game.emplace(files, PlayOptions{.playsPrologue = true, .link = "https://example.com/invite?rid=inviter"});

    std::string report; // what the game sends about the invitation
    const std::string route = LocalServer::GamePath + "v1/social/inviteAccepted";
    game->Server().routes.Remove(route);
    game->Server().routes.Post(route,
        [&](const LocalServer::Request& request)
        {
            report = request.body;
            return LocalServer::Answer{.body = "{}"};
        });
    Choose("acceptRestoreButton", "Yes");
    game->WaitUntil([&] { return !report.empty(); }, "the report");
    EXPECT_EQ(report, R"({"iUid":"inviter","fI":false})") << "\"fI\" is true for new players.";
}

TEST_F(RestoreTest, AnAcceptedOfferReplacesTheGameForGood)
{
    // The offer arrives with the answer to the next backup. A new screen sends a backup if the last one is half an hour
    // old.
    game->PassTime(TimeSpan::FromHours(1));
    game->Tap("Battle");
    Choose("acceptRestoreButton", "No");
    EXPECT_EQ(game->Player().User->Name, PlayerOnDevice) << "The player has not confirmed the choice.";

    Choose("acceptRestoreButton", "Yes");
    ExpectHomeOf(PlayerOnServer);
    EXPECT_TRUE(game->Player().BattlePass->HasPremium) << "The player on the server has the premium pass.";
    EXPECT_EQ(game->Player().RankedMode->WinRate, WinRateOnServer);
    constexpr float Silence = -80; // decibels
    EXPECT_EQ(game->test.platform.audio.Volume("Music"), Silence)
        << "The player on the server has turned off the music.";
    StartAgain();
    ExpectHomeOf(PlayerOnServer);
}

}

}
