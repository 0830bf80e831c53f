#pragma once

#include "Tovrask.Bravadon.Logic/Events/EventsUnlockModel.h"
#include "Tovrask.ScreenStack/StateStack.h"

#include <optional>

namespace Tovrask::Bravadon::Logic
{
struct ApplicationContext;
class Resetter;
}

namespace Tovrask::Bravadon::Controllers
{

// Silently gives the player what their progress has reached, just before a screen that shows it. A guest gets nothing.
class ProgressUnlockListener : public ScreenStack::IStateStackDelegate
{
public:
    ProgressUnlockListener(Logic::UserContext& user, Logic::ApplicationContext& application, Logic::Resetter& resetter);

    void OnCurrentStateWillChange(const ScreenStack::StateStack&, ScreenStack::IStateBase* newState) override;

private:
    void UnlockCharacters();
    void UnlockFeatures();
    void UnlockLimitedTimeEvents();

    const Logic::UserContext& user;
    Logic::ApplicationContext& application;
    Logic::Resetter& resetter;
    Logic::EventsUnlockModel eventsUnlockModel;
    std::optional<int> lastPrestigePoints; // at which the current player's characters were unlocked
    Subscription playerChanged;
};

}
