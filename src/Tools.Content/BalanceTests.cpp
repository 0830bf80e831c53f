#include "Tools.Content/AuthoredGame.h"
#include "Tovrask.Bravadon.Config/Battles/AllSpecificationsProvider.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/States/StartupStateConfig.h"
#include "Tovrask.Bravadon.Simulation.Balancing/MixedBattles.h"
#include "Tovrask.Bravadon.Simulation.Balancing/ReplayPlayer.h"
#include "Tovrask.Bravadon.Simulation.Balancing/WinRates.h"
#include "Tovrask.Bravadon.Simulation/Components/Events.h"
#include "Tovrask.Bravadon.Simulation/WorldQueries.h"

#include <gtest/gtest.h>

#include <set>

namespace Content
{

namespace
{

using namespace Base;
using namespace Tovrask::Bravadon::Simulation;
using namespace Tovrask::Bravadon::Simulation::ReplayStorage;

constexpr int TicksPerSecond = 60;

// The champions get so much health that every ability is used several times.
Ref<Army> ArmyOf(const std::vector<std::string>& champions, int row)
{
    const Ref<Army> army = New<Army>();
    for (int column = 1; const std::string& id : champions)
    {
        const Ref<Champion> champion = New<Champion>();
        champion->ChampionId = id;
        champion->Level = 1;
        champion->BoardPosition = {column++, row};
        champion->StatsAdjustments = New<ChampionStatsAdjustments>();
        champion->StatsAdjustments->HealthPercentage = 400;
        army->Champions.Add(champion);
    }
    return army;
}

struct SeenInBattle
{
    StatusEffects onAllies = StatusEffects::None;
    StatusEffects onEnemies = StatusEffects::None;
    int casts = 0;
    int minions = 0;
    int64_t abilityDamage = 0;
    int64_t healing = 0;
};

// Returns a battle with this champion. The champions around it only have their weapons and area attacks.
Ref<Replay> BattleWith(const std::string& id)
{
    const Ref<Replay> replay = New<Replay>();
    replay->BoardId = "EmpireArena";
    replay->SimulationInfo = New<SimulationInfo>();
    replay->SimulationInfo->TicksPerSeconds = TicksPerSecond;
    replay->TeamA = ArmyOf({"EmpireBlademaster", id, "EmpireRanger"}, 3);
    replay->TeamB = ArmyOf({"EmpireRanger", "EmpireBlademaster", "EmpireRanger"}, 5);
    return replay;
}

void AddArtifact(Army& army, const char* id)
{
    const Ref<Artifact> artifact = New<Artifact>();
    artifact->ArtifactId = id;
    artifact->Count = 1;
    army.Artifacts.Add(artifact);
}

// Plays the battle with this champion.
SeenInBattle WatchBattle(const std::string& id)
{
    SeenInBattle seen;
    ReplayPlayer player(BattleWith(id), AuthoredSpecifications());
    World& world = player.BattleSimulation.SimulationSystemData.EcsWorld;
    const ChampionComponent& watched = *GetAllChampions(world).TryGet(1);
    player.OnTick = [&]
    {
        for (const ChampionComponent& champion : GetAllChampions(world))
            (champion.BaseTeam == player.TeamA ? seen.onAllies : seen.onEnemies) |= champion.Status.CurrentEffects;
        seen.minions = std::max(seen.minions, player.TeamA->AliveMinionsCounter);
    };
    player.PlayBattleSimulation(WinRates::LongestBattleInSeconds);
    seen.casts = watched.AbilityActivationCount;
    seen.abilityDamage = watched.Statistics->AbilityDamage;
    seen.healing = watched.Statistics->HealingDone;
    return seen;
}

// Walking champions may cross tiles that others have taken. Therefore only standing champions count.
bool DoStandingChampionsShareATile(World& world)
{
    std::set<const BoardTile*> taken;
    for (const ChampionComponent& champion : GetAllChampions(world))
    {
        const bool isStanding = !champion.IsDead() && champion.Position() == champion.Tile->WorldPosition;
        if (isStanding && !taken.insert(champion.Tile).second)
            return true;
    }
    return false;
}

bool IsAnyChampionDominated(World& world)
{
    for (const ChampionComponent& champion : GetAllChampions(world))
        if (champion.Team != champion.BaseTeam)
            return true;
    return false;
}

// Also contains the giants, which GetAllSpecifications leaves out.
AllSpecifications SpecificationsWithGiants(const Tovrask::Bravadon::Config::Catalogs& catalogs)
{
    AllSpecifications specifications =
        Tovrask::Bravadon::Config::GetAllSpecifications(catalogs, Need(AuthoredGame().battleSpecificationConfig));
    for (const auto* giant : Need(catalogs.OverrideChampionsCatalog).entries)
        specifications.AllChampions.Add(giant->id, &giant->Specification());
    return specifications;
}

// Returns the distance in tiles of each hit in this tick with a weapon that only reaches the next tile.
std::vector<Fix> DistancesOfSwordHits(World& world)
{
    std::vector<Fix> distances;
    for (const ChampionDamageEventComponent& hit : world.GetFilter<ChampionDamageEventComponent>())
    {
        const auto* striker = TryAs<ChampionComponent>(hit.Instigator);
        if (hit.IsAutoAttack && striker && striker->IsValid() && striker->Status.AttackRange == 1)
            distances.push_back(TileDistanceProvider::Chebyshev(*striker->Tile, *hit.Target->Tile));
    }
    return distances;
}

// Returns the damage that the champion does with the first strike of its ability.
double FirstStrikeOfAbility(const char* id, bool hasBanner)
{
    const Ref<Replay> replay = BattleWith(id);
    if (hasBanner)
        AddArtifact(*replay->TeamA, "Banner");
    ReplayPlayer player(replay, AuthoredSpecifications());
    World& world = player.BattleSimulation.SimulationSystemData.EcsWorld;
    const ChampionComponent& striker = *GetAllChampions(world).TryGet(1);
    double strike = 0;
    player.OnTick = [&]
    {
        for (const ChampionDamageEventComponent& hit : world.GetFilter<ChampionDamageEventComponent>())
            if (strike == 0 && hit.Instigator == &striker && !hit.IsAutoAttack)
                strike = hit.Amount.AsDoubleUnsafe();
    };
    player.PlayBattleSimulation(WinRates::LongestBattleInSeconds);
    return strike;
}

// Returns a battle with this hero. The Marshal's Baton is an artifact that strengthens heroes.
Ref<Replay> BattleOfHero(const char* id, bool hasBaton)
{
    const Ref<Replay> replay = BattleWith("EmpireKnight");
    replay->TeamA->Hero = New<Hero>();
    replay->TeamA->Hero->HeroId = id;
    replay->TeamA->Hero->Level = 1;
    if (hasBaton)
        AddArtifact(*replay->TeamA, "MarshalBaton");
    return replay;
}

}

TEST(Balance, MixedBattlesAreFairAndHaveTheUsualLength)
{
    WinRates battles;
    battles.PlayMixedBattles(AuthoredSpecifications(), /*first=*/0, /*count=*/300);
    EXPECT_TRUE(battles.Problems().empty()) << battles.Problems().front();

    // No champion, hero, artifact, synergy or side wins or loses too often.
    for (const auto& [name, rate] : battles.Rates())
    {
        EXPECT_GT(rate.WinPercentage(), 20) << name.first << " " << name.second;
        EXPECT_LT(rate.WinPercentage(), 80) << name.first << " " << name.second;
    }

    EXPECT_GT(battles.PercentageOfBattlesWithin(/*fromSeconds=*/15, /*toSeconds=*/45), 70);
}

// In these two battles, a hook pulls its target towards a tile that another champion has taken.
TEST(Balance, NoTwoChampionsFightOnOneTile)
{
    for (const int number : {644, 853})
    {
        ReplayPlayer player(MakeMixedBattle(AuthoredSpecifications(), number), AuthoredSpecifications());
        World& world = player.BattleSimulation.SimulationSystemData.EcsWorld;
        bool wasTileShared = false;
        player.OnTick = [&] { wasTileShared |= DoStandingChampionsShareATile(world); };
        player.PlayBattleSimulation(WinRates::LongestBattleInSeconds);
        EXPECT_FALSE(wasTileShared) << "battle " << number;
    }
}

TEST(Balance, AbilitiesCauseTheirStatusEffects)
{
    using enum StatusEffects;
    struct Case
    {
        const char* champion;
        StatusEffects onAllies; // includes the champion itself
        StatusEffects onEnemies;
    };
    const Case cases[] = {
        {"EmpireKnight", Taunt, None},
        {"UndeadRanger", None, Poison},
        {"ForestAssassin", Stealth, None},
        {"ForestBlademaster", None, Root},
        {"LightKnight", Invulnerable | Aura, None},
        {"LightPriest", Resurrect, None},
        {"LightSorcerer", None, Blinded},
        {"LavaKnight", Reflect, Fire},
        {"LavaAssassin", None, Explode},
        {"LavaPriest", Enrage, None},
        {"IceKnight", None, Knockback | SlowDown},
        {"IceRanger", None, Freeze},
        {"IceSorcerer", None, SlowDown},
        {"ShadowAssassin", Undying, None},
        {"ShadowSorcerer", None, MindControl},
        {"ShadowPriest", None, Fear | BlockHealing},
        {"DesertBlademaster", None, Knockup},
        {"DesertRanger", None, Stun},
        {"DesertAssassin", None, Disarm | DeepWounds},
    };
    for (const auto& [champion, onAllies, onEnemies] : cases)
    {
        const SeenInBattle seen = WatchBattle(champion);
        EXPECT_GE(seen.casts, 3) << champion << " uses the ability several times.";
        EXPECT_TRUE(HasEffect(seen.onAllies, onAllies)) << champion;
        EXPECT_TRUE(HasEffect(seen.onEnemies, onEnemies)) << champion;
    }
}

TEST(Balance, OtherAbilitiesDamageHealOrSummon)
{
    EXPECT_GT(WatchBattle("EmpireBlademaster").abilityDamage, 0);
    EXPECT_GT(WatchBattle("EmpireRanger").abilityDamage, 0);
    EXPECT_GT(WatchBattle("UndeadBlademaster").healing, 0);
    EXPECT_GT(WatchBattle("ForestPriest").healing, 0);
    EXPECT_EQ(WatchBattle("UndeadSorcerer").minions, 2) << "She summons two skeletons.";
}

// His ability keeps him alive without health for this time.
TEST(Balance, ShadowAssassinDiesThreeSecondsAfterADeadlyBlow)
{
    const Ref<Replay> replay = BattleWith("ShadowAssassin");
    replay->TeamA->Champions = {replay->TeamA->Champions[1]}; // He fights alone.
    ReplayPlayer player(replay, AuthoredSpecifications());
    const ChampionComponent& assassin =
        *GetAllChampions(player.BattleSimulation.SimulationSystemData.EcsWorld).TryGet(0);
    double secondsWithoutHealth = 0;
    player.OnTick = [&]
    {
        if (!assassin.IsDead() && assassin.Health <= SingleFix::Epsilon)
            secondsWithoutHealth += 1.0 / TicksPerSecond;
    };
    player.PlayBattleSimulation(WinRates::LongestBattleInSeconds);
    EXPECT_NEAR(secondsWithoutHealth, 3, 0.05);
}

// A dominated giant would fight for the other side. The battle against it would then count as won.
TEST(Balance, GiantsCannotBeDominated)
{
    const auto& catalogs = Need(AuthoredGame().catalogIndex);
    const AllSpecifications specifications = SpecificationsWithGiants(catalogs);
    for (const auto* giant : Need(catalogs.OverrideChampionsCatalog).entries)
    {
        const Ref<Replay> replay = BattleWith("ShadowSorcerer"); // Her ability dominates an enemy.
        replay->TeamB = ArmyOf({giant->id}, /*row=*/5);
        ReplayPlayer player(replay, specifications);
        World& world = player.BattleSimulation.SimulationSystemData.EcsWorld;
        bool wasDominated = false;
        player.OnTick = [&] { wasDominated |= IsAnyChampionDominated(world); };
        player.PlayBattleSimulation(WinRates::LongestBattleInSeconds);

        const ChampionComponent& sorcerer = *GetAllChampions(world).TryGet(1);
        EXPECT_GT(sorcerer.AbilityActivationCount, 0) << giant->id;
        EXPECT_FALSE(wasDominated) << giant->id;
    }
}

// A sword reaches the next tile. Its target may walk one tile farther before the strike lands.
TEST(Balance, SwordsHitAtMostTwoTilesAway)
{
    int hits = 0;
    for (int number = 0; number < 20; ++number)
    {
        ReplayPlayer player(MakeMixedBattle(AuthoredSpecifications(), number), AuthoredSpecifications());
        World& world = player.BattleSimulation.SimulationSystemData.EcsWorld;
        player.OnTick = [&]
        {
            for (const Fix distance : DistancesOfSwordHits(world))
            {
                ++hits;
                EXPECT_LE(distance, Fix(2)) << "battle " << number;
            }
        };
        player.PlayBattleSimulation(WinRates::LongestBattleInSeconds);
    }
    EXPECT_GT(hits, 0);
}

// The text of an ability may say "200% attack damage". It means the attack that the player sees, which includes the
// bonus of a banner. The test uses all champions with such an ability, except those of the empire. The army already has
// two champions of the empire. With a third champion of the empire, their synergy would give more attack, and the
// banner would count less.
TEST(Balance, DamageOfAbilitiesGrowsWithTheAttack)
{
    for (const char* champion : {"DesertAssassin", "DesertBlademaster", "DesertRanger", "IceKnight", "IceRanger",
             "LavaAssassin", "LightSorcerer", "ShadowAssassin"})
    {
        const double usual = FirstStrikeOfAbility(champion, /*hasBanner=*/false);
        const double withBanner = FirstStrikeOfAbility(champion, /*hasBanner=*/true);
        EXPECT_NEAR(withBanner / usual, 1.08, 0.01) << champion << ": A banner gives 8 % more attack.";
    }
}

TEST(Balance, ImpsExplodeWhenTheyDie)
{
    const Ref<Replay> replay = BattleWith("EmpireKnight");
    AddArtifact(*replay->TeamA, "EmberHorn"); // summons one imp
    ReplayPlayer player(replay, AuthoredSpecifications());
    const auto explosions =
        player.BattleSimulation.SimulationSystemData.EcsWorld.GetFilter<ChampionExplodedEventComponent>();
    int count = 0;
    player.OnTick = [&]
    {
        for (const ChampionExplodedEventComponent& explosion : explosions)
        {
            ++count;
            EXPECT_TRUE(explosion.Target->IsDead());
        }
    };
    player.PlayBattleSimulation(WinRates::LongestBattleInSeconds);
    EXPECT_EQ(count, 1);
}

TEST(Balance, BatonStrengthensThePassiveAbilityOfAHero)
{
    // The hero of the desert makes all allies attack faster.
    const auto attackRate = [](bool hasBaton)
    {
        ReplayPlayer player(BattleOfHero("DesertHero", hasBaton), AuthoredSpecifications());
        player.StartBattleSimulation();
        player.Tick(1);
        return GetAllChampions(player.BattleSimulation.SimulationSystemData.EcsWorld)
            .TryGet(0)
            ->Status.AttackRatePerSecond;
    };
    EXPECT_GT(attackRate(/*hasBaton=*/true), attackRate(/*hasBaton=*/false));
}

TEST(Balance, BatonStrengthensTheAttackOfAHero)
{
    const auto firstStrike = [](bool hasBaton)
    {
        ReplayPlayer player(BattleOfHero("ShadowHero", hasBaton), AuthoredSpecifications());
        const HeroComponent& hero =
            Need(GetTeamHero(player.BattleSimulation.SimulationSystemData.EcsWorld, *player.TeamA));
        player.StartBattleSimulation();
        while (hero.Statistics->TotalDamageDealt == 0)
            player.Tick(1);
        return static_cast<double>(hero.Statistics->TotalDamageDealt);
    };
    EXPECT_NEAR(firstStrike(/*hasBaton=*/true) / firstStrike(/*hasBaton=*/false), 1.8, 0.01)
        << "The baton counts as eight levels, and each level gives 10 % more attack.";
}

}
