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

using Texts = std::vector<std::string>;

// Records each receiver of a rule.
struct Note : ModifierOf<Note>
{
    Texts* effects = nullptr;
    std::string rule;

    void OnCreate(ModifierComponent& modifier, SimulationSystemData&, EntityFactory&) const override
    {
        effects->push_back(rule + " affects " + modifier.Receiver->Id);
    }
};

// An effect of a rule that summons a wolf for its receiver.
struct SummonWolf : ModifierOf<SummonWolf>
{
    const ChampionSpecification& wolf;

    explicit SummonWolf(const ChampionSpecification& wolf) : wolf(wolf) {}
    void OnCreate(ModifierComponent& modifier, SimulationSystemData&, EntityFactory& factory) const override
    {
        factory.CreateChampion(0, 0, FixVec2::UnitY, modifier.Receiver->Team, "wolf", wolf, 1);
    }
};

struct TriggerTest : BattleTest
{
    GameModeSystem gameMode{data, signals, factory};
    TriggerSystem triggers{data, signals, factory};
    std::deque<LogicalModifierSpecification> rules;
    std::deque<Note> notes;
    Texts effects;
    const InstigatorReceiver toInstigator;
    const TriggerSourceReceiver toSource;

    HeroLevelMultipliersSpecification heroLevels;
    HeroSpecification heroSpecification;
    PassiveAbilitySpecification passiveAbility;
    const TriggeredAbilitySpecification noTriggeredAbility;

    TriggerTest()
    {
        gameMode.PreInit();
        triggers.Init();
    }

    LogicalModifierSpecification& MakeRule(
        const std::string& name, const ModifierTriggerSpecification& trigger, const ReceiverSpecification& receiver)
    {
        Note& note = notes.emplace_back();
        note.effects = &effects;
        note.rule = name;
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
    void AddHeroWithPassiveRule(const char* id, const LogicalModifierSpecification& rule)
    {
        heroLevels.HealthMultiplier = {1};
        passiveAbility.AbilityModifiers = {&rule};
        heroSpecification.LevelMultipliers = &heroLevels;
        heroSpecification.PassiveAbilitySpecification = &passiveAbility;
        heroSpecification.TriggeredAbilitySpecification = &noTriggeredAbility;
        factory.CreateHero(id, heroSpecification, bottom, /*level=*/1, /*initialLevel=*/1, TileSide::Bottom);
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
    void Tick(int ticks = 1)
    {
        for (int tick = 0; tick < ticks; ++tick)
            triggers.Run();
    }

    Texts TakeEffects() { return std::exchange(effects, {}); }

    std::vector<ChampionComponent*> AddFiveChampions(TeamComponent& team)
    {
        std::vector<ChampionComponent*> champions;
        for (const char* id : {"first", "second", "third", "fourth", "fifth"})
            champions.push_back(&AddChampion(id, team));
        return champions;
    }
    // Kills the champions one after the other. Returns one text for each death: the effect of a rule, or "".
    Texts KillOneByOneAndTakeEffects(const std::vector<ChampionComponent*>& champions)
    {
        Texts reactions;
        for (ChampionComponent* champion : champions)
        {
            Hit(*champion, 1000);
            const Texts reaction = TakeEffects();
            EXPECT_LE(reaction.size(), 1u);
            reactions.push_back(reaction.empty() ? "" : reaction[0]);
        }
        return reactions;
    }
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
    AddRule("every second attack", archer, everySecond, toSource);
    AddRule("every attack", archer, every, toSource);
    AddRule("first attack", archer, first, toInstigator);

    archer.AttackCount = 1;
    signals.OnChampionAttack.Raise(archer);
    EXPECT_EQ(TakeEffects(), Texts{"every attack affects archer"});
    archer.AttackCount = 2;
    signals.OnChampionAttack.Raise(archer);
    EXPECT_EQ(TakeEffects(), (Texts{"every second attack affects archer", "every attack affects archer"}));
    signals.OnChampionFirstAttack.Raise(archer);
    EXPECT_EQ(TakeEffects(), Texts{"first attack affects archer"});

    signals.OnChampionAttack.Raise(other);
    signals.OnChampionFirstAttack.Raise(other);
    EXPECT_EQ(TakeEffects(), Texts());
}

TEST_F(TriggerTest, ARuleCanReactToEverySecondDeath)
{
    const std::vector<ChampionComponent*> team = AddFiveChampions(top);
    NChampionsDiedTriggerSpecification everySecondDeath;
    everySecondDeath.NumberOfChampions = 2;
    everySecondDeath.Repeat = everySecondDeath.ShouldBeEnemy = true;
    AddRule("revenge", AddChampion("enemy", bottom), everySecondDeath, toInstigator);
    EXPECT_EQ(KillOneByOneAndTakeEffects(team), (Texts{"", "revenge affects enemy", "", "revenge affects enemy", ""}));
}

TEST_F(TriggerTest, ARuleCanReactOnlyToTheFirstDeath)
{
    const std::vector<ChampionComponent*> team = AddFiveChampions(top);
    ChampionDiedTriggerSpecification firstDeath;
    firstDeath.ShouldBeEnemy = firstDeath.TriggerOnlyOnce = true;
    AddRule("curse", AddChampion("enemy", bottom), firstDeath, toSource);
    EXPECT_EQ(KillOneByOneAndTakeEffects(team), (Texts{"curse affects first", "", "", "", ""}));
}

TEST_F(TriggerTest, ARuleCanReactToTheDeathOfItsOwner)
{
    const std::vector<ChampionComponent*> team = AddFiveChampions(top);
    ChampionDiedTriggerSpecification ownDeath;
    ownDeath.ThisChampion = true;
    AddRule("last will", *team[2], ownDeath, toSource);
    EXPECT_EQ(KillOneByOneAndTakeEffects(team), (Texts{"", "", "last will affects third", "", ""}));
}

TEST_F(TriggerTest, ARuleCanReactWhenHalfOfTheTeamIsDead)
{
    const std::vector<ChampionComponent*> team = AddFiveChampions(top);
    const HalfTeamDiedTriggerSpecification halfDead;
    AddRule("courage", *team[4], halfDead, toInstigator);
    EXPECT_EQ(KillOneByOneAndTakeEffects(team), (Texts{"", "", "courage affects fifth", "", ""}))
        << "After the third death, less than half of the five champions are left.";
}

TEST_F(TriggerTest, ARuleCanReactWhenFewChampionsAreLeft)
{
    const std::vector<ChampionComponent*> team = AddFiveChampions(top);
    NChampionsLeftAliveTriggerSpecification oneLeft;
    oneLeft.NumberOfChampions = 1;
    AddRule("courage", *team[4], oneLeft, toInstigator);
    NChampionsLeftAliveTriggerSpecification nineLeft;
    nineLeft.NumberOfChampions = 9;
    AddRule("caution", *team[4], nineLeft, toInstigator);
    EXPECT_EQ(KillOneByOneAndTakeEffects(team), (Texts{"caution affects fifth", "", "", "courage affects fifth", ""}))
        << "After the first death, fewer than nine champions are left.";
}

// The order of the effects can change the battle. Rules about half of a team come first, because the game mode counts
// the teams before the trigger system handles the death. Then come rules about the death of a single champion. Rules
// about a number of champions come last, in the order in which they were added.
TEST_F(TriggerTest, RulesReactToADeathInAFixedOrder)
{
    ChampionComponent& victim = AddChampion("victim", top);
    ChampionComponent& survivor = AddChampion("survivor", top);
    NChampionsLeftAliveTriggerSpecification oneLeft;
    oneLeft.NumberOfChampions = 1;
    AddRule("one left", survivor, oneLeft, toInstigator);
    NChampionsDiedTriggerSpecification oneDead;
    oneDead.NumberOfChampions = 1;
    AddRule("one dead", survivor, oneDead, toInstigator);
    ChampionDiedTriggerSpecification ownDeath;
    ownDeath.ThisChampion = true;
    AddRule("own death", victim, ownDeath, toSource);
    const HalfTeamDiedTriggerSpecification halfDead;
    AddRule("half dead", survivor, halfDead, toInstigator);

    gameMode.Run(); // counts the champions
    Hit(victim, 1000);
    EXPECT_EQ(effects, (Texts{"half dead affects survivor", "own death affects victim", "one left affects survivor",
                           "one dead affects survivor"}));
}

TEST_F(TriggerTest, HealthThresholdFiresOnce)
{
    ChampionComponent& champion = AddChampion("knight", bottom);
    HealthThresholdTriggerSpecification half;
    half.Threshold = SingleFix::_0_5;
    AddRule("courage", champion, half, toInstigator);

    champion.Health = 100;
    Hit(champion, 40);
    EXPECT_EQ(TakeEffects(), Texts());
    Hit(champion, 10);
    EXPECT_EQ(TakeEffects(), Texts{"courage affects knight"});
    champion.Health = 100;
    Hit(champion, 60);
    EXPECT_EQ(TakeEffects(), Texts()) << "The trigger works only once.";
}

TEST_F(TriggerTest, TeamHealthThresholdCountsAllChampions)
{
    ChampionComponent& first = AddChampion("first", bottom);
    ChampionComponent& second = AddChampion("second", bottom);
    const AllAlliesReceiver allies;
    TeamHealthThresholdTriggerSpecification half;
    half.Threshold = SingleFix::_0_5;
    AddRule("courage", AddBattleModifier(bottom), half, allies);

    Hit(first, 60);
    EXPECT_EQ(TakeEffects(), Texts());
    Hit(second, 40);
    EXPECT_EQ(TakeEffects(), (Texts{"courage affects first", "courage affects second"}))
        << "The team has lost 100 of its 200 health.";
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

    Tick();
    EXPECT_EQ(TakeEffects(), Texts());
    enemy.Health = secondEnemy.Health = 49; // of 100
    Tick();
    EXPECT_EQ(TakeEffects(), (Texts{"weak enemy affects hunter", "weak enemy affects hunter"}));

    enemy.Health = 100;
    Tick();
    enemy.Health = 49;
    Tick();
    EXPECT_EQ(TakeEffects(), Texts()) << "Both enemies have already fired the trigger.";
}

TEST_F(TriggerTest, ANewChampionCanFireAHealthTriggerAgain)
{
    PercentageModifierValue half;
    half.BaseValue = 50;
    ChampionHealthTriggerSpecification weakEnemy;
    weakEnemy.ShouldBeEnemy = true;
    weakEnemy.HealthPercentage = &half;
    AddRule("weak enemy", AddChampion("hunter", bottom), weakEnemy, toInstigator);
    ChampionComponent& enemy = AddChampion("enemy", top);
    enemy.Health = 49; // of 100
    Tick();
    EXPECT_EQ(TakeEffects(), Texts{"weak enemy affects hunter"});

    enemy.Entity.Destroy();
    ChampionComponent& next = AddChampion("next enemy", top);
    ASSERT_EQ(&next, &enemy) << "The next champion uses the same memory.";
    next.Health = 49;
    Tick();
    EXPECT_EQ(TakeEffects(), Texts{"weak enemy affects hunter"});
}

TEST_F(TriggerTest, TimersFireAfterTheirTime)
{
    ChampionComponent& champion = AddChampion("knight", bottom);
    TimerTriggerSpecification once;
    once.TimerInSeconds = 1;
    TimerTriggerSpecification repeated = once;
    repeated.ShouldRepeat = true;
    AddRule("single timer", champion, once, toInstigator);
    AddRule("repeated timer", champion, repeated, toInstigator);

    Tick(Seconds(1) - 1);
    EXPECT_EQ(TakeEffects(), Texts());
    Tick();
    EXPECT_EQ(TakeEffects(), (Texts{"single timer affects knight", "repeated timer affects knight"}));
    Tick(Seconds(1) - 1);
    EXPECT_EQ(TakeEffects(), Texts());
    Tick();
    EXPECT_EQ(TakeEffects(), Texts{"repeated timer affects knight"});
}

TEST_F(TriggerTest, RulesBeforeTheBattleFireByPriority)
{
    ChampionComponent& champion = AddChampion("knight", bottom);
    PreBattleStartTriggerSpecification early, normal, late;
    early.Priority = -1;
    normal.Priority = 0;
    late.Priority = 2;
    AddRule("late rule", champion, late, toInstigator);
    AddRule("normal rule", champion, normal, toInstigator);
    AddRule("early rule", champion, early, toInstigator);
    AddRule("second normal rule", champion, normal, toInstigator);
    signals.DispatchPreBattleStartTriggeredSignal();
    EXPECT_EQ(effects, (Texts{"early rule affects knight", "normal rule affects knight",
                           "second normal rule affects knight", "late rule affects knight"}));
}

TEST_F(TriggerTest, NewChampionsGetPassiveRulesOfTheirTeam)
{
    const PassiveTriggerSpecification passive;
    const BattleStartTriggerSpecification start;
    const AllAlliesReceiver allies;
    BattleModifierComponent& battleModifier = AddBattleModifier(bottom);
    ChampionComponent& champion = AddChampion("knight", bottom);
    AddRule("team's passive rule", battleModifier, passive, allies);
    AddRule("start of the battle", battleModifier, start, allies);
    AddRule("knight's passive rule", champion, passive, toInstigator);
    data.SetSimulationState(SimulationState::Battle);
    EXPECT_EQ(TakeEffects(), (Texts{"team's passive rule affects knight", "start of the battle affects knight",
                                 "knight's passive rule affects knight"}));

    AddChampion("new champion", bottom);
    EXPECT_EQ(TakeEffects(), Texts{"team's passive rule affects new champion"});
}

TEST_F(TriggerTest, NewChampionsFireOnlyTheFirstSpawnRule)
{
    const PassiveTriggerSpecification passive;
    const ChampionSpawnedTriggerSpecification spawned;
    const AllAlliesReceiver allies;
    BattleModifierComponent& battleModifier = AddBattleModifier(bottom);
    data.SetSimulationState(SimulationState::Battle);
    AddRule("passive rule", battleModifier, passive, allies);
    AddRule("spawn rule", battleModifier, spawned, toSource);
    AddRule("later spawn rule", battleModifier, spawned, toSource);
    AddRule("later passive rule", battleModifier, passive, allies);
    AddChampion("knight", bottom);
    EXPECT_EQ(TakeEffects(), (Texts{"passive rule affects knight", "spawn rule affects knight"}))
        << "After the first spawn rule, no other rule is checked.";
}

// Each summoned champion makes the passive rules fire again. If a hero's passive rule summons champions, it must still
// act only once. Otherwise, it would summon champions endlessly.
TEST_F(TriggerTest, PassiveRulesOfHeroesActOnce)
{
    const SummonWolf summonWolf(knight);
    const PassiveTriggerSpecification passive;
    const HeroReceiver toHero;
    LogicalModifierSpecification& rule = MakeRule("power", passive, toHero);
    rule.Modifiers.push_back(&summonWolf);
    AddHeroWithPassiveRule("captain", rule);

    data.SetSimulationState(SimulationState::Battle);
    AddChampion("knight", bottom);
    EXPECT_EQ(effects, Texts{"power affects captain"});
    EXPECT_EQ(Count<ChampionComponent>(), 2) << "one wolf and the knight";
}

TEST_F(TriggerTest, SomeReceiversNeedATriggerActor)
{
    ChampionComponent& champion = AddChampion("knight", bottom);
    const TimerTriggerSpecification timer; // No champion fires this trigger.
    const SelfReceiver toTarget;
    EXPECT_NO_THROW(MakeRule("source", timer, toSource).Activate(&champion, data, factory, /*triggerActor=*/&champion));
    EXPECT_THROW(MakeRule("source", timer, toSource).Activate(&champion, data, factory, /*triggerActor=*/nullptr),
        Base::NotSupportedException);
    EXPECT_THROW(MakeRule("target", timer, toTarget).Activate(&champion, data, factory, /*triggerActor=*/nullptr),
        Base::NotSupportedException);
}

}
