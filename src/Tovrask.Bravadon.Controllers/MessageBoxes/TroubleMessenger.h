#pragma once

#include "Base/Event.h"
#include "Base/MainLoop.h"
#include "Tovrask.ScreenStack/ScreenMachineTransition.h"

namespace Tovrask::ScreenStack
{
class ScreenMachine;
}

namespace Tovrask::Bravadon::Controllers
{

struct Context;
struct MessageBoxStateArgs;

// Shows the player errors that are too important for the log alone: a save has failed, or a screen is broken.
class TroubleMessenger : private ScreenStack::IScreenMachineTransitionDelegate
{
public:
    TroubleMessenger(Context& context, ScreenStack::ScreenMachine& screenMachine);
    ~TroubleMessenger() override;

    static std::shared_ptr<ScreenStack::IStateBase> CreateSaveLostMessage(Context& context);
    static std::shared_ptr<ScreenStack::IStateBase> CreateSaveIncompleteMessage(Context& context);

private:
    void OnTransitionInCompleted(const ScreenStack::ScreenMachineTransition&) override;
    void OnTransitionCanceled(const ScreenStack::ScreenMachineTransition& transition) override;

    void OnSaveFailed();
    void WarnSoon();
    void TryWarnOfFailedSave();

    void OnStateFailed(ScreenStack::IStateBase& state);
    void OfferWayOut();
    MessageBoxStateArgs ScreenFailedMessage();
    MessageBoxStateArgs TournamentFailedMessage();
    void GoHome();

    Context& context;
    ScreenStack::ScreenMachine& screenMachine;
    bool hasSaveFailed = false;
    bool hasWarned = false; // One warning is enough until a save succeeds again.
    Timer warning;
    Subscriptions subscriptions;
};

}
