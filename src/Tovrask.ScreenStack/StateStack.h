#pragma once

#include "Base/Listeners.h"

#include <memory>
#include <string>
#include <vector>

namespace Tovrask::ScreenStack
{

class IStateBase;
class StateStack;

// Notified when another screen comes to the top of the stack.
class IStateStackDelegate
{
public:
    virtual ~IStateStackDelegate() = default;

    virtual void OnCurrentStateWillChange(const StateStack&, IStateBase* /*newState*/) {}
    virtual void OnCurrentStateDidChange(const StateStack&, IStateBase* /*newState*/) {}
};

// The screens that are currently open. Only the screen machine changes them.
class StateStack
{
public:
    using List = std::vector<std::shared_ptr<IStateBase>>;

    explicit StateStack(const Listeners<IStateStackDelegate>& delegates) : delegates(delegates) {}

    const List& States() const { return states; } // the root first
    IStateBase* RootState() const { return states.empty() ? nullptr : states.front().get(); }
    IStateBase* CurrentState() const { return states.empty() ? nullptr : states.back().get(); }
    bool Contains(const IStateBase* state) const;
    bool IsStateCoveredByOpaqueState(const IStateBase& state) const;
    std::string GetDescription() const; // "HomeState -> ShopState"

private:
    friend class ScreenMachine;
    using Notification = void (IStateStackDelegate::*)(const StateStack&, IStateBase*);

    void PushState(std::shared_ptr<IStateBase> newState);
    void ReplaceState(std::shared_ptr<IStateBase> newState);
    void PopAllAndPushState(std::shared_ptr<IStateBase> newState);
    void PopState();
    void PopToRoot();

    void Add(std::shared_ptr<IStateBase> newState);
    void BringToFront();
    static void SendToBack(IStateBase& state);
    void RemoveAt(size_t position);
    void Notify(Notification notification, IStateBase* newState) const;

    List states;
    const Listeners<IStateStackDelegate>& delegates;
};

}
