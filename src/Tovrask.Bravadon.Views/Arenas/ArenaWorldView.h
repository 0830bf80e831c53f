#pragma once

#include "Base/Event.h"
#include "Host.Qt/Timelines/Director.h"
#include "Host.Qt/World/WorldObject.h"
#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Views/Arenas/ArenaMoodWorldView.h"
#include "Tovrask.Bravadon.Views/Arenas/ArenaPodiumViewConfig.h"
#include "Tovrask.Bravadon.Views/Cameras/CameraWorldView.h"
#include "Tovrask.Pooling/IPoolable.h"

namespace Tovrask::Bravadon::Views
{

// The stage around a board: two halves with its tiles, a podium for each hero, and the camera's view.
// The template is drawn around the point (0, 0). The middle of the board lies a little in front of this point.
class ArenaWorldView : public Host::WorldObject, public Pooling::IPoolable
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QSize boardSize READ BoardSize NOTIFY boardSizeChanged) // in tiles
    Q_PROPERTY(bool isAtHome READ IsAtHome NOTIFY arenaStateChanged)
    Q_PROPERTY(QString arenaMusicAudioData MEMBER arenaMusicAudioData)

public:
    static constexpr const char* CameraTrackName = "CameraTrack"; // moves the camera; all timelines have this track
    // plays sounds; the timelines that open the arena have this track
    static constexpr const char* AudioTrackName = "AudioTrack";
    // distance from the middle of the board to the point around which the template is drawn
    static constexpr float HeightArtOffset = 0.35f;

    using WorldObject::WorldObject;

    Event<> OnResetBattleTimelineStopped;
    Event<> OnStartTransitionCompleted;
    Event<> OnChampionsReadyTransitionCompleted;

    bool ZoomIn = false;
    bool ZoomOut = false;

    void SetCameraWorldView(CameraWorldView& view);
    void SetOffset(int width, int height); // takes the board's size in tiles
    void SetMirroredArenaOffset(int width, int height);
    QSize BoardSize() const { return boardSize; }

    ArenaState State() const { return state; }
    bool IsAtHome() const { return state == ArenaState::Home || state == ArenaState::GuildArenaHub; }
    void SetArenaState(ArenaState newState, const CameraAspectRatioConfig* customCamera = nullptr);
    void SetBattlePodiumConfig(); // Moves the player's hero and podium to their places for the battle.
    void SetPlayerStandEnable(bool isEnabled) { playerStandMesh->SetActive(isEnabled); }
    void SetEnemyStandEnable(bool isEnabled) { enemyStandMesh->SetActive(isEnabled); }

    ArenaMoodWorldView& MoodWorldView() const { return *arenaMoodWorldView; }
    void SetDefaultArenaMood() { arenaMoodWorldView->SetArenaMood({.ArenaState = ArenaState::Home}); }
    // the line between both halves before a battle
    Host::SceneObject& ArenaSeperator() const { return *arenaSeperator; }
    AssetReference ArenaMusicAudioData() const { return AssetReference(arenaMusicAudioData.toStdString()); }

    Host::WorldObject& PlayerHeroTransform() const { return *playerHeroTransform; }
    Host::WorldObject& EnemyHeroTransform() const { return *enemyHeroTransform; }
    Host::Vector3 BottomTilesOffset() const { return bottomTilesSide->Position() - arenaSizeOffset; }
    Host::Vector3 UpperTilesOffset() const { return upperTilesSide->Position() - arenaSizeOffset; }

    // Before a battle, PlayResetBattleTimeline opens the arena, and PlayBattleOpponentInTimeline only brings in the
    // opponent's half. Despite its name, `playSfx` makes these two timelines silent, because the screen with the battle
    // rewards plays its own sound. In PlayStartBattleTimeline, both halves meet, and then the battle starts.
    void PlayResetBattleTimeline(bool playSfx);
    void PlayBattleOpponentInTimeline(bool playSfx);
    // The opponent's half slides away.
    void PlayBattleOpponentOutTimeline() { battleOpponentOutTimeline->PlayFromStart(); }
    // The player's new hero arrives.
    void PlayTutorialHeroSelectionTimeline() { tutorialHeroSelectionTimeline->PlayFromStart(); }
    void PlayStartBattleTimeline();
    void SetLightOverlayActive(bool isActive) { lightOverlay->SetActive(isActive); } // the rays behind the hero at home
    void ForceArenaOpen() { resetBattleTimeline->PlayInstant(); }
    void ForceBattleOpponentInTimeline() { battleOpponentInTimeline->PlayInstant(); }

    // These timelines show only one half, with an army that defends a guild. The first one is for the player's own
    // army, the second one for looking at another member's army.
    void PlayHalfArenaTimeline() { halfArenaShowTimeline->PlayFromStart(); }
    void PlayHalfArenaInspectTimeline() { halfArenaInspectTimeline->PlayFromStart(); }

    // startBattleTimeline calls these two functions.
    Q_INVOKABLE void DispatchStartTransitionCompletedEvent() { OnStartTransitionCompleted.Raise(); }
    Q_INVOKABLE void DispatchChampionsReadyTransitionCompletedEvent() { OnChampionsReadyTransitionCompleted.Raise(); }

    void OnRecycle() override;
    void OnRelease() override;

Q_SIGNALS:
    void boardSizeChanged();
    void arenaStateChanged();

protected:
    void OnCreated() override;

private:
    std::vector<Host::Director*> CameraTimelines() const;
    bool IsHeroComingOrLeaving() const;
    void ResetMoodAndRain();
    void SetArenaPositionOffset(int width, int height, float heightArtOffset);
    void UpdateArenaPodiumState();
    const CameraAspectRatioConfig& TournamentCamera() const;
    const ArenaPodiumViewConfig& TournamentPodium() const;
    void Show(const CameraAspectRatioConfig& camera, const ArenaPodiumViewConfig& podium);

    VIEW_PART(CameraAspectRatioConfig, tournamentCameraConfig)
    VIEW_PART(CameraAspectRatioConfig, tournamentTeamBCameraConfig)
    OPTIONAL_VIEW_PART(CameraAspectRatioConfig, tournamentCameraZoomConfig)
    OPTIONAL_VIEW_PART(CameraAspectRatioConfig, tournamentCameraZoomOutConfig)
    OPTIONAL_VIEW_PART(CameraAspectRatioConfig, homeCameraConfig)
    OPTIONAL_VIEW_PART(CameraAspectRatioConfig, guildArenaHubCameraConfig)
    VIEW_PART(ArenaPodiumViewConfig, arenaTournamentPodiumViewConfig)
    OPTIONAL_VIEW_PART(ArenaPodiumViewConfig, arenaPreBattlePodiumViewConfig)
    OPTIONAL_VIEW_PART(ArenaPodiumViewConfig, arenaHomePodiumViewConfig)
    HOST_PART(Director, startBattleTimeline)
    HOST_PART(Director, resetBattleTimeline)
    HOST_PART(Director, battleOpponentInTimeline)
    HOST_PART(Director, battleOpponentOutTimeline)
    HOST_PART(Director, tutorialHeroSelectionTimeline)
    HOST_PART(Director, halfArenaShowTimeline)
    HOST_PART(Director, halfArenaInspectTimeline)
    HOST_PART(SceneObject, lightOverlay)
    QString arenaMusicAudioData;
    HOST_PART(WorldObject, bottomTilesSide)
    HOST_PART(WorldObject, upperTilesSide)
    HOST_PART(WorldObject, playerHeroTransform)
    HOST_PART(WorldObject, enemyHeroTransform)
    HOST_PART(WorldObject, playerStandMesh)
    HOST_PART(SceneObject, enemyStandMesh)
    VIEW_PART(ArenaMoodWorldView, arenaMoodWorldView)
    HOST_PART(SceneObject, arenaSeperator)

    Host::ScenePointer<CameraWorldView> cameraWorldView;
    const CameraAspectRatioConfig* customCameraAspectRatioConfig = nullptr;
    QSize boardSize;
    Host::Vector3 arenaSizeOffset;
    ArenaState state = ArenaState::Home;
    bool isInBattle = false;
    Subscription resetEnd;
};

}
