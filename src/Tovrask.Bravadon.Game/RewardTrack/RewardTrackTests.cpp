#include "Tovrask.Bravadon.Controllers/RewardTrack/RewardTrackScreens.h"
#include "Tovrask.Bravadon.Data/RewardTrack/RewardTrackData.h"
#include "Tovrask.Bravadon.Game/Testing/RewardsTest.h"
#include "Tovrask.Bravadon.Views/RewardTrack/RewardTrackStateUiView.h"

namespace Tovrask::Bravadon::Game
{

namespace
{

class RewardTrackTest : public RewardsTest
{
protected:
    Views::RewardTrackStateUiView& Open(std::optional<int> amount)
    {
        Machine().PresentState(Controllers::NewRewardTrackState(Context(), {.RewardAmount = amount}));
        return game.WaitFor<Views::RewardTrackStateUiView>();
    }

    int Points() const { return Balance(Currencies().GetEntry("RewardTrackPointsCurrency")); }
};

TEST(RewardTrack, CellsAreEquallyFarApartWhateverTheirTargets)
{
    const Data::RewardTrackCellData cells[] = {
        {.PrestigeTarget = 100}, {.PrestigeTarget = 200}, {.PrestigeTarget = 300}, {.PrestigeTarget = 700}};
    for (const auto& [points, progress] : {std::pair{0.f, 0.f}, {50, 0.125f}, {250, 0.625f}, {500, 0.875f}, {900, 1}})
        EXPECT_FLOAT_EQ(Data::GetTrackProgress(cells, points), progress) << points;
}

TEST_F(RewardTrackTest, PaysWhatItReachesOnce)
{
    const int prestige = Balance(Currencies().prestigePointsEntry);
    const int gold = Balance(Currencies().softCurrency);
    auto& track = Open(36);
    const int goldWithRewards = Balance(Currencies().softCurrency);
    EXPECT_GT(goldWithRewards, gold);

    game.PressBack();
    game.Tap(track, "continueButton");
    game.WaitFor<Views::RewardGridStateUiView>();
    TapThroughRewards();
    EXPECT_EQ(Points(), 36);
    EXPECT_EQ(Balance(Currencies().prestigePointsEntry), prestige + 36);

    Player().RewardTrack->RewardTrackItems[0]->CumulativePoints = 36; // The points reach this reward exactly.
    Open(std::nullopt);
    EXPECT_EQ(Points(), 36);
    EXPECT_EQ(Balance(Currencies().softCurrency), goldWithRewards);
}

TEST_F(RewardTrackTest, APayoutTellsOfTheNextDayOnlyWhenTheTrackIsFull)
{
    for (const auto& [points, opacity] : {std::pair{1, 0}, {10'000, 1}})
    {
        const QQuickItem& timerPanel = *Open(points).CountdownTimerUiView().parentItem();
        Pass(3);
        EXPECT_EQ(timerPanel.opacity(), opacity) << points;
    }
}

TEST_F(RewardTrackTest, ANewDayBeginsWithoutPoints)
{
    Open(30);
    Player().RewardTrack->RewardTrackItems = {};
    Open(9);

    EXPECT_EQ(Points(), 9);
    EXPECT_TRUE(Player().RewardTrack->RewardTrackItems[0]->IsNewlyClaimed);
    EXPECT_FALSE(Player().RewardTrack->RewardTrackItems[1]->HasBeenClaimed);
}

TEST_F(RewardTrackTest, ANewDayBeginsBeforeThePlayersEyes)
{
    Open(30);
    Open(std::nullopt);
    const auto yesterday = Player().RewardTrack->RewardTrackItems[0];
    game.PassTime(TimeSpan::FromDays(1));
    Pass(2);
    EXPECT_EQ(Points(), 0);
    EXPECT_NE(Player().RewardTrack->RewardTrackItems[0], yesterday);
}

}

}
