#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
#include "Tovrask.Bravadon.Controllers/RewardTrack/RewardTrackScreens.h"
#include "Tovrask.Bravadon.Data/RewardTrack/RewardTrackData.h"
#include "Tovrask.Bravadon.Game/Testing/RewardsTest.h"
#include "Tovrask.Bravadon.Logic/Profile/PlayerRules.h"
#include "Tovrask.Bravadon.Logic/Rewards/BackendRewardProvider.h"
#include "Tovrask.Bravadon.Views/RewardTrack/RewardTrackStateUiView.h"

namespace Tovrask::Bravadon::Game
{

namespace
{

// In the game's content, the rewards of the track need 8, 20, 35, 55 and 80 points.
class RewardTrackTest : public RewardsTest
{
protected:
    Views::RewardTrackStateUiView& Open() { return Open({}); }

    // Opens the track as after a tournament that was worth these points.
    Views::RewardTrackStateUiView& OpenAfterTournament(int points) { return Open({.RewardAmount = points}); }

    int Points() const { return Balance(Currencies().GetEntry("RewardTrackPointsCurrency")); }

private:
    Views::RewardTrackStateUiView& Open(Controllers::RewardTrackStateArgs args)
    {
        Machine().PresentState(Controllers::NewRewardTrackState(Context(), args));
        return game.WaitFor<Views::RewardTrackStateUiView>();
    }
};

TEST(RewardTrack, RewardsHaveEqualDistances)
{
    // Each of the two rewards takes half of the track, although they need different numbers of points.
    const Data::RewardTrackCellData rewards[] = {{.PrestigeTarget = 10}, {.PrestigeTarget = 110}};
    const std::tuple<const char*, float, float> cases[] = {
        {"no points", 0, 0},
        {"halfway to the first reward", 5, 0.25f},
        {"at the first reward", 10, 0.5f},
        {"halfway to the second reward", 60, 0.75f},
        {"at the last reward", 110, 1},
        {"more points than needed", 500, 1},
    };
    for (const auto& [name, points, progress] : cases)
        EXPECT_FLOAT_EQ(Data::GetTrackProgress(rewards, points), progress) << name;
}

TEST_F(RewardTrackTest, PointsGivePrestigeAndEachRewardOnce)
{
    constexpr int PointsForThreeRewards = 35; // exactly the points that the third reward needs

    Open(); // creates the rewards of this day
    const auto& rewards = Player().RewardTrack->RewardTrackItems;
    const Config::CurrencyCatalogEntry& cards = Logic::GetCurrencyOfReward(*rewards[2]->CatalogEntry);
    const int prestige = Balance(Currencies().prestigePointsEntry);
    const int gold = Gold();
    const int chests = Logic::GetTotalNumberOfChestsOpened(Player());
    const int numberOfCards = Balance(&cards);
    auto& track = OpenAfterTournament(PointsForThreeRewards);

    // The three rewards are gold, a chest, and cards of a champion. The chest may contain more gold and cards.
    const int goldWithRewards = Gold();
    const int cardsWithRewards = Balance(&cards);
    EXPECT_GE(goldWithRewards, gold + rewards[0]->Amount);
    EXPECT_EQ(Logic::GetTotalNumberOfChestsOpened(Player()), chests + 1);
    EXPECT_GE(cardsWithRewards, numberOfCards + rewards[2]->Amount);

    const auto shownPrestige = [&] { return TextOf(track, "leagueProgressLabel"); };
    EXPECT_EQ(shownPrestige(), std::to_string(prestige));
    game.PressBack(); // This has no effect, because the rewards must be presented first.
    game.Tap(track, "continueButton");
    Pass(0.8); // The new points fly to the prestige. After one second, the next screen opens.
    EXPECT_EQ(shownPrestige(), std::to_string(prestige + PointsForThreeRewards));
    game.WaitFor<Views::RewardGridStateUiView>();
    TapThroughRewards();
    EXPECT_EQ(Points(), PointsForThreeRewards);
    EXPECT_EQ(Balance(Currencies().prestigePointsEntry), prestige + PointsForThreeRewards)
        << "Each point also counts as prestige.";

    Open(); // The next visit gives no points and no rewards.
    EXPECT_EQ(Points(), PointsForThreeRewards);
    EXPECT_EQ(Gold(), goldWithRewards);
    EXPECT_EQ(Logic::GetTotalNumberOfChestsOpened(Player()), chests + 1);
    EXPECT_EQ(Balance(&cards), cardsWithRewards);
}

TEST_F(RewardTrackTest, GoldReplacesCardsThatThePlayerDoesNotNeed)
{
    constexpr int PointsForFirstReward = 8;

    Open(); // creates the rewards of this day
    const auto* const champion = Catalogs().ChampionsCatalog->GetEntry("EmpireKnight");
    const Ref<Data::RewardTrackItemData> firstReward = Player().RewardTrack->RewardTrackItems[0];
    firstReward->CatalogEntry = champion;
    firstReward->Amount = 4;
    Give(champion->upgradeCurrency, 100'000); // more cards than all upgrades cost
    const int gold = Gold();

    OpenAfterTournament(PointsForFirstReward); // The player gets the first reward.
    EXPECT_EQ(Gold(), gold + 20) << "Each of the four cards of a common champion is worth 5 gold.";
    EXPECT_EQ(Player().RewardTrack->RewardTrackItems[0]->CatalogEntry, Currencies().softCurrency)
        << "The track must show gold instead of the cards.";
}

TEST_F(RewardTrackTest, RewardsAreShownWithTheirPoints)
{
    Open();
    const auto rewards = game.FindAll<Views::RewardTrackCellUiView>();
    EXPECT_TRUE(ShowsAll(*rewards.front(),
        {"Gold", "sprites/currencies/GoldPile.svg", "8 <sprite name=general-currency-progression_UI_TEX>"}))
        << "The first reward needs 8 points.";
    EXPECT_TRUE(ShowsAll(*rewards.back(),
        {"Silver chest", "sprites/chests/Silver.svg", "80 <sprite name=general-currency-progression_UI_TEX>"}))
        << "The last reward needs 80 points.";
}

TEST_F(RewardTrackTest, CountdownAppearsOnlyOnAFullTrack)
{
    const std::tuple<const char*, int, double> cases[] = {
        {"The player can still win rewards today.", 1, 0},
        {"The player has all rewards of today.", 10'000, 1},
    };
    for (const auto& [reason, points, opacity] : cases)
    {
        const QQuickItem& countdownPanel = *OpenAfterTournament(points).CountdownTimerUiView().parentItem();
        Pass(3); // until the points have been counted up
        EXPECT_EQ(countdownPanel.opacity(), opacity) << reason;
    }
}

TEST_F(RewardTrackTest, NewRewardsAreMarkedWhenThePointsReachThem)
{
    const auto markedRewards = [this]
    {
        return std::ranges::count_if(game.FindAll<Views::RewardTrackCellUiView>(),
            [](const auto* reward) { return IsShown(*reward, "claimedStatePanel"); });
    };
    OpenAfterTournament(35); // enough for three rewards
    EXPECT_TRUE(game.Shows("+35"));
    EXPECT_EQ(markedRewards(), 0);
    Pass(3); // until the points have been counted up
    EXPECT_EQ(markedRewards(), 3);

    Open(); // the next visit
    EXPECT_EQ(markedRewards(), 3);
}

// A reward can only be tapped if it is in view.
TEST_F(RewardTrackTest, TheTrackOpensAtThePlayersProgress)
{
    Open(); // The player has no points yet.
    game.Tap(*game.FindAll<Views::RewardTrackCellUiView>().front(), "wobbleButton");

    OpenAfterTournament(80); // enough for the last reward
    Open();
    game.Tap(*game.FindAll<Views::RewardTrackCellUiView>().back(), "wobbleButton");
}

TEST_F(RewardTrackTest, ANewDayBeginsWithoutPoints)
{
    OpenAfterTournament(30);
    game.Present(Controllers::NewHomeState);
    game.WaitForHome();
    game.PassTime(TimeSpan::FromDays(1));
    Pass(2);
    OpenAfterTournament(9);

    EXPECT_EQ(Points(), 9);
    const auto& rewards = Player().RewardTrack->RewardTrackItems;
    EXPECT_TRUE(rewards[0]->IsNewlyClaimed) << "The first reward needs 8 points.";
    EXPECT_FALSE(rewards[1]->HasBeenClaimed) << "The second reward needs 20 points, and yesterday's points are gone.";
}

TEST_F(RewardTrackTest, AnOpenTrackShowsTheNewDay)
{
    OpenAfterTournament(30);
    const Views::RewardTrackStateUiView& track = Open();
    const auto shownPoints = [&] { return TextOf(track, "currentPointsLabel"); };
    ASSERT_EQ(shownPoints(), "30");
    const auto yesterday = Player().RewardTrack->RewardTrackItems[0];

    game.PassTime(TimeSpan::FromDays(1));
    Pass(2);
    EXPECT_EQ(Points(), 0);
    EXPECT_EQ(shownPoints(), "0");
    EXPECT_NE(Player().RewardTrack->RewardTrackItems[0], yesterday) << "Each day has its own rewards.";
}

}

}
