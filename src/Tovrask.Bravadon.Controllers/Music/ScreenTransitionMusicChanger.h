#pragma once

#include "Tovrask.Bravadon.Controllers/Music/MusicController.h"
#include "Tovrask.ScreenStack/ScreenMachineTransition.h"

namespace Tovrask::Bravadon::Controllers
{

// Starts and stops the music that screens define in their templates. A screen without music leaves the current music as
// it is.
class ScreenTransitionMusicChanger : public ScreenStack::IScreenMachineTransitionDelegate
{
public:
    explicit ScreenTransitionMusicChanger(MusicController& musicController) : musicController(musicController) {}

    void OnTransitionOutStarted(const ScreenStack::ScreenMachineTransition& transition) override;
    void OnTransitionOutCompleted(const ScreenStack::ScreenMachineTransition& transition) override;
    void OnTransitionInStarted(const ScreenStack::ScreenMachineTransition& transition) override;

private:
    void StopMusicIfTrigger(
        Data::StopMusicTransitionTrigger trigger, const ScreenStack::ScreenMachineTransition& transition) const;

    MusicController& musicController;
};

}
