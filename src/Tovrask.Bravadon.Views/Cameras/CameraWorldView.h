#pragma once

#include "Host.Qt/World/Camera.h"
#include "Tovrask.Bravadon.Views/Cameras/CameraAspectRatio.h"

namespace Tovrask::Bravadon::Views
{

// The camera through which a screen sees the world.
class CameraWorldView : public Host::WorldObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using WorldObject::WorldObject;

    Host::Camera& WorldCamera() const { return *worldCamera; }
    Views::CameraAspectRatio& CameraAspectRatio() const { return *cameraAspectRatio; }

    void EnableCamera(bool cameraEnabled) { worldCamera->SetActive(cameraEnabled); }

private:
    HOST_PART(Camera, worldCamera)
    VIEW_PART(CameraAspectRatio, cameraAspectRatio)
};

}
