#pragma once

#include "Host.Qt/Timelines/Director.h"
#include "Tovrask.Bravadon.Views/Arenas/ArenaState.h"

namespace Tovrask::Audio
{
class AudioObject;
}

namespace Tovrask::Bravadon::Views
{

struct ArenaMoodParams
{
    bool Vignette = false;  // if true: dark edges around the board in a tournament, and a night on the home screen
    bool DarkSplit = false; // The opponent's half lies in darkness.
    Views::ArenaState ArenaState = Views::ArenaState::Tournament;
    bool Instant = true;
};

// The weather and the light of an arena.
class ArenaMoodWorldView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString rainSfx MEMBER rainSfx)

public:
    using SceneObject::SceneObject;

    void SetArenaMood(const ArenaMoodParams& arenaMoodParams);
    void SetBattleMood(bool rain);

protected:
    void OnCreated() override;
    void OnDestroyed() override;

private:
    void SetRankedMood(bool isRanked, bool instant);
    void StopRainSfx();

    HOST_PART(SceneObject, sky) // The sky is drawn in front of all figures, so it cannot be a child of the arena.
    HOST_PART(SceneObject, arenaVignette)
    HOST_PART(SceneObject, arenaDarkSplit)
    HOST_PART(SceneObject, arenaOrnaments)
    HOST_PART(Director, enableRankedMoodDirector)
    HOST_PART(Director, disableRankedMoodDirector)
    HOST_PART(SceneObject, rainVfx)
    QString rainSfx;
    std::shared_ptr<Audio::AudioObject> rainSfxInstance; // Null while it does not rain.
};

}
