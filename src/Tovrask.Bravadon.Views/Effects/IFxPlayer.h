#pragma once

#include "Base/Event.h"

#include <string_view>
#include <vector>

namespace Tovrask::Bravadon::Views
{

class FxComponent;
struct FxData;

// Finds the effects of one character.
class IFxPlayer
{
public:
    virtual ~IFxPlayer() = default;

    virtual FxComponent& GetFxComponent(std::string_view id) = 0; // Throws for an unknown id.
    // Returns the enabled effects for this kind of event. The next call overwrites the returned list.
    virtual const std::vector<FxComponent*>& GetFxComponent(const FxData& fxData) = 0;
    virtual const std::vector<FxComponent*>& GetAllFxs() = 0;
    virtual void StopAllFx() = 0;
};

// A champion or hero that can have effects.
class ICharacterWorldView
{
public:
    virtual ~ICharacterWorldView() = default;

    virtual bool IsEnabled() const = 0;
    virtual IFxPlayer& FxPlayer() = 0;

    Event<ICharacterWorldView*, FxComponent*> OnFxStopped;
};

// An effect that updates its position in each tick while it plays.
class IFxUpdate
{
public:
    virtual ~IFxUpdate() = default;

    virtual void UpdateFx(float deltaTime) = 0; // deltaTime is 0 in all ticks of a frame except the last one.
};

}
