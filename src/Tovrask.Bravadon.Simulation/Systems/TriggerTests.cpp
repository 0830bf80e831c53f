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

// Records the receivers of a rule.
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

TEST_F(TriggerTest, ChampionsAnswerTheirOwnAttacks)
{
    ChampionComponent& champion = AddChampion("a", bottom);
    ChampionComponent& other = AddChampion("b", bottom);
    const FirstAttackTriggerSpecification first;
    const ChampionEveryAttackTriggerSpecification every;
    ChampionNAttacksTriggerSpecification second;
    second.NumberOfAttacks = 2;
    AddRule("second", champion, second, toSource);
    AddRule("every", champion, every, toSource);
    AddRule("first", champion, first, toInstigator);

    for (champion.AttackCount = 1; champion.AttackCount <= 2; ++champion.AttackCount)
        signals.OnChampionAttack.Raise(champion);
    signals.OnChampionFirstAttack.Raise(champion);
    signals.OnChampionAttack.Raise(other);
    signals.OnChampionFirstAttack.Raise(other);
    EXPECT_EQ(heard, "every>a second>a every>a first>a ");
}

TEST_F(TriggerTest, DeathsAreCounted)
{
    std::vector<ChampionComponent*> team;
    for (const char* id : {"1", "2", "3", "4"})
        team.push_back(&AddChampion(id, top));
    ChampionComponent& enemy = AddChampion("enemy", bottom);

    NChampionsDiedTriggerSpecification everySecond;
    everySecond.NumberOfChampions = 2;
    everySecond.Repeat = everySecond.ShouldBeEnemy = true;
    NChampionsLeftAliveTriggerSpecification fewLeft;
    fewLeft.NumberOfChampions = 1;
    NChampionsLeftAliveTriggerSpecification manyLeft;
    manyLeft.NumberOfChampions = 9;
    HalfTeamDiedTriggerSpecification half;
    ChampionDiedTriggerSpecification onlyOnce;
    onlyOnce.ShouldBeEnemy = onlyOnce.TriggerOnlyOnce = true;
    ChampionDiedTriggerSpecification own;
    own.ThisChampion = own.TriggerOnlyOnce = true;
    AddRule("second", enemy, everySecond, toInstigator);
    AddRule("one left", *team[3], fewLeft, toInstigator);
    AddRule("first of few", *team[3], manyLeft, toInstigator);
    AddRule("half", *team[3], half, toInstigator);
    AddRule("once", enemy, onlyOnce, toSource);
    AddRule("own", *team[2], own, toSource);

    const std::pair<const char*, const char*> cases[] = {
        {"1", "once>1 first of few>4 "}, {"2", "half>4 second>enemy "}, {"3", "own>3 one left>4 "},
        {"4", ""}, // The whole team is dead, so no rule reacts.
    };
    for (size_t i = 0; i < team.size(); ++i)
    {
        Hit(*team[i], 1000);
        EXPECT_EQ(TakeHeard(), cases[i].second) << cases[i].first;
    }
}

TEST_F(TriggerTest, HealthLimitsFireOnceWhenTheyAreCrossed)
{
    ChampionComponent& champion = AddChampion("a", bottom);
    ChampionComponent& other = AddChampion("b", bottom);
    HealthThresholdTriggerSpecification half;
    half.Threshold = SingleFix::_0_5;
    TeamHealthThresholdTriggerSpecification teamHalf;
    const AllAlliesReceiver allies;
    teamHalf.Threshold = SingleFix::_0_5;
    AddRule("half", champion, half, toInstigator);
    AddRule("team", AddBattleModifier(bottom), teamHalf, allies);

    Hit(champion, 40);
    EXPECT_EQ(TakeHeard(), "");
    Hit(champion, 10);
    EXPECT_EQ(TakeHeard(), "half>a ");
    champion.Health = 100;
    Hit(champion, 60);
    EXPECT_EQ(TakeHeard(), "") << "The trigger works only once.";
    Hit(other, 40);
    EXPECT_EQ(TakeHeard(), "team>a team>b ");
}

TEST_F(TriggerTest, EachChampionFiresAHealthTriggerOnce)
{
    PercentageModifierValue half;
    half.BaseValue = 50;
    ChampionHealthTriggerSpecification weakEnemy;
    weakEnemy.ShouldBeEnemy = true;
    weakEnemy.HealthPercentage = &half;
    AddRule("weak", AddChampion("a", bottom), weakEnemy, toInstigator);
    ChampionComponent& enemy = AddChampion("b", top);
    ChampionComponent& secondEnemy = AddChampion("c", top);

    triggers.Run();
    EXPECT_EQ(TakeHeard(), "");
    enemy.Health = secondEnemy.Health = 49;
    triggers.Run();
    EXPECT_EQ(TakeHeard(), "weak>a weak>a ");
    enemy.Health = 100;
    triggers.Run();
    enemy.Health = 49;
    triggers.Run();
    EXPECT_EQ(TakeHeard(), "");

    enemy.Entity.Destroy();
    ChampionComponent& next = AddChampion("d", top);
    ASSERT_EQ(&next, &enemy) << "The next champion uses the same memory.";
    next.Health = 49;
    triggers.Run();
    EXPECT_EQ(TakeHeard(), "weak>a ");
}

TEST_F(TriggerTest, TimersFireWhenTheirTimeIsExceeded)
{
    ChampionComponent& champion = AddChampion("a", bottom);
    TimerTriggerSpecification once;
    once.TimerInSeconds = 1;
    TimerTriggerSpecification again = once;
    again.ShouldRepeat = true;
    AddRule("once", champion, once, toInstigator);
    AddRule("again", champion, again, toInstigator);
    const std::pair<int, const char*> cases[] = {{60, ""}, {1, "once>a again>a "}, {60, ""}, {1, "again>a "}};
    for (const auto& [ticks, expected] : cases)
    {
        for (int tick = 0; tick < ticks; ++tick)
            triggers.Run();
        EXPECT_EQ(TakeHeard(), expected);
    }
}

TEST_F(TriggerTest, RulesBeforeTheBattleFireByPriority)
{
    PreBattleStartTriggerSpecification priorities[4];
    for (int i = 0; i < 4; ++i)
        priorities[i].Priority = std::array{2, 0, -1, 0}[i];
    ChampionComponent& champion = AddChampion("a", bottom);
    for (int i = 0; i < 4; ++i)
        AddRule(std::to_string(i), champion, priorities[i], toInstigator);
    signals.DispatchPreBattleStartTriggeredSignal();
    EXPECT_EQ(heard, "2>a 1>a 3>a 0>a ");
}

TEST_F(TriggerTest, NewChampionsGetWhatTheOthersGotAtTheStart)
{
    const PassiveTriggerSpecification passive;
    const BattleStartTriggerSpecification start;
    const AllAlliesReceiver allies;
    BattleModifierComponent& battleModifier = AddBattleModifier(bottom);
    ChampionComponent& champion = AddChampion("a", bottom);
    AddRule("team", battleModifier, passive, allies);
    AddRule("start", battleModifier, start, allies);
    AddRule("own", champion, passive, toInstigator);
    data.SetSimulationState(SimulationState::Battle);
    EXPECT_EQ(TakeHeard(), "team>a start>a own>a ");

    AddChampion("b", bottom);
    EXPECT_EQ(TakeHeard(), "team>b ");

    ChampionSpawnedTriggerSpecification spawned;
    AddRule("spawned", champion, spawned, toSource);
    AddRule("too late", champion, spawned, toSource);
    AddRule("passive too late", battleModifier, passive, allies);
    AddChampion("c", bottom);
    EXPECT_EQ(TakeHeard(), "team>c spawned>c ") << "After the first rule for new champions, no other rule is checked.";
}

// Each summoned champion makes the passive rules fire again. If a hero's passive rule summons champions, it must still
// act only once. Otherwise, it would summon champions endlessly.
TEST_F(TriggerTest, HeroesGetPassivesOnce)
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
    factory.CreateHero("captain", captain, bottom, 1, 1, TileSide::Bottom);
    data.SetSimulationState(SimulationState::Battle);
    AddChampion("a", bottom);
    EXPECT_EQ(heard, "power>captain ");
    EXPECT_EQ(Count<ChampionComponent>(), 2);
}

TEST_F(TriggerTest, SomeReceiversNeedSomebody)
{
    TimerTriggerSpecification timer;
    ChampionComponent& champion = AddChampion("a", bottom);
    const SelfReceiver toTarget;
    for (const ReceiverSpecification* receiver :
        {static_cast<const ReceiverSpecification*>(&toSource), static_cast<const ReceiverSpecification*>(&toTarget)})
        EXPECT_THROW(
            MakeRule("", timer, *receiver).Activate(&champion, data, factory, nullptr), Base::NotSupportedException);
}

}
