#include "Tovrask.ScreenStack/StateStack.h"

#include "Base/MainLoop.h"
#include "Tovrask.ScreenStack/IStateBase.h"

#include <algorithm>
#include <ranges>

namespace Tovrask::ScreenStack
{

bool StateStack::Contains(const IStateBase* state) const
{
    return std::ranges::any_of(states, [=](const auto& other) { return other.get() == state; });
}

bool StateStack::IsStateCoveredByOpaqueState(const IStateBase& state) const
{
    for (const auto& other : states | std::views::drop(1) | std::views::reverse) // The root covers no other screen.
    {
        if (other.get() == &state)
            return false;
        if (other->GetScreenType() == ScreenType::Opaque)
            return true;
    }
    return false;
}

std::string StateStack::GetDescription() const
{
    std::string description;
    for (const auto& state : states)
        description += (description.empty() ? "" : " -> ") + state->Id();

    return description;
}

void StateStack::PushState(std::shared_ptr<IStateBase> newState)
{
    Notify(&IStateStackDelegate::OnCurrentStateWillChange, newState.get());
    if (IStateBase* const coveredState = CurrentState())
        SendToBack(*coveredState);
    Add(std::move(newState));
}

void StateStack::ReplaceState(std::shared_ptr<IStateBase> newState)
{
    Notify(&IStateStackDelegate::OnCurrentStateWillChange, newState.get());
    RemoveAt(states.size() - 1);
    Add(std::move(newState));
}

void StateStack::PopAllAndPushState(std::shared_ptr<IStateBase> newState)
{
    Notify(&IStateStackDelegate::OnCurrentStateWillChange, newState.get());
    // Begins with the lowest screen. In the other order, each screen would become the topmost screen, and RemoveAt
    // would send it to the back a second time.
    while (!states.empty())
        RemoveAt(0);

    Add(std::move(newState));
}

void StateStack::PopState()
{
    const std::shared_ptr<IStateBase>& stateBelow = At(states, states.size() - 2);
    Notify(&IStateStackDelegate::OnCurrentStateWillChange, stateBelow.get());
    RemoveAt(states.size() - 1);
    Notify(&IStateStackDelegate::OnCurrentStateDidChange, CurrentState());
    BringToFront();
}

void StateStack::PopToRoot()
{
    Notify(&IStateStackDelegate::OnCurrentStateWillChange, RootState());
    while (states.size() > 1) // from the bottom to the top, as in PopAllAndPushState
        RemoveAt(1);

    Notify(&IStateStackDelegate::OnCurrentStateDidChange, CurrentState());
    BringToFront();
}

void StateStack::Add(std::shared_ptr<IStateBase> newState)
{
    IStateBase& state = *states.emplace_back(std::move(newState));
    state.isCreated = state.TryRun("OnCreate", &IStateBase::OnCreate);
    if (state.isCreated)
        Guard([&] { state.OnCreated.Raise(state); });
    BringToFront();
    Notify(&IStateStackDelegate::OnCurrentStateDidChange, &state);
}

void StateStack::BringToFront()
{
    IStateBase& state = *CurrentState();
    if (state.isCreated) // If OnCreate has failed, OnBringToFront might use a missing part of the screen.
        state.Run("OnBringToFront", &IStateBase::OnBringToFront, state.OnBroughtToFront);
}

void StateStack::SendToBack(IStateBase& state)
{
    if (state.isCreated) // If OnCreate has failed, OnSendToBack might use a missing part of the screen.
        state.Run("OnSendToBack", &IStateBase::OnSendToBack, state.OnSentToBack);
}

void StateStack::RemoveAt(size_t position)
{
    const std::shared_ptr<IStateBase> state = states[position];
    if (state.get() == CurrentState())
        SendToBack(*state);
    state->Run("OnDestroy", &IStateBase::OnDestroy, state->OnDestroyed);
    states.erase(states.begin() + static_cast<std::ptrdiff_t>(position));
    Guard([&] { state->Unload(); });
    Guard([&] { state->DestroyViews(); });

    // A screen may close itself, so the object is kept until its own function has returned.
    MainLoop::Post([state] {});
}

void StateStack::Notify(Notification notification, IStateBase* newState) const
{
    Guard(
        [&] { delegates.CallAll([&](IStateStackDelegate& delegate) { (delegate.*notification)(*this, newState); }); });
}

}
