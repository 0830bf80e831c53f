#pragma once

#include "Host.Qt/Timelines/Director.h"

namespace Tovrask::AssetBundles
{
class ViewTemplate;
}

namespace Tovrask::Bravadon::Views
{

// The flags of a game mode. They are rolled up at first.
class TournamentEntryDecorationView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    void SetFlavourParticles(const AssetBundles::ViewTemplate& particles); // replaces the previous particles
    void SetDecorationsActiveState(bool activate, bool instant);

private:
    HOST_PART(SceneObject, particlesHolder)
    HOST_PART(Director, showDirector)
    HOST_PART(Director, hideDirector)
    Host::ScenePointer<Host::ISceneObject> customParticles;
    bool areDecorationsShown = false;
};

}
