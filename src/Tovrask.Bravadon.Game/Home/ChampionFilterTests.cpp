/*
 * Drives the champion filter through the game's interface with taps and the back key, each test on
 * its own PlayedGame. The first test checks that the filter can be used and closed, at home and on
 * the board. The other two count the champion cards on screen. Such counts see only what is there
 * at that moment, so the tests first wait for animations to end or for a covering screen to go.
 */
#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Views/Album/AlbumStateUiView.h"
#include "Tovrask.Bravadon.Views/Armies/ChampionCardUiView.h"
#include "Tovrask.Bravadon.Views/Armies/ChampionFilterUiView.h"
#include "Tovrask.Bravadon.Views/Characters/ChampionDetailsStateUiView.h"
#include "Tovrask.Bravadon.Views/MessageBoxes/MessageBoxStateUiView.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Game
{

TEST(ChampionFilter, IsNotCoveredAndClosesWithTheBackKey)
{
    PlayedGame game;
    // Home comes first because StartTournament moves the same game on to the board. The filter is
    // looked up anew in each pass.
    for (const bool isOnBoard : {false, true})
    {
        if (isOnBoard)
            game.StartTournament();
        const auto& filter = game.WaitFor<Views::ChampionFilterUiView>();
        game.Tap(filter, "filterButton");
        game.WaitUntilAtRest();
        const auto cells = game.FindAll<Views::ChampionFilterCellUiView>();
        ASSERT_EQ(cells.size(), 6u) << "The player's champions have two origins and four classes.";
        for (const Views::ChampionFilterCellUiView* cell : cells)
            game.Tap(*cell, "button"); // throws an exception if another item covers the button

        game.PressBack();
        game.WaitUntilReady();
        EXPECT_FALSE(filter.FiltersOpen());
        EXPECT_FALSE(game.Find<Views::MessageBoxStateUiView>()) << "The key must not ask whether to quit, too.";
    }
}

TEST(ChampionFilter, ShowsOnlyChampionsWithAHeart)
{
    PlayedGame game;
    const auto& filter = game.WaitFor<Views::ChampionFilterUiView>();
    // With the second card, a filter that merely kept the first one would fail the final check.
    const Views::ChampionCardUiView& card = *game.FindAll<Views::ChampionCardUiView>()[1];
    const std::string favorite = card.ChampionId();
    game.Tap(card);
    game.Tap(game.WaitFor<Views::ChampionDetailsStateUiView>().Card().FavoriteButton(), "button");
    game.PressBack();
    game.WaitUntilGone<Views::ChampionDetailsStateUiView>();

    game.Tap(filter, "filterButton");
    game.Tap(filter, "favoritesButton");
    game.WaitUntilAtRest();
    const auto cards = game.FindAll<Views::ChampionCardUiView>();
    ASSERT_EQ(cards.size(), 1u);
    EXPECT_EQ(cards[0]->ChampionId(), favorite);
}

TEST(ChampionFilter, ShowsNewChampionsAfterItWasCleared)
{
    PlayedGame game;
    const auto& filter = game.WaitFor<Views::ChampionFilterUiView>();
    const size_t cardsBefore = game.FindAll<Views::ChampionCardUiView>().size();
    game.Tap(filter, "filterButton");
    // A new player has no favorites, so if this filter stayed on after the clearing, it would hide
    // cards and the final count would be too low.
    game.Tap(filter, "favoritesButton");
    game.Tap(filter, "clearButton");
    game.PressBack();

    game.Tap("Album");
    game.WaitFor<Views::AlbumStateUiView>();
    Logic::SetChampionLevel(game.Player(), "ShadowSorcerer", 1); // gives this champion to the player
    game.PressBack();
    game.WaitUntilGone<Views::AlbumStateUiView>();
    EXPECT_EQ(game.FindAll<Views::ChampionCardUiView>().size(), cardsBefore + 1);
}

}
