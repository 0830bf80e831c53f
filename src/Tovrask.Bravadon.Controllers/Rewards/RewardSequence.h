#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/State.h"
#include "Tovrask.Bravadon.Data/Rewards/GridRewardPresent.h"
#include "Tovrask.Bravadon.Data/Rewards/RewardAnalyticsData.h"

#include <deque>
#include <functional>
#include <memory>

namespace Tovrask::ScreenStack
{
class IStateBase;
class ScreenMachine;
}

namespace Tovrask::Bravadon::Controllers
{

using Presents = std::vector<std::shared_ptr<Data::GridRewardPresent>>;

// Shows granted presents one screen after another: chests on the chest screen, everything else on the reward grid. The
// shown screen keeps this object alive. If the screen that started the sequence may be destroyed earlier, `onFinished`
// must not refer to that screen.
class RewardSequence : public std::enable_shared_from_this<RewardSequence>
{
public:
    enum class Placement
    {
        Push,    // The first screen opens above the current one. Each later screen replaces the one before it.
        Replace, // The first screen also replaces the current one.
        Present, // Each screen closes all others.
    };

    enum class BackKey
    {
        Continues,
        Finishes, // skips the presents that were not shown yet
        IsIgnored,
    };

    struct Settings
    {
        Placement placement = Placement::Push;
        BackKey backKey = BackKey::Continues;
        bool enqueuesHubRewards = false;
        Data::RewardSource source{};
    };

    // The last screen stays open, and `onFinished` decides what follows. If there are no presents, `onFinished` is
    // called at once.
    static void Start(Controllers::Context& context, ScreenStack::ScreenMachine& machine, const Presents& presents,
        Settings settings, std::function<void()> onFinished);

private:
    RewardSequence(Controllers::Context& context, ScreenStack::ScreenMachine& machine, const Presents& presents,
        Settings settings, std::function<void()> onFinished);

    void ShowNext();
    State NewScreen(const Data::GridRewardPresent& present);
    std::function<void()> Once(void (RewardSequence::*step)());
    std::function<void()> BackKeyHandler();
    void Finish();

    Controllers::Context& context;
    ScreenStack::ScreenMachine& machine;
    std::deque<std::shared_ptr<Data::GridRewardPresent>> presents;
    const Settings settings;
    const std::function<void()> onFinished;
    std::weak_ptr<ScreenStack::IStateBase> lastScreen;
    int turn = 0; // counts the screens; only the latest screen can continue the sequence, and only once
};

}
