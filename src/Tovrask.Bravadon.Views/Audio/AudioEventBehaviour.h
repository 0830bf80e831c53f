#pragma once

#include "Host.Qt/Scene/SceneObject.h"

namespace Tovrask::Audio
{
class AudioObject;
}

namespace Tovrask::Bravadon::Views
{

// Plays a sound while this object is active: AudioEventBehaviour { audioEventData: "audio/interface/Intro" }
class AudioEventBehaviour : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString audioEventData MEMBER audioEventData)
    Q_PROPERTY(float volume MEMBER volume)
    Q_PROPERTY(float pitch MEMBER pitch)

public:
    using SceneObject::SceneObject;

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    QString audioEventData;
    float volume = 1;
    float pitch = 1;
    std::shared_ptr<Audio::AudioObject> audioObject; // null while the object is inactive
};

}
