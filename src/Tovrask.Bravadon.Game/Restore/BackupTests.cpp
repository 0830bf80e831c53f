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
    LocalServer::Testing::SendGift(
        game->Server(), Nimbrel::AppPlugin::Uid(), {{"CURRENCY", "PremiumCurrency", GiftedGems}});
    EXPECT_EQ(game->Http().CountRequests("v3/users"), 1) << "The game sends a backup when it starts.";

    game->PassTime(TimeSpan::FromHours(1)); // A new screen sends a backup if the last one is half an hour old.
    game->StartTournament();
    EXPECT_EQ(game->Http().CountRequests("v3/users"), 3) << "the backup, and the receipt for the gift";

    const Host::Testing::MemoryFiles files = game->Files();
    game.reset();
    game.emplace(files);
    game->WaitForBoard();
    EXPECT_EQ(Logic::GetCurrencyBalance(game->Player(), "PremiumCurrency"), gems + GiftedGems);
}

}
