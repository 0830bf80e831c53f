#pragma once

#include "Tovrask.AutoOpenStates/IAutoOpenState.h"

#include <functional>

namespace Tovrask::Bravadon::Controllers
{

// An entry of a screen's schedule: what the screen opens automatically, and when.
class AutoOpen : public AutoOpenStates::IAutoOpenState
{
public:
    AutoOpen(std::string stateId, std::function<bool()> isWanted, std::function<void()> show)
        : stateId(std::move(stateId)), isWanted(std::move(isWanted)), show(std::move(show))
    {
    }

    std::string StateId() const override { return stateId; }
    bool ShouldShow(ScreenStack::IStateBase*, ScreenStack::IStateBase&) override { return isWanted(); }
    void Show() override { show(); }

private:
    const std::string stateId;
    const std::function<bool()> isWanted;
    const std::function<void()> show;
};

}
