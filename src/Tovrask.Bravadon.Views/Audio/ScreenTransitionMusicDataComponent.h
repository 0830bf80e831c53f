#pragma once

#include "Host.Qt/Scene/SceneObject.h"
#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Data/Music/MusicData.h"

namespace Tovrask::Bravadon::Views
{

// A part of a screen's view. Sets which music starts when the screen opens, and whether this music stops during the
// transition to another screen.
//   ScreenTransitionMusicDataComponent { musicEventData: "audio/music/Calm"; stopsAtEndFor: ["HomeStateController"] }
class ScreenTransitionMusicDataComponent : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString musicEventData MEMBER musicEventData) // Empty: silence.
    Q_PROPERTY(int playMode MEMBER playMode)                 // a MusicPlayMode
    Q_PROPERTY(float delayToPlay MEMBER delayToPlay)
    // Class names of screens. If the next screen is one of them, the music stops at the start of the transition.
    Q_PROPERTY(QStringList stopsAtStartFor MEMBER stopsAtStartFor)
    Q_PROPERTY(QStringList stopsAtEndFor MEMBER stopsAtEndFor)

public:
    using SceneObject::SceneObject;

    AssetReference MusicEventData() const { return AssetReference(musicEventData.toStdString()); }
    Data::MusicPlayMode PlayMode() const { return static_cast<Data::MusicPlayMode>(playMode); }
    float DelayToPlay() const { return delayToPlay; }

    Data::StopMusicTransitionTrigger GetStopMusicTransitionTrigger(const std::string& toState) const
    {
        using enum Data::StopMusicTransitionTrigger;
        const QString name = QString::fromStdString(toState);
        if (stopsAtStartFor.contains(name))
            return AtStartOfTransitionOut;
        return stopsAtEndFor.contains(name) ? AtEndOfTransitionOut : Default;
    }

private:
    QString musicEventData;
    int playMode = 0;
    float delayToPlay = 0;
    QStringList stopsAtStartFor;
    QStringList stopsAtEndFor;
};

}
