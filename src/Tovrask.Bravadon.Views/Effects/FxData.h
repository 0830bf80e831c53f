#pragma once

#include <memory>

namespace Tovrask::Bravadon::Views
{

class ICharacterWorldView;

// What happened to a character, for the effects that show it. Each kind of event has its own class.
struct FxData
{
    virtual ~FxData() = default;

    bool IsMandatoryVfx = false;    // The receiver must have an effect for it.
    bool IgnoreProbability = false; // It is never left out by chance.

    virtual ICharacterWorldView* EffectReceiver() const = 0; // Null when it is not seen.
};

// Effects may begin later, so they keep it.
using FxDataPointer = std::shared_ptr<const FxData>;

}
