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

// Shows granted presents one screen after another: chests on the chest screen, all else on the reward grid. The screen
// that it shows keeps it alive, so it may outlive the one that started it: `onFinished` must not point to that one
// then.
class RewardSequence : public std::enable_shared_from_this<RewardSequence>
{
public:
    enum class Placement
    {
        Push,    // The first screen lies on the current one; each further one replaces the one before.
        Replace, // Also the first one replaces the current screen.
        Present, // Each one is the only screen.
    };

    enum class BackKey
    {
        Continues,
        Finishes, // What has not been shown yet is skipped.
        IsIgnored,
    };

    struct Settings
    {
        Placement placement = Placement::Push;
        BackKey backKey = BackKey::Continues;
        bool enqueuesHubRewards = false;
        Data::RewardSource source{};
    };

    // The last screen stays: `onFinished` decides what follows. Without presents it is called at once.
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
    int turn = 0; // A screen is heard only once, and only in its turn.
};

}
