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

using Calls = std::vector<std::string>;

Task<> Nothing() { co_return; }

Task<> Fail()
{
    throw IoException("missing asset");
    co_return;
}

Task<> FailLater()
{
    co_await NextFrame();
    throw IoException("missing asset");
}

// Records the calls of all screens and observers, and runs the reactions that a test has set for them.
struct Recorder
{
    Calls calls; // for example "shop: OnCreate" or "observer: OnTransitionInStarted(shop)"
    std::map<std::string, std::function<void()>> on; // reactions by call, for example on["shop: OnCreate"]

    void Record(const std::string& call, const std::string& argument = {})
    {
        calls.push_back(call + argument);
        if (const auto reaction = on.find(call); reaction != on.end())
            reaction->second();
    }
};

struct Screen : IStateBase
{
    Screen(std::string id, Recorder& recorder) : IStateBase(std::move(id), ScreenType::Opaque), recorder(recorder) {}

    Task<> loading = Nothing();
    int loaded = 0; // 1 after LoadAsync, and 0 after Unload
    bool hasViews = false;

    IStateUiView* BaseUiView() const override { return nullptr; }
    IStateWorldView* BaseWorldView() const override { return nullptr; }

private:
    Task<> LoadAsync() override
    {
        ++loaded;
        Record("LoadAsync");
        return loading;
    }
    void Unload() override
    {
        --loaded;
        Record("Unload");
    }
    void InstantiateViews() override
    {
        hasViews = true;
        Record("InstantiateViews");
    }
    void DestroyViews() override { hasViews = false; }
    void OnCreate() override { Record("OnCreate"); }
    void OnDestroy() override { Record("OnDestroy"); }
    void OnBringToFront() override { Record("OnBringToFront"); }
    void OnSendToBack() override { Record("OnSendToBack"); }
    void OnTransitionOutStarted() override { Record("OnTransitionOutStarted"); }
    void OnTransitionInCompleted() override { Record("OnTransitionInCompleted"); }

    void Record(const std::string& function) { recorder.Record(Id() + ": " + function); }

    Recorder& recorder;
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
    explicit Observer(Recorder& recorder) : recorder(recorder) {}

    int running = 0; // transitions that have begun and not ended

    void OnCurrentStateWillChange(const StateStack&, IStateBase* state) override
    {
        Record("OnCurrentStateWillChange", state);
    }
    void OnCurrentStateDidChange(const StateStack&, IStateBase* state) override
    {
        Record("OnCurrentStateDidChange", state);
    }
    void OnTransitionOutStarted(const ScreenMachineTransition& transition) override
    {
        ++running;
        Record("OnTransitionOutStarted", transition.ToState());
    }
    void OnTransitionOutCompleted(const ScreenMachineTransition& transition) override
    {
        Record("OnTransitionOutCompleted", transition.ToState());
    }
    void OnTransitionInStarted(const ScreenMachineTransition& transition) override
    {
        if (transition.IsReturn()) // A return begins with the entry animation.
            ++running;
        Record("OnTransitionInStarted", transition.ToState());
    }
    void OnTransitionInCompleted(const ScreenMachineTransition& transition) override
    {
        --running;
        Record("OnTransitionInCompleted", transition.ToState());
    }
    void OnTransitionCanceled(const ScreenMachineTransition& transition) override
    {
        --running;
        Record("OnTransitionCanceled", transition.ToState());
    }

private:
    void Record(const std::string& function, const IStateBase* state)
    {
        recorder.Record("observer: " + function, "(" + (state ? state->Id() : "none") + ")");
    }

    Recorder& recorder;
};

class ScreenMachineTest : public Host::Testing::HostTest
{
protected:
    Recorder recorder;
    Animations animations;
    Observer observer{recorder};
    ScreenMachine machine{{&platform.input, &animations, {&observer}}};

    ScreenMachineTest() { machine.TransitionDelegates.Add(&observer); }

    std::shared_ptr<Screen> New(std::string id) { return std::make_shared<Screen>(std::move(id), recorder); }

    // Shows these screens above each other, without animations. Removes the reactions of an earlier case.
    std::vector<std::shared_ptr<Screen>> Show(const std::vector<std::string>& ids)
    {
        recorder.on.clear();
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
        recorder.calls.clear();
        return screens;
    }

    // The screen closes itself in this function.
    std::weak_ptr<Screen> PushScreenThatClosesItself(IStateBase& current, const std::string& id, const char* function)
    {
        auto screen = New(id);
        const std::weak_ptr<Screen> closed = screen;
        recorder.on[id + ": " + function] = [screen = screen.get()]
        {
            screen->PopState();
            EXPECT_EQ(screen->loaded, 1) << "The screen must exist until its own function has ended.";
        };
        current.PushState(std::move(screen)); // Only the screen machine may keep the screen in memory.
        return closed;
    }

    void EndAnimations()
    {
        while (!animations.running.empty())
            animations.End();
    }

    // Functions that start a transition of each kind.
    std::vector<std::pair<const char*, std::function<void(IStateBase& current)>>> AllTransitions()
    {
        return {
            {"push", [this](IStateBase& current) { current.PushState(New("next")); }},
            {"replace", [this](IStateBase& current) { current.ReplaceState(New("next")); }},
            {"pop", [](IStateBase& current) { current.PopState(); }},
            {"pop to root", [this](IStateBase&) { machine.PopToRoot(); }},
            {"present", [this](IStateBase&) { machine.PresentState(New("next")); }},
        };
    }

    // Returns the message of the InvalidOperationException, or "no error".
    static std::string ErrorOf(const std::function<void()>& request)
    {
        try
        {
            request();
            return "no error";
        }
        catch (const InvalidOperationException& error)
        {
            return error.Message();
        }
    }

    // Runs the reaction only at the first of these calls.
    void OnFirst(const std::string& call, std::function<void()> reaction)
    {
        recorder.on[call] = [reaction = std::move(reaction), isFirst = true]() mutable
        {
            if (std::exchange(isFirst, false))
                reaction();
        };
    }

    Calls TakeCalls() { return std::exchange(recorder.calls, {}); }

    bool WasCalled(std::string_view call) const
    {
        return std::ranges::find(recorder.calls, call) != recorder.calls.end();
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

    // Opens and closes a screen while these calls throw.
    void ExpectUsableDespiteErrorsIn(const Calls& calls)
    {
        SCOPED_TRACE(calls.front());
        const auto home = Show({"home"}).front();
        const auto shop = New("shop");
        for (const std::string& call : calls)
            recorder.on[call] = [] { throw IoException("fault"); };
        home->PushState(shop);
        EndAnimations();
        Step();
        EndAnimations();
        if (machine.CurrentState() == shop.get()) // After some errors, the shop does not open.
            shop->PopState();
        EndAnimations();

        EXPECT_EQ(TakeReport(), "IoException: fault");
        reports.clear();
        recorder.on.clear();
        ExpectUsable("home");
    }
};

TEST_F(ScreenMachineTest, PushStateCallsScreensAndObserversInOrder)
{
    const auto home = Show({"home"}).front();
    const auto shop = New("shop");
    const TaskSource<> loading;
    shop->loading = loading.GetTask();

    home->PushState(shop);
    const Calls start = {
        "home: OnTransitionOutStarted",
        "shop: LoadAsync",
        "observer: OnTransitionOutStarted(shop)",
    };
    EXPECT_EQ(TakeCalls(), start);

    animations.End();
    EXPECT_EQ(TakeCalls(), Calls{"observer: OnTransitionOutCompleted(shop)"}) << "The shop is still loading.";

    loading.SetResult();
    Step();
    const Calls change = {
        "shop: InstantiateViews",
        "observer: OnCurrentStateWillChange(shop)",
        "home: OnSendToBack",
        "shop: OnCreate",
        "shop: OnBringToFront",
        "observer: OnCurrentStateDidChange(shop)",
        "observer: OnTransitionInStarted(shop)",
    };
    EXPECT_EQ(TakeCalls(), change);

    animations.End();
    const Calls end = {
        "shop: OnTransitionInCompleted",
        "observer: OnTransitionInCompleted(shop)",
    };
    EXPECT_EQ(TakeCalls(), end);
}

TEST_F(ScreenMachineTest, PopStateCallsScreensAndObserversInOrder)
{
    const auto shop = Show({"home", "shop"}).back();
    shop->PopState();
    const Calls start = {
        "shop: OnTransitionOutStarted",
        "observer: OnTransitionOutStarted(home)",
    };
    EXPECT_EQ(TakeCalls(), start);

    animations.End();
    const Calls change = {
        "observer: OnTransitionOutCompleted(home)",
        "observer: OnCurrentStateWillChange(home)",
        "shop: OnSendToBack",
        "shop: OnDestroy",
        "shop: Unload",
        "observer: OnCurrentStateDidChange(home)",
        "home: OnBringToFront",
        "observer: OnTransitionInStarted(home)",
    };
    EXPECT_EQ(TakeCalls(), change);

    animations.End();
    ExpectUsable("home");
}

TEST_F(ScreenMachineTest, LocksTouchUntilTheNewScreenIsReady)
{
    const auto home = Show({"home"}).front();
    const auto shop = New("shop");
    const TaskSource<> loading;
    shop->loading = loading.GetTask();

    home->PushState(shop);
    EXPECT_TRUE(platform.input.IsTouchLocked()) << "The exit animation is running.";
    animations.End();
    EXPECT_TRUE(platform.input.IsTouchLocked()) << "The shop is still loading.";
    loading.SetResult();
    Step();
    EXPECT_TRUE(platform.input.IsTouchLocked()) << "The entry animation is running.";
    animations.End();
    EXPECT_FALSE(platform.input.IsTouchLocked());
}

TEST_F(ScreenMachineTest, ReplaceStateCallsScreensAndObserversInOrder)
{
    const auto offer = Show({"home", "offer"}).back();
    animations.isInstant = true;
    offer->ReplaceState(New("sale"));
    const Calls expected = {
        "offer: OnTransitionOutStarted",
        "sale: LoadAsync",
        "observer: OnTransitionOutStarted(sale)",
        "observer: OnTransitionOutCompleted(sale)",
        "sale: InstantiateViews",
        "observer: OnCurrentStateWillChange(sale)",
        "offer: OnSendToBack",
        "offer: OnDestroy",
        "offer: Unload",
        "sale: OnCreate",
        "sale: OnBringToFront",
        "observer: OnCurrentStateDidChange(sale)",
        "observer: OnTransitionInStarted(sale)",
        "sale: OnTransitionInCompleted",
        "observer: OnTransitionInCompleted(sale)",
    };
    EXPECT_EQ(TakeCalls(), expected) << "The old screen is closed before OnCreate of the new screen.";
    ExpectUsable("home -> sale");
}

TEST_F(ScreenMachineTest, PopToRootCallsScreensAndObserversInOrder)
{
    Show({"home", "shop", "offer"});
    animations.isInstant = true;
    machine.PopToRoot();
    const Calls expected = {
        "offer: OnTransitionOutStarted",
        "observer: OnTransitionOutStarted(home)",
        "observer: OnTransitionOutCompleted(home)",
        "observer: OnCurrentStateWillChange(home)",
        "shop: OnDestroy",
        "shop: Unload",
        "offer: OnSendToBack",
        "offer: OnDestroy",
        "offer: Unload",
        "observer: OnCurrentStateDidChange(home)",
        "home: OnBringToFront",
        "observer: OnTransitionInStarted(home)",
        "home: OnTransitionInCompleted",
        "observer: OnTransitionInCompleted(home)",
    };
    EXPECT_EQ(TakeCalls(), expected) << "The screens above the root are closed from the lowest to the highest.";
    ExpectUsable("home");
}

TEST_F(ScreenMachineTest, RejectsImpossibleRequests)
{
    EXPECT_THROW(New(" "), ArgumentException) << "A screen needs an id.";
    EXPECT_THROW(New("shop")->PopState(), InvalidOperationException) << "The shop is not open.";
    EXPECT_THROW(machine.PopToRoot(), InvalidOperationException) << "No screen is open.";

    const auto screens = Show({"home", "shop"});
    const auto home = screens[0];
    const auto shop = screens[1];
    EXPECT_EQ(ErrorOf([&] { shop->PushState(shop); }), "Unable to push state on top of itself");
    EXPECT_EQ(ErrorOf([&] { shop->ReplaceState(shop); }), "Unable to replace state with itself");
    EXPECT_EQ(ErrorOf([&] { home->ReplaceState(New("other")); }),
        "Cannot replace root state with state Screen. Replace should be used only for replacing non-root state on the "
        "top of the stack.");
    ExpectUsable("home -> shop");
}

TEST_F(ScreenMachineTest, IgnoresRequestsOfCoveredScreens)
{
    const auto home = Show({"home", "shop"}).front();
    home->PushState(New("offer"));
    home->PopState();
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

TEST_F(ScreenMachineTest, WhenInFrontWaitsWhileTheScreenIsCovered)
{
    const auto screens = Show({"search", "question"});
    const auto search = screens[0];
    const auto question = screens[1];
    int runs = 0;
    search->PushWhenInFront(New("no connection"));
    search->WhenInFront([&] { ++runs; });

    question->PushState(New("help"));
    EndAnimations();
    machine.CurrentState()->PopState();
    EndAnimations();
    EXPECT_EQ(machine.Stack().GetDescription(), "search -> question") << "The question still covers the search.";

    question->PopState();
    EndAnimations();
    EXPECT_EQ(machine.Stack().GetDescription(), "search -> no connection");
    EXPECT_EQ(runs, 0) << "The new screen covers the search again.";

    machine.CurrentState()->PopState();
    EndAnimations();
    EXPECT_EQ(runs, 1);
    ExpectUsable("search");
}

TEST_F(ScreenMachineTest, WhenInFrontRunsAtOnceForTheFrontScreen)
{
    const auto home = Show({"home"}).front();
    bool hasRun = false;
    home->WhenInFront([&] { hasRun = true; });
    EXPECT_TRUE(hasRun);
}

TEST_F(ScreenMachineTest, AScreenCanCloseAfterARefusal)
{
    const auto loading = Show({"home", "loading"}).back();
    loading->PushState(New("message"));
    EXPECT_THROW(loading->PopState(), InvalidOperationException) << "The message is opening.";
    machine.PopToRoot(); // ignored for the same reason
    EndAnimations();
    machine.CurrentState()->PopState(); // closes the message
    EndAnimations();

    loading->PopState();
    EndAnimations();
    ExpectUsable("home");
}

TEST_F(ScreenMachineTest, TheOldScreenReturnsIfTheNewOneFails)
{
    const std::pair<const char*, std::function<void(Screen&)>> faults[] = {
        {"loading fails at once", [](Screen& shop) { shop.loading = Fail(); }},
        {"loading fails later", [](Screen& shop) { shop.loading = FailLater(); }},
        {"the views cannot be created",
            [this](Screen&) { recorder.on["shop: InstantiateViews"] = [] { throw IoException("missing asset"); }; }},
    };
    for (const auto& [name, prepare] : faults)
    {
        SCOPED_TRACE(name);
        const auto menu = Show({"home", "menu"}).back();
        const auto shop = New("shop");
        prepare(*shop);
        menu->PushState(shop);
        animations.End();
        Advance(0.1);
        EXPECT_EQ(TakeReport(), "IoException: missing asset");
        const Calls lastCalls(recorder.calls.end() - 3, recorder.calls.end());
        const Calls expected = {
            "shop: Unload",
            "observer: OnTransitionCanceled(shop)",
            "observer: OnTransitionInStarted(menu)",
        };
        EXPECT_EQ(lastCalls, expected);

        EndAnimations();
        ExpectUsable("home -> menu");
        EXPECT_EQ(shop->loaded, 0);
        EXPECT_FALSE(shop->hasViews);
    }
}

TEST_F(ScreenMachineTest, PresentStateInterruptsAnyTransition)
{
    for (const auto& [name, start] : AllTransitions())
    {
        SCOPED_TRACE(name);
        const auto shop = Show({"home", "menu", "shop"}).back();
        const auto battle = New("battle");
        start(*shop);
        machine.PresentState(battle);
        shop->PopState(); // ignored, because the shop closes anyway
        EndAnimations();
        EXPECT_EQ(battle->loaded, 1);
        ExpectUsable("battle");
    }
}

TEST_F(ScreenMachineTest, ScreensAndObserversMayCallPresentState)
{
    for (const auto& [name, start] : AllTransitions())
    {
        for (const std::string call : {
                 "shop: OnTransitionOutStarted",
                 "observer: OnTransitionOutStarted",
                 "observer: OnTransitionOutCompleted",
                 "observer: OnCurrentStateWillChange",
                 "observer: OnCurrentStateDidChange",
                 "observer: OnTransitionInStarted",
                 "observer: OnTransitionInCompleted",
             })
        {
            SCOPED_TRACE(std::string(name) + ", " + call);
            const auto shop = Show({"home", "menu", "shop"}).back();
            const auto battle = New("battle");
            OnFirst(call, [this, battle] { machine.PresentState(battle); }); // PresentState causes the same call again.
            start(*shop);
            EndAnimations();
            EXPECT_EQ(battle->loaded, 1);
            ExpectUsable("battle");
        }
    }
}

TEST_F(ScreenMachineTest, AScreenMayCloseItselfWhileItOpens)
{
    const std::pair<const char*, bool> cases[] = {
        // function in which the screen closes itself, whether its entry animation has begun
        {"OnCreate", false},
        {"OnBringToFront", false},
        {"OnTransitionInCompleted", true},
    };
    for (const auto& [function, hasEntryAnimation] : cases)
    {
        for (const bool isInstant : {true, false})
        {
            SCOPED_TRACE(std::string(function) + (isInstant ? ", instant animations" : ", longer animations"));
            const auto home = Show({"home"}).front();
            animations.isInstant = isInstant;
            const std::weak_ptr<Screen> closed = PushScreenThatClosesItself(*home, "loading", function);
            EndAnimations();
            EXPECT_EQ(WasCalled("observer: OnTransitionInStarted(loading)"), hasEntryAnimation);
            ExpectUsable("home");

            Step();
            EXPECT_TRUE(closed.expired()) << "A closed screen must not stay in memory.";
        }
    }
}

TEST_F(ScreenMachineTest, ClosingAScreenCancelsItsEntryAnimation)
{
    const auto home = Show({"home"}).front();
    const auto shop = New("shop");
    home->PushState(shop);
    animations.End(); // The entry animation of the shop begins.
    shop->PopState();
    EndAnimations();
    EXPECT_FALSE(WasCalled("shop: OnTransitionInCompleted"));
    ExpectUsable("home");
}

TEST_F(ScreenMachineTest, ErrorsOfScreensDoNotLockThePlayerIn)
{
    for (const std::string function : {"OnTransitionOutStarted", "LoadAsync", "OnCreate", "OnBringToFront",
             "OnSendToBack", "OnDestroy", "Unload", "OnTransitionInCompleted"})
        ExpectUsableDespiteErrorsIn({"home: " + function, "shop: " + function});
}

TEST_F(ScreenMachineTest, ErrorsOfObserversDoNotLockThePlayerIn)
{
    for (const std::string function : {"OnCurrentStateWillChange", "OnCurrentStateDidChange", "OnTransitionOutStarted",
             "OnTransitionOutCompleted", "OnTransitionInStarted", "OnTransitionInCompleted"})
        ExpectUsableDespiteErrorsIn({"observer: " + function});
}

TEST_F(ScreenMachineTest, AFailedOnCreatePreventsFurtherCalls)
{
    const auto home = Show({"home"}).front();
    const auto shop = New("shop");
    bool isCreated = false;
    shop->OnCreated.Add([&] { isCreated = true; });
    recorder.on["shop: OnCreate"] = [] { throw IoException("fault"); };
    home->PushState(shop);
    EndAnimations();
    EXPECT_EQ(TakeReport(), "IoException: fault");
    EXPECT_FALSE(isCreated);

    shop->PushState(New("popup")); // usually calls OnSendToBack
    EndAnimations();
    EXPECT_FALSE(WasCalled("shop: OnBringToFront"));
    EXPECT_FALSE(WasCalled("shop: OnSendToBack"));
}

// Opens and closes screens at random, with errors and cancellations.
class RandomScreensTest : public ScreenMachineTest
{
protected:
    std::vector<std::shared_ptr<Screen>> screens; // all screens that were created since the last Show

    ~RandomScreensTest() override
    {
        screens.clear();
        reports.clear(); // drops the reports about screens that were refused
    }

    void DoSomethingAtRandom()
    {
        animations.isInstant = OneIn(4);
        if (OneIn(5))
            LetACallMakeARequest();

        if (OneIn(2))
            MakeARequest();
        else if (OneIn(2) && !animations.running.empty())
            animations.End(random() % animations.running.size());
        else if (OneIn(2) && !loadings.empty())
            EndALoading();
        else
            Step();
    }

    void EndAnimationsAndLoadings()
    {
        recorder.on.clear(); // Screens and observers make no further requests.
        for (int i = 0; i < 10; ++i)
        {
            EndAnimations();
            while (!loadings.empty())
                EndALoading();
            Step();
        }
        reports.clear(); // errors of loading
    }

private:
    bool OneIn(unsigned count) { return random() % count == 0; }

    std::shared_ptr<Screen> NewScreen()
    {
        screens.push_back(New(std::to_string(screens.size())));
        if (OneIn(2))
            screens.back()->loading = loadings.emplace_back().GetTask();
        return screens.back();
    }

    void MakeARequest()
    {
        IStateBase& screen = OneIn(3) ? *screens[random() % screens.size()] : *machine.CurrentState();
        try
        {
            switch (random() % 6)
            {
            case 0:
                return screen.PushState(NewScreen());
            case 1:
                return screen.ReplaceState(NewScreen());
            case 2:
            case 3:
                return screen.PopState();
            case 4:
                return machine.PopToRoot();
            case 5:
                if (OneIn(3))
                    machine.PresentState(NewScreen());
            }
        }
        catch (const InvalidOperationException&)
        {
            // The screen machine may refuse requests.
        }
    }

    void LetACallMakeARequest()
    {
        const std::string calls[] = {
            screens.back()->Id() + ": OnBringToFront",
            "observer: OnTransitionOutStarted",
            "observer: OnTransitionInCompleted",
        };
        recorder.on[calls[random() % std::size(calls)]] = [this] { MakeARequest(); };
    }

    void EndALoading()
    {
        const TaskSource<> loading = loadings.back();
        loadings.pop_back();
        if (OneIn(4))
            loading.Cancel();
        else if (OneIn(4))
            loading.SetError(std::make_exception_ptr(IoException()));
        else
            loading.SetResult();
    }

    std::mt19937 random{7};
    std::vector<TaskSource<>> loadings;
};

TEST_F(RandomScreensTest, RandomRequestsNeverLockThePlayerIn)
{
    for (int game = 0; game < 1000; ++game)
    {
        SCOPED_TRACE(game);
        screens = Show({"home"});
        for (int i = 0; i < 30; ++i)
            DoSomethingAtRandom();
        EndAnimationsAndLoadings();

        for (const auto& screen : screens)
        {
            const bool isOpen = machine.Stack().Contains(screen.get());
            ASSERT_EQ(screen->loaded, isOpen) << "A closed screen is unloaded exactly once. Id: " << screen->Id();
            ASSERT_EQ(screen->hasViews, isOpen) << screen->Id();
        }
        ExpectUsable(machine.Stack().GetDescription());
        ASSERT_FALSE(HasFailure());
    }
}

class ScreenLoadingTest : public Host::Testing::HostTest
{
protected:
    struct LoadObserver : IScreenMachineLoadDelegate, IScreenMachineTransitionDelegate
    {
        explicit LoadObserver(Recorder& recorder) : recorder(recorder) {}

        void OnLoadingEnded(const ScreenMachineTransition&) override { recorder.Record("observer: OnLoadingEnded"); }
        void OnTransitionOutStarted(const ScreenMachineTransition&) override
        {
            recorder.Record("observer: OnTransitionOutStarted");
        }

        Recorder& recorder;
    };

    Recorder recorder;
    LoadObserver observer{recorder};
    ScreenMachine machine; // without animations

    ScreenLoadingTest()
    {
        machine.LoadDelegates.Add(&observer);
        machine.TransitionDelegates.Add(&observer);
    }
};

TEST_F(ScreenLoadingTest, InstantLoadingEndsBeforeTheTransition)
{
    machine.PresentState(std::make_shared<Screen>("home", recorder));
    const Calls expected = {
        "home: LoadAsync",
        "observer: OnLoadingEnded",
        "observer: OnTransitionOutStarted",
        "home: InstantiateViews",
        "home: OnCreate",
        "home: OnBringToFront",
        "home: OnTransitionInCompleted",
    };
    EXPECT_EQ(recorder.calls, expected);
}

TEST_F(ScreenLoadingTest, LongerLoadingEndsAfterTheStackHasChanged)
{
    const auto home = std::make_shared<Screen>("home", recorder);
    const auto shop = std::make_shared<Screen>("shop", recorder);
    const TaskSource<> loading;
    shop->loading = loading.GetTask();
    machine.PresentState(home);
    home->PushState(shop);
    recorder.calls.clear();

    loading.SetResult();
    Step();
    const Calls expected = {
        "shop: InstantiateViews",
        "home: OnSendToBack",
        "shop: OnCreate",
        "shop: OnBringToFront",
        "observer: OnLoadingEnded",
        "shop: OnTransitionInCompleted",
    };
    EXPECT_EQ(recorder.calls, expected);
}

}

}
