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

// Gives the player everything that their progress has unlocked, just before a screen shows it. Shows no message. On the
// home screen and in tournaments, a temporary player (one that is never saved) gets nothing.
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
    std::optional<int> lastPrestigePoints; // the points at which the current player's characters were last unlocked
    Subscription playerChanged;
};

}
