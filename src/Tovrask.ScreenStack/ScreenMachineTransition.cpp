#include "Tovrask.ScreenStack/ScreenMachineTransition.h"

#include "Tovrask.ScreenStack/IStateBase.h"

namespace Tovrask::ScreenStack
{

namespace
{

std::string TextOf(const IStateBase* state) { return state ? NameOf(typeid(*state)) : "(null)"; }

}

ScreenMachineTransition::ScreenMachineTransition(
    StackOperation operation, std::shared_ptr<IStateBase> fromState, std::shared_ptr<IStateBase> toState)
    : operation(operation),
      fromState(std::move(fromState)),
      toState(std::move(toState)),
      description(TextOf(FromState()) + " -> " + TextOf(ToState()))
{
}

std::string ScreenMachineTransition::GetStatus() const
{
    return TextOf(FromState()) + (IsPlayingTransitionOut() ? " (playing transition out)" : "") + " -> " +
           TextOf(ToState()) + (IsPlayingTransitionIn() ? " (playing transition in)" : "") +
           (isLoading ? " - loading" : "") + (isCanceled ? " - canceled" : "");
}

}
