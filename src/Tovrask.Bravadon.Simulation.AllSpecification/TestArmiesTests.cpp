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

TEST(TestArmiesTest, UseEveryKindOfEffect)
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

    const RecordTable* const families[] = {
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
    for (const RecordTable* family : families)
        for (size_t i = 0; i < family->classCount; ++i)
            EXPECT_TRUE(classes.contains(family->classes[i]))
                << family->classes[i]->name << " is not used by the test armies";
}

TEST(TestArmiesTest, AreLinkedAndNamed)
{
    const ChampionSpecification& warden = *TestArmies().GetChampionById("warden");
    EXPECT_EQ(warden.ClassSpecification, TestArmies().GetClassById("Guard"));
    EXPECT_EQ(warden.AttackSpecification->Guid, "champions.warden.AttackSpecification");
    EXPECT_EQ(warden.GetLeveledHealth(10), SingleFix(4000));
    EXPECT_EQ(TestArmies().GetClassOrOriginById("Dusk")->Guid, "origins.Dusk");
    EXPECT_THROW(TestArmies().GetClassOrOriginById("Sky"), ArgumentException);
    EXPECT_THROW(TestArmies().GetChampionById("nobody"), KeyNotFoundException);
}

TEST(AuthorRulesTest, FindWhatWouldBreakABattle)
{
    // Each case has one rule of a triggered ability.
    const std::tuple<const char*, const char*, const char*> cases[] = {
        {"a correct rule",
            R"({"StartTrigger": {"$type": "TimerTriggerSpecification"}, "Receiver": {"$type": "EnemyReceiver"}})", ""},
        {"no champion causes the trigger of a timer",
            R"({"StartTrigger": {"$type": "TimerTriggerSpecification"}, "Receiver": {"$type": "TriggerSourceReceiver"}})",
            "names no champion"},
        {"no enemy at battle start",
            R"({"StartTrigger": {"$type": "PassiveTriggerSpecification"}, "Receiver": {"$type": "EnemyReceiver"}})",
            "no champion has an enemy"},
        {"SelfReceiver outside of a modifier",
            R"({"StartTrigger": {"$type": "TimerTriggerSpecification"}, "Receiver": {"$type": "SelfReceiver"}})",
            "SelfReceiver"},
        {"healing for a hero, who has no health in a battle",
            R"({"StartTrigger": {"$type": "TimerTriggerSpecification"}, "Receiver": {"$type": "HeroReceiver"}, "Modifiers": [
                {"$type": "HealModifierSpecification", "PercentageGainValue": {}}]})",
            "Only champions can receive this"},
        {"healing for a hero, given by another effect",
            R"({"StartTrigger": {"$type": "TimerTriggerSpecification"}, "Receiver": {"$type": "EnemyReceiver"}, "Modifiers": [
                {"$type": "ApplyOnTileChangeModifierSpecification", "OnTileChangeModifiers": {
                 "ReceiverSpecification": {"$type": "HeroReceiver"},
                 "ModifierSpecification": {"$type": "HealModifierSpecification", "PercentageGainValue": {}}}}]})",
            "Only champions can receive this"},
        {"a condition about the health that a hero does not have",
            R"({"StartTrigger": {"$type": "TimerTriggerSpecification"}, "Receiver": {"$type": "HeroReceiver"},
                "Conditions": [{"$type": "HealthThresholdSpecification"}]})",
            "Only champions can meet this"},
        {"the companions of a poison last as long",
            R"({"StartTrigger": {"$type": "TimerTriggerSpecification"}, "Receiver": {"$type": "EnemyReceiver"}, "Modifiers": [
                {"$type": "PoisonModifierSpecification", "Lifetime": "OverTime", "Duration": 2,
                 "InstantDamageModifier": {"Lifetime": "OverTime", "Duration": 3, "MaxHealthDamagePercentage": {}},
                 "HealStatusModifierSpecification": {"PercentageGainValue": {}}}]})",
            "inside a poison"},
        {"an effect without its most important value",
            R"({"StartTrigger": {"$type": "TimerTriggerSpecification"}, "Receiver": {"$type": "EnemyReceiver"}, "Modifiers": [
                {"$type": "ReplaceChampionModifierSpecification", "Lifetime": "OverTime", "Duration": 2}]})",
            "UnitToSpawn is missing"},
        {"a hook that is cut off",
            R"({"StartTrigger": {"$type": "TimerTriggerSpecification"}, "Receiver": {"$type": "EnemyReceiver"}, "Modifiers": [
                {"$type": "HookModifierSpecification", "Lifetime": "OverTime", "Duration": 2, "HookLaunchSpeed": 12,
                 "HookPullSpeed": 5}]})",
            "enough for its delay"},
        {"a duration that has no effect",
            R"({"StartTrigger": {"$type": "TimerTriggerSpecification"}, "Receiver": {"$type": "EnemyReceiver"}, "Modifiers": [
                {"$type": "StunModifierSpecification", "Lifetime": "Endless", "Duration": 2}]})",
            "the lifetime OverTime"},
        {"a projectile faster than its steps",
            R"({"StartTrigger": {"$type": "TimerTriggerSpecification"}, "Receiver": {"$type": "EnemyReceiver"}, "Modifiers": [
                {"$type": "InstantAttackModifierSpecification", "AttackSpecification": {"$type": "RangeAttackSpecification",
                 "Receiver": {"$type": "EnemyReceiver"}, "ProjectileSpecification": {"Speed": 13}}}]})",
            "at most 12"},
        {"a hazard that does nothing",
            R"({"StartTrigger": {"$type": "TimerTriggerSpecification"}, "Receiver": {"$type": "EnemyReceiver"}, "Modifiers": [
                {"$type": "SpawnTileModifierUnitModifierSpecification", "TileModifierUnitSpecification": {},
                 "TileReceiverSpecification": {"$type": "BackLineTileModifierReceiver", "NumberOfRows": 1}}]})",
            "A hazard needs"},
        {"a storm that covers no tile",
            R"({"StartTrigger": {"$type": "TimerTriggerSpecification"}, "Receiver": {"$type": "EnemyReceiver"}, "Modifiers": [
                {"$type": "SpawnTileModifierUnitModifierSpecification", "TileModifierUnitSpecification": {"CollisionSpecification": {}},
                 "TileReceiverSpecification": {"$type": "BackLineTileModifierReceiver"}}]})",
            "at least one row"},
        {"a bow without arrows",
            R"({"StartTrigger": {"$type": "TimerTriggerSpecification"}, "Receiver": {"$type": "EnemyReceiver"}, "Modifiers": [
                {"$type": "InstantAttackModifierSpecification", "AttackSpecification": {"$type": "RangeAttackSpecification",
                 "Receiver": {"$type": "EnemyReceiver"}}}]})",
            "needs a projectile"},
        {"a hero's strength for the champion that is hit",
            R"({"StartTrigger": {"$type": "TimerTriggerSpecification"}, "Receiver": {"$type": "EnemyReceiver"}, "Modifiers": [
                {"$type": "InstantAttackModifierSpecification", "AttackSpecification": {"$type": "MeleeAttackSpecification",
                 "Receiver": {"$type": "EnemyReceiver"}, "HitModifiers": [{"$type": "HeroPowerModifier"}]}}]})",
            "Only heroes can receive this"},
        {"an added ability without a receiver",
            R"({"StartTrigger": {"$type": "TimerTriggerSpecification"}, "Receiver": {"$type": "EnemyReceiver"}, "Modifiers": [
                {"$type": "AddAbilityModifierSpecification", "AbilityToAdd": {"$type": "PassiveAbilitySpecification",
                 "AbilityModifiers": [{"StartTrigger": {"$type": "TimerTriggerSpecification"}}]}}]})",
            "A rule needs a receiver"},
        {"an ability that some champions do not have",
            R"({"StartTrigger": {"$type": "TimerTriggerSpecification"}, "Receiver": {"$type": "EnemyReceiver"}, "Modifiers": [
                {"$type": "ActivateAbilityModifierSpecification"}]})",
            "HasActiveAbility"},
    };
    for (const auto& [name, rule, expected] : cases)
    {
        AssetLinks links;
        const Ref<ChampionSpecification> champion = ReadJson<ChampionSpecification>(
            std::string(
                R"({"SpecialAbilitySpecification": {"$type": "TriggeredAbilitySpecification", "AbilityModifiers": [)") +
                rule + "]}}",
            {.refuseUnknown = true}, links, "champion");
        champion->LevelMultipliers = TestArmies().GetChampionById("warden")->LevelMultipliers;
        champion->AttackSpecification = TestArmies().GetChampionById("warden")->AttackSpecification;
        champion->ClassSpecification = TestArmies().GetClassById("Guard");
        champion->OriginSpecification = TestArmies().GetOriginById("Tide");
        AllSpecifications specifications;
        specifications.AllBoards = TestArmies().AllBoards;
        specifications.AllChampions.Add("champion", champion.Get());

        const std::vector<std::string> mistakes = FindAuthorMistakes(specifications);
        ASSERT_EQ(mistakes.size(), *expected ? 1 : 0) << name << (mistakes.empty() ? "" : ": " + mistakes.back());
        if (*expected)
            EXPECT_NE(mistakes[0].find(expected), std::string::npos) << name << ": " << mistakes[0];
    }
}

}

}
