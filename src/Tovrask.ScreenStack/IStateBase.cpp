#include "Tovrask.ScreenStack/IStateBase.h"

#include "Base/Unicode.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"
#include "Tovrask.ScreenStack/ScreenStackLogger.h"

namespace Tovrask::ScreenStack
{

IStateBase::IStateBase(std::string id, ScreenType screenType) : id(std::move(id)), screenType(screenType)
{
    if (IsBlank(this->id))
        throw ArgumentException("Id cannot be empty");
}

IStateBase::~IStateBase() { ScreenStackLogger::Log("Finalizing: {0}", id); }

void IStateBase::PushState(std::shared_ptr<IStateBase> state)
{
    if (!machine)
        throw InvalidOperationException("Unable to push state: state is not pushed to the stack");

    machine->PushState(*this, std::move(state));
}

void IStateBase::PopState()
{
    if (!machine)
        throw InvalidOperationException("Unable to pop state: state is not pushed to the stack");

    machine->PopState(*this);
}

void IStateBase::ReplaceState(std::shared_ptr<IStateBase> state)
{
    if (!machine)
        throw InvalidOperationException("Unable to replace state: state is not pushed to the stack");

    machine->ReplaceState(*this, std::move(state));
}

bool IStateBase::IsInFront() const
{
    return machine && machine->CurrentState() == this && !machine->IsInTransitionOut();
}

void IStateBase::WhenInFront(std::function<void()> action)
{
    waiting.push_back(std::move(action));
    if (machine) // Before the screen opens, it has no machine. The action then runs after the opening.
        machine->RunWaitingActions();
}

void IStateBase::PushWhenInFront(std::shared_ptr<IStateBase> state)
{
    WhenInFront([this, state = std::move(state)] { PushState(state); });
}

ScreenMachine& IStateBase::Machine() const { return Need(machine); }

// If a hook throws, the screen machine goes on, because the player must be able to leave the screen.
void IStateBase::Run(std::string_view name, Hook hook, const StateEvent& event)
{
    TryRun(name, hook);
    Guard([&] { event.Raise(*this); });
}

bool IStateBase::TryRun(std::string_view name, Hook hook)
{
    ScreenStackLogger::Log("{0}: {1}", name, id);
    try
    {
        (this->*hook)();
        return true;
    }
    catch (...)
    {
        Report(std::current_exception());
        return false;
    }
}

}
