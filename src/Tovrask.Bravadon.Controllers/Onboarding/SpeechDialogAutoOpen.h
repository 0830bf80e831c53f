#pragma once

#include "Base/Event.h"
#include "Tovrask.AutoOpenStates/IAutoOpenState.h"
#include "Tovrask.Bravadon.Controllers/Onboarding/OnboardingScreens.h"

namespace Tovrask::Bravadon::Controllers
{

class SpeechDialogAutoOpen : public AutoOpenStates::IAutoOpenState
{
public:
    SpeechDialogAutoOpen(Context& context, ScreenStack::IStateBase& screen, SpeechDialogAutoOpenArgs args)
        : context(context), screen(screen), args(std::move(args))
    {
    }

    std::string StateId() const override { return "SpeechDialogState"; }
    bool ShouldShow(ScreenStack::IStateBase* fromState, ScreenStack::IStateBase& toState) override;
    void Show() override;

private:
    std::optional<size_t> FindDialog(const ScreenStack::IStateBase& onScreen) const;

    Context& context;
    ScreenStack::IStateBase& screen;
    const SpeechDialogAutoOpenArgs args;
    std::optional<size_t> dialogToShow; // index in the player's queue
    Base::Subscription closeSubscription;
};

}
