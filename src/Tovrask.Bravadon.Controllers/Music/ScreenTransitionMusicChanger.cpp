#include "Tovrask.Bravadon.Controllers/Music/ScreenTransitionMusicChanger.h"

#include "Tovrask.Bravadon.Views/Audio/ScreenTransitionMusicDataComponent.h"
#include "Tovrask.ScreenStack/IStateBase.h"

namespace Tovrask::Bravadon::Controllers
{

using Data::StopMusicTransitionTrigger;
using ScreenStack::ScreenMachineTransition;

namespace
{

// The component must be a direct child of the screen's view. Searching the whole screen at every transition would take
// too long.
const Views::ScreenTransitionMusicDataComponent* TryGetMusic(const ScreenStack::IStateBase* state)
{
    if (!state || !state->BaseUiView())
        return nullptr;

    for (const Host::ISceneObject* part : state->BaseUiView()->Transform().Children())
    {
        if (const auto* music = dynamic_cast<const Views::ScreenTransitionMusicDataComponent*>(part))
            return music;
    }
    return nullptr;
}

}

void ScreenTransitionMusicChanger::OnTransitionOutStarted(const ScreenMachineTransition& transition)
{
    StopMusicIfTrigger(StopMusicTransitionTrigger::AtStartOfTransitionOut, transition);
}

void ScreenTransitionMusicChanger::OnTransitionOutCompleted(const ScreenMachineTransition& transition)
{
    StopMusicIfTrigger(StopMusicTransitionTrigger::AtEndOfTransitionOut, transition);
}

void ScreenTransitionMusicChanger::OnTransitionInStarted(const ScreenMachineTransition& transition)
{
    if (const auto* music = TryGetMusic(transition.ToState()))
        musicController.Play(music->MusicEventData(), music->PlayMode(), music->DelayToPlay());
}

void ScreenTransitionMusicChanger::StopMusicIfTrigger(
    StopMusicTransitionTrigger trigger, const ScreenMachineTransition& transition) const
{
    const auto* const music = TryGetMusic(transition.FromState());
    const ScreenStack::IStateBase* const next = transition.ToState();
    if (music && next && music->GetStopMusicTransitionTrigger(NameOf(typeid(*next))) == trigger)
        musicController.Stop();
}

}
