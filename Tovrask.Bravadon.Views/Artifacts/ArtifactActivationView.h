#pragma once

#include "Host.Qt/Images/ImageComponent.h"
#include "Host.Qt/Timelines/Director.h"
#include "Host.Qt/World/WorldObject.h"

namespace Tovrask::Bravadon::Config
{

struct ArtifactViewConfig;

}

namespace Tovrask::Bravadon::Views
{

// Shows the picture of an artifact that takes effect, and a glow in the world below it. Then it is gone.
class ArtifactActivationView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Host::ImageComponent* artifactIcon MEMBER artifactIcon)
    Q_PROPERTY(Host::SceneObject* uiView MEMBER uiView)
    Q_PROPERTY(Host::WorldObject* worldview MEMBER worldview)
    Q_PROPERTY(Host::Director* activateTimeline MEMBER activateTimeline REQUIRED)

public:
    using SceneObject::SceneObject;

    void ShowArtifactActivated(
        const Config::ArtifactViewConfig& artifactViewConfig, Host::Vector2 screenPos, Host::Vector3 worldPosition);
    void SetArtifactIconState(bool active);

    static void PlayActivationSfx(const Config::ArtifactViewConfig& artifactViewConfig);

protected:
    void OnCreated() override;

private:
    Host::ImageComponent* artifactIcon = nullptr;
    Host::SceneObject* uiView = nullptr;
    Host::WorldObject* worldview = nullptr;
    Host::Director* activateTimeline = nullptr;
    Base::Subscription played;
};

}
