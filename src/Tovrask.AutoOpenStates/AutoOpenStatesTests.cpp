#include "Tovrask.AutoOpenStates/AutoOpenStatesSolver.h"
#include "Tovrask.Plinthor/PopUpLogic/PopUpManager.h"
#include "Tovrask.Plinthor/Testing/FakeAppSession.h"
#include "Tovrask.Plinthor/Testing/PlinthorTest.h"
#include "Tovrask.ScreenStack/IStateBase.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::AutoOpenStates
{

namespace
{

using ScreenStack::ScreenMachine;

struct Screen : IStateBase, IStateSchedule, IStateIdle
{
    explicit Screen(std::string id) : IStateBase(std::move(id), ScreenStack::ScreenType::Opaque) {}

    Entries entries;
    bool canLoad = true;

    const Entries& Schedule() const override { return entries; }
    void OnPassAllAutoOpenStates() override {}
    ScreenStack::IStateUiView* BaseUiView() const override { return nullptr; }
    ScreenStack::IStateWorldView* BaseWorldView() const override { return nullptr; }

private:
    Task<> LoadAsync() override
    {
        if (!canLoad)
            throw IoException("missing asset");
        co_return;
    }
    void Unload() override {}
    void InstantiateViews() override {}
    void DestroyViews() override {}
};

// Opens a popup `opensLeft` times.
struct Entry : IAutoOpenState
{
    Entry(ScreenMachine& machine, std::string stateId, AutoOpenTrigger trigger)
        : machine(machine), stateId(std::move(stateId)), trigger(trigger)
    {
    }

    int opensLeft = 1;
    bool canLoad = true;

    std::string StateId() const override { return stateId; }
    AutoOpenTrigger Trigger() const override { return trigger; }
    bool ShouldShow(IStateBase*, IStateBase&) override { return opensLeft > 0; }
    void Show() override
    {
        --opensLeft;
        const auto popUp = std::make_shared<Screen>(stateId);
        popUp->canLoad = canLoad;
        machine.CurrentState()->PushState(popUp);
    }

    ScreenMachine& machine;
    const std::string stateId;
    const AutoOpenTrigger trigger;
};

class AutoOpenStatesTest : public Plinthor::Testing::PlinthorTest
{
protected:
    Plinthor::Testing::FakeAppSession session;
    Plinthor::PopUpBEConfig never; // The pop-up manager never allows the pop-up with this configuration.
    std::optional<Plinthor::PopUpManager> popUps;
    std::optional<AutoOpenStatesSolver> solver;
    ScreenMachine machine;

    AutoOpenStatesTest()
    {
        never.Id = "never";
        never.ShowSessionSilenceDuration = 1'000'000;
        popUps.emplace(backendConfiguration, session, preferences, Plinthor::PopUpManager::Configs{{"Never", &never}});
        solver.emplace(*popUps);
        machine.TransitionDelegates.Add(&*solver);
        machine.PresentState(std::make_shared<Screen>("Startup"));
    }

    std::shared_ptr<Entry> New(const char* stateId, AutoOpenTrigger trigger)
    {
        return std::make_shared<Entry>(machine, stateId, trigger);
    }
};

constexpr AutoOpenTrigger Before = AutoOpenTrigger::BeforeTransition; // while the screen enters
constexpr AutoOpenTrigger After = AutoOpenTrigger::AfterTransition;   // when the screen has entered

TEST_F(AutoOpenStatesTest, OnlyTheFirstAllowedEntryOpens)
{
    struct Case
    {
        const char* rule;
        std::vector<std::shared_ptr<Entry>> entries;
        const char* stack;
    };
    const Case cases[] = {
        {"The first entry opens, although the second one could open earlier.",
            {New("Reward", After), New("Offer", Before)}, "Home -> Reward"},
        {"The first entry opens before the transition. The second one does not follow after it.",
            {New("Reward", Before), New("Offer", After)}, "Home -> Reward"},
        {"The pop-up manager does not allow the first entry, so the second one opens.",
            {New("Never", After), New("Offer", After)}, "Home -> Offer"},
        {"There is nothing to open.", {}, "Home"},
    };
    for (const Case& test : cases)
    {
        SCOPED_TRACE(test.rule);
        const auto home = std::make_shared<Screen>("Home");
        home->entries.assign(test.entries.begin(), test.entries.end());
        machine.PresentState(home);
        EXPECT_EQ(machine.Stack().GetDescription(), test.stack);
    }
}

TEST_F(AutoOpenStatesTest, EntryMayWaitUntilSolveIsCalled)
{
    const auto home = std::make_shared<Screen>("Home");
    home->entries = {New("Offer", AutoOpenTrigger::NoTransition), New("Reward", After)};
    machine.PresentState(home);
    EXPECT_EQ(machine.Stack().GetDescription(), "Home") << "The reward must not open before the offer.";
    EXPECT_TRUE(home->IsIdle) << "Until Solve is called, nothing will open.";

    solver->Solve(*home);
    EXPECT_EQ(machine.Stack().GetDescription(), "Home -> Offer");
}

TEST_F(AutoOpenStatesTest, OnlyTheScreenInFrontIsIdle)
{
    const std::pair<const char*, std::vector<std::shared_ptr<Entry>>> cases[] = {
        {"A reward opens after the transition.", {New("Reward", After), New("Offer", Before)}},
        {"A reward opens before the transition.", {New("Reward", Before), New("Offer", After)}},
        {"An offer opens, because the first entry is not allowed.", {New("Never", After), New("Offer", After)}},
    };
    for (const auto& [name, entries] : cases)
    {
        const auto home = std::make_shared<Screen>("Home");
        home->entries.assign(entries.begin(), entries.end());
        machine.PresentState(home);
        EXPECT_TRUE(static_cast<Screen*>(machine.CurrentState())->IsIdle) << name;
        EXPECT_FALSE(home->IsIdle) << name;
    }

    const auto withoutEntries = std::make_shared<Screen>("Home");
    machine.PresentState(withoutEntries);
    EXPECT_TRUE(withoutEntries->IsIdle);
}

TEST_F(AutoOpenStatesTest, SolveOpensTheEntryOfAnOpenScreen)
{
    const auto home = std::make_shared<Screen>("Home");
    machine.PresentState(home);
    home->entries = {New("Reward", Before)}; // The trigger only matters during a transition.
    solver->Solve(*home);
    EXPECT_EQ(machine.Stack().GetDescription(), "Home -> Reward");
    EXPECT_FALSE(home->IsIdle);

    machine.CurrentState()->PopState();
    EXPECT_TRUE(home->IsIdle) << "Nothing is left to open.";
}

TEST_F(AutoOpenStatesTest, CoveredScreenOpensItsEntryLater)
{
    const auto battle = std::make_shared<Screen>("Battle");
    machine.PresentState(battle);
    battle->PushState(std::make_shared<Screen>("Question"));
    battle->entries = {New("Lesson", After)};
    solver->Solve(*battle);
    EXPECT_EQ(machine.Stack().GetDescription(), "Battle -> Question");

    machine.CurrentState()->PopState();
    EXPECT_EQ(machine.Stack().GetDescription(), "Battle -> Lesson");
}

TEST_F(AutoOpenStatesTest, EntryThatCannotBeLoadedIsTriedOnce)
{
    const auto home = std::make_shared<Screen>("Home");
    const auto broken = New("Broken", Before);
    broken->opensLeft = 100; // Without the error, the entry would open again and again.
    broken->canLoad = false;
    home->entries = {broken};
    machine.PresentState(home);
    Advance(1);
    EXPECT_EQ(TakeReport(), "IoException: missing asset");
    EXPECT_EQ(broken->opensLeft, 99) << "After the error, the entry is not tried again.";
    EXPECT_EQ(machine.Stack().GetDescription(), "Home");
    EXPECT_TRUE(home->IsIdle);
}

// While the home screen enters, it opens a reward. At this moment, a battle replaces the home screen. The transition to
// the home screen then never ends, and the battle must not wait for it.
TEST_F(AutoOpenStatesTest, ScreenBecomesIdleAfterAnInterruptedTransition)
{
    const auto home = std::make_shared<Screen>("Home");
    home->entries = {New("Reward", Before)};
    const auto battle = std::make_shared<Screen>("Battle");
    const Subscription interrupt = solver->OnNewStateTriggered.Subscribe([&] { machine.PresentState(battle); });

    machine.PresentState(home);
    EXPECT_EQ(machine.CurrentState(), battle.get());
    EXPECT_TRUE(battle->IsIdle);
}

}

}
