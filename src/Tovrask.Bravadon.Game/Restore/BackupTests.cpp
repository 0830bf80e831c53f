#include "LocalServer/Testing/DirectHttp.h"
#include "LocalServer/Testing/ServerControls.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Nimbrel/AppPlugin.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Game
{

TEST(PlayedBackup, GiftOfTheServerSurvivesAKilledGame)
{
    constexpr int GiftedGems = 7;
    std::optional<PlayedGame> game(std::in_place);
    game->WaitForHome();
    const int gems = Logic::GetCurrencyBalance(game->Player(), "PremiumCurrency");
    const auto countBackups = [&] { return game->Http().CountRequests("v3/users"); };
    EXPECT_EQ(countBackups(), 1) << "The game sends a backup when it starts.";

    // The gift arrives with the answer to the next backup.
    LocalServer::Testing::SendGift(
        game->Server(), Nimbrel::AppPlugin::Uid(), {{"CURRENCY", "PremiumCurrency", GiftedGems}});
    game->PassTime(TimeSpan::FromHours(1)); // A new screen sends a backup if the last one is half an hour old.
    game->StartTournament();
    EXPECT_EQ(countBackups(), 3) << "Another backup confirms the gift.";

    const Host::Testing::MemoryFiles files = game->Files();
    game.reset();
    game.emplace(files); // The game was killed.
    game->WaitForBoard();
    EXPECT_EQ(Logic::GetCurrencyBalance(game->Player(), "PremiumCurrency"), gems + GiftedGems);
}

}
