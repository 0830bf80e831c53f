#include "Tovrask.Bravadon.Views/Arenas/ArenaWorldView.h"

namespace Tovrask::Bravadon::Views
{

void ArenaWorldView::OnCreated()
{
    WorldObject::OnCreated();
    // MustHave declares the parts of the timelines that this class uses. Without them, the build refuses the arena.
    for (Host::Director* timeline : CameraTimelines())
        timeline->MustHave().Track(CameraTrackName);
    for (Host::Director* timeline : {resetBattleTimeline, battleOpponentInTimeline})
        timeline->MustHave().Track(AudioTrackName);
    startBattleTimeline->MustHave().Signal(*this, "DispatchStartTransitionCompletedEvent");
    startBattleTimeline->MustHave().Signal(*this, "DispatchChampionsReadyTransitionCompletedEvent");
    resetBattleTimeline->MustHave().End();
    resetEnd = resetBattleTimeline->OnStopped.Subscribe([this] { OnResetBattleTimelineStopped.Raise(); });
}

std::vector<Host::Director*> ArenaWorldView::CameraTimelines() const
{
    return {startBattleTimeline, resetBattleTimeline, battleOpponentInTimeline, battleOpponentOutTimeline,
        tutorialHeroSelectionTimeline, halfArenaShowTimeline, halfArenaInspectTimeline};
}

bool ArenaWorldView::IsHeroComingOrLeaving() const
{
    return battleOpponentOutTimeline->IsPlaying() || tutorialHeroSelectionTimeline->IsPlaying();
}

void ArenaWorldView::SetCameraWorldView(CameraWorldView& view)
{
    cameraWorldView = &view;
    view.WorldCamera().SetLocalPosition({}); // Another arena's timelines may have moved the camera.
    for (Host::Director* timeline : CameraTimelines())
        timeline->SetBinding(CameraTrackName, &view.WorldCamera());
}

void ArenaWorldView::SetOffset(int width, int height) { SetArenaPositionOffset(width, height, HeightArtOffset); }

void ArenaWorldView::SetMirroredArenaOffset(int width, int height)
{
    SetArenaPositionOffset(width, height, -HeightArtOffset);
    SetLocalAngles({0, 180, 0});
}

void ArenaWorldView::SetArenaPositionOffset(int width, int height, float heightArtOffset)
{
    arenaSizeOffset = {static_cast<float>(width) / 2, 0, static_cast<float>(height) / 2 + heightArtOffset};
    SetLocalPosition({arenaSizeOffset.x, LocalPosition().y, arenaSizeOffset.z});
    if (boardSize == QSize(width, height))
        return;

    boardSize = {width, height};
    Q_EMIT boardSizeChanged();
}

void ArenaWorldView::SetArenaState(ArenaState newState, const CameraAspectRatioConfig* customCamera)
{
    customCameraAspectRatioConfig = customCamera;
    state = newState;
    Q_EMIT arenaStateChanged();
    UpdateArenaPodiumState();
}

void ArenaWorldView::SetBattlePodiumConfig()
{
    isInBattle = true;
    arenaTournamentPodiumViewConfig->Apply(*playerStandMesh, *playerHeroTransform);
}

// Moves the camera and the podium to their places for the current state.
void ArenaWorldView::UpdateArenaPodiumState()
{
    switch (state)
    {
    case ArenaState::Home:
        return Show(Need(homeCameraConfig), Need(arenaHomePodiumViewConfig));
    case ArenaState::GuildArenaHub:
        return Show(Need(guildArenaHubCameraConfig), Need(arenaHomePodiumViewConfig));
    case ArenaState::Tournament:
        return Show(TournamentCamera(), TournamentPodium());
    case ArenaState::TournamentTeamB:
        return Show(*tournamentTeamBCameraConfig, *arenaTournamentPodiumViewConfig);
    case ArenaState::Custom:
        if (!customCameraAspectRatioConfig)
            throw ArgumentException("To use custom arena state settings, a custom camera aspect ratio config must be "
                                    "provided!");
        // The podium stays where it is.
        return cameraWorldView->CameraAspectRatio().UpdateToAspectRatio(*customCameraAspectRatioConfig);
    }
}

const CameraAspectRatioConfig& ArenaWorldView::TournamentCamera() const
{
    if (ZoomIn && tournamentCameraZoomConfig)
        return *tournamentCameraZoomConfig;
    if (ZoomOut && tournamentCameraZoomOutConfig)
        return *tournamentCameraZoomOutConfig;
    return *tournamentCameraConfig;
}

const ArenaPodiumViewConfig& ArenaWorldView::TournamentPodium() const
{
    const bool showsPreparation = !isInBattle && arenaPreBattlePodiumViewConfig;
    return showsPreparation ? *arenaPreBattlePodiumViewConfig : *arenaTournamentPodiumViewConfig;
}

void ArenaWorldView::Show(const CameraAspectRatioConfig& camera, const ArenaPodiumViewConfig& podium)
{
    cameraWorldView->CameraAspectRatio().UpdateToAspectRatio(camera);
    podium.Apply(*playerStandMesh, *playerHeroTransform);
}

void ArenaWorldView::PlayStartBattleTimeline() { startBattleTimeline->PlayFromStart(); }

void ArenaWorldView::PlayResetBattleTimeline(bool playSfx)
{
    if (IsHeroComingOrLeaving())
        return; // Both timelines would move the same camera.

    // Despite its name, `playSfx` means silence, because the screen with the battle rewards plays its own sound.
    const bool isSilent = playSfx;
    resetBattleTimeline->SetTrackMuteStatus(AudioTrackName, isSilent);
    resetBattleTimeline->PlayFromStart(/*rebuilds=*/true); // applies the mute status
}

void ArenaWorldView::PlayBattleOpponentInTimeline(bool playSfx)
{
    if (IsHeroComingOrLeaving())
        return; // Both timelines would move the same camera.

    // Despite its name, `playSfx` means silence, because the screen with the battle rewards plays its own sound.
    const bool isSilent = playSfx;
    battleOpponentInTimeline->SetTrackMuteStatus(AudioTrackName, isSilent);
    // battleOpponentInTimeline only brings in the opponent's half. The player's half must already be in its place.
    ForceArenaOpen();
    resetBattleTimeline->Stop();
    battleOpponentInTimeline->PlayFromStart(/*rebuilds=*/true); // applies the mute status
}

void ArenaWorldView::OnRecycle()
{
    isInBattle = false;
    SetLocalPosition({});
    SetLocalRotation({});
    // `state` is still the state of the last use. In all states except Home, the halves of the board may have moved.
    if (state != ArenaState::Home)
        ForceArenaOpen();
    ResetMoodAndRain();
}

void ArenaWorldView::ResetMoodAndRain()
{
    SetDefaultArenaMood();
    arenaMoodWorldView->SetBattleMood(false);
}

// Restores the arena for its next use.
void ArenaWorldView::OnRelease()
{
    battleOpponentOutTimeline->Stop();
    tutorialHeroSelectionTimeline->Stop();
    halfArenaShowTimeline->Stop();
    halfArenaInspectTimeline->Stop();
    SetLightOverlayActive(true);
    SetPlayerStandEnable(true);
    SetEnemyStandEnable(true);
    ResetMoodAndRain();
    OnResetBattleTimelineStopped.Clear();
    OnStartTransitionCompleted.Clear();
    OnChampionsReadyTransitionCompleted.Clear();
}

}
