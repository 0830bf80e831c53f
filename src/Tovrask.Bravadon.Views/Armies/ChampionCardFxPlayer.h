#pragma once

#include "Host.Qt/Timelines/Director.h"

namespace Tovrask::Bravadon::Views
{

// Plays the animations of a card while its champion is dragged and placed. The timeline has a group of tracks for each
// animation.
class ChampionCardFxPlayer : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    void PlayWobbleLoopAnimation() { Play("WobbleLoop", Host::Director::Loop); }
    void PlayWobbleLoopWithIntroAnimation() { Play("WobbleLoopIntro", Host::Director::Loop); }
    void PlayWobbleOutroToLargeAnimation() { Play("WobbleOutroToLarge", Host::Director::None); }
    void PlayWobbleOutroToSmallAnimation() { Play("WobbleOutroToSmall", Host::Director::None); }
    void Stop() { wobbleTimeline->Stop(); }

protected:
    void OnCreated() override
    {
        SceneObject::OnCreated();
        for (const char* group : Groups)
            wobbleTimeline->MustHave().Track(group);
    }

private:
    static constexpr const char* Groups[] = {
        "WobbleLoopIntro", "WobbleLoop", "WobbleOutroToLarge", "WobbleOutroToSmall"};

    void Play(std::string_view playedGroup, Host::Director::EndMode endMode)
    {
        wobbleTimeline->Stop();
        for (const char* group : Groups)
            wobbleTimeline->SetTrackMuteStatus(group, group != playedGroup);
        wobbleTimeline->endMode = endMode;
        wobbleTimeline->PlayFromStart(/*rebuilds=*/true); // applies the mute status
    }

    HOST_PART(Director, wobbleTimeline)
};

}
