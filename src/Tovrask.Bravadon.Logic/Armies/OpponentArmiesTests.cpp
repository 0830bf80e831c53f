#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Characters/ChampionsStaminaConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Characters/CharacterUpgradePriceListRow.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Config/Onboarding/PrologueConfig.h"
#include "Tovrask.Bravadon.Config/PowerLevel/PowerLevelConfigs.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentBalancingConfiguration.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentModifierData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmyBalancer.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmyRules.h"
#include "Tovrask.Bravadon.Logic/Armies/OpponentsArmyAdjuster.h"
#include "Tovrask.Bravadon.Logic/Characters/ChampionStaminaGenerator.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Testing/BattleCatalogs.h"
#include "Tovrask.Bravadon.Logic/Testing/MakeArmy.h"
#include "Tovrask.Bravadon.Logic/Testing/TestStartupConfig.h"
#include "Tovrask.Bravadon.Logic/Tournaments/EnemyArmies.h"
#include "Tovrask.Bravadon.Logic/Tournaments/OpponentMatches.h"
#include "Tovrask.Bravadon.Simulation/Data/ChampionSpecification.h"

#include <gtest/gtest.h>

#include <set>

namespace Tovrask::Bravadon::Logic
{

namespace
{

using namespace Data;
using Ids = std::vector<std::string>;

template<class Entries>
auto Find(const Entries& entries, const Simulation::SynergyBase* type)
{
    return &*std::ranges::find_if(entries, [&](const auto& entry) { return entry.SynergyBase() == type; });
}

// The first league unlocks the first ten champions of the test armies. The second league unlocks the others.
class OpponentArmiesTest : public testing::Test
{
protected:
    OpponentArmiesTest()
    {
        first.id = "first";
        second.id = "second";
        leagues.entries = {&first, &second};
        catalogs.LeaguesCatalog = &leagues;
        common.id = "CommonRarity";
        int index = 0;
        for (Config::ChampionCatalogEntry& champion : catalogs.champions.entries)
        {
            champion.unlockLeague = index++ < 10 ? &first : &second;
            champion.rarity = &common;
            champion.championClass = Find(catalogs.classes.entries, champion.Specification().ClassSpecification);
            champion.origin = Find(catalogs.origins.entries, champion.Specification().OriginSpecification);
        }
    }

    static Ref<TournamentOpponentData> MakeOpponent(const std::vector<std::vector<const char*>>& armies)
    {
        auto opponent = New<TournamentOpponentData>();
        for (const auto& champions : armies)
        {
            opponent->Battles.Add(New<BattleData>());
            opponent->Battles.back()->Army = Testing::MakeArmy("captain", champions, /*isUpper=*/false);
        }
        return opponent;
    }

    static void ExpectNoChampionOrTileTwice(const ArmyData& army)
    {
        std::set<std::string> ids;
        std::set<int> tiles;
        for (const auto& champion : army.Champions)
        {
            EXPECT_TRUE(ids.insert(champion->Id).second) << champion->Id;
            EXPECT_TRUE(tiles.insert(champion->Position->Hash()).second) << champion->Id;
        }
    }

    // Returns the champions of an opponent in a tournament with these rules. The player is in the first league.
    Ids ApplyRules(const List<Ref<TournamentModifierData>>& rules, const std::vector<const char*>& champions) const
    {
        TournamentParametersData parameters;
        parameters.Modifiers = rules;
        const Ref<TournamentOpponentData> opponent = MakeOpponent({champions});
        OpponentsArmyAdjuster::ReplaceChampionsBlockedByArmyModifiers(
            {opponent}, parameters, catalogs, board, /*playerLeagueId=*/"first");

        const ArmyData& army = *opponent->Battles[0]->Army;
        ExpectNoChampionOrTileTwice(army);
        Ids ids;
        for (const auto& champion : army.Champions)
            ids.push_back(champion->Id);
        return ids;
    }

    const Simulation::BoardSpecification& board = *Simulation::TestArmies().AllBoards.At("arena");
    Testing::BattleCatalogs catalogs;
    Config::LeagueCatalogEntry first, second;
    Config::LeaguesCatalog leagues;
    Config::RaritiesCatalogEntry common;
};

// Two armies on the lower half of the board. All their battles have the same random seed.
class OpponentMatchTest : public OpponentArmiesTest
{
protected:
    MatchOutcome Fight(const Ref<ArmyData>& first, const Ref<ArmyData>& second) const
    {
        TournamentData tournament("id", New<TournamentParametersData>("classicRanked", "arena"));
        tournament.CachedRandomSeed = 5;
        const TournamentOpponentData anyOpponent;
        return ClassicOpponentMatchSimulator(tournament, Simulation::TestArmies())
            .SimulateMatch(anyOpponent, anyOpponent, *first, *second);
    }

    const Ref<ArmyData> weak = Testing::MakeArmy("captain", {"archer", "mender"}, /*isUpper=*/false);
    const Ref<ArmyData> strong =
        Testing::MakeArmy("captain", {"warden", "duelist", "lancer", "archer", "frost"}, /*isUpper=*/false);
};

// The usual power of players with the same progress is 20, and their armies have four champions. Opponents must be 50 %
// stronger.
class ArmyBalancerTest : public OpponentArmiesTest
{
protected:
    static constexpr size_t UsualArmySize = 4;

    ArmyBalancerTest()
    {
        const auto lastRow = New<BackendConfigs::CharacterUpgradePriceListRow>();
        lastRow->Level = 10;
        configurations.CdnItemConfigs = New<BackendConfigs::CdnItemConfigs>();
        configurations.CdnItemConfigs->ChampionUpgradePriceList = {lastRow};
        configurations.CdnItemConfigs->HeroUpgradePriceList = {lastRow};

        power.championsWeight = 1;
        power.raritiesWeight = {{"", 1}};
        balancing.personalizationBalancing.emplace_back();
        balancing.powerLevelConfig = &power;
        balancing.heroLevelDifficultyOffset = {-2, 4};
    }

    const Testing::TestStartupConfig authored;
    ApplicationConfigurations configurations{authored};
    Config::RarityPowerLevelConfig power;
    Config::TournamentBalancingConfiguration balancing;
    const ArmyBalancer balancer{catalogs, configurations};
    const BalanceArmyParameters parameters{
        .Difficulty = 0.5f,
        .TargetArmySize = UsualArmySize,
        .MaxChampionLevel = 6,
        .ProgressionPowerLevel = 20,
        .AvailableLeagues = {"first"},
        .Board = board,
        .BalancingConfiguration = balancing,
    };
};

// A common, a rare and a mythic champion share the battles of a tournament. Their weights are 1, 2 and 4.
class ChampionsStaminaTest : public testing::Test
{
protected:
    ChampionsStaminaTest()
    {
        common.id = "CommonRarity";
        rare.id = "RareRarity";
        mythic.id = "MythicRarity";
        champions[0].rarity = &common;
        champions[1].rarity = &rare;
        champions[2].rarity = &mythic;
        config.RarityWeights = {{"CommonRarity", 1}, {"RareRarity", 2}, {"MythicRarity", 4}};
    }

    // Returns how often the common, the rare and the mythic champion can fight.
    std::vector<int> DistributeBattles(int count) const
    {
        std::vector<int> stamina;
        for (const auto& data :
            GetChampionsStamina(config, {&champions[0], &champions[1], &champions[2]}, count, /*armySize=*/1))
            stamina.push_back(data->Current);
        return stamina;
    }

    BackendConfigs::ChampionsStaminaConfig config;

private:
    Config::RaritiesCatalogEntry common, rare, mythic;
    std::array<Config::ChampionCatalogEntry, 3> champions;
};

}

TEST_F(OpponentArmiesTest, OpponentsFollowTheLimitsOfATournament)
{
    const auto noBlades = New<ClassOriginNotAllowedData>("", "Blade");
    const auto oneOfTheTide = New<ClassOriginLimitData>("", "Tide", 1);
    EXPECT_EQ(ApplyRules({}, {"duelist", "shade", "warden"}), (Ids{"duelist", "shade", "warden"}));

    // In the first league, only warden, bomber, mender, leech and piercer belong to neither Blade nor Tide.
    EXPECT_EQ(ApplyRules({noBlades, oneOfTheTide}, {"duelist", "warden", "bomber", "mender", "leech"}),
        (Ids{"piercer", "warden", "bomber", "mender", "leech"}))
        << "The duelist is a Blade champion. Only the piercer can replace it.";
    EXPECT_EQ(
        ApplyRules({noBlades, oneOfTheTide}, {"archer", "frost", "warden", "bomber", "mender", "leech", "piercer"}),
        (Ids{"frost", "warden", "bomber", "mender", "leech", "piercer"}))
        << "Archer and frost belong to the Tide, so one of them must leave. No champion is left as a replacement.";
}

TEST_F(OpponentArmiesTest, AReplacementStaysForTheWholeTournament)
{
    TournamentParametersData parameters;
    parameters.Modifiers = {New<ClassOriginNotAllowedData>("", "Blade")};
    // Many champions can replace the duelist, so twelve separate choices would hardly be the same.
    const auto opponent = MakeOpponent(std::vector<std::vector<const char*>>(12, {"duelist", "warden"}));
    OpponentsArmyAdjuster::ReplaceChampionsBlockedByArmyModifiers(
        {opponent}, parameters, catalogs, board, /*playerLeagueId=*/"second");

    std::set<std::string> replacements;
    for (const auto& battle : opponent->Battles)
        replacements.insert(battle->Army->Champions[0]->Id);
    EXPECT_EQ(replacements.size(), 1u) << "All 12 battles have the same replacement.";
    EXPECT_FALSE(replacements.contains("duelist")) << "The duelist belongs to the class Blade.";
}

TEST_F(OpponentMatchTest, AMatchDoesNotMoveTheStoredArmies)
{
    Fight(weak, strong);
    EXPECT_TRUE(StandsOnLowerHalf(*weak, board));
    EXPECT_TRUE(StandsOnLowerHalf(*strong, board)) << "Only a copy of the second army moves to the upper half.";
}

TEST_F(OpponentMatchTest, MirroredArmiesFightTheSameMatch)
{
    const MatchOutcome outcome = Fight(weak, strong);
    EXPECT_FALSE(outcome.FirstPlayerWon);

    const Ref<ArmyData> mirroredWeak = MirrorFormation(*weak, board);
    const Ref<ArmyData> mirroredStrong = MirrorFormation(*strong, board);
    const std::tuple<const char*, Ref<ArmyData>, Ref<ArmyData>> cases[] = {
        {"the same armies again", weak, strong},
        {"the first army is mirrored", mirroredWeak, strong},
        {"the second army is mirrored", weak, mirroredStrong},
        {"both armies are mirrored", mirroredWeak, mirroredStrong},
    };
    for (const auto& [name, first, second] : cases)
        EXPECT_EQ(Fight(first, second).AliveChampionLevels, outcome.AliveChampionLevels) << name;
}

TEST_F(OpponentArmiesTest, MirroredStageChampionsKeepTheirBoost)
{
    const Config::ChampionCatalogEntry* anyChampion = &catalogs.champions.entries.front();
    Config::BattleStageConfig stage;
    stage.arena = catalogs.ArenasCatalog->GetEntry("arena");
    stage.opponentStatsAdjustments.healthBoost = 1;
    stage.champions = {
        {.champion = anyChampion, .position = {1, 3}, .statsAdjustment = {.healthBoost = 10}},
        {.champion = anyChampion, .position = {5, 0}, .statsAdjustment = {.healthBoost = 20}},
    };
    // On the upper half, (1, 3) becomes (5, 6), and (5, 0) becomes (1, 9).
    EXPECT_EQ(GetStageEnemyAdjustments(stage, 5, 6).healthBoost, 1 + 10);
    EXPECT_EQ(GetStageEnemyAdjustments(stage, 1, 9).healthBoost, 1 + 20);
    EXPECT_EQ(GetStageEnemyAdjustments(stage, 3, 7).healthBoost, 1)
        << "A summoned champion only gets the boost of the stage.";
}

TEST_F(ArmyBalancerTest, OpponentsFitThePlayersProgress)
{
    const Ref<TournamentOpponentData> opponent =
        MakeOpponent({{"warden", "duelist"}, {"duelist", "warden", "archer", "bomber", "lancer", "shade"}});
    balancer.BalanceOpponent(parameters, *opponent, first);
    for (const auto& battle : opponent->Battles)
    {
        ExpectNoChampionOrTileTwice(*battle->Army);
        EXPECT_EQ(battle->Army->Champions.size(), UsualArmySize);
        EXPECT_EQ(battle->Army->Hero->Level, 1 + 1)
            << "The hero had level 1. For the difficulty 0.5, the offset is halfway between -2 and 4.";
    }
    EXPECT_EQ(opponent->PowerLevel, 30) << "50 % more than the usual 20";
}

TEST_F(ArmyBalancerTest, AChampionHasTheSameLevelInAllBattles)
{
    const Ref<TournamentOpponentData> opponent =
        MakeOpponent({{"warden", "duelist", "archer", "bomber"}, {"bomber", "archer", "duelist", "warden"}});
    balancer.BalanceOpponent(parameters, *opponent, first);
    const auto& champions = opponent->Battles[0]->Army->Champions;
    const auto& reversed = opponent->Battles[1]->Army->Champions;
    ASSERT_GT(champions[0]->Level, champions[3]->Level) << "The first champions of an army get higher levels.";
    EXPECT_EQ(champions[0]->Level, reversed[3]->Level) << "warden";
    EXPECT_EQ(champions[1]->Level, reversed[2]->Level) << "duelist";
    EXPECT_EQ(champions[2]->Level, reversed[1]->Level) << "archer";
    EXPECT_EQ(champions[3]->Level, reversed[0]->Level) << "bomber";
}

TEST_F(ArmyBalancerTest, AnEmptyArmyIsFilled)
{
    const Ref<ArmyData> army = Testing::MakeArmy("captain", {}, /*isUpper=*/false);
    balancer.BalanceArmySize(parameters, *army);
    EXPECT_EQ(army->Champions.size(), UsualArmySize);
}

TEST_F(ChampionsStaminaTest, RareChampionsGetMoreBattles)
{
    struct Case
    {
        const char* name;
        int battles;
        std::vector<int> expected; // for the common, the rare and the mythic champion, with the weights 1, 2 and 4
        float factor = 1;
        int maximum = 9;
    };
    const Case cases[] = {
        {"by weight", 7, {1, 2, 4}},
        {"the rare and the mythic champion have an equal right to the last battle, so the first one gets it", 5,
            {1, 2, 2}},
        {"at least one battle for each champion", 6, {1, 1, 1}, /*factor=*/0},
        {"half of nine battles is 4.5, which is rounded to the even number 4", 9, {1, 1, 2}, /*factor=*/0.5f},
        {"no champion above the maximum", 100, {2, 2, 2}, /*factor=*/1, /*maximum=*/2},
    };
    for (const auto& [name, battles, expected, factor, maximum] : cases)
    {
        config.StaminaFactor = factor;
        config.MaxStaminaPerUnit = maximum;
        EXPECT_EQ(DistributeBattles(battles), expected) << name;
    }
}

}
