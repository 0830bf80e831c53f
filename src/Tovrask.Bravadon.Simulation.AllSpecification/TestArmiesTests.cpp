#include "Tovrask.Bravadon.Simulation.AllSpecification/TestArmies.h"

#include "Tovrask.Bravadon.Simulation.AllSpecification/AuthorRules.h"
#include "Tovrask.Bravadon.Simulation.AllSpecification/SpecificationFiles.h"
#include "Tovrask.Bravadon.Simulation/Data/ArtifactSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/AttackSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/BattleParams.h"
#include "Tovrask.Bravadon.Simulation/Data/ChampionSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/Conditions/ConditionSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/DurationModifiers/DurationSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/GameModeSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/HeroSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/ModifierTriggers/ModifierTriggerSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/AfterDamageModifier.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierSpecificationBase.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierValues.h"
#include "Tovrask.Bravadon.Simulation/Data/ProjectileSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/Receivers/ReceiverSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/SynergyBase.h"
#include "Tovrask.Bravadon.Simulation/Data/SynergySpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/TileModifierReceivers/TileModifierReceiverSpecification.h"

#include <gtest/gtest.h>

#include <set>

namespace Tovrask::Bravadon::Simulation
{

namespace
{

// Collects the classes of a specification and of everything that it refers to.
void CollectClasses(const Record* record, std::set<const Record*>& seen, std::set<const RecordTable*>& classes)
{
    if (!record || !seen.insert(record).second)
        return;
    classes.insert(&record->GetRecordTable());
    ForEachAuthored(*record, [&](const Record& referred) { CollectClasses(&referred, seen, classes); });
}

// Returns the classes of everything in the test armies.
std::set<const RecordTable*> GetUsedClasses()
{
    std::set<const Record*> seen;
    std::set<const RecordTable*> classes;
    const auto collect = [&](const auto& table)
    {
        for (const auto [id, specification] : table)
            CollectClasses(specification, seen, classes);
    };
    collect(TestArmies().AllChampions);
    collect(TestArmies().AllHeroes);
    collect(TestArmies().AllArtifacts);
    collect(TestArmies().AllSynergies);
    collect(TestArmies().AllBattleModifiers);
    collect(TestArmies().GameModeSpecifications);
    return classes;
}

// Many tests play battles with the test armies. Effects that these armies do not use would be missing in all of these
// battles.
TEST(TestArmiesTest, UseEveryKindOfEffect)
{
    // Each of these classes is the base of one kind of effect, condition or receiver.
    const RecordTable* const baseClasses[] = {
        &ModifierSpecificationBase::recordTable,
        &ModifierTriggerSpecification::recordTable,
        &ConditionSpecification::recordTable,
        &ReceiverSpecification::recordTable,
        &TileModifierReceiverSpecification::recordTable,
        &DurationSpecification::recordTable,
        &ValueModifier::recordTable,
        &AttackSpecification::recordTable,
        &ProjectileSpecification::recordTable,
        &AfterDamageModifier::recordTable,
        &GameModeSpecification::recordTable,
    };
    const std::set<const RecordTable*> usedClasses = GetUsedClasses();
    for (const RecordTable* baseClass : baseClasses)
        for (const RecordTable* derived : std::span(baseClass->classes, baseClass->classCount))
            EXPECT_TRUE(usedClasses.contains(derived)) << "The test armies do not use " << derived->name << ".";
}

TEST(TestArmiesTest, SpecificationsReferToEachOther)
{
    const ChampionSpecification& warden = *TestArmies().GetChampionById("warden");
    EXPECT_EQ(warden.ClassSpecification, TestArmies().GetClassById("Guard"));
    EXPECT_EQ(warden.GetLeveledHealth(10), SingleFix(4000)) << "The level table doubles the 2000 health at level 10.";
}

TEST(TestArmiesTest, SpecificationsAreNamedAfterTheirPath)
{
    EXPECT_EQ(TestArmies().GetClassOrOriginById("Dusk")->Guid, "origins.Dusk");
    EXPECT_EQ(
        TestArmies().GetChampionById("warden")->AttackSpecification->Guid, "champions.warden.AttackSpecification");
}

TEST(TestArmiesTest, UnknownIdsAreRefused)
{
    EXPECT_THROW(TestArmies().GetClassOrOriginById("unknown"), ArgumentException);
    EXPECT_THROW(TestArmies().GetChampionById("unknown"), KeyNotFoundException);
}

// Returns a rule of an ability: when its timer ends, the champion's enemy receives the modifier.
std::string GiveToEnemy(const std::string& modifier)
{
    return R"({"StartTrigger": {"$type": "TimerTriggerSpecification"}, "Receiver": {"$type": "EnemyReceiver"},
               "Modifiers": [)" +
           modifier + "]}";
}

// Returns the mistakes of a champion whose ability has this rule.
std::vector<std::string> FindMistakes(const std::string& rule)
{
    AssetLinks links;
    const Ref<ChampionSpecification> champion = ReadJson<ChampionSpecification>(
        R"({"SpecialAbilitySpecification": {"$type": "TriggeredAbilitySpecification", "AbilityModifiers": [)" + rule +
            "]}}",
        {.refuseUnknown = true}, links, "champion");
    // Without these parts, there would be more mistakes.
    champion->LevelMultipliers = TestArmies().GetChampionById("warden")->LevelMultipliers;
    champion->AttackSpecification = TestArmies().GetChampionById("warden")->AttackSpecification;
    champion->ClassSpecification = TestArmies().GetClassById("Guard");
    champion->OriginSpecification = TestArmies().GetOriginById("Tide");
    AllSpecifications specifications;
    specifications.AllBoards = TestArmies().AllBoards;
    specifications.AllChampions.Add("champion", champion.Get());
    return FindAuthorMistakes(specifications);
}

struct FaultyRule
{
    const char* name;
    std::string rule;
    std::string message; // a part of the expected message
};

void ExpectOneMistakeEach(const std::vector<FaultyRule>& rules)
{
    for (const auto& [name, rule, message] : rules)
    {
        const std::vector<std::string> mistakes = FindMistakes(rule);
        ASSERT_EQ(mistakes.size(), 1u) << name << (mistakes.empty() ? "" : ": " + mistakes.back());
        EXPECT_NE(mistakes[0].find(message), std::string::npos) << name << ": " << mistakes[0];
    }
}

TEST(AuthorRulesTest, ACorrectRuleHasNoMistake)
{
    EXPECT_EQ(FindMistakes(R"({"StartTrigger": {"$type": "TimerTriggerSpecification"},
                               "Receiver": {"$type": "EnemyReceiver"}})"),
        std::vector<std::string>());
}

TEST(AuthorRulesTest, ARuleNeedsAReceiver)
{
    ExpectOneMistakeEach({
        {"no champion causes the trigger of a timer",
            R"({"StartTrigger": {"$type": "TimerTriggerSpecification"}, "Receiver": {"$type": "TriggerSourceReceiver"}})",
            "names no champion"},
        {"no enemy at battle start",
            R"({"StartTrigger": {"$type": "PassiveTriggerSpecification"}, "Receiver": {"$type": "EnemyReceiver"}})",
            "no champion has an enemy"},
        {"SelfReceiver outside of a modifier",
            R"({"StartTrigger": {"$type": "TimerTriggerSpecification"}, "Receiver": {"$type": "SelfReceiver"}})",
            "A rule needs a receiver, but not a SelfReceiver"},
        {"an added ability without a receiver", GiveToEnemy(R"({
                "$type": "AddAbilityModifierSpecification", "AbilityToAdd": {
                    "$type": "PassiveAbilitySpecification",
                    "AbilityModifiers": [{"StartTrigger": {"$type": "TimerTriggerSpecification"}}]}})"),
            "A rule needs a receiver"},
    });
}

TEST(AuthorRulesTest, AnEffectMustSuitItsReceiver)
{
    ExpectOneMistakeEach({
        {"healing for a hero, which has no health in a battle",
            R"({"StartTrigger": {"$type": "TimerTriggerSpecification"}, "Receiver": {"$type": "HeroReceiver"},
                "Modifiers": [{"$type": "HealModifierSpecification", "PercentageGainValue": {}}]})",
            "Only champions can receive this"},
        {"healing for a hero, given by another effect", GiveToEnemy(R"({
                "$type": "ApplyOnTileChangeModifierSpecification", "OnTileChangeModifiers": {
                    "ReceiverSpecification": {"$type": "HeroReceiver"},
                    "ModifierSpecification": {"$type": "HealModifierSpecification", "PercentageGainValue": {}}}})"),
            "Only champions can receive this"},
        {"a condition about the health that a hero does not have",
            R"({"StartTrigger": {"$type": "TimerTriggerSpecification"}, "Receiver": {"$type": "HeroReceiver"},
                "Conditions": [{"$type": "HealthThresholdSpecification"}]})",
            "Only champions can meet this"},
        {"an effect for heroes, given to the champion that is hit", GiveToEnemy(R"({
                "$type": "InstantAttackModifierSpecification", "AttackSpecification": {
                    "$type": "MeleeAttackSpecification", "Receiver": {"$type": "EnemyReceiver"},
                    "HitModifiers": [{"$type": "HeroPowerModifier"}]}})"),
            "Only heroes can receive this"},
        {"activating an ability that some champions do not have", GiveToEnemy(R"({
                "$type": "ActivateAbilityModifierSpecification"})"),
            "The receivers of this modifier need a HasActiveAbilityConditionSpecification."},
    });
}

TEST(AuthorRulesTest, AnEffectNeedsPossibleTimesAndSpeeds)
{
    ExpectOneMistakeEach({
        {"damage that lasts longer than its poison", GiveToEnemy(R"({
                "$type": "PoisonModifierSpecification", "Lifetime": "OverTime", "Duration": 2,
                "InstantDamageModifier": {"Lifetime": "OverTime", "Duration": 3, "MaxHealthDamagePercentage": {}},
                "HealStatusModifierSpecification": {"PercentageGainValue": {}}})"),
            "inside a poison"},
        {"a hook that ends on its way back", GiveToEnemy(R"({
                "$type": "HookModifierSpecification", "Lifetime": "OverTime", "Duration": 2,
                "HookLaunchSpeed": 12, "HookPullSpeed": 5})"),
            "enough for its delay"},
        {"an endless effect with a duration", GiveToEnemy(R"({
                "$type": "StunModifierSpecification", "Lifetime": "Endless", "Duration": 2})"),
            "the lifetime OverTime"},
        {"a projectile that may fly over its target", GiveToEnemy(R"({
                "$type": "InstantAttackModifierSpecification", "AttackSpecification": {
                    "$type": "RangeAttackSpecification", "Receiver": {"$type": "EnemyReceiver"},
                    "ProjectileSpecification": {"Speed": 13}}})"),
            "at most 12"},
    });
}

TEST(AuthorRulesTest, AnEffectNeedsAllItsParts)
{
    ExpectOneMistakeEach({
        {"a transformation without the new champion", GiveToEnemy(R"({
                "$type": "ReplaceChampionModifierSpecification", "Lifetime": "OverTime", "Duration": 2})"),
            "UnitToSpawn is missing"},
        {"a ranged attack without a projectile", GiveToEnemy(R"({
                "$type": "InstantAttackModifierSpecification", "AttackSpecification": {
                    "$type": "RangeAttackSpecification", "Receiver": {"$type": "EnemyReceiver"}}})"),
            "needs a projectile"},
        {"a hazard that does nothing", GiveToEnemy(R"({
                "$type": "SpawnTileModifierUnitModifierSpecification", "TileModifierUnitSpecification": {},
                "TileReceiverSpecification": {"$type": "BackLineTileModifierReceiver", "NumberOfRows": 1}})"),
            "A hazard needs"},
        {"a hazard that covers no tile", GiveToEnemy(R"({
                "$type": "SpawnTileModifierUnitModifierSpecification",
                "TileModifierUnitSpecification": {"CollisionSpecification": {}},
                "TileReceiverSpecification": {"$type": "BackLineTileModifierReceiver"}})"),
            "at least one row"},
    });
}

}

}
