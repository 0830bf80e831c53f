#include "Base/Json.h"
#include "Host.Qt/Images/ImageComponent.h"
#include "Host.Qt/Scene/Remains.h"
#include "LocalServer/GameServer.h"
#include "LocalServer/Testing/DirectHttp.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Tournaments/GameModeViewConfig.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Controllers/Battles/BattleScreens.h"
#include "Tovrask.Bravadon.Controllers/Characters/ChampionDetailsStateController.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
#include "Tovrask.Bravadon.Controllers/Leagues/LeaguesScreens.h"
#include "Tovrask.Bravadon.Controllers/Navigation/NavigationController.h"
#include "Tovrask.Bravadon.Controllers/Settings/SettingsScreens.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/ArmyPlacementController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentFinisher.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentStarter.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentStateController.h"
#include "Tovrask.Bravadon.Data/Battles/BattleDamageDetailsData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleRewardData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/Quests/GameTaskData.h"
#include "Tovrask.Bravadon.Data/Quests/QuestData.h"
#include "Tovrask.Bravadon.Data/Rewards/ObtainedRewardData.h"
#include "Tovrask.Bravadon.Data/Statistics/StatisticsData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentModifierData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Game/Testing/EventCollector.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedTournamentTest.h"
#include "Tovrask.Bravadon.Game/Testing/Reached.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmyRules.h"
#include "Tovrask.Bravadon.Logic/Artifacts/ArtifactRules.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentStateModel.h"
#include "Tovrask.Bravadon.Views/Artifacts/SelectableArtifactsPanelUiView.h"
#include "Tovrask.Bravadon.Views/Battles/BattleIntroStateUiView.h"
#include "Tovrask.Bravadon.Views/Battles/BattlePlayerInfoPanel.h"
#include "Tovrask.Bravadon.Views/Battles/BattleStateUiView.h"
#include "Tovrask.Bravadon.Views/Connection/NoInternetConnectionStateUiView.h"
#include "Tovrask.Bravadon.Views/Matchmaking/GenericMatchmakingUiView.h"
#include "Tovrask.Bravadon.Views/Onboarding/BattleHubHintsUiView.h"
#include "Tovrask.Bravadon.Views/Rewards/BattleRewardStateUiView.h"
#include "Tovrask.Bravadon.Views/Tournaments/ScrollableLeaderboardUiView.h"
#include "Tovrask.Bravadon.Views/Tournaments/TournamentBestOfXLeaderboardStateUiView.h"
#include "Tovrask.Bravadon.Views/Tournaments/TournamentRewardStateUiView.h"

namespace Tovrask::Bravadon::Game
{

namespace
{

using Data::TournamentStep;

struct Mode
{
    const char* name;
    const char* tournamentTypeId;
    std::set<TournamentStep> steps; // the steps that the tournament must pass
    bool paysPrestige = true;
    bool countsForQuests = true;
    int givenOpponents = 0; // 0: matchmaking looks for opponents
    std::function<void(Data::TournamentParametersData&)> arrange = [](auto&) {};
};

void PrintTo(const Mode& mode, std::ostream* out) { *out << mode.name; }

// Offers this reward after the given round, in place of the usual rewards. Round 0 is the time before the first battle.
std::function<void(Data::TournamentParametersData&)> OfferReward(int round, Data::BattleRewardType type)
{
    return [=](Data::TournamentParametersData& parameters)
    {
        const auto reward = New<Data::BattleRewardData>();
        reward->Round = round;
        reward->Reward = ToStringValue(type);
        reward->Common = 1;
        parameters.OverridenBattleRewards.Add(reward);
    };
}

void PlayUntilTwoWins(Data::TournamentParametersData& parameters) { parameters.NumberOfRounds = 2; }

std::vector<Mode> AllModes()
{
    using enum TournamentStep;
    const std::set<TournamentStep> withRoundRewards = {PreBattle, Battle, PostBattle, BattleReward, TournamentReward};
    const std::set<TournamentStep> withoutRoundRewards = {PreBattle, Battle, PostBattle, TournamentReward};
    return {
        {.name = "Casual", .tournamentTypeId = "classic", .steps = withRoundRewards},
        {.name = "Ranked", .tournamentTypeId = "classicRanked", .steps = withRoundRewards},
        {.name = "Gauntlet", .tournamentTypeId = "gauntlet", .steps = withoutRoundRewards},
        {.name = "GauntletWithLentArmies", .tournamentTypeId = "gauntletSingleOpponent", .steps = withoutRoundRewards},
        {
            .name = "ChestAfterTheFirstRound",
            .tournamentTypeId = "classic",
            .steps = withoutRoundRewards, // The step ChestReward is over as soon as the chest's screen opens.
            .givenOpponents = 3,
            .arrange = OfferReward(/*round=*/1, Data::BattleRewardType::Chest),
        },
        {
            .name = "ArtifactBeforeTheFirstRound",
            .tournamentTypeId = "classic",
            .steps = withRoundRewards,
            .givenOpponents = 3,
            .arrange = OfferReward(/*round=*/0, Data::BattleRewardType::Artifact),
        },
        {
            .name = "SingleBattle",
            .tournamentTypeId = "singleBattle",
            .steps = {PreBattle, Battle, PostBattle},
            .countsForQuests = false, // Quests do not count a single battle as a tournament.
            .givenOpponents = 1,
        },
        {
            .name = "BestOfThree",
            .tournamentTypeId = "bestOfThree",
            .steps = withoutRoundRewards,
            .paysPrestige = false,
            .givenOpponents = 1,
            .arrange = PlayUntilTwoWins,
        },
    };
}

class KilledTournamentTest : public PlayedTournamentTest, public testing::WithParamInterface<Mode>
{
protected:
    // Two battles are enough. Each of them has a random curse, which must stay the same when the battle is repeated.
    void PrepareBattle()
    {
        if (Tournament().NumberOfCurrentBattle > 1)
            MakeNextBattleTheLast();
        if (Player().Army->Artifacts.empty())
        {
            Logic::AddArtifact(Player().Army->Artifacts, "HexedIdol", 1);   // adds the curses
            Player().League->UnlockedLeagues = {"LavaLeague", "IceLeague"}; // Each of these leagues unlocks a curse.
        }
    }

    void KillAndExpectTheSameAgain(const std::string& screen)
    {
        if (screen == "BattleState")
            ExpectTheSameBattleAgain();
        else if (screen == "BattleRewardState")
            ExpectTheSameOfferAgain();
        else
            Kill();
    }

    // Counts the stored analytics events about the end of a tournament.
    auto CountReportedEnds() const
    {
        return std::ranges::count_if(ReadStoredEvents(game->Files()),
            [](const std::string& event) { return event.starts_with("tournament/finish"); });
    }

    // Fights the battle to its end. Then starts the game again with the files from before the battle's end, and repeats
    // the battle. Both results must be the same.
    void ExpectTheSameBattleAgain()
    {
        const Host::Testing::MemoryFiles files = game->Files();
        const auto fight = [this]
        {
            GoOnUntil("BattleOverState");
            return WriteJson(Tournament().LastBattleDamageDetails.Get());
        };
        const std::string first = fight();
        StartAgain(files);
        EXPECT_EQ(fight(), first);
    }

    void ExpectTheSameOfferAgain()
    {
        const auto readOffer = [this]
        {
            GoOnUntil("BattleRewardState");
            game->WaitUntilAtRest();
            std::string offer;
            for (auto* card : game->Find<Views::BattleRewardStateUiView>()->RewardCards())
                for (const auto* text : card->FindAll<Host::TextComponent>())
                    offer += text->Text() + "\n";
            return offer;
        };
        const std::string first = readOffer();
        Kill();
        EXPECT_EQ(readOffer(), first);
    }

    bool IsTournamentRunning()
    {
        Screen(); // waits until the game has started
        return Player().IsInTournament() && Tournament().Step != TournamentStep::Finish;
    }

    int Prestige() const { return Logic::GetPrestigePoints(Player(), Context().Application.Catalogs); }
};

// Kills the game on each screen of a tournament. A screen may open in several steps of the tournament.
TEST_P(KilledTournamentTest, ContinuesOnEachScreenAndEndsOnce)
{
    const Mode& mode = GetParam();
    const auto parameters = NewParameters(mode.tournamentTypeId);
    Context().Application.OnboardingContext.CompletePvpTournament(); // This is not the player's first tournament.
    mode.arrange(*parameters);
    ReachQuests(*game);
    const auto quest = New<Data::PlayTournamentGameTaskData>();
    quest->Id = "PlayTournaments";
    quest->Amount = 9; // With 1, the test would not notice a tournament that counts twice.
    Player().Quests->DailyQuests = {quest};
    const int prestigeBefore = Prestige();
    Start(parameters, NewOpponents(mode.givenOpponents));
    Kill();

    std::set<TournamentStep> steps;
    std::set<std::pair<std::string, TournamentStep>> killedAt;
    for (int screens = 0; IsTournamentRunning(); screens++)
    {
        const std::string screen = Screen();
        SCOPED_TRACE(screen);
        ASSERT_LT(screens, 100) << "The tournament does not end.";
        steps.insert(Tournament().Step);
        if (screen == "TournamentState")
            PrepareBattle();

        const bool isNew = killedAt.emplace(screen, Tournament().Step).second;
        if (isNew)
            KillAndExpectTheSameAgain(screen);
        else
            GoOn();
    }
    EXPECT_TRUE(std::ranges::includes(steps, mode.steps)) << testing::PrintToString(steps);
    const int prestigeAfterwards = Prestige();
    EXPECT_EQ(prestigeAfterwards > prestigeBefore, mode.paysPrestige);

    // The tournament does not end a second time.
    Kill();
    Screen(); // waits until the game has started
    EXPECT_FALSE(Player().IsInTournament());
    EXPECT_EQ(Player().NumberOfTournamentsPlayed(), 1);
    EXPECT_EQ(Player().Quests->DailyQuests[0]->Count, mode.countsForQuests ? 1 : 0);
    EXPECT_EQ(Prestige(), prestigeAfterwards);
    EXPECT_EQ(CountReportedEnds(), 1);
}

INSTANTIATE_TEST_SUITE_P(
    , KilledTournamentTest, testing::ValuesIn(AllModes()), [](const auto& mode) { return mode.param.name; });

TEST_F(PlayedTournamentTest, ANewPlayerFinishesTheFirstTournament)
{
    game->StartTournament();
    MakeNextBattleTheLast();
    GoOnUntil("RewardTrackState"); // shows the rewards for the new prestige
    GoOnUntil("HomeState");
    EXPECT_TRUE(Context().Application.OnboardingContext.WasFirstPvpDone());
    EXPECT_FALSE(Player().IsInTournament());
    EXPECT_GT(Logic::GetPrestigePoints(Player(), Context().Application.Catalogs), 0) << "The tournament pays prestige.";
}

TEST_F(PlayedTournamentTest, ThePlayerGetsTheShownPrestige)
{
    const auto parameters = NewParameters("classic");
    // Only later tournaments also give prestige for artifacts.
    Context().Application.OnboardingContext.CompletePvpTournament();
    Start(parameters, NewOpponents(3));
    Logic::AddArtifact(Player().Army->Artifacts, "Bulwark", 2);
    for (const Ref<Data::TournamentOpponentData>& opponent : Tournament().Opponents)
        opponent->Battles[0]->Army->Hero->HealthRatio = 0; // The player is the last one left and wins.
    const auto readPrestige = [this] { return Logic::GetPrestigePoints(Player(), Context().Application.Catalogs); };
    const int before = readPrestige();

    game->Machine().PresentState(Controllers::NewTournamentRewardState(Context()));
    const auto& reward = game->WaitFor<Views::TournamentRewardStateUiView>();
    game->WaitUntilAtRest(); // until the screen has counted the prestige
    const int shown = std::stoi(reward.property("coinsAwardedText").value<Host::TextComponent*>()->Text());
    EXPECT_TRUE(game->Shows("#1")) << "the player's place";
    GoOnUntil("HomeState");
    EXPECT_GT(shown, 0);
    EXPECT_EQ(readPrestige(), before + shown);
}

TEST_F(PlayedTournamentTest, TheBattleButtonReturnsToTheFinalStandings)
{
    game->StartTournament();
    MakeNextBattleTheLast();
    GoOnUntil("TournamentLeaderboardState");
    game->Push(Controllers::NewSettingsState);
    ASSERT_EQ(Screen(), "SettingsState");
    Context().NavigationController->OpenHomeStateOrTournament(); // The battle button calls this.
    EXPECT_EQ(Screen(), "TournamentLeaderboardState");
    GoOnUntil("HomeState"); // The player can finish the tournament.
}

TEST_F(PlayedTournamentTest, TheRewardWaitsDuringAVisitToTheMap)
{
    Start(NewParameters("classic"));
    GoOnUntil("TournamentLeaderboardState");
    game->Scene().ScreenMachine().PresentState(Controllers::NewLeaguesMapState(Context()));
    ASSERT_EQ(Screen(), "LeaguesMapState");
    Context().NavigationController->OpenHomeStateOrTournament(); // The battle button calls this.
    EXPECT_EQ(Screen(), "TournamentLeaderboardState");
    GoOn();
    EXPECT_EQ(Screen(), "BattleRewardState");
}

TEST_F(PlayedTournamentTest, StandingsAfterABattleDescribeAllPlayers)
{
    Start(NewParameters("classic"));
    Player().User->Name = "Zoe";
    Tournament().CurrentOpponent->User->Name = "Bob";
    SetStrength(Tournament().Opponents, 0.01f); // The player wins.
    GoOnUntil("TournamentLeaderboardState");
    std::set<std::string> places;
    std::set<QString> avatars;
    std::set<QString> synergies;
    for (const Views::LeaderboardRowUiView* row : game->FindAll<Views::LeaderboardRowUiView>())
    {
        places.insert(row->property("rowNumberText").value<Host::TextComponent*>()->Text());
        const auto* avatarView = row->property("playerAvatarView").value<QObject*>();
        avatars.insert(avatarView->property("avatar").value<Host::ImageComponent*>()->Source());
        auto* icons = row->property("synergyImages").value<Host::SceneObject*>();
        for (const auto* icon : icons->FindAll<Host::ImageComponent>())
            synergies.insert(icon->Source());

        const auto isMarked = [row](const char* mark)
        { return row->property(mark).value<Host::SceneObject*>()->IsActive(); };
        // A shown name can begin with a flag.
        EXPECT_EQ(isMarked("playerSelectedRow"), row->PlayerName().ends_with("Zoe")) << row->PlayerName();
        EXPECT_EQ(isMarked("opponentSelectedRow"), row->PlayerName().ends_with("Bob")) << row->PlayerName();
        if (row->PlayerName().ends_with("Zoe"))
            EXPECT_TRUE(isMarked("winPanel")) << "The winner has a crown.";
        if (row->PlayerName().ends_with("Bob"))
            EXPECT_FALSE(isMarked("winPanel")) << "The loser has no crown.";
    }
    synergies.erase(""); // Armies with few synergies leave some images empty.
    EXPECT_EQ(places, (std::set<std::string>{"1", "2", "3", "4", "5", "6", "7", "8"}));
    EXPECT_GT(avatars.size(), 2u) << "Not only the player, but also the opponents have different avatars.";
    EXPECT_GT(synergies.size(), 1u) << "The armies have different synergies.";
}

TEST_F(PlayedTournamentTest, EachScreenOfARoundShowsItsNumber)
{
    Start(NewParameters("classic"));
    GoOnUntil("BattleRewardState"); // after the first round
    for (const char* screen : {"BattleState", "BattleOverState", "TournamentLeaderboardState"})
    {
        GoOnUntil(screen);
        EXPECT_TRUE(game->Shows("Round 2")) << screen;
    }
}

class PreviousBattleTest : public PlayedTournamentTest
{
protected:
    void OpenStandings()
    {
        game->Tap(game->WaitFor<Views::TournamentHeaderUiView>(), "rightActionButton");
        game->WaitForScreen("TournamentLeaderboardState");
    }

    const Views::LeaderboardRowUiView& RowOf(const std::string& player) const
    {
        const auto rows = game->FindAll<Views::LeaderboardRowUiView>();
        return **std::ranges::find_if(rows, [&](const auto* row) { return row->PlayerName().ends_with(player); });
    }

    static std::string ShieldIn(const Views::LeaderboardRowUiView& row)
    {
        for (const char* shield : {"victoryShield", "drawShield", "defeatShield"})
            if (row.property(shield).value<Host::SceneObject*>()->IsActive())
                return shield;
        return "";
    }

    // The statistics have a banner for each result. Only one of them is visible.
    std::string VisibleBanner() const
    {
        for (const auto* text : game->FindAll<Host::TextComponent>())
            for (const char* banner : {"Victory!", "Draw", "Defeat"})
                if (text->Text() == banner && text->parentItem()->opacity() > 0)
                    return banner;
        return "";
    }
};

TEST_F(PreviousBattleTest, TheStandingsShowTheResultAndTheStatistics)
{
    Start(NewParameters("classic"));
    GoOnUntil("BattleRewardState");
    GoOnUntil("TournamentState"); // the board of the next battle
    const std::string opponent = Tournament().PreviousOpponent->User->Name;
    const std::tuple<Data::BattleResult, const char*, const char*> results[] = {
        {Data::BattleResult::Won, "victoryShield", "Victory!"},
        {Data::BattleResult::Draw, "drawShield", "Draw"},
        {Data::BattleResult::Lost, "defeatShield", "Defeat"},
    };
    for (const auto& [result, shield, banner] : results)
    {
        Tournament().LastBattleDamageDetails->BattleResult = result;
        OpenStandings();
        EXPECT_EQ(ShieldIn(RowOf(opponent)), shield);

        game->Tap(RowOf(opponent), "battleDetailsButton");
        game->WaitForScreen("DetailedDamageState");
        game->WaitUntilAtRest();
        EXPECT_EQ(VisibleBanner(), banner);
        game->PressBack(); // to the standings
        game->PressBack(); // to the board
    }
}

TEST_F(PlayedTournamentTest, AChampionCanBeChosenInItsDetails)
{
    const auto parameters = NewParameters("classic");
    OfferReward(/*round=*/1, Data::BattleRewardType::Champion)(*parameters);
    Start(parameters);
    GoOnUntil("BattleRewardState");
    game->WaitUntilAtRest(); // until the cards are dealt
    const auto& lastCard = *At(game->WaitFor<Views::BattleRewardStateUiView>().RewardCards(), 2);
    const auto& face = *lastCard.property("rewardCardBase").value<QObject*>();
    const std::string offer = face.property("cardsReceivedText").value<Host::TextComponent*>()->Text();
    game->Tap(lastCard, "detailsRewardButton");
    game->WaitForScreen("ChampionDetailsState");
    const std::string id =
        As<Controllers::ChampionDetailsStateController>(game->Machine().CurrentState())->StateArgs.ChampionId;
    const auto countCards = [&]
    {
        const auto& champion = Need(Context().Application.Catalogs.ChampionsCatalog->GetEntry(id));
        return Logic::GetCurrencyBalance(Player(), champion.upgradeCurrency->id);
    };
    const int cardsBefore = countCards();
    game->Tap("Choose");
    game->WaitForBoard();
    EXPECT_EQ(Tournament().ObtainedRewards.back()->Id, id);
    EXPECT_TRUE(offer.ends_with(" x " + std::to_string(countCards() - cardsBefore)))
        << "The player must get the offered number of cards: " << offer;
}

class FirstTournamentTest : public PlayedTournamentTest
{
protected:
    // Returns the opponent's army in the current round, as the board shows it.
    Ref<Data::ArmyData> OpponentArmy() const
    {
        const Logic::TournamentStateModel board(
            Context().User, Context().Application, /*hasRewardsToGive=*/false, /*blockTouchOnEnter=*/false);
        return board.Enemy.Army;
    }

    static std::string DescribeChampions(const Data::ArmyData& army)
    {
        std::string champions;
        for (const auto& champion : army.Champions)
            champions += Format("{0} {1} {2}, ", champion->Id, champion->Level, champion->Position->X);
        return champions;
    }
};

// The first tournament has prepared armies, which replace the opponents' own champions.
TEST_F(FirstTournamentTest, OpponentsHaveNewChampionsInEachRound)
{
    constexpr int PreparedRounds = 12;
    game->StartTournament();
    const std::string heroInStandings = Tournament().CurrentOpponent->Battles.back()->Army->Hero->Id;
    std::set<std::string> earlierChampions;
    for (int round = 1; round <= PreparedRounds; round++)
    {
        SCOPED_TRACE("round " + std::to_string(round));
        Tournament().NumberOfCurrentRound = round;
        const Ref<Data::ArmyData> army = OpponentArmy();
        const std::string champions = DescribeChampions(*army);
        EXPECT_EQ(army->Hero->Id, heroInStandings) << "The hero stays the same.";
        EXPECT_TRUE(earlierChampions.insert(champions).second) << "No earlier round had these champions: " << champions;
        EXPECT_EQ(DescribeChampions(*OpponentArmy()), champions) << "A round that is continued has the same army.";
    }
}

// Returns what a part of the view shows, for example: TextIn(hero, "levelText")
std::string TextIn(const QObject& view, const char* part)
{
    return Need(view.property(part).value<Host::TextComponent*>()).Text();
}

TEST_F(PlayedTournamentTest, StrengthAndChancesFollowTheArmy)
{
    Start(NewParameters("classic"), NewOpponents(1));
    game->WaitUntilAtRest();
    const Views::PowerLevelUiView& own = game->WaitForBoard().PlayerPowerLevel();
    const Views::PowerLevelUiView& opponents = game->WaitForBoard().OpponentPowerLevel();
    const int strength = std::stoi(TextIn(own, "powerLevelLabel"));
    const int ownChance = std::stoi(TextIn(own, "winProbabilityLabel")); // in percent
    const int opponentsChance = std::stoi(TextIn(opponents, "winProbabilityLabel"));

    const Ref<Data::PlacedChampionData> champion = Player().Army->Champions[0];
    Board().Model().ChampionPositioner->TryRemoveChampion(
        champion->Id, champion->Position, Data::ChampionPlacementMode::Drag, Data::ChampionRemovalReason::Manual);
    game->Pass(0.3);
    EXPECT_GT(own.property("powerLevelDiffLabel").value<Host::TextComponent*>()->opacity(), 0)
        << "The loss appears for a moment.";

    game->WaitUntilAtRest();
    const int loss = strength - std::stoi(TextIn(own, "powerLevelLabel"));
    EXPECT_GT(loss, 0);
    EXPECT_EQ(std::stoi(TextIn(own, "powerLevelDiffLabel")), -loss);
    EXPECT_LT(std::stoi(TextIn(own, "winProbabilityLabel")), ownChance);
    EXPECT_GT(std::stoi(TextIn(opponents, "winProbabilityLabel")), opponentsChance);
}

TEST_F(PlayedTournamentTest, ABattleShowsBothStrengthsUntilTheFirstBlow)
{
    const auto describe = [](const Views::PowerLevelUiView& own, const Views::PowerLevelUiView& opponents)
    {
        std::vector<std::string> texts;
        for (const Views::PowerLevelUiView* meter : {&own, &opponents})
            for (const char* label : {"powerLevelLabel", "winProbabilityLabel"})
                texts.push_back(TextIn(*meter, label));
        return texts;
    };
    Start(NewParameters("classic"), NewOpponents(1));
    FillBoard();
    game->WaitUntilAtRest();
    const auto& board = game->WaitForBoard();
    const std::vector<std::string> shownBefore = describe(board.PlayerPowerLevel(), board.OpponentPowerLevel());

    game->StartBattle();
    const Views::BattleHeaderUiView& header = game->WaitForBattle().BattleHeaderUiView();
    EXPECT_TRUE(header.PlayerPowerLevel().isVisible());
    EXPECT_EQ(describe(header.PlayerPowerLevel(), header.EnemyPowerLevel()), shownBefore);

    const auto& health = *header.property("opponentSkewedRectangleComponent").value<Host::ImageComponent*>();
    game->WaitUntil([&] { return health.FillAmount() < 1; }, "the first blow");
    game->Pass(1); // Meanwhile, the strengths fade out.
    EXPECT_FALSE(header.PlayerPowerLevel().isVisible());
}

// Returns the name, the level and the health on a hero's panel.
std::string Describe(const Views::HeroDetailsUiView& hero)
{
    const QObject& stats = *hero.property("statsUiView").value<QObject*>();
    return Format("{0}, level {1}, health {2}", TextIn(hero, "playerNameText"), TextIn(hero, "levelText"),
        TextIn(stats, "healthText"));
}

TEST_F(PlayedTournamentTest, TheBoardDescribesBothHeroes)
{
    Start(NewParameters("classic"), NewOpponents(1));
    // Until the first tournament is complete, the panel shows the hero's name instead of the player's name.
    Context().Application.OnboardingContext.CompletePvpTournament();
    Player().User->Name = "Zoe";
    Data::HeroData& own = *Player().Army->Hero;
    own.Level = 2;
    own.MaxHealth = 100;
    own.HealthRatio = 0.5f;
    Data::HeroData& opponents = *Tournament().CurrentOpponent->Battles[0]->Army->Hero;
    opponents.Level = 3;
    opponents.MaxHealth = 100;
    opponents.HealthRatio = 0.25f;

    game->Present(Controllers::NewTournamentResumeState); // opens the board again
    const auto& board = game->WaitForBoard();
    EXPECT_EQ(Describe(board.HubUiView().HeroDetailsUiView()), "Zoe, level 2, health 50/100");
    EXPECT_EQ(Describe(board.TournamentHeaderUiView().Opponent()), "Rival 1, level 3, health 25/100");
}

TEST_F(PlayedTournamentTest, TheResultShowsTheHealthForTheNextBattle)
{
    Start(NewParameters("classic"), NewOpponents(1));
    // Until the first tournament is complete, the panel shows the hero's name instead of the player's name.
    Context().Application.OnboardingContext.CompletePvpTournament();
    GoOnUntil("BattleOverState");
    game->WaitUntilAtRest(); // until the loser's health has fallen
    std::string own;
    std::string opponents;
    for (const auto* panel : game->FindAll<Views::BattlePlayerInfoPanel>())
    {
        if (panel->property("isEnemy").toBool())
            opponents = Describe(panel->HeroStats());
        else
            own = Describe(panel->HeroStats());
    }

    GoOnUntil("TournamentState");
    const auto& board = game->WaitForBoard();
    EXPECT_EQ(own, Describe(board.HubUiView().HeroDetailsUiView()));
    EXPECT_EQ(opponents, Describe(board.TournamentHeaderUiView().Opponent()));
}

// The text of the hint below the board. The parent of this text is a panel that is invisible without a hint.
const Host::TextComponent& HintLabel(PlayedGame& game)
{
    return Need(game.WaitFor<Views::BattleHubHintsUiView>().property("hintLabel").value<Host::TextComponent*>());
}

TEST_F(PlayedTournamentTest, AHintAboutFreePlacesAppearsThreeTimes)
{
    Start(NewParameters("classic"), NewOpponents(1));
    game->WaitUntilAtRest();
    const Host::TextComponent& hint = HintLabel(*game);
    const QQuickItem& panel = *hint.parentItem();

    Board().Model().ClearPlayerFormation(); // All places are free.
    for (int change = 1; change <= 4; change++)
    {
        Board().ArmyPlacement().OnArmyChanged.Raise();
        game->Pass(1);
        EXPECT_EQ(panel.opacity() > 0, change <= 3)
            << "Only the first three changes show a hint. This is change " << change << ".";
        EXPECT_EQ(hint.Text(), Localizer::Instance().GetText("hint.add_more_champions"));
        game->Pass(5);
        ASSERT_EQ(panel.opacity(), 0) << "Each hint disappears after five seconds.";
    }
}

class BlacksmithTest : public PlayedTournamentTest
{
protected:
    // On this panel, a button leads to the blacksmith. No mode of the game has the panel yet.
    void AddBlacksmithPanelTo(const char* tournamentTypeId)
    {
        const auto& type = Need(Context().Application.Catalogs.TournamentsCatalog->GetEntry(tournamentTypeId));
        const_cast<Config::GameModeViewConfig*>(type.tournamentViewConfig)->tournamentArtifactsPanelPrefab =
            AssetReference("views/Artifacts/SelectableArtifactsPanel");
    }
};

TEST_F(BlacksmithTest, GivesThreeArtifacts)
{
    const auto parameters = NewParameters("classic");
    AddBlacksmithPanelTo("classic");
    Start(parameters, NewOpponents(1));
    game->WaitUntilAtRest();

    const auto& panel = game->WaitFor<Views::SelectableArtifactsPanelUiView>();
    game->Tap(panel, "selectArtifactsButton"); // opens the blacksmith's screen
    game->Tap("Go ahead!");
    game->WaitUntilAtRest();
    EXPECT_EQ(panel.GetNumberOfUiViews(), 3u);
    EXPECT_EQ(Player().Army->GetNumberOfArtifacts(), 3);
}

class RepeatedTournamentTest : public PlayedTournamentTest
{
protected:
    // Ends on a new home screen. On the old home screen, the views of received rewards stay until the screen closes,
    // and the number of these views is random.
    void PlayTournament()
    {
        const auto parameters = NewParameters("classic");
        Start(parameters, NewOpponents(3));
        MakeNextBattleTheLast();
        while (IsInTournament())
            GoOn();
        game->WaitUntilAtRest();
        while (Screen() != "HomeState")
        {
            game->PressBack();
            game->WaitUntilAtRest();
        }
        game->Machine().PresentState(Controllers::NewHomeState(Context()));
        game->WaitUntilAtRest();
    }

    auto CountObjects() const
    {
        Host::Remains::DeleteAll();
        return game->test.stage.Root().findChildren<QObject*>().size();
    }

private:
    bool IsInTournament()
    {
        Screen(); // waits until the next screen is ready
        return Player().IsInTournament();
    }
};

TEST_F(RepeatedTournamentTest, LeavesNoViewsBehind)
{
    Screen(); // waits until the game has started
    // This is not the player's first tournament.
    Context().Application.OnboardingContext.CompletePvpTournament();
    for (int tournament = 0; tournament < 3; tournament++)
        PlayTournament(); // fills the pools of views
    const auto objects = CountObjects();

    PlayTournament();
    PlayTournament();
    EXPECT_EQ(CountObjects(), objects);
}

TEST_F(PlayedTournamentTest, ContinuesAfterItsContentWasRemoved)
{
    static constexpr const char* Removed = "removed"; // the id of content that an update has removed
    Start(NewParameters("classicRanked"));
    Context().Application.OnboardingContext.CompletePvpTournament(); // From now on, opponents use their own armies.
    const auto addRemovedContent = [](Data::ArmyData& army)
    {
        army.Artifacts.Add(New<Data::ArtifactData>(Removed, 1));
        army.BattleModifiers.Add(New<Data::BattleModifierData>(Removed, "", 1));
    };

    // The opponents
    for (const Ref<Data::TournamentOpponentData>& opponent : Tournament().Opponents)
    {
        opponent->AvatarId = opponent->AvatarFrameId = opponent->RankId = Removed;
        for (const Ref<Data::BattleData>& battle : opponent->Battles)
        {
            battle->Army->Hero->Id = battle->Army->Champions[0]->Id = Removed;
            addRemovedContent(*battle->Army);
        }
    }

    // The player and the tournament
    addRemovedContent(*Player().Army);
    Player().Army->Hero->Id = Removed;
    Tournament().Parameters->Modifiers.Add(New<Data::ClassOriginLimitData>("ClassLimit", Removed, 0));
    Tournament().Parameters->ArenaId = Removed;

    StartAgain(game->Close());
    GoOnUntil("TournamentLeaderboardState");
    GoOnUntil("TournamentState"); // the board of the next battle

    // The next update removes a hero and a champion that fought in the last battle. The player opens its statistics.
    const Data::BattleDamageDetailsData& lastBattle = *Tournament().LastBattleDamageDetails;
    lastBattle.AllyHeroStats->HeroId = lastBattle.EnemyTeamStats[0]->ChampionId = Removed;
    StartAgain(game->Close());
    ASSERT_EQ(Screen(), "TournamentState");
    const auto statistics = Controllers::NewDetailedDamageState(Context(), /*isPreviousBattle=*/true);
    game->Machine().CurrentState()->PushState(statistics);
    EXPECT_EQ(Screen(), "DetailedDamageState");
}

TEST_F(PlayedTournamentTest, AFailedRewardScreenCanBeOpenedAgain)
{
    Start(NewParameters("classic"));
    GoOnUntil("TournamentLeaderboardState");
    Data::LockedRewardData::Rewards = {{.RewardId = "an unknown champion"}}; // The reward screen cannot show it.
    game->AllowReports("");                                                  // allows any error
    GoOnUntil("MessageBoxState");

    Data::LockedRewardData::Rewards.clear();
    game->Tap("Try again");
    game->WaitUntil([this] { return Screen() != "MessageBoxState"; }, "the end of the message");
    GoOnUntil("BattleRewardState");
    GoOnUntil("BattleState");
}

struct BrokenQuest : Data::PlayBattleGameTaskData
{
    void OnEndBattle(const Data::TournamentPlayerData&, const Config::ChampionsCatalog&,
        const Data::BattleDamageDetailsData&) override
    {
        throw InvalidOperationException("A broken quest");
    }
};

TEST_F(PlayedTournamentTest, ABrokenQuestDoesNotStopTheRound)
{
    Start(NewParameters("classic"));
    const auto quest = New<BrokenQuest>();
    quest->Amount = 9; // With 0, the quest would already be done.
    Player().Quests->DailyQuests.Add(quest);
    const int battles = Player().Statistics->GlobalStatistics->BattlesPlayed;
    GoOnUntil("BattleRewardState");
    EXPECT_EQ(game->TakeReports("A broken quest"), 1);
    EXPECT_EQ(Player().Statistics->GlobalStatistics->BattlesPlayed, battles + 1) << "The battle has ended properly.";
}

TEST_F(PlayedTournamentTest, StatisticsCountTheChampionsOfALentArmy)
{
    Start(NewParameters("gauntletSingleOpponent"));
    SetStrength(Tournament().Opponents, 0.01f); // The player wins.
    std::set<std::string> fighters;
    for (const Ref<Data::PlacedChampionData>& champion : Player().Army->Champions)
        fighters.insert(champion->Id);
    Player().ChampionStatistics.Clear();
    GoOnUntil("BattleOverState");

    // Before the second battle, the player gets another army. The statistics must still count the first army.
    game->WaitUntil([this] { return Tournament().NumberOfCurrentBattle == 2; }, "the second battle");
    EXPECT_TRUE(Logic::DoArmyContainSameChampionsAs(*Player().Army, *Tournament().CurrentOpponent->Battles[0]->Army))
        << "The army of the next opponent is lent to the player.";
    std::set<std::string> counted;
    for (const auto& [id, statistics] : Player().ChampionStatistics)
        counted.insert(id);
    EXPECT_EQ(counted, fighters);
}

TEST_F(PlayedTournamentTest, AnArmyOfAllChampionsMayFight)
{
    constexpr int Limit = 20;
    const auto parameters = NewParameters("singleBattle");
    parameters->Modifiers = {New<Data::ArmySizeLimitOverrideData>(Limit)};
    Start(parameters, NewOpponents(1));
    FillBoard();
    ASSERT_LT(Player().Army->Champions.size(), Limit) << "The player has fewer champions than the limit.";
    GoOn();
    EXPECT_EQ(Screen(), "BattleState");
}

// During another tournament, a single battle gets a copy of the main deck. The copy must contain the latest changes.
TEST_F(PlayedTournamentTest, ASingleBattleBeginsWithTheChosenHero)
{
    Start(NewParameters("classic"), NewOpponents(1));
    const auto parameters = NewParameters("singleBattle");
    Logic::SwitchToArmyDeck(Player(), "main"); // stores the army with its old hero in the main deck
    Player().Army->Hero->Id = "UndeadHero";
    Start(parameters, NewOpponents(1));
    EXPECT_EQ(Player().Army->Hero->Id, "UndeadHero");
}

TEST_F(PlayedTournamentTest, LeavingASingleBattleResumesThePausedTournament)
{
    Start(NewParameters("classic"));
    const std::string paused = Tournament().Id;
    Start(NewParameters("singleBattle"), NewOpponents(1));
    game->Tap(game->WaitFor<Views::TournamentHeaderUiView>(), "rightActionButton");
    game->Tap("Leave");

    game->WaitUntil([&] { return Tournament().Id == paused && Tournament().State == Data::TournamentState::Active; },
        "the paused tournament");
    EXPECT_EQ(Screen(), "MessageBoxState") << "A message says that the tournament continues.";
}

TEST_F(PlayedTournamentTest, ChampionsCanBeMovedByTouch)
{
    for (const char* type : {"classic", "classicRanked"})
    {
        SCOPED_TRACE(type);
        Start(NewParameters(type), NewOpponents(3));
        ArrangeArmyByHand(); // moves champions in all ways, and checks where they stand
        Controllers::TournamentFinisher(game->Machine(), Context()).ForfeitCurrentTournament();
        game->WaitForHome();
    }
}

// A duel against one opponent. Two wins decide it.
class DuelTest : public PlayedTournamentTest
{
protected:
    void StartDuel(const Ref<Data::TournamentTimersData>& timers = {})
    {
        const auto parameters = NewParameters("bestOfThree");
        PlayUntilTwoWins(*parameters);
        parameters->TournamentTimers = timers;
        Start(parameters, NewOpponents(1));
    }

    // The standings open as a popup over the board.
    const Views::TournamentBestOfXLeaderboardStateUiView& OpenStandings()
    {
        game->Tap(game->WaitFor<Views::TournamentHeaderUiView>(), "rightActionButton");
        return game->WaitFor<Views::TournamentBestOfXLeaderboardStateUiView>();
    }

    void AddBattle(Data::BattleResult result)
    {
        const auto battle = New<Data::BattleStatisticsData>();
        battle->Result = result;
        Tournament().Battles.Add(battle);
    }

    std::set<std::string> ReadIntro()
    {
        FillBoard();
        game->TapBattle();
        game->WaitUntil([this] { return game->Find<Views::BattleIntroStateUiView>(); }, "the intro");
        std::set<std::string> texts;
        for (const Host::TextComponent* text : game->FindAll<Host::TextComponent>())
            if (text->FindAbove<Views::BattleIntroStateUiView>())
                texts.insert(text->Text());
        return texts;
    }

    static auto CountHearts(Views::HeroDetailsUiView& hero)
    {
        return std::ranges::count(
            hero.FindAll<Host::ImageComponent>(), "sprites/symbols/Heart.svg", &Host::ImageComponent::Source);
    }
};

// A duel that limits the time to place champions.
class PlacementTimeTest : public DuelTest
{
protected:
    PlacementTimeTest()
    {
        const auto timers = New<Data::TournamentTimersData>();
        timers->NextBattleTimer = 4; // seconds
        StartDuel(timers);
    }
};

TEST_F(PlacementTimeTest, AnIncompleteArmyFightsWhenTimeIsUp)
{
    const auto army = Clone(Player().Army);
    army->Champions.RemoveAt(0);
    Board().Model().ClearPlayerFormation();
    Board().ArmyPlacement().SpawnSuggestedArmy(army);
    OpenStandings(); // The timer continues behind this popup.
    game->WaitForBattle();
    EXPECT_EQ(Player().Army->Champions.size(), army->Champions.size());
}

TEST_F(PlacementTimeTest, AnEmptyBoardForfeitsWhenTimeIsUp)
{
    Board().Model().ClearPlayerFormation();
    OpenStandings(); // The timer continues behind this popup.
    game->WaitUntil([this] { return !Player().IsInTournament(); }, "the forfeit");
}

TEST_F(DuelTest, TheIntroNamesPlayersRoundAndMatchPoint)
{
    StartDuel();
    std::set<std::string> expected{"Friendly battle", "Sunhold Yard", Player().User->Name, "Rival 1", "Round 1"};
    EXPECT_EQ(ReadIntro(), expected);

    GoOnUntil("TournamentState");
    expected.erase("Round 1");
    expected.insert({"Round 2", "Match point!"}); // The next victory may decide the duel.
    EXPECT_EQ(ReadIntro(), expected);
}

TEST_F(DuelTest, TheBoardShowsTheScoreAndTheLives)
{
    StartDuel();
    AddBattle(Data::BattleResult::Lost);
    Player().Army->Hero->HealthRatio = 0.5f;              // The player has lost one of two lives.
    game->Present(Controllers::NewTournamentResumeState); // opens the board again
    const auto& board = game->WaitForBoard();
    EXPECT_TRUE(game->Shows("0:1"));
    EXPECT_EQ(CountHearts(board.HubUiView().HeroDetailsUiView()), 1);
    EXPECT_EQ(CountHearts(board.TournamentHeaderUiView().Opponent()), 2);
}

TEST_F(DuelTest, TheStandingsShowTheScoreAndEachRound)
{
    StartDuel();
    AddBattle(Data::BattleResult::Lost);
    EXPECT_EQ(OpenStandings().Score(), "0:1") << "The player's wins come first.";
    game->PressBack();

    AddBattle(Data::BattleResult::Won);
    EXPECT_EQ(OpenStandings().Score(), "1:1");
    EXPECT_TRUE(game->Shows("Best of 3"));
    EXPECT_TRUE(game->Shows("Rival 1"));
    std::vector<std::string> rounds;
    for (const auto* round : game->FindAll<Views::LeaderboardStandingsRoundUiView>())
    {
        const char* result = round->property("playerWon").toBool() ? "won" : "lost";
        rounds.push_back(round->property("isPlayed").toBool() ? result : "not played");
    }
    EXPECT_EQ(rounds, (std::vector<std::string>{"lost", "won", "not played"}));
}

TEST_F(DuelTest, TheStandingsLeadBackOrToTheForfeit)
{
    StartDuel();
    OpenStandings();
    game->PressBack();
    EXPECT_EQ(Screen(), "TournamentState") << "after the back key";

    const std::pair<const char*, const char*> buttonsAndScreens[] = {
        {"closeButton", "TournamentState"}, {"forfeitButton", "MessageBoxState"}};
    for (const auto& [button, screen] : buttonsAndScreens)
    {
        game->Tap(OpenStandings(), button);
        EXPECT_EQ(Screen(), screen) << button;
    }
}

TEST_F(PlayedTournamentTest, AFailedSearchCanBeRepeated)
{
    const auto parameters = NewParameters("classic");
    game->Http().reachability = Host::Reachability::None;
    Controllers::TournamentStarter(game->Machine(), Context()).StartTournament(parameters, {});
    game->WaitFor<Views::NoInternetConnectionStateUiView>();
    EXPECT_FALSE(Player().IsInTournament());

    game->Http().reachability = Host::Reachability::LocalNetwork;
    game->Tap("Try again");
    const auto& search = game->WaitFor<Views::GenericMatchmakingUiView>();
    EXPECT_TRUE(game->Shows("Looking for opponents…"));
    EXPECT_TRUE(game->Shows("Classic")) << "the name of the mode";
    game->WaitUntil([&] { return search.LeaderboardUiView().LeaderboardRows().size() == 8; }, "all eight players");
    game->WaitForBoard();
    EXPECT_EQ(Tournament().Opponents.size(), 7u) << "Eight players take part.";
}

TEST_F(PlayedTournamentTest, AFailedSearchIsReportedAfterTheExitQuestion)
{
    const auto parameters = NewParameters("classic");
    // During the tutorial, the back button asks whether to quit the game.
    Player().Onboarding->CurrentPrologueStep = static_cast<int>(Data::PrologueTutorialStep::EnterTournament);
    // The search fails after three seconds.
    game->Server().trouble.delay = TimeSpan::FromSeconds(3);
    game->Server().trouble.cutsOff = true;
    Controllers::TournamentStarter(game->Scene().ScreenMachine(), Context()).StartTournament(parameters, {});
    game->WaitUntil([this] { return Screen() == "MatchmakingState"; }, "the search");
    game->PressBack();
    ASSERT_EQ(Screen(), "MessageBoxState");
    game->Pass(10);

    EXPECT_EQ(Screen(), "MessageBoxState") << "The search has failed, but the question is still open.";
    game->Tap("No");
    game->WaitFor<Views::NoInternetConnectionStateUiView>();
}

TEST_F(PlayedTournamentTest, AFailedSearchReturnsToTheRunningTournament)
{
    const auto parameters = NewParameters("classic");
    Start(parameters);
    const std::string running = Tournament().Id;
    game->Http().reachability = Host::Reachability::None;
    Controllers::TournamentStarter(game->Machine(), Context()).StartTournament(Clone(parameters), {});
    game->Tap(game->WaitFor<Views::NoInternetConnectionStateUiView>(), "closeButton");
    EXPECT_EQ(Screen(), "TournamentState");
    EXPECT_EQ(Tournament().Id, running);
}

TEST_F(PlayedTournamentTest, StandingsShowANewNameAtOnce)
{
    game->StartTournament();
    game->Machine().CurrentState()->PushState(
        Controllers::NewTournamentLeaderboardState(Context(), {.IsPopup = true, .RoundNumber = 1, .BattleNumber = 1}));
    const auto& standings = game->WaitFor<Views::ScrollableLeaderboardUiView>();
    Player().User->Name = "Zoe"; // as if the player had changed the name on the screen that now opens
    game->Push(Controllers::NewSettingsState);
    ASSERT_EQ(Screen(), "SettingsState");
    game->PressBack();
    ASSERT_EQ(Screen(), "TournamentLeaderboardState");
    EXPECT_NE(standings.PlayerRow()->PlayerName().find("Zoe"), std::string::npos);
}

// Returns whether this text is on the screen and not faded out.
bool Shows(const PlayedGame& game, std::string_view text)
{
    return std::ranges::any_of(game.FindAll<Host::TextComponent>(),
        [text](const Host::TextComponent* shown) { return shown->Text() == text && shown->opacity() == 1; });
}

TEST_F(PlayedTournamentTest, AnIncompleteArmyGetsAWarning)
{
    game->StartTournament();
    game->WaitUntilAtRest();
    const QQuickItem& hintPanel = *HintLabel(*game).parentItem();
    const auto expectWarning = [&](const char* warning)
    {
        Player().BattleHubHintsShown = 0; // so that the free places cause a hint
        Board().ArmyPlacement().OnArmyChanged.Raise();
        game->WaitUntil([&] { return hintPanel.opacity() > 0; }, "the hint");

        game->Tap("Battle");
        EXPECT_EQ(hintPanel.opacity(), 0) << "The warning appears in the place of the hint.";
        game->Pass(0.5);
        EXPECT_TRUE(Shows(*game, warning)) << "The game must explain why the battle does not begin: " << warning;
    };

    FillBoard();
    const Ref<Data::PlacedChampionData> first = Player().Army->Champions[0];
    Board().Model().ChampionPositioner->TryRemoveChampion(
        first->Id, first->Position, Data::ChampionPlacementMode::Drag, Data::ChampionRemovalReason::Manual);
    expectWarning("You still have a free slot.");

    Board().Model().ClearPlayerFormation();
    expectWarning("Your board is empty.");
}

TEST_F(PlayedTournamentTest, TheHeroStaysOnThePodiumInATallerWindow)
{
    Start(NewParameters("classic"));
    MakeNextBattleTheLast();
    GoOnUntil("TournamentRewardState");
    game->WaitUntilAtRest();
    const auto images = game->FindAll<Host::ImageComponent>();
    const auto podium =
        std::ranges::find_if(images, [](const auto* image) { return image->Source() == "sprites/arenas/Podium.svg"; });
    ASSERT_NE(podium, images.end());
    const auto* hero = game->WaitFor<Views::TournamentRewardStateUiView>().Find<Views::Figure>();
    const auto readHeight = [](const QQuickItem* item) { return item->mapToScene({}).y(); };
    const double podiumBefore = readHeight(*podium);
    const double heroBefore = readHeight(hero);

    game->test.Resize({720, 1680}); // The window was 1280 high.
    EXPECT_GT(readHeight(*podium), podiumBefore + 100)
        << "The podium must move. Otherwise, the next check proves nothing.";
    EXPECT_NEAR(readHeight(hero) - heroBefore, readHeight(*podium) - podiumBefore, 1);
}

TEST_F(PlayedTournamentTest, ARankedResultWaitsForTheConnection)
{
    Start(NewParameters("classicRanked"));
    MakeNextBattleTheLast();
    GoOnUntil("TournamentLeaderboardState");
    game->Http().reachability = Host::Reachability::None;
    GoOnUntil("NoInternetConnectionState");
    EXPECT_EQ(Tournament().Step, TournamentStep::PostBattle);

    game->Http().reachability = Host::Reachability::LocalNetwork;
    game->Tap("Try again");
    GoOnUntil("TournamentRewardState");
    EXPECT_EQ(Tournament().Step, TournamentStep::TournamentReward);
}

}

}
