#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRules.h"

#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Statistics/StatisticsData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/Statistics/PlayStatistics.h"
#include "Tovrask.Bravadon.Logic/Tournaments/BattleDamageProviders.h"
#include "Tovrask.Bravadon.Logic/Tournaments/OpponentFinders.h"
#include "Tovrask.Bravadon.Logic/Tournaments/OpponentMatches.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentPlayerPositionComparer.h"
#include "Tovrask.Bravadon.Simulation/Data/ArtifactSpecification.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Logic
{

namespace
{

using namespace Data;

constexpr float Alive = 1; // health ratios of heroes
constexpr float Eliminated = 0;

Ref<ArmyData> ArmyWithHealth(float ratio, float maxHealth = 100)
{
    auto army = New<ArmyData>();
    army->Champions = {New<PlacedChampionData>()};
    army->Hero = New<HeroData>();
    army->Hero->HealthRatio = ratio;
    army->Hero->MaxHealth = maxHealth;
    return army;
}

// `healthOfRounds` contains the health ratio of the hero in each round.
Ref<TournamentOpponentData> Opponent(const std::string& id, std::vector<float> healthOfRounds, int64_t power = 0)
{
    auto opponent = New<TournamentOpponentData>();
    opponent->Id = id;
    opponent->PowerLevel = power;
    for (const float health : healthOfRounds)
    {
        opponent->Battles.Add(New<BattleData>());
        opponent->Battles.back()->NumberOfCurrentRound = static_cast<int>(opponent->Battles.size());
        opponent->Battles.back()->Army = ArmyWithHealth(health);
    }
    return opponent;
}

Ref<BattleStatisticsData> Battle(const std::string& opponent, BattleResult result)
{
    auto battle = New<BattleStatisticsData>();
    battle->OpponentId = opponent;
    battle->Result = result;
    return battle;
}

Ref<TournamentData> TournamentIn(int round, List<Ref<TournamentOpponentData>> opponents)
{
    auto tournament = New<TournamentData>("1", New<TournamentParametersData>());
    tournament->NumberOfCurrentRound = tournament->NumberOfCurrentBattle = round;
    tournament->Opponents = std::move(opponents);
    return tournament;
}

const std::map<int, int> FourSurvivors = {{1, 1}, {2, 1}, {3, 1}, {4, 1}}; // Each champion adds one point of damage.

// A catalog that contains only a sword. One sword is enough for its effect.
struct SwordCatalog : Config::ArtifactsCatalog
{
    Simulation::ArtifactTier tier;
    Simulation::ArtifactSpecification specification;
    Config::ArtifactsCatalogEntry sword;

    explicit SwordCatalog(const Config::BattleEndDamageBoostArtifactConfig& effect)
    {
        tier.CountRequirement = 1;
        specification.Tiers = {&tier};
        sword.id = "sword";
        sword.effectConfig = &effect;
        sword.specificationConfig = &specification;
        entries = {&sword};
    }
};

}

TEST(ClassicBattleDamageProvider, DamageGrowsWithSurvivorsAndBattles)
{
    const Config::ArtifactsCatalog noArtifacts;
    const ClassicBattleDamageProvider provider(noArtifacts);
    const Ref<ArmyData> army = ArmyWithHealth(Alive);
    BattleDamageProviderParameters battle{.NumberOfCurrentBattle = 1, .WinnerArmy = *army, .LoserArmy = *army};
    EXPECT_EQ(provider.GetBattleDamage(battle).FinalDamage, 1) << "The hero always adds one point.";

    battle.AliveChampionsDamage = FourSurvivors;
    EXPECT_EQ(provider.GetBattleDamage(battle).FinalDamage, 5) << "Each survivor adds one point.";

    battle.NumberOfCurrentBattle = 3;
    EXPECT_EQ(provider.GetBattleDamage(battle).FinalDamage, 15) << "The third battle counts three times.";
}

TEST(ClassicBattleDamageProvider, ArtifactsOfBothSidesChangeTheDamage)
{
    Config::BattleEndDamageBoostArtifactConfig effect;
    effect.heroDamageIncreaseOnBattleWon = {20}; // percent
    effect.heroDamageReduceOnBattleLose = {10};
    const SwordCatalog artifacts(effect);
    const Ref<ArmyData> unarmed = ArmyWithHealth(Alive);
    const Ref<ArmyData> armed = ArmyWithHealth(Alive);
    armed->Artifacts.Add(New<ArtifactData>("sword", 1));

    const struct
    {
        const char* name;
        const ArmyData& winner;
        const ArmyData& loser;
        float boosted, defended, finalDamage;
    } cases[] = {
        {"the winner's sword adds 20 %", *armed, *unarmed, 20, 0, 120},
        {"the loser's sword takes away 10 %", *unarmed, *armed, 0, -10, 90},
        {"if both have a sword, the loser's sword takes away 10 % of 120", *armed, *armed, 20, -12, 108},
    };
    for (const auto& [name, winner, loser, boosted, defended, finalDamage] : cases)
    {
        // Without artifacts, the damage is 100: in the 20th battle, the hero and four champions count 20 times.
        const RoundDamageData damage = ClassicBattleDamageProvider(artifacts).GetBattleDamage({
            .NumberOfCurrentBattle = 20,
            .WinnerArmy = winner,
            .LoserArmy = loser,
            .AliveChampionsDamage = FourSurvivors,
        });
        EXPECT_FLOAT_EQ(damage.BoostedDamage, boosted) << name;
        EXPECT_FLOAT_EQ(damage.DefendedDamage, defended) << name;
        EXPECT_FLOAT_EQ(damage.FinalDamage, finalDamage) << name;
    }
}

TEST(LivesBattleDamageProvider, TakesOneLife)
{
    const Ref<ArmyData> winner = ArmyWithHealth(Alive, /*maxHealth=*/100);
    const Ref<ArmyData> loser = ArmyWithHealth(Alive, /*maxHealth=*/1000);
    const LivesBattleDamageProvider provider(/*numberOfLives=*/3);
    EXPECT_EQ(provider.GetBattleDamage({.WinnerArmy = *winner, .LoserArmy = *loser}).FinalDamage, 334)
        << "A third of the loser's health is rounded up, so that no health remains after the last life.";
}

TEST(GauntletBattleDamageProvider, OnlyThePlayerHasSeveralLives)
{
    const Ref<ArmyData> winner = ArmyWithHealth(Alive, /*maxHealth=*/100);
    const Ref<ArmyData> loser = ArmyWithHealth(/*ratio=*/0.5f, /*maxHealth=*/1000);
    const GauntletBattleDamageProvider provider(std::make_unique<LivesBattleDamageProvider>(/*numberOfLives=*/4));
    BattleDamageProviderParameters battle{.WinnerArmy = *winner, .LoserArmy = *loser, .PlayerWon = true};
    EXPECT_EQ(provider.GetBattleDamage(battle).FinalDamage, 500) << "The opponent loses all its health.";

    battle.PlayerWon = false;
    EXPECT_EQ(provider.GetBattleDamage(battle).FinalDamage, 250) << "The player loses one of four lives.";
}

TEST(DamageHero, LastLifeTakesAllHealth)
{
    constexpr int lives = 5;
    // For some of these values, rounding errors could leave a tiny remainder of the health.
    for (int maxHealth = lives; maxHealth <= 3000; maxHealth += lives)
    {
        const Ref<ArmyData> army = ArmyWithHealth(Alive, static_cast<float>(maxHealth));
        for (int life = 0; life < lives; life++)
            DamageHero(*army->Hero, static_cast<float>(maxHealth / lives));
        ASSERT_EQ(army->Hero->HealthRatio, 0) << "maximum health " << maxHealth;
    }
}

TEST(ApplyDamage, OpponentKeepsDamageInLaterRounds)
{
    PlayerUserData player;
    player.Army = ArmyWithHealth(Alive, /*maxHealth=*/100);
    const std::vector healthOfRounds = {Alive, Alive, Alive}; // The opponent has an army for each of three rounds.
    player.Tournaments = {TournamentIn(/*round=*/1, {Opponent("opponent", healthOfRounds)})};
    TournamentData& tournament = *player.CurrentTournament();
    tournament.CurrentOpponent = tournament.Opponents[0];

    ApplyDamageForPlayerMatch(player, /*playerWon=*/true, /*damage=*/30);
    EXPECT_FLOAT_EQ(GetHeroForRound(*tournament.Opponents[0], 3)->HealthRatio, 0.7f) << "70 of 100 points are left.";
    EXPECT_EQ(player.Army->Hero->HealthRatio, 1) << "The winner loses nothing.";
}

TEST(ApplyDamage, SkipsUnknownOpponents)
{
    PlayerUserData player;
    player.Tournaments = {TournamentIn(/*round=*/1, {Opponent("healthy", {Alive}), Opponent("beaten", {Alive})})};

    int reports = 0;
    const Reporter former = SetReporter([&](const std::exception_ptr&) { reports++; });
    constexpr float allHealth = 100;
    ApplyDamageToOpponents(
        player, {{.PlayerId = "unknown", .Damage = 10}, {.PlayerId = "beaten", .Damage = allHealth}});
    SetReporter(former);
    EXPECT_EQ(reports, 1) << "The unknown opponent is reported as an error.";
    EXPECT_EQ(GetTournamentEndPlayerPlacement(*player.CurrentTournament()), 2) << "Only one opponent is left.";
}

// The game asks for a rating only after a good placement. The last place is never good, so it is not stored.
TEST(PlayStatistics, IgnoresTheLastPlace)
{
    // Opponents that are still alive have a better place than the player.
    const std::tuple<const char*, std::vector<float>, std::optional<int>> cases[] = {
        {"the last of two", {Alive}, std::nullopt},
        {"the first of two", {Eliminated}, 1},
        {"the third of four", {Alive, Alive, Eliminated}, 3},
        {"the last of three", {Alive, Alive}, std::nullopt},
    };
    for (const auto& [name, opponents, expected] : cases)
    {
        PlayerUserData player;
        player.Statistics = New<StatisticsData>();
        player.Tournaments = {TournamentIn(/*round=*/1, {})};
        for (const float health : opponents)
            player.CurrentTournament()->Opponents.Add(Opponent("opponent", {health}));
        AddCurrentTournamentStatistics(player);
        EXPECT_EQ(player.LastTournamentPlacement, expected) << name;
    }
}

TEST(ClassicOpponentFinder, KeepsTheWinRateNearItsTarget)
{
    // Before the first battle, the win rate is 0 %.
    const Ref<TournamentData> tournament =
        TournamentIn(/*round=*/0, {Opponent("weak", {Alive}, /*power=*/1), Opponent("strong", {Alive}, /*power=*/9)});
    EXPECT_EQ(ClassicOpponentFinder(tournament, /*battleTargetWinRate=*/50).FindOpponent()->Id, "weak")
        << "The win rate is below its target, so the player needs an easy opponent.";
    EXPECT_EQ(ClassicOpponentFinder(tournament, /*battleTargetWinRate=*/0).FindOpponent()->Id, "strong")
        << "The win rate has reached its target.";
}

TEST(ClassicOpponentFinder, RepeatsAnOpponentOnlyIfNoOtherIsLeft)
{
    const auto weak = Opponent("weak", {Alive}, /*power=*/1);
    const auto strong = Opponent("strong", {Alive}, /*power=*/9);
    const auto eliminated = Opponent("eliminated", {Eliminated}, /*power=*/5);
    const Ref<TournamentData> tournament = TournamentIn(/*round=*/1, {weak, strong, eliminated});
    tournament->PreviousOpponent = weak;
    const ClassicOpponentFinder finder(tournament, /*battleTargetWinRate=*/50);
    EXPECT_EQ(finder.FindOpponent()->Id, "strong") << "The weak opponent is easier, but does not come twice in a row.";

    strong->Battles[0]->Army->Hero->HealthRatio = Eliminated;
    EXPECT_EQ(finder.FindOpponent()->Id, "weak") << "This is the last opponent.";

    weak->Battles[0]->Army->Hero->HealthRatio = Eliminated;
    EXPECT_EQ(finder.FindOpponent(), nullptr);
}

TEST(GauntletOpponentFinder, RepeatsABattleUntilItIsWon)
{
    const auto first = Opponent("first", {Alive});
    const auto second = Opponent("second", {Alive});
    second->Battles[0]->NumberOfCurrentRound = 2; // In a gauntlet, each round has its own opponent.
    const Ref<TournamentData> tournament = TournamentIn(/*round=*/1, {first, second});
    tournament->PreviousOpponent = first;
    const std::tuple<const char*, BattleResult, const char*> cases[] = {
        {"after a defeat", BattleResult::Lost, "first"},
        {"after a draw", BattleResult::Draw, "first"},
        {"after a victory", BattleResult::Won, "second"},
    };
    for (const auto& [name, result, next] : cases)
    {
        tournament->Battles = {Battle("first", result)};
        EXPECT_EQ(GauntletOpponentFinder(tournament).FindOpponent()->Id, next) << name;
    }
}

struct OpponentMatchesTest : testing::Test
{
    struct MatchSimulator : IOpponentMatchSimulator
    {
        OpponentMatchesTest& test;

        explicit MatchSimulator(OpponentMatchesTest& test) : test(test) {}

        MatchOutcome SimulateMatch(
            const TournamentOpponentData&, const TournamentOpponentData&, const ArmyData&, const ArmyData&) override
        {
            test.matches++;
            return test.outcomeOfMatches;
        }
    };

    int matches = 0;
    MatchOutcome outcomeOfMatches{.FirstPlayerWon = true};

    // Simulates the matches between the opponents, while the player fights against one more opponent.
    std::vector<TournamentOpponentMatchResult> SimulateMatches(
        int aliveOpponents, int eliminatedOpponents, int numberOfBattle = 1)
    {
        const Ref<TournamentData> tournament = TournamentIn(numberOfBattle, {Opponent("player's opponent", {Alive})});
        tournament->CurrentOpponent = tournament->Opponents[0];
        for (int i = 0; i < aliveOpponents; ++i)
            tournament->Opponents.Add(Opponent("alive", {Alive}));
        for (int i = 0; i < eliminatedOpponents; ++i)
            tournament->Opponents.Add(Opponent("eliminated", {Eliminated}));

        const Config::ArtifactsCatalog noArtifacts;
        return ClassicOpponentMatchesSimulator(tournament, std::make_unique<ClassicBattleDamageProvider>(noArtifacts),
            std::make_unique<MatchSimulator>(*this))
            .SimulateOpponentMatches();
    }
};

TEST_F(OpponentMatchesTest, OnlyTheLoserIsDamaged)
{
    const std::map<int, int> survivors = {{1, 5}, {2, 7}}; // the ids and levels of two champions
    outcomeOfMatches = {.FirstPlayerWon = true, .AliveChampionLevels = survivors};
    const auto results = SimulateMatches(/*aliveOpponents=*/2, /*eliminatedOpponents=*/1, /*numberOfBattle=*/2);
    ASSERT_EQ(results.size(), 2u) << "The two opponents that are alive fight against each other.";
    EXPECT_EQ(results[0].Damage, 0) << "The first opponent has won.";
    EXPECT_EQ(results[1].Damage, 6) << "The winning hero and two survivors add a point each, twice in battle 2.";
}

TEST_F(OpponentMatchesTest, EliminatedOpponentReturnsIfTheNumberIsOdd)
{
    const auto results = SimulateMatches(/*aliveOpponents=*/1, /*eliminatedOpponents=*/1);
    EXPECT_EQ(matches, 1) << "The eliminated opponent returns for this match.";
    ASSERT_EQ(results.size(), 1u) << "The eliminated opponent gets no result.";
    EXPECT_EQ(results[0].PlayerId, "alive");
}

TEST_F(OpponentMatchesTest, LastOpponentHasNoMatchIfNobodyIsEliminated)
{
    const auto results = SimulateMatches(/*aliveOpponents=*/1, /*eliminatedOpponents=*/0);
    EXPECT_EQ(matches, 0);
    ASSERT_EQ(results.size(), 1u);
    EXPECT_EQ(results[0].Damage, 0);
}

struct TournamentPlayerPositionComparerTest : testing::Test
{
    struct Player
    {
        const char* id; // "me" is the current player.
        float health = 0;
        int round = 1;
        int eliminatedInBattle = 0; // 0 for players that still take part
    };

    // Returns the ids from the first to the last place, separated by spaces.
    static std::string Sort(const TournamentPlayerPositionComparer& comparer, const std::vector<Player>& players)
    {
        std::vector<TournamentPlayerPositionData> positions;
        for (const Player& player : players)
        {
            TournamentPlayerPositionData& position = positions.emplace_back();
            position.Player.Id = player.id;
            position.Player.IsCurrentPlayer = position.Player.Id == "me";
            position.Player.Army = ArmyWithHealth(player.health);
            position.NumberOfCurrentRound = player.round;
            position.IsEliminated = player.eliminatedInBattle > 0;
            position.NumberOfLastPlayedBattle = player.eliminatedInBattle;
        }
        comparer.Sort(positions);

        std::string order;
        for (const TournamentPlayerPositionData& position : positions)
            order += (order.empty() ? "" : " ") + position.Player.Id;
        return order;
    }
};

TEST_F(TournamentPlayerPositionComparerTest, SortsByHealth)
{
    const std::vector<Player> players = {
        {.id = "outFirst", .eliminatedInBattle = 2},
        {.id = "weak", .health = 0.2f, .round = 5}, // The round has no effect here.
        {.id = "outLast", .eliminatedInBattle = 4},
        {.id = "me", .health = 0.5f},
        {.id = "strong", .health = 0.9f},
        {.id = "equal", .health = 0.5f},
    };
    EXPECT_EQ(Sort({.SortCurrentPlayerOnTop = true}, players), "strong me equal weak outLast outFirst")
        << "The player comes before an opponent with equal health.";
    EXPECT_EQ(Sort({.SortCurrentPlayerOnTop = false}, players), "strong equal me weak outLast outFirst")
        << "In the tutorial, an opponent with equal health comes before the player.";
}

TEST_F(TournamentPlayerPositionComparerTest, CanSortOpponentsByRound)
{
    const std::vector<Player> players = {
        {.id = "outFirst", .eliminatedInBattle = 2},
        {.id = "round5", .health = 0.2f, .round = 5},
        {.id = "outLast", .eliminatedInBattle = 4},
        {.id = "me", .health = 0.5f},
        {.id = "round3", .health = 0.9f, .round = 3},
        {.id = "round4", .health = 0.5f, .round = 4},
    };
    EXPECT_EQ(Sort({.SortCurrentPlayerOnTop = false, .SortOpponentsByRound = true}, players),
        "me round5 round4 round3 outLast outFirst")
        << "The player comes before the first opponent with less health.";
}

TEST_F(TournamentPlayerPositionComparerTest, PlayerComesFirstAmongPlayersWithoutHealth)
{
    const std::vector<Player> players = {{.id = "opponent", .health = 0}, {.id = "me", .health = 0}};
    EXPECT_EQ(Sort({.SortCurrentPlayerOnTop = false}, players), "me opponent")
        << "The place must be the same as on the reward screen.";
}

}
