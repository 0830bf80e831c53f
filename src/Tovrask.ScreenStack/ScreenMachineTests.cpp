#include "Tovrask.ScreenStack/ScreenMachine.h"

#include "Host/Testing/HostTest.h"
#include "Tovrask.ScreenStack/IStateBase.h"
#include "Tovrask.ScreenStack/ScreenMachineTransition.h"

#include <map>
#include <random>

namespace Tovrask::ScreenStack
{

namespace
{

Task<> Nothing() { co_return; }

Task<> Fail()
{
    throw IoException("missing asset");
    co_return;
}

// A screen that records its calls. At each call, it runs the reaction that the test has set for this call.
struct Screen : IStateBase
{
    Screen(std::string id, std::string& calls) : IStateBase(std::move(id), ScreenType::Opaque), calls(calls) {}

    std::map<std::string_view, std::function<void()>> on; // reactions by call, for example on["create"]
    Task<> loading = Nothing();
    int loaded = 0;
    bool hasViews = false;

    IStateUiView* BaseUiView() const override { return nullptr; }
    IStateWorldView* BaseWorldView() const override { return nullptr; }

private:
    Task<> LoadAsync() override
    {
        ++loaded;
        Told("load");
        return loading;
    }
    void Unload() override
    {
        --loaded;
        Told("unload");
    }
    void InstantiateViews() override
    {
        hasViews = true;
        Told("views");
    }
    void DestroyViews() override { hasViews = false; }
    void OnCreate() override { Told("create"); }
    void OnDestroy() override { Told("destroy"); }
    void OnBringToFront() override { Told("front"); }
    void OnSendToBack() override { Told("back"); }
    void OnTransitionOutStarted() override { Told("leaves"); }
    void OnTransitionInCompleted() override { Told("entered"); }

    void Told(std::string_view call)
    {
        calls += Id() + " " + std::string(call) + ", ";
        if (const auto reaction = on.find(call); reaction != on.end())
            reaction->second();
    }

    std::string& calls;
};

// Animations that run until the test ends them.
struct Animations : IScreenMachineTransitionHandler
{
    struct Animation
    {
        const ScreenMachineTransition* transition;
        std::function<void()> onCompleted;
    };
    std::vector<Animation> running;
    bool isInstant = false;

    float PlayTransitionOut(const ScreenMachineTransition& transition, std::function<void()> onCompleted) override
    {
        return Play({&transition, std::move(onCompleted)});
    }
    float PlayTransitionIn(const ScreenMachineTransition& transition, std::function<void()> onCompleted) override
    {
        return Play({&transition, std::move(onCompleted)});
    }
    void Cancel(const ScreenMachineTransition& transition) override
    {
        std::erase_if(running, [&](const Animation& animation) { return animation.transition == &transition; });
    }

    void End(size_t position = 0)
    {
        const Animation ended = std::move(running.at(position));
        running.erase(running.begin() + static_cast<std::ptrdiff_t>(position));
        ended.onCompleted();
    }

private:
    float Play(Animation animation)
    {
        if (isInstant)
        {
            animation.onCompleted();
            return 0;
        }
        running.push_back(std::move(animation));
        return 1;
    }
};

struct Observer : IStateStackDelegate, IScreenMachineTransitionDelegate
{
    explicit Observer(std::string& calls) : calls(calls) {}

    std::map<std::string_view, std::function<void()>> on;
    int running = 0; // transitions that have begun and not ended

    void OnCurrentStateWillChange(const StateStack&, IStateBase* state) override { Told("will", state); }
    void OnCurrentStateDidChange(const StateStack&, IStateBase* state) override { Told("did", state); }
    void OnTransitionOutStarted(const ScreenMachineTransition& transition) override
    {
        ++running;
        Told("out", transition.ToState());
    }
    void OnTransitionOutCompleted(const ScreenMachineTransition& transition) override
    {
        Told("out over", transition.ToState());
    }
    void OnTransitionInStarted(const ScreenMachineTransition& transition) override
    {
        running += transition.IsReturn();
        Told("in", transition.ToState());
    }
    void OnTransitionInCompleted(const ScreenMachineTransition& transition) override
    {
        --running;
        Told("in over", transition.ToState());
    }
    void OnTransitionCanceled(const ScreenMachineTransition& transition) override
    {
        --running;
        Told("canceled", transition.ToState());
    }

private:
    void Told(std::string_view call, IStateBase* state)
    {
        calls += "(" + std::string(call) + " " + (state ? state->Id() : "none") + ") ";
        if (const auto reaction = on.find(call); reaction != on.end())
            reaction->second();
    }

    std::string& calls;
};

class ScreenMachineTest : public Host::Testing::HostTest
{
protected:
    std::string calls;
    Animations animations;
    Observer observer{calls};
    ScreenMachine machine{{&platform.input, &animations, {&observer}}};

    ScreenMachineTest() { machine.TransitionDelegates.Add(&observer); }

    std::shared_ptr<Screen> New(std::string id) { return std::make_shared<Screen>(std::move(id), calls); }

    // Shows these screens above each other, without animations.
    std::vector<std::shared_ptr<Screen>> Show(const std::vector<std::string>& ids)
    {
        animations.isInstant = true;
        std::vector<std::shared_ptr<Screen>> screens;
        for (const std::string& id : ids)
        {
            screens.push_back(New(id));
            if (screens.size() == 1)
                machine.PresentState(screens.back());
            else
                machine.CurrentState()->PushState(screens.back());
        }
        animations.isInstant = false;
        calls.clear();
        return screens;
    }

    void EndAnimations()
    {
        while (!animations.running.empty())
            animations.End();
    }

    // Checks that the player can touch the screen and open and close another one.
    void ExpectUsable(const std::string& stack)
    {
        EXPECT_EQ(machine.Stack().GetDescription(), stack);
        EXPECT_TRUE(machine.PendingTransitions().empty());
        EXPECT_FALSE(platform.input.IsTouchLocked());
        EXPECT_EQ(observer.running, 0);

        animations.isInstant = true;
        const auto next = New("next");
        machine.CurrentState()->PushState(next);
        EXPECT_EQ(machine.CurrentState(), next.get());
        next->PopState();
        EXPECT_EQ(machine.Stack().GetDescription(), stack);
    }
};

TEST_F(ScreenMachineTest, TellsEverybodyInOrderAndLocksTouchMeanwhile)
{
    const auto home = Show({"home"}).front();
    const auto shop = New("shop");
    const TaskSource<> loading;
    shop->loading = loading.GetTask();

    home->PushState(shop);
    EXPECT_EQ(calls, "home leaves, shop load, (out shop) ");
    EXPECT_TRUE(platform.input.IsTouchLocked());

    calls.clear();
    animations.End();
    EXPECT_EQ(calls, "(out over shop) ");
    EXPECT_TRUE(platform.input.IsTouchLocked()) << "The new screen is still loading.";

    calls.clear();
    loading.SetResult();
    Step();
    EXPECT_EQ(calls, "shop views, (will shop) home back, shop create, shop front, (did shop) (in shop) ");
    EXPECT_TRUE(platform.input.IsTouchLocked());

    calls.clear();
    animations.End();
    EXPECT_EQ(calls, "shop entered, (in over shop) ");
    EXPECT_FALSE(platform.input.IsTouchLocked());

    calls.clear();
    shop->PopState();
    EXPECT_EQ(calls, "shop leaves, (out home) ");
    calls.clear();
    animations.End();
    EXPECT_EQ(
        calls, "(out over home) (will home) shop back, shop destroy, shop unload, (did home) home front, (in home) ");
    animations.End();
    ExpectUsable("home");
}

TEST_F(ScreenMachineTest, ChangesAtOnceWithoutAnimations)
{
    const auto screens = Show({"home", "shop", "offer"});
    animations.isInstant = true;

    const auto sale = New("sale");
    screens[2]->ReplaceState(sale);
    EXPECT_EQ(calls,
        "offer leaves, sale load, (out sale) (out over sale) sale views, (will sale) offer back, offer "
        "destroy, offer unload, sale create, sale front, (did sale) (in sale) sale entered, (in over sale) ");

    calls.clear();
    machine.PopToRoot();
    EXPECT_EQ(calls, "sale leaves, (out home) (out over home) (will home) shop destroy, shop unload, sale back, sale "
                     "destroy, sale unload, (did home) home front, (in home) home entered, (in over home) ");
    ExpectUsable("home");
}

TEST_F(ScreenMachineTest, RefusesWhatMakesNoSenseAndStaysUsable)
{
    EXPECT_THROW(New(" "), ArgumentException);
    EXPECT_THROW(New("alone")->PopState(), InvalidOperationException);
    EXPECT_THROW(machine.PopToRoot(), InvalidOperationException);

    const auto screens = Show({"home", "shop"});
    IStateBase& home = *screens[0];
    IStateBase& shop = *screens[1];
    const std::pair<const char*, std::function<void()>> refused[] = {
        {"Unable to push state on top of itself", [&] { shop.PushState(screens[1]); }},
        {"Unable to replace state with itself", [&] { shop.ReplaceState(screens[1]); }},
        {"Cannot replace root state with state Screen. Replace should be used only for replacing non-root state on the "
         "top of the stack.",
            [&] { home.ReplaceState(New("other")); }},
    };
    for (const auto& [message, request] : refused)
    {
        try
        {
            request();
            ADD_FAILURE() << message;
        }
        catch (const Exception& error)
        {
            EXPECT_EQ(error.Message(), message);
        }
    }
    home.PushState(New("above what is covered"));
    home.PopState();
    ExpectUsable("home -> shop");
}

TEST_F(ScreenMachineTest, OnlyTheFirstOfTwoQuickTapsCounts)
{
    const auto home = Show({"home"}).front();
    home->PushState(New("shop"));
    home->PushState(New("guild"));
    EndAnimations();
    ExpectUsable("home -> shop");
}

TEST_F(ScreenMachineTest, WhatACoveredScreenHasToSayWaitsUntilItIsInFrontAgain)
{
    const auto screens = Show({"search", "question"});
    int said = 0;
    screens[0]->PushWhenInFront(New("no connection"));
    screens[0]->WhenInFront([&] { ++said; });
    screens[1]->PushState(New("help"));
    EndAnimations();
    machine.CurrentState()->PopState();
    EndAnimations();
    EXPECT_EQ(machine.Stack().GetDescription(), "search -> question");

    screens[1]->PopState();
    EndAnimations();
    EXPECT_EQ(machine.Stack().GetDescription(), "search -> no connection");
    EXPECT_EQ(said, 0) << "The second call waits until the first screen has closed.";
    machine.CurrentState()->PopState();
    EndAnimations();
    EXPECT_EQ(said, 1);
    screens[0]->WhenInFront([&] { ++said; });
    EXPECT_EQ(said, 2) << "The screen is in front, so the call comes at once.";
    ExpectUsable("search");
}

TEST_F(ScreenMachineTest, AScreenRefusedToCloseDuringATransitionClosesLater)
{
    const auto screens = Show({"home", "loading"});
    screens[1]->PushState(New("message"));
    EXPECT_THROW(screens[1]->PopState(), InvalidOperationException);
    machine.PopToRoot(); // ignored during a transition
    EndAnimations();
    machine.CurrentState()->PopState();
    EndAnimations();
    screens[1]->PopState();
    EndAnimations();
    ExpectUsable("home");
}

TEST_F(ScreenMachineTest, WhatCannotBeShownBringsTheOldScreenBack)
{
    const TaskSource<> loading;
    const std::tuple<const char*, Task<>, bool> faults[] = {
        {"fails at once", Fail(), false},
        {"fails later", loading.GetTask(), false},
        {"has a broken template", Nothing(), true},
    };
    for (const auto& [name, task, isTemplateBroken] : faults)
    {
        SCOPED_TRACE(name);
        const auto screens = Show({"home", "menu"});
        const auto shop = New("shop");
        shop->loading = task;
        if (isTemplateBroken)
            shop->on["views"] = [] { throw IoException("missing asset"); };

        screens[1]->PushState(shop);
        animations.End();
        loading.SetError(std::make_exception_ptr(IoException("missing asset")));
        Step();
        Step();
        EXPECT_EQ(TakeReport(), "IoException: missing asset");
        EXPECT_TRUE(calls.ends_with("shop unload, (canceled shop) (in menu) ")) << calls;
        EndAnimations();
        ExpectUsable("home -> menu");
        EXPECT_EQ(shop->loaded, 0);
        EXPECT_FALSE(shop->hasViews);
    }
}

TEST_F(ScreenMachineTest, PresentEndsWhateverIsUnderWay)
{
    const std::pair<const char*, std::function<void(IStateBase&)>> changes[] = {
        {"push", [&](IStateBase& current) { current.PushState(New("next")); }},
        {"replace", [&](IStateBase& current) { current.ReplaceState(New("next")); }},
        {"pop", [&](IStateBase& current) { current.PopState(); }},
        {"pop to root", [&](IStateBase&) { machine.PopToRoot(); }},
        {"present", [&](IStateBase&) { machine.PresentState(New("next")); }},
    };
    for (const auto& [name, change] : changes)
    {
        // A screen or an observer calls PresentState while it handles the call `moment`. For "nobody", the test itself
        // calls PresentState.
        for (const char* moment : {"out", "out over", "will", "did", "in", "in over", "leaves", "nobody"})
        {
            SCOPED_TRACE(std::string(name) + ", " + moment);
            const auto current = Show({"home", "menu", "shop"}).back();
            const auto battle = New("battle");
            const auto present = [&, isFirst = true]() mutable
            {
                if (std::exchange(isFirst, false))
                    machine.PresentState(battle);
            };
            observer.on[moment] = current->on[moment] = present;
            change(*current);
            if (moment == std::string_view("nobody"))
            {
                machine.PresentState(battle);
                current->PopState(); // ignored, because this screen closes anyway
            }

            EndAnimations();
            EXPECT_EQ(battle->loaded, 1);
            ExpectUsable("battle");
            observer.on.clear();
        }
    }
}

TEST_F(ScreenMachineTest, AScreenMayCloseItselfAtAnyMoment)
{
    for (const bool isInstant : {true, false})
    {
        for (const char* moment : {"create", "front", "entered"})
        {
            SCOPED_TRACE(moment);
            const auto home = Show({"home"}).front();
            animations.isInstant = isInstant;
            auto loading = New("loading");
            loading->on[moment] = [screen = loading.get(), &isLoaded = loading->loaded]
            {
                screen->PopState();
                EXPECT_EQ(isLoaded, 1) << "The screen must exist until its own function has ended.";
            };
            const std::weak_ptr<Screen> rest = loading;
            home->PushState(std::move(loading));
            EndAnimations();
            EXPECT_EQ(calls.find("(in loading)") != std::string::npos, moment == std::string_view("entered"));
            ExpectUsable("home");
            Step();
            EXPECT_TRUE(rest.expired());
        }
    }
}

TEST_F(ScreenMachineTest, AClosedScreenNoLongerEnters)
{
    const auto home = Show({"home"}).front();
    const auto shop = New("shop");
    home->PushState(shop);
    animations.End();
    shop->PopState(); // closes the shop during its entry animation
    calls.clear();
    EndAnimations();
    EXPECT_EQ(calls.find("shop entered"), std::string::npos) << calls;
    ExpectUsable("home");
}

TEST_F(ScreenMachineTest, FaultsOfScreensAndObserversLockNobodyIn)
{
    for (const char* moment : {"leaves", "load", "create", "front", "back", "destroy", "unload", "entered", "will",
             "did", "out", "out over", "in", "in over"})
    {
        SCOPED_TRACE(moment);
        const auto home = Show({"home"}).front();
        const auto shop = New("shop");
        shop->on[moment] = home->on[moment] = observer.on[moment] = [] { throw IoException("fault"); };
        home->PushState(shop);
        EndAnimations();
        Step();
        EndAnimations();
        if (machine.CurrentState() == shop.get())
            shop->PopState();
        EndAnimations();

        EXPECT_EQ(TakeReport(), "IoException: fault");
        reports.clear();
        shop->on.clear();
        home->on.clear();
        observer.on.clear();
        ExpectUsable("home");
    }
}

TEST_F(ScreenMachineTest, NobodyReliesOnAScreenThatWasNotMade)
{
    const auto home = Show({"home"}).front();
    const auto shop = New("shop");
    bool isToldOf = false;
    shop->OnCreated.Add([&] { isToldOf = true; });
    shop->on["create"] = [] { throw IoException("fault"); };
    home->PushState(shop);
    EndAnimations();
    EXPECT_EQ(TakeReport(), "IoException: fault");
    EXPECT_FALSE(isToldOf);
    shop->PushState(New("popup"));
    EndAnimations();
    EXPECT_EQ(calls.find("shop front"), std::string::npos) << calls;
    EXPECT_EQ(calls.find("shop back"), std::string::npos) << calls;
}

// After events in any order, the player can go on. All loaded screens except the open ones were unloaded exactly once.
TEST_F(ScreenMachineTest, NoOrderOfEventsLocksThePlayerIn)
{
    std::mt19937 random(7);
    const auto chance = [&](unsigned of) { return random() % of == 0; };
    std::vector<std::shared_ptr<Screen>> screens;
    std::vector<TaskSource<>> loadings;

    const auto newScreen = [&]
    {
        screens.push_back(New(std::to_string(screens.size())));
        if (chance(2))
            screens.back()->loading = loadings.emplace_back().GetTask();
        return screens.back();
    };
    const std::function<void()> request = [&]
    {
        IStateBase& any = chance(3) ? *screens[random() % screens.size()] : *machine.CurrentState();
        try
        {
            switch (random() % 6)
            {
            case 0:
                return any.PushState(newScreen());
            case 1:
                return any.ReplaceState(newScreen());
            case 2:
            case 3:
                return any.PopState();
            case 4:
                return machine.PopToRoot();
            case 5:
                return chance(3) ? machine.PresentState(newScreen()) : void();
            }
        }
        catch (const InvalidOperationException&)
        {
        }
    };
    const auto endLoading = [&]
    {
        const TaskSource<> loading = loadings.back();
        loadings.pop_back();
        chance(4)   ? loading.Cancel()
        : chance(4) ? loading.SetError(std::make_exception_ptr(IoException()))
                    : loading.SetResult();
    };

    for (int game = 0; game < 300; ++game)
    {
        SCOPED_TRACE(game);
        screens = Show({"home"});
        for (int i = 0; i < 30; ++i)
        {
            animations.isInstant = chance(4);
            if (chance(5))
                (chance(2) ? observer.on : screens.back()->on)[chance(2)   ? "front"
                                                               : chance(2) ? "in over"
                                                                           : "out"] = request;

            if (chance(2))
                request();
            else if (chance(2) && !animations.running.empty())
                animations.End(random() % animations.running.size());
            else if (chance(2) && !loadings.empty())
                endLoading();
            else
                Step();
        }

        observer.on.clear();
        for (const auto& screen : screens)
            screen->on.clear();
        for (int i = 0; i < 10; ++i)
        {
            EndAnimations();
            while (!loadings.empty())
                endLoading();
            Step();
        }
        reports.clear();
        for (const auto& screen : screens)
        {
            const bool isThere = machine.Stack().Contains(screen.get());
            ASSERT_EQ(screen->loaded, isThere) << screen->Id();
            ASSERT_EQ(screen->hasViews, isThere) << screen->Id();
        }
        ExpectUsable(machine.Stack().GetDescription());
        ASSERT_FALSE(HasFailure());
    }
    screens.clear();
    reports.clear(); // drops the reports about screens that were refused
}

}

using ScreenLoadingTest = Host::Testing::HostTest;

TEST_F(ScreenLoadingTest, EndsBeforeTheExitWhenItIsCompleteAndElseAfterTheStackHasChanged)
{
    struct Observer : IScreenMachineLoadDelegate, IScreenMachineTransitionDelegate
    {
        std::string calls;
        void OnLoadingEnded(const ScreenMachineTransition&) override { calls += "loaded, "; }
        void OnTransitionOutStarted(const ScreenMachineTransition&) override { calls += "exit, "; }
    } observer;
    ScreenMachine machine;
    machine.LoadDelegates.Add(&observer);
    machine.TransitionDelegates.Add(&observer);
    machine.PresentState(std::make_shared<Screen>("A", observer.calls));
    EXPECT_EQ(observer.calls, "A load, loaded, exit, A views, A create, A front, A entered, ");

    const TaskSource<> assets;
    const auto slow = std::make_shared<Screen>("B", observer.calls);
    slow->loading = assets.GetTask();
    machine.CurrentState()->PushState(slow);
    observer.calls.clear();
    assets.SetResult();
    Step();
    EXPECT_EQ(observer.calls, "B views, A back, B create, B front, loaded, B entered, ");
    MainLoop::Clear();
}

}
