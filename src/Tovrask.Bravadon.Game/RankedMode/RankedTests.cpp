#include "LocalServer/GameServer.h"
#include "LocalServer/RankedMode/Ladder.h"
#include "LocalServer/RankedMode/RankedSeason.h"
#include "LocalServer/Testing/DirectHttp.h"
#include "LocalServer/Testing/ServerControls.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.Controllers/HallOfFame/HallOfFameScreens.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
#include "Tovrask.Bravadon.Controllers/Profile/PlayerProfileStatsStateController.h"
#include "Tovrask.Bravadon.Controllers/RankedMode/RankedScreens.h"
#include "Tovrask.Bravadon.Controllers/Startup/StartupStateController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentScreens.h"
#include "Tovrask.Bravadon.Data/Quests/GameTaskData.h"
#include "Tovrask.Bravadon.Data/Quests/QuestData.h"
#include "Tovrask.Bravadon.Data/RankedMode/RankedModeData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Game/Testing/EventCollector.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedTournamentTest.h"
#include "Tovrask.Bravadon.Game/Testing/Reached.h"
#include "Tovrask.Bravadon.Game/Testing/RewardsTest.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/BackendConfigurationsProvider.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/Profile/PlayerRules.h"
#include "Tovrask.Bravadon.Logic/RankedMode/BackendRankProvider.h"
#include "Tovrask.Bravadon.Logic/RankedMode/RankChanges.h"
#include "Tovrask.Bravadon.Logic/RankedMode/RankedSeasonEndStateModel.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"
#include "Tovrask.Bravadon.Logic/Social/SocialUserDataProvider.h"
#include "Tovrask.Bravadon.Logic/Startup/StartupLoading.h"
#include "Tovrask.Bravadon.Views/Avatars/PlayerAvatarBaseUiView.h"
#include "Tovrask.Bravadon.Views/Battles/BattleStateUiView.h"
#include "Tovrask.Bravadon.Views/Connection/NoInternetConnectionStateUiView.h"
#include "Tovrask.Bravadon.Views/HallOfFame/HallOfFameStateUiView.h"
#include "Tovrask.Bravadon.Views/Home/HomeStateUiView.h"
#include "Tovrask.Bravadon.Views/Profile/PlayerProfileStatsStateUiView.h"
#include "Tovrask.Bravadon.Views/RankedMode/PlayerProfileRanksStateUiView.h"
#include "Tovrask.Bravadon.Views/RankedMode/RankChangeStateUiView.h"
#include "Tovrask.Bravadon.Views/RankedMode/RankedSeasonUiViews.h"
#include "Tovrask.Bravadon.Views/Rewards/RewardUiView.h"
#include "Tovrask.Bravadon.Views/Rewards/RewardsTooltipUiView.h"
#include "Tovrask.Bravadon.Views/Tournaments/LeaderboardRowUiView.h"
#include "Tovrask.Bravadon.Views/Tournaments/TournamentHeaderUiView.h"

namespace Tovrask::Bravadon::Game
{

namespace
{

using Data::RankChangeType;
using LocalServer::Testing::UntilNextSeason;

// Waits for the profile that a tap has opened, and leaves it again.
std::string ReadNameAndCloseProfile(PlayedGame& game)
{
    game.WaitFor<Views::PlayerProfileHeaderUiView>();
    const auto& profile = dynamic_cast<Controllers::PlayerProfileStatsStateController&>(*game.Machine().CurrentState());
    EXPECT_FALSE(profile.Model.IsPlayerProfile);
    EXPECT_FALSE(profile.Model.GetFormationChampions().empty());
    for (const auto* text : game.Find<Views::PlayerProfileStatsStateUiView>()->FindAll<Host::TextComponent>())
        EXPECT_FALSE(text->isVisible() && text->Text().starts_with("0"))
            << "This player has played and won, so no number is 0: " << text->Text();
    const std::string name = profile.Model.PlayerProfileData().Name;
    EXPECT_NE(name, "");
    game.PressBack();
    game.WaitUntilGone<Views::PlayerProfileStatsStateUiView>();
    return name;
}

struct RankedTest : RewardsTest
{
    Data::RankedModeData& Ranked() const { return *Player().RankedMode; }

    void ChooseRanked()
    {
        Logic::PersistUnlockedState(Player(), "ranked-mode");
        ComeHome();
        game.Tap("OK");
        game.Tap("Ranked");
    }

    void EnterSeason()
    {
        ChooseRanked();
        game.Tap(game.WaitFor<Views::RankedSeasonStartStateUiView>(), "tapToContinueButton");
        game.WaitUntilGone<Views::RankedSeasonStartStateUiView>();
    }

    void HaveRank(const std::string& rankId)
    {
        const auto answer = game.Server().Feature<LocalServer::Ladder>().SetRank(Logic::GetClientInfo().Uid, rankId);
        Logic::ProcessBackendRankUpdates(Player(), answer.RankUpdates, Context().Application.Catalogs);
    }

    void ChangeRank(const std::string& rankId, int trophies, RankChangeType type)
    {
        Data::RankData rank;
        rank.RankId = rankId;
        rank.Trophies = trophies;
        Logic::ProcessRankChange(Player(), rank, type, Catalogs());
    }

    void ComeHome()
    {
        game.Present(Controllers::NewHomeState);
        game.WaitForHome();
    }

    void TapThroughSeasonEnd()
    {
        game.WaitFor<Views::RankedSeasonEndStateUiView>();
        TapTheFoot(game);
        game.WaitFor<Views::SeasonRewardsStateUiView>();
        EXPECT_TRUE(game.Find<Views::RewardUiView>()) << "The screen lists the chests.";
        TapTheFoot(game);
        game.WaitFor<Views::ChestStateUiView>();
        TapThroughRewards();
    }

    Views::RankedLeaderboardUiView& OpenBoards()
    {
        game.Tap(game.WaitForHome().PlayerProfileEntryPoint().AvatarClickableUiView(), "avatarButton");
        return game.WaitFor<Views::PlayerProfileRanksStateUiView>().Leaderboard();
    }

    // Players of the highest rank first see an explanation of the leaderboards.
    Views::RankedLeaderboardUiView& OpenBoardsAfterExplanation()
    {
        Views::RankedLeaderboardUiView& boards = OpenBoards();
        game.Tap("OK");
        return boards;
    }

    // Lists the player at the top of the leaderboards.
    void HaveMostTrophies()
    {
        constexpr int MostTrophies = 9000;
        Connect(game); // The player needs a social id.
        HaveRank("RankMythic");
        Ranked().ClassicRank->Trophies = MostTrophies;
        // The server lists only players who have fought a battle.
        auto& climber = *game.Server().Feature<LocalServer::Ladder>().All().ByUid.At(Logic::GetClientInfo().Uid);
        climber.Battles = 1;
        climber.User->Points = MostTrophies;
        climber.User->SocialId = Context().Application.Social->SocialUser.GetUserSocialId();
    }

    int MinimumTrophiesFor(const std::string& rankId) const
    {
        const auto& ranks = Context().Application.Configurations.InitializationConfig->RankConfigurations;
        return Logic::RankConfigurationHelper::GetMinTrophyForRank(ranks, rankId);
    }

    // Returns the names of the ranks that shine on the ladder, and how strongly they shine.
    std::map<std::string, double> FindShiningRanks() const
    {
        std::map<std::string, double> ranks;
        for (const auto* rung : game.FindAll<Views::RankDisplayCellUiView>())
        {
            const double shine = rung->property("shine").toDouble();
            if (shine > 0)
                ranks[TextOf(*rung, "rankNameText")] = shine;
        }
        return ranks;
    }
};

TEST_F(RankedTest, SeasonEndGivesChestsHalvesTrophiesAndIsReported)
{
    EnterSeason();
    HaveRank("RankDiamond2"); // At the end of the season, this rank gives two chests.
    const int chests = Logic::GetTotalNumberOfChestsOpened(Player());
    const int trophies = Ranked().ClassicRank->Trophies;
    const std::string season = Ranked().CurrentRankedSeasonId;

    // The season ends, and the game receives the next season.
    game.PassTime(UntilNextSeason() + TimeSpan::FromHours(1));
    const auto reloaded = Context().BackendConfigurationsProvider.LoadBackendConfigsAsync();
    game.WaitUntil([&] { return reloaded.IsComplete(); });

    EventCollector events;
    ComeHome();
    game.WaitFor<Views::RankedSeasonEndStateUiView>();
    EXPECT_EQ(events.TakeOutline({"season-end"}),
        (std::vector<std::string>{"season-end/show p2=RankDiamond2", "season-end/reward-info p2=RankDiamond2"}));
    EXPECT_EQ(Logic::GetTotalNumberOfChestsOpened(Player()), chests + 2);
    EXPECT_TRUE(game.Shows("Diamond II")) << "the rank at the end of the season";
    EXPECT_TRUE(game.Shows("Gold I")) << "the rank for the next season, with half of the trophies";
    TapThroughSeasonEnd();

    game.WaitFor<Views::RankedSeasonStartStateUiView>();
    game.Tap("Tap to continue");
    game.WaitUntilGone<Views::RankedSeasonStartStateUiView>();
    EXPECT_EQ(Logic::GetTotalNumberOfChestsOpened(Player()), chests + 2) << "The chests are given only once.";
    EXPECT_NE(Ranked().CurrentRankedSeasonId, season);
    EXPECT_EQ(Ranked().ClassicRank->Trophies, trophies / 2);
    EXPECT_TRUE(Ranked().RankChangeQueue.empty());
}

TEST_F(RankedTest, NextSeasonBeginsWithoutARestart)
{
    EnterSeason();
    HaveRank("RankDiamond2"); // At the end of the season, this rank gives chests.
    const std::string season = Ranked().CurrentRankedSeasonId;
    game.PassTime(UntilNextSeason() + TimeSpan::FromMinutes(1));
    ComeHome();
    TapThroughSeasonEnd();

    game.Tap("Ranked");
    game.WaitFor<Views::RankedSeasonStartStateUiView>();
    game.WaitUntil([this] { return game.Shows("Gold I"); }, "the rank for half of the trophies");
    EXPECT_NE(Ranked().CurrentRankedSeasonId, season);
}

TEST_F(RankedTest, FailedSeasonStartCanBeCancelledOrRepeated)
{
    game.Server().trouble.isAbsent = true;
    ChooseRanked();
    game.Tap(game.WaitFor<Views::NoInternetConnectionStateUiView>(), "closeButton");
    game.WaitUntilGone<Views::RankedSeasonStartStateUiView>();
    EXPECT_EQ(Ranked().CurrentRankedSeasonId, "");

    game.Present(Controllers::NewHomeState);
    auto& failure = game.WaitFor<Views::NoInternetConnectionStateUiView>();
    game.Server().trouble.isAbsent = false;
    game.Tap(failure, "retryButton");
    game.Tap("Tap to continue");
    EXPECT_NE(Ranked().CurrentRankedSeasonId, "");
}

TEST_F(RankedTest, UnknownRanksDoNotStopTheSeason)
{
    // The player had a known rank, and begins the new season with an unknown one.
    Ranked().ClassicRank = New<Data::RankData>();
    Ranked().ClassicRank->RankId = "RankIron1";
    ChangeRank("RankOfANewerVersion", 100, RankChangeType::Inheritance);
    Player().Quests->DailyQuests.Add(New<Data::ReachNextRankGameTaskData>()); // This quest also uses the rank.

    ChooseRanked();
    game.Tap(game.WaitFor<Views::RankedSeasonStartStateUiView>(), "tapToContinueButton");
    game.WaitUntilGone<Views::RankedSeasonStartStateUiView>();
    EXPECT_EQ(game.TakeReports("RankOfANewerVersion"), 1) << "The unknown rank must be reported.";
}

TEST_F(RankedTest, BattleButtonStartsACancelledSeasonFirst)
{
    game.Server().trouble.isAbsent = true;
    ChooseRanked();
    game.Tap(game.WaitFor<Views::NoInternetConnectionStateUiView>(), "closeButton");
    game.WaitUntilGone<Views::RankedSeasonStartStateUiView>();
    game.Server().trouble.isAbsent = false;
    game.Tap("Battle");
    game.Tap(game.WaitFor<Views::RankedSeasonStartStateUiView>(), "tapToContinueButton");
    EXPECT_NE(Ranked().CurrentRankedSeasonId, "");
}

TEST_F(RankedTest, EachRankChangeIsShownOnce)
{
    EnterSeason();
    ASSERT_EQ(Ranked().ClassicRank->RankId, "RankIron1") << "New players begin with the lowest rank.";
    struct Change
    {
        const char* name;
        const char* rank;
        const char* rankName;
        int trophiesAboveMinimum;
        const char* nextRank; // The screen also shows the trophies that this rank needs.
        RankChangeType type = RankChangeType::Tournament;
    };
    const Change changes[] = {
        {"more trophies", "RankIron1", "Iron I", 20, "RankIron2"},
        {"the next rank", "RankIron2", "Iron II", 5, "RankBronze1"},
        {"several ranks at once", "RankGold1", "Gold I", 30, "RankGold2"},
        {"no trophies gained or lost", "RankGold1", "Gold I", 30, "RankGold2"},
        {"a lower rank after a long pause", "RankSilver3", "Silver III", 40, "RankGold1", RankChangeType::Decay},
        {"the highest rank", "RankMythic", "Mythic", 10, nullptr},
    };
    for (const auto& [name, rank, rankName, trophiesAboveMinimum, nextRank, type] : changes)
    {
        SCOPED_TRACE(name);
        const int trophies = MinimumTrophiesFor(rank) + trophiesAboveMinimum;
        const int change = trophies - Ranked().ClassicRank->Trophies;
        ChangeRank(rank, trophies, type);
        ComeHome();
        auto& view = game.WaitFor<Views::RankChangeStateUiView>();
        game.WaitUntil([&] { return game.Shows("Tap to continue"); });
        EXPECT_TRUE(game.Shows(rankName));
        if (change != 0) // Otherwise, the screen only shows the rank.
            EXPECT_TRUE(game.Shows((change > 0 ? "+" : "") + std::to_string(change)));
        const std::string goal = nextRank ? "/" + std::to_string(MinimumTrophiesFor(nextRank)) : "";
        EXPECT_TRUE(game.Shows(std::to_string(trophies) + goal));
        const bool isDemotionShown = view.property("demotedText").value<Host::TextComponent*>()->opacity() > 0;
        EXPECT_EQ(isDemotionShown, type == RankChangeType::Decay);

        game.Tap(view, "closeButton");
        game.WaitUntilGone<Views::RankChangeStateUiView>();
        EXPECT_TRUE(Ranked().RankChangeQueue.empty());
    }
}

struct RankedTournamentTest : PlayedTournamentTest
{
    void StartInSeason()
    {
        const auto parameters = NewParameters("classicRanked");
        const auto rank = Ladder().SetRank(Logic::GetClientInfo().Uid, "RankGold1");
        Player().RankedMode->CurrentRankedSeasonId = LocalServer::RankedSeason::Current().Id();
        Logic::ProcessBackendRankUpdates(Player(), rank.RankUpdates, Context().Application.Catalogs);
        Start(parameters);
    }

    void StartAfterSeason()
    {
        Host::Testing::MemoryFiles files = game->Close();
        PlayedGame::PassTime(files, UntilNextSeason() + TimeSpan::FromHours(1));
        StartAgain(files);
    }

    // While the game starts, refuses the request for the player's rank, but no other request.
    Subscription RefuseRankRequest()
    {
        constexpr float ProgressAtRequest = 0.8f;
        auto& startup = dynamic_cast<Controllers::StartupStateController&>(*game->Machine().RootState());
        return startup.OnProgressUpdated.Subscribe(
            [this](float progress) { game->Server().trouble.status = progress == ProgressAtRequest ? 503 : 0; });
    }

    // Opens the message that asks whether to quit, and closes it again.
    bool WarnsOfLossBeforeQuitting()
    {
        game->WaitForBoard();
        game->PressBack();
        game->WaitForScreen("MessageBoxState");
        const bool warns = game->Shows("You'll lose your progress in this tournament.");
        game->PressBack();
        game->WaitForBoard();
        return warns;
    }

    LocalServer::Ladder& Ladder() const { return game->Server().Feature<LocalServer::Ladder>(); }
};

TEST_F(RankedTournamentTest, RankChangeIsShownOnceBeforeTheReward)
{
    Start(NewParameters("classicRanked"));
    MakeNextBattleTheLast();
    GoOnUntil("RankChangeState");
    GoOn();
    EXPECT_EQ(Screen(), "TournamentRewardState");
    GoOnUntil("RewardTrackState");
    EXPECT_TRUE(Player().RankedMode->RankChangeQueue.empty());
}

TEST_F(RankedTournamentTest, TheLastPlaceShowsTheRankChangeAndLeadsHome)
{
    const auto parameters = NewParameters("classicRanked");
    // Only the first tournament rewards the last place. This is a later tournament.
    Context().Application.OnboardingContext.CompletePvpTournament();
    Start(parameters);
    Data::RankData rank;
    rank.RankId = "RankIron2";
    rank.Trophies = Player().ClassicRank()->Trophies + 25;
    Logic::ProcessRankChange(Player(), rank, RankChangeType::Tournament, Context().Application.Catalogs);

    // The player leaves the tournament before all opponents.
    game->Machine().PresentState(Controllers::NewTournamentRewardState(Context()));
    game->WaitUntil([this] { return game->Shows("#8"); }, "the last place");
    game->WaitUntil([this] { return game->Shows("+25"); }, "the trophies");
    EXPECT_EQ(Screen(), "TournamentRewardState");
    GoOnUntil("RankChangeState");
    GoOn();
    EXPECT_EQ(Screen(), "HomeState");
    EXPECT_TRUE(Player().RankedMode->RankChangeQueue.empty()) << "The home screen must not show the change again.";
}

TEST_F(RankedTournamentTest, EndsWithItsSeasonDespiteAConnectionError)
{
    StartInSeason();
    GoOnUntil("TournamentState");

    StartAfterSeason();
    game->Server().trouble.delay = TimeSpan::FromSeconds(1); // The game must still be starting in the next lines.
    game->WaitFor<Views::StartupStateUiView>();
    const Subscription refusal = RefuseRankRequest();
    game->Tap(game->WaitFor<Views::NoInternetConnectionStateUiView>(), "retryButton");
    game->WaitForHome(); // The answer to the next request has shown that the season is over.
    EXPECT_FALSE(Player().IsInTournament());
    game->WaitUntil([this] { return Screen() == "MessageBoxState"; }, "the message that the season has ended");
    game->PressBack();
    game->WaitUntilAtRest();
    EXPECT_EQ(Screen(), "RankedSeasonEndState") << "The message appears only once.";
}

TEST_F(RankedTournamentTest, QuittingAfterTheSeasonWarnsOfTheLoss)
{
    StartInSeason();
    GoOnUntil("TournamentState");
    EXPECT_FALSE(WarnsOfLossBeforeQuitting()) << "During the season, the tournament can be continued later.";

    game->PassTime(UntilNextSeason() + TimeSpan::FromMinutes(1));
    for (const char* time : {"before the game receives the next season", "afterwards"})
    {
        EXPECT_TRUE(WarnsOfLossBeforeQuitting()) << time;

        // After the next battle, the game has received the next season.
        GoOn();
        GoOnUntil("TournamentState");
    }
}

TEST_F(RankedTournamentTest, LateResultsCountForTheirOwnSeason)
{
    constexpr int TrophiesForFirstPlace = 40;
    StartInSeason();
    MakeNextBattleTheLast();
    GoOnUntil("TournamentLeaderboardState");
    game->Server().trouble.isAbsent = true; // The result cannot be sent before the season ends.
    GoOnUntil("NoInternetConnectionState");
    const std::string season = Player().RankedMode->CurrentRankedSeasonId;
    const int trophies = Player().ClassicRank()->Trophies;

    StartAfterSeason();
    GoOnUntil("RankedSeasonEndState");
    Kill(); // The result must already be saved.
    game->WaitForHome();
    const auto history = Logic::GetClassicRankedSeasonHistory(Player(), season);
    EXPECT_EQ(history->LastRank->Trophies, trophies + TrophiesForFirstPlace);
    EXPECT_EQ(history->GeneralRankedStatistics->BattlesWon, 1);
}

TEST_F(RankedTournamentTest, ABattleShowsBothRanks)
{
    StartInSeason(); // The player's rank is Gold 1.
    Tournament().CurrentOpponent->RankId = "RankIron2";
    game->Present(Controllers::NewTournamentResumeState); // opens the board again
    GoOnUntil("BattleState");
    const QObject& header = game->WaitForBattle().BattleHeaderUiView();
    const auto shownPicture = [&](const char* part)
    {
        const auto& image = *header.property(part).value<Host::ImageComponent*>();
        return image.IsActive() ? image.Source().toStdString() : "";
    };
    EXPECT_EQ(shownPicture("playerRankImage"), "sprites/ranks/Gold1.svg");
    EXPECT_EQ(shownPicture("enemyRankImage"), "sprites/ranks/Iron2.svg");
}

TEST_F(RankedTournamentTest, StandingsOpenTheProfilesOfOpponents)
{
    Start(NewParameters("classicRanked"));
    GoOnUntil("TournamentState");
    game->Tap(game->WaitFor<Views::TournamentHeaderUiView>(), "rightActionButton");
    game->WaitFor<Views::LeaderboardRowUiView>();
    const Views::LeaderboardRowUiView& opponent = *game->FindAll<Views::LeaderboardRowUiView>()[1];
    game->Tap(opponent, "cellButton");
    EXPECT_TRUE(opponent.PlayerName().ends_with(ReadNameAndCloseProfile(*game))) << opponent.PlayerName();
    EXPECT_EQ(Screen(), "TournamentLeaderboardState");
}

TEST_F(RankedTest, LeaderboardAndHallOfFameOpenProfiles)
{
    EnterSeason();
    game.Tap(OpenBoards(), "revealButton"); // shows the leaderboards in place of the ladder
    game.Tap("World");
    game.WaitUntilAtRest();
    const auto rows = game.FindAll<Views::RankedLeaderboardCellUiView>();
    const auto& best = **std::ranges::find(rows, 1, [](const auto* row) { return row->Data().Position; });
    game.Tap(best, "button");
    EXPECT_TRUE(best.Data().PlayerNameWithDecorators.ends_with(ReadNameAndCloseProfile(game)));

    game.Tap("Legends");
    const auto& winner = game.WaitFor<Views::HallOfFameSeasonEntryUiView>();
    game.Tap(winner, "entryButton");
    EXPECT_TRUE(winner.Data().Name.ends_with(ReadNameAndCloseProfile(game)));
}

TEST_F(RankedTest, APlaceIsRewardedOnlyInItsSeason)
{
    EnterSeason();
    OpenBoards(); // The game now stores the player's places, together with the id of this season.
    Ranked().ClassicRankedLeaderboard->Global->LastPosition = 1;
    const std::string season = Ranked().CurrentRankedSeasonId;
    const auto endSeasonAndGetRewardedPlace = [this](const std::string& endingSeason)
    {
        Logic::RankedSeasonEndStateModel end(Context().Application, Context().User, endingSeason);
        return end.EndSeason().RewardPosition;
    };
    EXPECT_EQ(endSeasonAndGetRewardedPlace("another season"), 0)
        << "The player has no place in this season, so the rewards are only for the rank.";
    EXPECT_EQ(endSeasonAndGetRewardedPlace(season), 1);
}

TEST_F(RankedTest, NewSeasonsNeedNewLeaderboards)
{
    EnterSeason();
    OpenBoards();
    game.WaitFor<Views::RankedLeaderboardCellUiView>();
    Ranked().ClassicRankedLeaderboard->CurrentSeasonId = "last season";
    game.Server().trouble.isAbsent = true;
    ComeHome();
    OpenBoards();
    // The leaderboards of the last season are still cached, but must not appear.
    game.WaitFor<Views::NoInternetConnectionStateUiView>();
}

TEST_F(RankedTest, RankScreenShowsRankRewardsAndLeaderboards)
{
    EnterSeason();
    HaveRank("RankGold2");
    Ranked().AutoOpenRankedSeasonRewards = true;
    EventCollector events;
    Views::RankedLeaderboardUiView& boards = OpenBoards();
    game.WaitFor<Views::RewardsTooltipUiView>(); // opens by itself
    game.PressBack();
    game.WaitUntilGone<Views::RewardsTooltipUiView>();
    EXPECT_TRUE(game.Shows("Gold II"));

    // Only players of the highest rank have a place in the leaderboards.
    game.Tap(boards, "revealButton");
    game.Tap("World");
    game.WaitUntilReady();
    EXPECT_TRUE(game.Find<Views::RankedLeaderboardRewardCellUiView>());
    EXPECT_TRUE(boards.property("isUserPanelVisible").toBool())
        << "A panel shows the player, because the list does not.";
    EXPECT_EQ(Ranked().ClassicRankedLeaderboard->Global->LastPosition, -1);
    EXPECT_EQ(events.Take({"leaderboard-rank"}).size(), 1u) << "The second tab must not be reported again.";
}

TEST_F(RankedTest, RankScreenShowsTrophiesAndEndOfSeason)
{
    EnterSeason();
    HaveRank("RankGold2");
    // The countdown does not show the 30 seconds. So its text stays the same during the test.
    game.PassTime(UntilNextSeason() - TimeSpan(/*hours=*/5, /*minutes=*/30, /*seconds=*/30));
    OpenBoards();
    EXPECT_TRUE(game.Shows("Ends in 5h 30m"));
    EXPECT_TRUE(game.Shows(Format("{0}/{1}", Ranked().ClassicRank->Trophies, MinimumTrophiesFor("RankGold3"))))
        << "The ladder shows the player's trophies and how many the next rank needs.";
}

TEST_F(RankedTest, LeaderboardsCanBeLoadedAgainAfterAnError)
{
    EnterSeason();
    HaveRank("RankMythic");
    game.Server().trouble.isAbsent = true;
    OpenBoardsAfterExplanation();
    auto& failure = game.WaitFor<Views::NoInternetConnectionStateUiView>();
    game.Server().trouble.isAbsent = false;
    game.Tap(failure, "retryButton");
    game.WaitFor<Views::RankedLeaderboardCellUiView>();
}

TEST_F(RankedTest, AVictoryAtTheHighestRankShowsThePlaceAndIsReported)
{
    EnterSeason();
    HaveRank("RankMythic");
    // Otherwise, the player's country and its leaderboard would depend on the region of the device.
    game.Server().Feature<LocalServer::Ladder>().All().ByUid.At(Logic::GetClientInfo().Uid)->User->CountryCode = "DE";
    Ranked().ClassicRank->Trophies += 150; // enough for a place in the leaderboard of the world
    OpenBoardsAfterExplanation();
    const Data::ClassicRankedLeaderboardData& places = *Ranked().ClassicRankedLeaderboard;
    game.WaitUntil([&] { return game.IsReady() && places.Local->LastPosition > 0; });
    const int before = places.Local->LastPosition;

    constexpr int MoreThanAnybodyElse = 100000;
    ChangeRank("RankMythic", MoreThanAnybodyElse, RankChangeType::Tournament);
    EventCollector events;
    game.Present(Controllers::NewHomeState);
    auto& boards = game.WaitFor<Views::PlayerProfileRanksStateUiView>().Leaderboard();
    game.WaitUntil([&] { return places.Local->LastPosition < before; }, "a better place");
    EXPECT_EQ(places.Global->HighestPosition, 1);
    EXPECT_FALSE(boards.property("isUserPanelVisible").toBool()) << "The list shows the player.";
    EXPECT_EQ(std::ranges::count_if(events.Take({"gc"}), [](auto& line) { return line.starts_with("gc/rank-"); }), 1)
        << "The new trophies must be reported once.";

    // An animation has moved the player's row to the new place. Now, each row shows its player again.
    game.WaitUntilReady();
    for (const auto* row : game.FindAll<Views::RankedLeaderboardCellUiView>())
    {
        const int place = row->Data().Position.value();
        const auto& player = *row->property("userDataContainer").value<QQuickItem*>();
        EXPECT_TRUE(player.isVisible() && player.y() == 0) << "place " << place;
        EXPECT_EQ(row->Data().IsLocalUser, place == places.Local->LastPosition) << "place " << place;
    }
}

TEST_F(RankedTest, TheOwnPanelLeadsToTheOwnRow)
{
    EnterSeason();
    HaveRank("RankMythic");
    Views::RankedLeaderboardUiView& boards = OpenBoardsAfterExplanation();
    const auto isPanelVisible = [&] { return boards.property("isUserPanelVisible").toBool(); };
    game.WaitUntil([&] { return game.IsReady() && !isPanelVisible(); }, "the own row");

    boards.property("scroller").value<Host::ScrollList*>()->SetPosition(0);
    ASSERT_TRUE(isPanelVisible()) << "The panel replaces the own row, which is out of sight.";
    game.Tap(*boards.property("userCell").value<QObject*>(), "button");
    game.WaitUntil([&] { return !isPanelVisible(); }, "the own row");
}

TEST_F(RankedTest, OnlyThePlayersRankShinesOnTheLadder)
{
    EnterSeason();
    HaveRank("RankMythic");
    game.Tap(OpenBoardsAfterExplanation(), "revealButton"); // shows the ladder in place of the leaderboards
    game.WaitUntilAtRest();
    constexpr double FullShine = 1; // Only the highest rank shines so strongly.
    EXPECT_EQ(FindShiningRanks(), (std::map<std::string, double>{{"Mythic", FullShine}}));
}

TEST_F(RankedTest, LeaderboardListsThePlayerOnce)
{
    EnterSeason();
    HaveMostTrophies();
    OpenBoardsAfterExplanation();
    const int& position = Ranked().ClassicRankedLeaderboard->Global->LastPosition;
    game.WaitUntil([&] { return position > 0; });
    EXPECT_EQ(position, 1) << "With two rows, the player would be second.";
}

TEST_F(RankedTest, TheOwnRowOpensTheOwnProfile)
{
    EnterSeason();
    HaveMostTrophies();
    OpenBoardsAfterExplanation();
    game.WaitFor<Views::RankedLeaderboardCellUiView>();
    game.WaitUntilAtRest();
    const auto rows = game.FindAll<Views::RankedLeaderboardCellUiView>();
    game.Tap(**std::ranges::find_if(rows, [](const auto* row) { return row->Data().IsLocalUser; }), "button");
    game.WaitFor<Views::PlayerProfileStatsStateUiView>();
    const auto& profile = dynamic_cast<Controllers::PlayerProfileStatsStateController&>(*Machine().CurrentState());
    EXPECT_TRUE(profile.Model.IsPlayerProfile);
}

TEST_F(RankedTest, RankBadgeFliesToTheHomeScreenOnce)
{
    EnterSeason();
    Ranked().ShowRankedBadgeAnimationOnHome = true;
    game.Present(Controllers::NewHomeState);
    // WaitFor would miss this screen, because the screen closes as soon as it is ready.
    game.WaitUntil([&] { return game.Find<Views::RankedBadgeFlyInStateUiView>(); });
    game.WaitUntilGone<Views::RankedBadgeFlyInStateUiView>();
    EXPECT_FALSE(Ranked().ShowRankedBadgeAnimationOnHome) << "The next home screen must not show the animation again.";
}

TEST_F(RankedTest, HallOfFameIsCachedAndShowsTheLastSeason)
{
    for (int visit = 0; visit < 2; visit++)
    {
        game.Tap(game.WaitForHome(), "hallOfFameEntryPoint");
        game.WaitFor<Views::HallOfFameSeasonUiView>();
        EXPECT_TRUE(game.Shows("Ranked Season " + std::to_string(LocalServer::RankedSeason::Current().number - 1)));
        game.Tap(game.WaitFor<Views::HallOfFameStateUiView>(), "closeButton");
        game.WaitUntilGone<Views::HallOfFameStateUiView>();
        game.Server().trouble.isAbsent = true; // The second visit needs no server.
    }
}

TEST_F(RankedTest, TheHallOfFameListsTheBestOfEachSeason)
{
    // The server sends the oldest season first. The list "w" contains the winners of a season. "s" is the score of a
    // winner, and "mC" is the number of members of a guild.
    game.Http().onSent = [](const std::string& path, LocalServer::Trouble& trouble)
    {
        if (path.ends_with("/hallOfFame/ranked"))
            trouble.changesBody = [](std::string& body)
            {
                body = R"({"s": [
                    {"sId": "Season1", "w": [
                        {"pN": "Ann", "sId": "11", "gN": "Night Owls", "s": 950}, {"pN": "Ben", "sId": "12", "s": 900}]},
                    {"sId": "Season2", "w": [{"pN": "Cid", "sId": "13", "s": 800}]}]})";
            };
        if (path.ends_with("/hallOfFame/guild"))
            trouble.changesBody = [](std::string& body)
            { body = R"({"s": [{"sId": "1", "w": [{"gN": "Night Owls", "gId": "7", "mC": 8, "s": 60}]}]})"; };
    };
    const auto readWinners = [this]
    {
        game.WaitFor<Views::HallOfFameSeasonEntryUiView>();
        std::vector<std::string> winners;
        for (const auto* winner : game.FindAll<Views::HallOfFameSeasonEntryUiView>())
            winners.push_back(Format("{0}. {1}: {2} ({3})", winner->property("placement").toInt() + 1,
                TextOf(*winner, "winnerName"), TextOf(*winner, "score"), TextOf(*winner, "details")));
        return winners;
    };
    using Winners = std::vector<std::string>;
    game.Tap(game.WaitForHome(), "hallOfFameEntryPoint");
    EXPECT_EQ(readWinners(), (Winners{"1. Cid: 800 (#13)", "1. Ann: 950 (#11 | Night Owls)", "2. Ben: 900 (#12)"}))
        << "The last season comes first.";

    game.Present([](Controllers::Context& context)
        { return Controllers::NewHallOfFameState(context, Data::HallOfFameType::Guilds); });
    EXPECT_EQ(readWinners(), Winners{"1. Night Owls: 60 (#7 | 8/10)"}) << "The guild has 8 of 10 possible members.";
}

}

}
