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

// Shows the picture of an artifact that takes effect, and a glow in the world below it. The view destroys itself
// afterwards.
class ArtifactActivationView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    void ShowArtifactActivated(
        const Config::ArtifactViewConfig& artifactViewConfig, Host::Vector2 screenPos, Host::Vector3 worldPosition);
    void SetArtifactIconState(bool active);

    static void PlayActivationSfx(const Config::ArtifactViewConfig& artifactViewConfig);

protected:
    void OnCreated() override;

private:
    OPTIONAL_HOST_PART(ImageComponent, artifactIcon)
    OPTIONAL_HOST_PART(SceneObject, uiView)
    OPTIONAL_HOST_PART(WorldObject, worldview)
    HOST_PART(Director, activateTimeline)
    Base::Subscription endSubscription;
};

}
