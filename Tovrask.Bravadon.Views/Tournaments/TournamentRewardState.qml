import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import Tovrask.Timeline
import "../Controls"
import "../Effects"
import "../Figures"

TournamentRewardStateUiView {
    id: view
    tournamentAndLeagueHeaderUiView: header
    placementText: placement
    playerHero: hero
    victory: triumph
    rewardPanel: reward
    coinsAwardedText: coins
    artifactSpots: artifacts
    artifactUiViewPrefab: artifact
    artifactTimelines: meltings
    continueButton: advance
    placementDirector: enter
    artifactsMeltdownDirector: meltdown

    readonly property real middle: safe.height * 0.58 // where the hero stands

    anchors.fill: parent

    Backdrop {}

    SafeColumn {
        id: safe

        // ---- The hero, in the light ----

        SceneObject {
            id: triumph
            x: Theme.columnWidth / 2
            y: view.middle - 150

            Rays { id: rays; size: 1040 }
            Cheer { rig: hero; playsWhenEnabled: true }
        }
        SceneObject {
            active: !triumph.active

            Director {
                playsWhenEnabled: true
                endMode: Director.Loop
                asset: Timeline { PropertyTrack { target: hero.whole; property: "squash"; keys: [0, 1, 0.7, 0.96, 1.4, 1] } }
            }
        }
        ImageComponent {
            id: podium
            x: (Theme.columnWidth - width) / 2
            y: view.middle - 46
            width: 360
            height: 168
            source: "sprites/arenas/Podium.svg"
            colors: Theme.wood
        }
        Rig { id: hero; x: Theme.columnWidth / 2 - 60; y: view.middle - 128; scale: 2 }

        TournamentAndLeagueHeader { id: header; x: (Theme.columnWidth - width) / 2; y: Theme.gapSmall + safe.spare * 0.08 }
        Label {
            id: placement
            x: Theme.margin
            y: header.y + 158 + safe.spare * 0.2
            width: Theme.pageWidth
            alignment: Qt.AlignHCenter
            size: 2 * Theme.fontHuge
            colorEnd: triumph.active ? Theme.yellow.main : Theme.soft
        }

        SceneObject {
            id: party
            active: false
            y: view.middle - 160

            Confetti { x: -10; direction: -62 }
            Confetti { x: Theme.columnWidth + 10; direction: -118 }
        }

        // ---- What it is worth ----

        Row {
            id: artifacts
            anchors.horizontalCenter: parent.horizontalCenter
            y: view.middle + 136
            height: 76
            spacing: 6
        }
        Component {
            id: artifact
            MeltingArtifactUiView {
                id: melting
                artifactIcon: icon
                meltdownDirector: melt
                width: 76
                height: 76

                ImageComponent { id: icon; anchors.fill: parent; keepsShape: true }
                Director {
                    id: melt
                    asset: Timeline {
                        duration: 0.5
                        PropertyTrack { target: icon; property: "scale"; keys: [0, 1, 0.15, 1.35, 0.45, 0] }
                        PropertyTrack { target: icon; property: "y"; keys: [0, 0, 0.15, -16, 0.45, 150] }
                        PropertyTrack { target: icon; property: "rotation"; keys: [0.1, 0, 0.45, 200] }
                        PlayAudioEventTrack { PlayAudioEventClip { start: 0.4; eventData: "audio/battle/Artifact" } }
                    }
                }
            }
        }
        TimelineSequenceListComponent { id: meltings }
        SceneObject {
            id: reward
            x: (Theme.columnWidth - width) / 2
            y: view.middle + 222
            width: 360
            height: 124

            Panel { anchors.fill: parent }
            ImageComponent { id: star; x: 34; y: 10; width: 96; height: 96; keepsShape: true; source: "sprites/currencies/Prestige.svg" }
            Label {
                id: coins
                x: 140
                width: 190
                height: 114
                alignment: Qt.AlignCenter
                size: Theme.fontHuge
            }
        }
        Button {
            id: advance
            x: (Theme.columnWidth - width) / 2
            y: safe.height - height - Theme.margin - safe.spare * 0.08
            width: 340
            look: Button.Green
            key: "battle_over.continue"
        }
    }

    // ---- What comes when ----

    Director {
        id: enter
        asset: Timeline {
            duration: 2.8
            PropertyTrack { target: header; property: "scale"; keys: [0, 0, 0.22, 1.12, 0.32, 0.97, 0.4, 1] }
            PropertyTrack { target: podium; property: "scale"; keys: [0.1, 0, 0.35, 1.08, 0.45, 1] }
            PropertyTrack { target: hero; property: "y"; keys: [0.25, -700, 0.6, view.middle - 128] }
            PropertyTrack { target: hero; property: "scale"; keys: [0.58, 2, 0.66, 1.75, 0.8, 2.15, 0.92, 2] }
            PropertyTrack { target: placement; property: "opacity"; keys: [0.7, 0, 0.78, 1] }
            PropertyTrack { target: placement; property: "scale"; keys: [0.7, 3, 0.95, 0.88, 1.08, 1.08, 1.2, 1] }
            PropertyTrack { target: artifacts; property: "opacity"; keys: [1, 0, 1.3, 1] }
            PropertyTrack { target: reward; property: "scale"; keys: [1.1, 0, 1.35, 1.12, 1.5, 1] }
            PropertyTrack { target: star; property: "rotation"; keys: [1.5, 0, 2.5, 72] }
            PropertyTrack { target: coins; property: "scale"; keys: [1.5, 1, 2.3, 1.15, 2.45, 1.3, 2.65, 1] }
            PropertyTrack { target: advance; property: "scale"; keys: [0.5, 0, 0.7, 1.08, 0.8, 1] }
            TweenValueTrack {
                name: "CoinsAwardedPlacementTweenTrack"
                TweenValueTrackClip { start: 1.5; duration: 0.9; holdsBefore: true; holdsAfter: true }
            }
            GroupTrack {
                name: "VictoryTrack"
                ActiveTrack { target: party; afterwards: ActiveTrack.Active; Clip { start: 0.9; duration: 2 } }
                PropertyTrack { target: rays; property: "scale"; keys: [0.5, 0, 0.9, 1.1, 1.1, 1] }
                PlayAudioEventTrack { PlayAudioEventClip { start: 0.7; eventData: "audio/interface/Victory" } }
            }
            GroupTrack {
                name: "DefeatTrack"
                PlayAudioEventTrack { PlayAudioEventClip { start: 0.7; eventData: "audio/interface/Reward" } }
            }
            PlayAudioEventTrack { PlayAudioEventClip { start: 1.5; eventData: "audio/interface/Coins" } }
        }
    }
    Director {
        id: meltdown
        asset: Timeline {
            duration: 2
            SequenceListTrack { target: meltings; useDynamicDelay: true; SequenceListClip { duration: 1.6; holdsAfter: true } }
            TweenValueTrack {
                name: "CoinsAwardedArtifactsTweenTrack"
                TweenValueTrackClip { start: 0.4; duration: 1.2; holdsAfter: true }
            }
            PropertyTrack { target: coins; property: "scale"; keys: [0.4, 1, 1.5, 1.15, 1.62, 1.35, 1.85, 1] }
            PropertyTrack { target: star; property: "rotation"; keys: [0.4, 72, 1.8, 216] }
            PlayAudioEventTrack { PlayAudioEventClip { start: 1.5; eventData: "audio/interface/Coins" } }
        }
    }
}
