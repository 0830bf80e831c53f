#include "Tovrask.Bravadon.Simulation/Components/Triggers.h"
#include "Tovrask.Bravadon.Simulation/Data/Abilities/AbilitySpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/HeroSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/LogicalModifiers/LogicalModifierSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierValues.h"
#include "Tovrask.Bravadon.Simulation/Data/Receivers/ReceiverSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/SynergySpecification.h"
#include "Tovrask.Bravadon.Simulation/Systems/GameModeSystem.h"
#include "Tovrask.Bravadon.Simulation/Systems/TriggerSystem.h"
#include "Tovrask.Bravadon.Simulation/Testing.h"

#include <deque>

namespace Tovrask::Bravadon::Simulation
{

namespace
{

// Records each receiver of a rule as "rule>receiver ".
struct Note : ModifierOf<Note>
{
    std::string* heard = nullptr;
    std::string name;

    void OnCreate(ModifierComponent& modifier, SimulationSystemData&, EntityFactory&) const override
    {
        *heard += name + ">" + modifier.Receiver->Id + " ";
    }
};

struct TriggerTest : BattleTest
{
    GameModeSystem gameMode{data, signals, factory};
    TriggerSystem triggers{data, signals, factory};
    std::deque<LogicalModifierSpecification> rules;
    std::deque<Note> notes;
    std::string heard;
    const InstigatorReceiver toInstigator;
    const TriggerSourceReceiver toSource;

    TriggerTest()
    {
        gameMode.PreInit();
        triggers.Init();
    }

    const LogicalModifierSpecification& MakeRule(
        const std::string& name, const ModifierTriggerSpecification& trigger, const ReceiverSpecification& receiver)
    {
        Note& note = notes.emplace_back();
        note.heard = &heard;
        note.name = name;
        LogicalModifierSpecification& rule = rules.emplace_back();
        rule.StartTrigger = &trigger;
        rule.Receiver = &receiver;
        rule.Modifiers = {&note};
        return rule;
    }
    void AddRule(const std::string& name, ModifierActorDataComponent& owner,
        const ModifierTriggerSpecification& trigger, const ReceiverSpecification& receiver)
    {
        factory.CreateLogicalModifier(&owner, nullptr, MakeRule(name, trigger, receiver));
    }

    ChampionComponent& AddChampion(const char* id, TeamComponent& team)
    {
        return factory.CreateChampion(0, 0, FixVec2::UnitY, &team, id, knight, 1);
    }
    BattleModifierComponent& AddBattleModifier(TeamComponent& team)
    {
        static const BattleModifierSpecification specification;
        BattleModifierComponent& battleModifier = factory.CreateBattleModifier(specification, team, 1, nullptr);
        battleModifier.Id = "battle";
        return battleModifier;
    }
    void Hit(ChampionComponent& champion, int amount)
    {
        attackSystem.ApplyDamage({.Damage = {.Target = &champion, .Amount = amount}});
    }
    std::string TakeHeard() { return std::exchange(heard, {}); }
};

}

TEST_F(TriggerTest, AttackTriggersFireForTheirOwnChampion)
{
    ChampionComponent& archer = AddChampion("archer", bottom);
    ChampionComponent& other = AddChampion("other", bottom);
    const FirstAttackTriggerSpecification first;
    const ChampionEveryAttackTriggerSpecification every;
    ChampionNAttacksTriggerSpecification everySecond;
    everySecond.NumberOfAttacks = 2;
    AddRule("every second", archer, everySecond, toSource);
    AddRule("every", archer, every, toSource);
    AddRule("first", archer, first, toInstigator);

    archer.AttackCount = 1;
    signals.OnChampionAttack.Raise(archer);
    EXPECT_EQ(TakeHeard(), "every>archer ");
    archer.AttackCount = 2;
    signals.OnChampionAttack.Raise(archer);
    EXPECT_EQ(TakeHeard(), "every second>archer every>archer ");
    signals.OnChampionFirstAttack.Raise(archer);
    EXPECT_EQ(TakeHeard(), "first>archer ");

    signals.OnChampionAttack.Raise(other);
    signals.OnChampionFirstAttack.Raise(other);
    EXPECT_EQ(TakeHeard(), "");
}

TEST_F(TriggerTest, DeathTriggersCountTheDead)
{
    std::vector<ChampionComponent*> team;
    for (const char* id : {"first", "second", "third", "fourth", "last"})
        team.push_back(&AddChampion(id, top));
    ChampionComponent& third = *team[2];
    ChampionComponent& last = *team[4];
    ChampionComponent& enemy = AddChampion("enemy", bottom);

    NChampionsDiedTriggerSpecification everySecondDeath;
    everySecondDeath.NumberOfChampions = 2;
    everySecondDeath.Repeat = everySecondDeath.ShouldBeEnemy = true;
    AddRule("every second death", enemy, everySecondDeath, toInstigator);
    ChampionDiedTriggerSpecification firstDeath;
    firstDeath.ShouldBeEnemy = firstDeath.TriggerOnlyOnce = true;
    AddRule("first death", enemy, firstDeath, toSource);
    ChampionDiedTriggerSpecification ownDeath;
    ownDeath.ThisChampion = ownDeath.TriggerOnlyOnce = true;
    AddRule("own death", third, ownDeath, toSource);
    HalfTeamDiedTriggerSpecification halfDead;
    AddRule("half dead", last, halfDead, toInstigator);
    NChampionsLeftAliveTriggerSpecification oneLeft;
    oneLeft.NumberOfChampions = 1;
    AddRule("one left", last, oneLeft, toInstigator);
    NChampionsLeftAliveTriggerSpecification nineLeft; // The team is smaller, so the trigger fires at the first death.
    nineLeft.NumberOfChampions = 9;
    AddRule("nine left", last, nineLeft, toInstigator);

    const std::pair<const char*, const char*> rulesAtEachDeath[] = {
        {"four are left", "first death>first nine left>last "},
        {"three are left", "every second death>enemy "},
        {"two are left", "half dead>last own death>third "},
        {"one is left", "every second death>enemy one left>last "},
        {"the whole team is dead, so no rule reacts", ""},
    };
    for (size_t i = 0; i < team.size(); ++i)
    {
        Hit(*team[i], 1000);
        EXPECT_EQ(TakeHeard(), rulesAtEachDeath[i].second) << rulesAtEachDeath[i].first;
    }
}

TEST_F(TriggerTest, HealthThresholdFiresOnce)
{
    ChampionComponent& champion = AddChampion("knight", bottom);
    HealthThresholdTriggerSpecification half;
    half.Threshold = SingleFix::_0_5;
    AddRule("half", champion, half, toInstigator);

    Hit(champion, 40);
    EXPECT_EQ(TakeHeard(), "");
    Hit(champion, 10);
    EXPECT_EQ(TakeHeard(), "half>knight ");
    champion.Health = 100;
    Hit(champion, 60);
    EXPECT_EQ(TakeHeard(), "") << "The trigger works only once.";
}

TEST_F(TriggerTest, TeamHealthThresholdCountsAllChampions)
{
    ChampionComponent& first = AddChampion("first", bottom);
    ChampionComponent& second = AddChampion("second", bottom);
    const AllAlliesReceiver allies;
    TeamHealthThresholdTriggerSpecification half;
    half.Threshold = SingleFix::_0_5;
    AddRule("half", AddBattleModifier(bottom), half, allies);

    Hit(first, 60);
    EXPECT_EQ(TakeHeard(), "");
    Hit(second, 40);
    EXPECT_EQ(TakeHeard(), "half>first half>second ") << "The team has lost 100 of its 200 health.";
}

TEST_F(TriggerTest, EachChampionFiresAHealthTriggerOnce)
{
    PercentageModifierValue half;
    half.BaseValue = 50;
    ChampionHealthTriggerSpecification weakEnemy;
    weakEnemy.ShouldBeEnemy = true;
    weakEnemy.HealthPercentage = &half;
    AddRule("weak enemy", AddChampion("hunter", bottom), weakEnemy, toInstigator);
    ChampionComponent& enemy = AddChampion("enemy", top);
    ChampionComponent& secondEnemy = AddChampion("second enemy", top);

    triggers.Run();
    EXPECT_EQ(TakeHeard(), "");
    enemy.Health = secondEnemy.Health = 49;
    triggers.Run();
    EXPECT_EQ(TakeHeard(), "weak enemy>hunter weak enemy>hunter ");

    enemy.Health = 100;
    triggers.Run();
    enemy.Health = 49;
    triggers.Run();
    EXPECT_EQ(TakeHeard(), "") << "Both enemies have already fired the trigger.";

    enemy.Entity.Destroy();
    ChampionComponent& next = AddChampion("next enemy", top);
    ASSERT_EQ(&next, &enemy) << "The next champion uses the same memory.";
    next.Health = 49;
    triggers.Run();
    EXPECT_EQ(TakeHeard(), "weak enemy>hunter ");
}

TEST_F(TriggerTest, TimersFireAfterTheirTime)
{
    ChampionComponent& champion = AddChampion("knight", bottom);
    TimerTriggerSpecification once;
    once.TimerInSeconds = 1;
    TimerTriggerSpecification repeated = once;
    repeated.ShouldRepeat = true;
    AddRule("once", champion, once, toInstigator);
    AddRule("repeated", champion, repeated, toInstigator);
    // Because of rounding, 60 ticks are a little less than a second.
    const std::pair<int, const char*> cases[] = {
        {60, ""}, {1, "once>knight repeated>knight "}, {60, ""}, {1, "repeated>knight "}};
    for (const auto& [ticks, expected] : cases)
    {
        for (int tick = 0; tick < ticks; ++tick)
            triggers.Run();
        EXPECT_EQ(TakeHeard(), expected);
    }
}

TEST_F(TriggerTest, RulesBeforeTheBattleFireByPriority)
{
    ChampionComponent& champion = AddChampion("knight", bottom);
    std::deque<PreBattleStartTriggerSpecification> beforeBattle;
    for (const auto& [name, priority] : {std::pair("last", 2), {"second", 0}, {"first", -1}, {"third", 0}})
    {
        beforeBattle.emplace_back().Priority = priority;
        AddRule(name, champion, beforeBattle.back(), toInstigator);
    }
    signals.DispatchPreBattleStartTriggeredSignal();
    EXPECT_EQ(heard, "first>knight second>knight third>knight last>knight ");
}

TEST_F(TriggerTest, NewChampionsGetPassiveRulesOfTheirTeam)
{
    const PassiveTriggerSpecification passive;
    const BattleStartTriggerSpecification start;
    const AllAlliesReceiver allies;
    BattleModifierComponent& battleModifier = AddBattleModifier(bottom);
    ChampionComponent& champion = AddChampion("knight", bottom);
    AddRule("team", battleModifier, passive, allies);
    AddRule("start", battleModifier, start, allies);
    AddRule("own", champion, passive, toInstigator);
    data.SetSimulationState(SimulationState::Battle);
    EXPECT_EQ(TakeHeard(), "team>knight start>knight own>knight ");

    AddChampion("new", bottom);
    EXPECT_EQ(TakeHeard(), "team>new ");
}

TEST_F(TriggerTest, NewChampionsFireOnlyTheFirstSpawnRule)
{
    const PassiveTriggerSpecification passive;
    const ChampionSpawnedTriggerSpecification spawned;
    const AllAlliesReceiver allies;
    BattleModifierComponent& battleModifier = AddBattleModifier(bottom);
    data.SetSimulationState(SimulationState::Battle);
    AddRule("passive", battleModifier, passive, allies);
    AddRule("spawned", battleModifier, spawned, toSource);
    AddRule("later spawned", battleModifier, spawned, toSource);
    AddRule("later passive", battleModifier, passive, allies);
    AddChampion("new", bottom);
    EXPECT_EQ(TakeHeard(), "passive>new spawned>new ") << "After the first spawn rule, no other rule is checked.";
}

// Each summoned champion makes the passive rules fire again. If a hero's passive rule summons champions, it must still
// act only once. Otherwise, it would summon champions endlessly.
TEST_F(TriggerTest, PassiveRulesOfHeroesActOnce)
{
    struct Summon : ModifierOf<Summon>
    {
        const ChampionSpecification* unit = nullptr;

        void OnCreate(ModifierComponent& modifier, SimulationSystemData&, EntityFactory& factory) const override
        {
            factory.CreateChampion(0, 0, FixVec2::UnitY, modifier.Receiver->Team, "wolf", *unit, 1);
        }
    };
    Summon summon;
    summon.unit = &knight;
    const PassiveTriggerSpecification passive;
    const HeroReceiver toHero;
    const TriggeredAbilitySpecification noAbility;
    PassiveAbilitySpecification ability;
    LogicalModifierSpecification rule = MakeRule("power", passive, toHero);
    rule.Modifiers.push_back(&summon);
    ability.AbilityModifiers = {&rule};
    HeroLevelMultipliersSpecification heroLevels;
    heroLevels.HealthMultiplier = {1};
    HeroSpecification captain;
    captain.LevelMultipliers = &heroLevels;
    captain.PassiveAbilitySpecification = &ability;
    captain.TriggeredAbilitySpecification = &noAbility;
    factory.CreateHero("captain", captain, bottom, /*level=*/1, /*initialLevel=*/1, TileSide::Bottom);

    data.SetSimulationState(SimulationState::Battle);
    AddChampion("knight", bottom);
    EXPECT_EQ(heard, "power>captain ");
    EXPECT_EQ(Count<ChampionComponent>(), 2) << "one wolf and the knight";
}

TEST_F(TriggerTest, SomeReceiversNeedATriggerActor)
{
    ChampionComponent& champion = AddChampion("knight", bottom);
    const TimerTriggerSpecification timer; // No champion fires this trigger.
    const SelfReceiver toTarget;
    EXPECT_THROW(MakeRule("source", timer, toSource).Activate(&champion, data, factory, /*triggerActor=*/nullptr),
        Base::NotSupportedException);
    EXPECT_THROW(MakeRule("target", timer, toTarget).Activate(&champion, data, factory, /*triggerActor=*/nullptr),
        Base::NotSupportedException);
}

}
