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
    bool ShouldShow(ScreenStack::IStateBase*, ScreenStack::IStateBase&) override { return FindDialog().has_value(); }
    void Show() override;

private:
    std::optional<size_t> FindDialog() const;

    Context& context;
    ScreenStack::IStateBase& screen;
    const SpeechDialogAutoOpenArgs args;
    Base::Subscription closeSubscription;
};

}
