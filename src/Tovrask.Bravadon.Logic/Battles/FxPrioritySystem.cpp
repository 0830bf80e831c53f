#include "Tovrask.Bravadon.Logic/Battles/FxPrioritySystem.h"

#include "Base/Errors.h"
#include "Base/Unicode.h"

#include <algorithm>

namespace Tovrask::Bravadon::Logic
{

FxPrioritySystem::FxPrioritySystem()
{
    // Reserves memory at the start, so that the lists seldom have to grow during a battle.
    playing.reserve(5);
    fxToStop.reserve(10);
    fxToPlay.reserve(10);
}

FxActions FxPrioritySystem::GetActions(const FxInfo& fx)
{
    if (IsBlank(fx.Id))
        throw ArgumentException("Id of the effect needs to be set");

    fxToStop.clear(); // Both lists are members, so that they keep their memory for the next call.
    fxToPlay.clear();
    if (fx.BlendType == BlendType::Additive)
    {
        if (IsPlaying(fx))
            fxToStop.push_back(fx); // An additive effect that is already playing starts again.
        fxToPlay.push_back(fx);
        return {fxToStop, fxToPlay};
    }

    // Equally and less important effects stop, even if a more important effect prevents the new effect from playing.
    bool isMoreImportantPlaying = false;
    for (const FxInfo& other : playing)
    {
        if (other.BlendType == BlendType::Additive) // Additive effects play together with all other effects.
            continue;
        if (fx.Priority <= other.Priority) // A smaller number is more important.
            fxToStop.push_back(other);
        else
            isMoreImportantPlaying = true;
    }
    if (!isMoreImportantPlaying)
        fxToPlay.push_back(fx);
    return {fxToStop, fxToPlay};
}

void FxPrioritySystem::DidPlay(const FxInfo& fx)
{
    if (IsPlaying(fx))
        throw InvalidOperationException("Cannot play the fx which is already being played");

    playing.push_back(fx);
}

void FxPrioritySystem::DidStop(const FxInfo& fx)
{
    const auto found = std::ranges::find(playing, fx);
    if (found != playing.end())
        playing.erase(found);
}

bool FxPrioritySystem::IsPlaying(const FxInfo& fx) const { return std::ranges::find(playing, fx) != playing.end(); }

}
