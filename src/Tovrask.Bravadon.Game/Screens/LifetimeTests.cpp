#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Views/Settings/SettingsLegalStateUiView.h"

#include <gtest/gtest.h>

#include <thread>

namespace Tovrask::Bravadon::Game
{

namespace
{

// A popup that listens to an event and has a task that never ends.
class BusyPopup : public Controllers::StateController<Views::SettingsLegalStateUiView>
{
public:
    explicit BusyPopup(Controllers::Context& context)
        : StateController(context, "SettingsLegalState", ScreenStack::ScreenType::Transparent)
    {
    }

    Event<> news;
    int heardNews = 0;
    int ticks = 0;

protected:
    void OnCreate() override
    {
        StateController::OnCreate();
        Listen(news, [this] { heardNews++; });
        Spawn(Tick());
    }

private:
    Task<> Tick()
    {
        for (;; ticks++)
            co_await Delay(TimeSpan::FromSeconds(0.1));
    }
};

TEST(Lifetime, SubscriptionsAndTasksEndWithTheirScreen)
{
    PlayedGame game;
    game.WaitForHome();
    const auto popup = std::make_shared<BusyPopup>(game.Context()); // The object outlives the screen.
    game.Machine().CurrentState()->PushState(popup);
    game.WaitUntil([&] { return popup->ticks > 0; }, "the popup's task");
    popup->news.Raise();
    ASSERT_EQ(popup->heardNews, 1);

    game.PressBack();
    game.WaitUntilGone<Views::SettingsLegalStateUiView>();
    const int ticks = popup->ticks;
    popup->news.Raise();
    game.Pass(2);
    EXPECT_EQ(popup->heardNews, 1) << "A closed popup no longer listens to the event.";
    EXPECT_EQ(popup->ticks, ticks) << "The task ends with the popup. Otherwise, it would count ten times a second.";
}

// Works on another thread for half a second. At the end, checks whether the given object still exists.
class SlowWorker
{
public:
    explicit SlowWorker(const std::shared_ptr<int>& object)
        : work(RunOnWorker(
              [this, observed = std::weak_ptr(object)]
              {
                  hasBegun = true;
                  hasBegun.notify_one();
                  std::this_thread::sleep_for(std::chrono::milliseconds(500));
                  wasObjectAlive = !observed.expired();
              }))
    {
    }

    void WaitUntilBegun() const { hasBegun.wait(false); }
    bool WasObjectAlive() const { return wasObjectAlive; }

private:
    std::atomic<bool> hasBegun = false;
    std::atomic<bool> wasObjectAlive = false;
    const Task<> work;
};

TEST(Lifetime, AClosingGameWaitsForItsWorkers)
{
    PlayedGame game;
    game.WaitForHome();
    auto partOfTheGame = std::make_shared<int>();
    const SlowWorker worker(partOfTheGame);
    // From now on, only this handler owns the part, so the part is deleted together with the game.
    game.Context().User.OnChangeCurrentPlayer.Add([held = std::move(partOfTheGame)] {});

    worker.WaitUntilBegun();
    game.Close();
    EXPECT_TRUE(worker.WasObjectAlive()) << "The game must not be deleted while its worker is running.";
}

}

}
