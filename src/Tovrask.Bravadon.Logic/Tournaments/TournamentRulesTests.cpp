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

Ref<ArmyData> ArmyWithHealth(float ratio, float maxHealth = 100)
{
    auto army = New<ArmyData>();
    army->Champions = {New<PlacedChampionData>()};
    army->Hero = New<HeroData>();
    army->Hero->HealthRatio = ratio;
    army->Hero->MaxHealth = maxHealth;
    return army;
}

Ref<TournamentOpponentData> Opponent(const std::string& id, int64_t power, std::vector<float> healthOfRounds)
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

}

TEST(BattleDamageProviders, CountBattlesSurvivorsArtifactsAndLives)
{
    const Config::BattleEndDamageBoostArtifactConfig effect = []
    {
        Config::BattleEndDamageBoostArtifactConfig config;
        config.heroDamageIncreaseOnBattleWon = {20};
        config.heroDamageReduceOnBattleLose = {10};
        return config;
    }();
    Simulation::ArtifactTier tier;
    tier.CountRequirement = 1;
    Simulation::ArtifactSpecification specification;
    specification.Tiers = {&tier};
    Config::ArtifactsCatalogEntry sword;
    sword.id = "sword";
    sword.effectConfig = &effect;
    sword.specificationConfig = &specification;
    Config::ArtifactsCatalog artifacts;
    artifacts.entries = {&sword};

    const Ref<ArmyData> plain = ArmyWithHealth(0.5f, 1000);
    const Ref<ArmyData> armed = Clone(plain);
    armed->Artifacts.Add(New<ArtifactData>("sword", 1));

    const std::map<int, int> fourSurvivors = {{1, 1}, {2, 1}, {3, 1}, {4, 1}};
    const ClassicBattleDamageProvider classic(artifacts);
    EXPECT_EQ(classic.GetBattleDamage({1, *plain, *plain, false, {}}).FinalDamage, 1)
        << "The hero always adds one point.";
    EXPECT_EQ(classic.GetBattleDamage({3, *plain, *plain, false, fourSurvivors}).FinalDamage, 15);
    const RoundDamageData changed = classic.GetBattleDamage({3, *armed, *armed, false, fourSurvivors});
    EXPECT_FLOAT_EQ(changed.BoostedDamage, 3);
    EXPECT_NEAR(changed.DefendedDamage, -1.8f, 0.001f);
    EXPECT_FLOAT_EQ(changed.FinalDamage, 16.2f);

    EXPECT_EQ(LivesBattleDamageProvider(3).GetBattleDamage({1, *plain, *plain, false, {}}).FinalDamage, 334);
    const GauntletBattleDamageProvider gauntlet(std::make_unique<LivesBattleDamageProvider>(3));
    EXPECT_EQ(gauntlet.GetBattleDamage({1, *plain, *plain, true, {}}).FinalDamage, 500)
        << "In this mode, a defeat takes all health of an opponent.";
    EXPECT_EQ(gauntlet.GetBattleDamage({1, *plain, *plain, false, {}}).FinalDamage, 334);
}

TEST(BattleDamageProviders, OpponentsKeepTheirDamageAndUnknownOnesStopNothing)
{
    PlayerUserData player;
    player.Army = ArmyWithHealth(1);
    player.Tournaments = {TournamentIn(1, {Opponent("a", 0, {1, 1, 1}), Opponent("b", 0, {1})})};
    TournamentData& tournament = *player.CurrentTournament();
    tournament.CurrentOpponent = tournament.Opponents[0];

    int reports = 0;
    const Reporter former = SetReporter([&](const std::exception_ptr&) { reports++; });
    ApplyDamageToOpponents(player, {{"gone", 10}, {"b", 100}});
    SetReporter(former);
    EXPECT_EQ(reports, 1);
    ApplyDamageForPlayerMatch(player, true, 30);

    EXPECT_FLOAT_EQ(GetHeroForRound(*tournament.Opponents[0], 3)->HealthRatio, 0.7f);
    EXPECT_EQ(player.Army->Hero->HealthRatio, 1);
    EXPECT_EQ(GetTournamentEndPlayerPlacement(tournament), 2) << "One opponent is left.";
}

TEST(PlayStatistics, TheLastPlaceIsNoGoodOneAlsoWhenItIsTheSecond)
{
    const std::tuple<const char*, std::vector<float>, std::optional<int>> cases[] = {
        {"a fight of two that was lost", {1}, std::nullopt},
        {"a fight of two that was won", {0}, 1},
        {"the third of four", {1, 1, 0}, 3},
        {"the last of three", {1, 1}, std::nullopt},
    };
    for (const auto& [name, opponents, expected] : cases)
    {
        PlayerUserData player;
        player.Statistics = New<StatisticsData>();
        player.Tournaments = {TournamentIn(1, {})};
        for (const float health : opponents)
            player.CurrentTournament()->Opponents.Add(Opponent("somebody", 0, {health}));
        AddCurrentTournamentStatistics(player);
        EXPECT_EQ(player.LastTournamentPlacement, expected) << name;
    }
}

TEST(BattleDamageProviders, TheLastLifeLeavesNothing)
{
    for (int maxHealth = 5; maxHealth <= 3000; maxHealth += 5)
    {
        const Ref<ArmyData> army = ArmyWithHealth(1, static_cast<float>(maxHealth));
        for (int life = 0; life < 5; life++)
            DamageHero(*army->Hero, static_cast<float>(maxHealth / 5));
        ASSERT_EQ(army->Hero->HealthRatio, 0) << maxHealth;
    }
}

TEST(OpponentFinders, SteerTowardsTheTargetWinRate)
{
    const Ref<TournamentData> tournament =
        TournamentIn(0, {Opponent("weak", 1, {1}), Opponent("strong", 9, {1}), Opponent("out", 5, {0})});
    EXPECT_EQ(ClassicOpponentFinder(tournament, 50).FindOpponent()->Id, "weak");
    EXPECT_EQ(ClassicOpponentFinder(tournament, 0).FindOpponent()->Id, "strong");

    tournament->NumberOfCurrentRound = 1;
    tournament->Battles = {Battle("strong", BattleResult::Lost), Battle("weak", BattleResult::Lost)};
    tournament->PreviousOpponent = tournament->Opponents[0];
    EXPECT_EQ(ClassicOpponentFinder(tournament, 50).FindOpponent()->Id, "strong")
        << "The same opponent does not come twice in a row.";

    tournament->Opponents[1]->Battles[0]->Army->Hero->HealthRatio = 0;
    EXPECT_EQ(ClassicOpponentFinder(tournament, 50).FindOpponent()->Id, "weak") << "This is the last opponent.";
    tournament->Opponents[0]->Battles[0]->Army->Hero->HealthRatio = 0;
    EXPECT_EQ(ClassicOpponentFinder(tournament, 50).FindOpponent(), nullptr);
}

TEST(OpponentFinders, AGauntletRepeatsALostBattle)
{
    const Ref<TournamentData> tournament = TournamentIn(1, {Opponent("first", 0, {0}), Opponent("second", 0, {1})});
    tournament->Opponents[1]->Battles[0]->NumberOfCurrentRound = 2;
    tournament->PreviousOpponent = tournament->Opponents[0];
    tournament->Battles = {Battle("first", BattleResult::Draw)};
    EXPECT_EQ(GauntletOpponentFinder(tournament).FindOpponent()->Id, "first");
    tournament->Battles = {Battle("first", BattleResult::Won)};
    EXPECT_EQ(GauntletOpponentFinder(tournament).FindOpponent()->Id, "second");
}

TEST(OpponentMatches, EverybodyFightsOnceWithAGhostWhereOneIsMissing)
{
    struct FirstWins : IOpponentMatchSimulator
    {
        MatchOutcome SimulateMatch(
            const TournamentOpponentData&, const TournamentOpponentData&, const ArmyData&, const ArmyData&) override
        {
            return {true, {{1, 5}, {2, 7}}};
        }
    };
    const auto simulate = [](const Ref<TournamentData>& tournament)
    {
        tournament->CurrentOpponent = tournament->Opponents[0];
        const Config::ArtifactsCatalog artifacts;
        return ClassicOpponentMatchesSimulator(
            tournament, std::make_unique<ClassicBattleDamageProvider>(artifacts), std::make_unique<FirstWins>())
            .SimulateOpponentMatches();
    };

    const auto even = simulate(TournamentIn(
        2, {Opponent("player's", 0, {1}), Opponent("a", 0, {1}), Opponent("b", 0, {1}), Opponent("out", 0, {0})}));
    ASSERT_EQ(even.size(), 2u);
    EXPECT_EQ(even[0].Damage, 0);
    EXPECT_EQ(even[1].Damage, 6) << "two survivors and the hero, in the second battle";

    const auto odd =
        simulate(TournamentIn(2, {Opponent("player's", 0, {1}), Opponent("a", 0, {1}), Opponent("out", 0, {0})}));
    ASSERT_EQ(odd.size(), 1u) << "The result of a ghost is not reported.";
    EXPECT_EQ(odd[0].PlayerId, "a");
    EXPECT_EQ(simulate(TournamentIn(1, {Opponent("player's", 0, {1}), Opponent("a", 0, {1})})).size(), 1u)
        << "Without a ghost, one opponent does not fight.";
}

TEST(TournamentPlayerPositionComparer, PutsThePlayerAmongTheSortedOpponents)
{
    using Comparer = TournamentPlayerPositionComparer;
    const auto row = [](const char* id, float health, int round = 1, int eliminatedIn = 0)
    {
        TournamentPlayerPositionData position;
        position.Player.Id = id;
        position.Player.IsCurrentPlayer = std::string_view(id) == "me";
        position.Player.Army = ArmyWithHealth(health);
        position.NumberOfCurrentRound = round;
        position.IsEliminated = eliminatedIn > 0;
        position.NumberOfLastPlayedBattle = eliminatedIn;
        return position;
    };
    const std::vector players = {row("early", 0, 1, 2), row("a", 0.2f, 5), row("late", 0, 1, 4), row("me", 0.5f),
        row("b", 0.9f, 3), row("c", 0.5f, 4)};
    const std::tuple<const char*, Comparer, const char*> cases[] = {
        {"by health", {}, "b me c a late early "},
        {"in the tutorial, equal opponents come before the player", {.SortCurrentPlayerOnTop = false},
            "b c me a late early "},
        {"opponents by round", {.SortCurrentPlayerOnTop = false, .SortOpponentsByRound = true}, "me a c b late early "},
    };
    for (const auto& [name, comparer, expected] : cases)
    {
        std::vector<TournamentPlayerPositionData> sorted = players;
        comparer.Sort(sorted);
        std::string order;
        for (const TournamentPlayerPositionData& player : sorted)
            order += player.Player.Id + " ";
        EXPECT_EQ(order, expected) << name;
    }

    std::vector knockedOut = {row("a", 0), row("me", 0)};
    Comparer{.SortCurrentPlayerOnTop = false}.Sort(knockedOut);
    EXPECT_EQ(knockedOut.front().Player.Id, "me") << "The reward screen names this place.";
}

}
