#pragma once

#include <memory>

namespace Tovrask::Bravadon::Views
{

class ICharacterWorldView;

// An event that happened to a character, with the data for its effects. Each kind of event has its own class.
struct FxData
{
    virtual ~FxData() = default;

    bool IsMandatoryVfx = false;    // The receiver must have an effect for this event.
    bool IgnoreProbability = false; // The effect plays whatever its probability is.

    virtual ICharacterWorldView* EffectReceiver() const = 0; // Null if the character has no view.
};

// Shared, because effects may begin later and still need the data.
using FxDataPointer = std::shared_ptr<const FxData>;

}
