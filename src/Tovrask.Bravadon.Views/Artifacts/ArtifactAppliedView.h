#pragma once

#include "Base/Event.h"
#include "Host.Qt/Timelines/Director.h"
#include "Host.Qt/World/WorldObject.h"
#include "Tovrask.Bravadon.Views/Characters/Bone.h"

namespace Tovrask::Bravadon::Views
{

class ChampionWorldViewBase;

// What an artifact does in the world: it stays with the champion that carries it, or plays once at a place.
class ArtifactAppliedView : public Host::WorldObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Tovrask::Bravadon::Views::Bone::ChampionBone parentBone MEMBER parentBone) // where a champion carries it
    Q_PROPERTY(bool autoDestroy MEMBER autoDestroy)                                       // when it has played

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
    Subscription played;
};

}
