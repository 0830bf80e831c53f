#pragma once

#include "Base/Event.h"
#include "Host.Qt/Timelines/Director.h"
#include "Host.Qt/World/WorldObject.h"
#include "Tovrask.Bravadon.Views/Characters/Bone.h"

namespace Tovrask::Bravadon::Views
{

class ChampionWorldViewBase;

// An artifact's effect in the world. It stays with the champion that carries the artifact, or plays once at a place.
class ArtifactAppliedView : public Host::WorldObject
{
    Q_OBJECT
    QML_ELEMENT
    // the effect's place on the champion
    Q_PROPERTY(Tovrask::Bravadon::Views::Bone::ChampionBone parentBone MEMBER parentBone)
    Q_PROPERTY(bool autoDestroy MEMBER autoDestroy) // If true, this view destroys itself when its timeline ends.

public:
    using WorldObject::WorldObject;

    void ShowArtifactApplied(const ChampionWorldViewBase& championWorldView);
    void ShowArtifactApplied(Host::Vector3 position);
    void PlayVfx();

protected:
    void OnCreated() override;

private:
    HOST_PART(Director, showTimeline)
    ChampionBone parentBone = Bone::None;
    bool autoDestroy = false;
    Subscription endSubscription;
};

}
