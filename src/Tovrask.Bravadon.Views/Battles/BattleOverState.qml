import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import Tovrask.Timeline
import "../Chests"
import "../Controls"
import "../Effects"
import "../Figures"
import "../Onboarding"

BattleOverStateUiView {
    id: view

    playerWonDirector: won
    playerLostDirector: lost
    playerDrawDirector: draw
    shieldTransformParent: banner
    playerInfoPanelTransform: playerInfo
    enemyInfoPanelTransform: enemyInfo
    heroesHolder: heroes
    decorativeBackground: decoration
    countdownTimerUiView: timer
    simulationVerificationHashText: hash
    playerHero: player
    enemyHero: enemy
    damageDetails: details
    stageRewards: prizes
    moreStatsButton: moreStats
    dailyChestUiView: dailyChest
    advanceButton: advance

    // the place of the banner, which is lower if there are no heroes
    readonly property real upper: (heroes.active ? 205 : 340) + safe.spare * 0.35

    anchors.fill: parent

    Rectangle { id: shade; anchors.fill: parent; color: Theme.night; opacity: 0 }

    component Hero: Rig {
        y: 108
        opacity: 0

        ImageComponent { x: 10; y: 127; z: -1; width: 100; height: 26; source: "sprites/shared/Shadow.svg" }
    }

    PhoneColumn {
        id: safe

        // ---- Heroes and banner ----

        SceneObject {
            id: heroes

            Rays { id: glory; active: false; y: view.upper + 450; size: 800 } // behind the winner
            Item {
                y: view.upper + 24
                scale: 2.1

                Hero { id: enemy; x: 173; isMirrored: true }
                Hero { id: player; x: 50 }
            }
        }
        Rays {
            id: decoration
            active: false
            x: Theme.phoneWidth / 2; y: view.upper + 70; size: 1100
            tint: Theme.rays; opacity: shade.opacity
        }
        SceneObject { id: banner; y: view.upper }

        SceneObject {
            id: party
            active: false
            y: view.upper

            Cheer { rig: player; playsWhenEnabled: true }
            Sulk { rig: enemy; playsWhenEnabled: true }
            Confetti { x: -10; y: 420; direction: -62 }
            Confetti { x: Theme.phoneWidth + 10; y: 420; direction: -118 }
        }
        SceneObject {
            id: mockery
            active: false

            Cheer { rig: enemy; playsWhenEnabled: true }
            Sulk { rig: player; playsWhenEnabled: true }
        }
        SceneObject {
            id: weariness
            active: false

            Sulk { rig: player; playsWhenEnabled: true }
            Sulk { rig: enemy; playsWhenEnabled: true }
        }

        // ---- Damage ----

        EndOfRoundStats {
            id: details
            active: false
            x: (Theme.phoneWidth - width) / 2
            y: view.upper + (heroes.active ? 590 : 260)
        }
        StageRewards {
            id: prizes
            active: false
            x: details.x
            y: details.y + 72
            width: details.width

            Panel { id: ground; z: -1; y: details.y - prizes.y; width: prizes.width; height: prizes.height + 112 }
            Label {
                y: ground.y + Theme.gap; width: prizes.width; key: "prologue.rewards"; color: Theme.gold
                alignment: Qt.AlignHCenter
            }
            Director {
                playsWhenEnabled: true
                asset: Timeline {
                    PropertyTrack { target: prizes; property: "scale"; keys: [0, 0.5, 0.16, 1.08, 0.26, 1] }
                }
            }
        }
        DailyChest {
            id: dailyChest; x: details.x + (details.width - width) / 2; y: details.y + details.height + Theme.gap
        }
        Countdown { id: timer; active: false; x: advance.x - width - Theme.gapSmall; y: advance.y + 20; width: 150 }
        Label {
            id: hash; y: safe.height - 36; width: parent.width; size: Theme.fontSmall; color: Theme.faint
            alignment: Qt.AlignHCenter
        }
        Button {
            id: advance
            anchors.horizontalCenter: parent.horizontalCenter
            y: safe.height - height - 2 * Theme.gapLarge - safe.spare * 0.2
            width: 340
            look: Button.Green
            key: "battle_over.continue"
        }
        Button {
            id: moreStats
            active: false
            x: advance.x + advance.width + 16
            y: advance.y
            width: 96
            icon: "sprites/symbols/Statistics.svg"

            Director {
                playsWhenEnabled: true
                asset: Timeline {
                    PropertyTrack { target: moreStats; property: "scale"; keys: [0, 0, 0.2, 0, 0.36, 1.2, 0.48, 1] }
                }
            }
        }
    }

    // ---- Panels of both players, with their health ----

    SafeArea {
        SceneObject { id: playerInfo; x: 14; y: 14 }
        SceneObject { id: enemyInfo; x: parent.width - childrenRect.width - 14; y: 14 }
    }

    // ---- Animations ----

    component Entrance: GroupTrack {
        id: entrance

        required property Item curtain
        required property Item first // the winner; after a draw, the player
        required property Item second
        property real secondScale: 0.75

        PropertyTrack { target: entrance.curtain; property: "opacity"; keys: [0, 0, 0.4, 0.65] }
        PropertyTrack { target: entrance.first; property: "opacity"; keys: [0.3, 0, 0.4, 1] }
        PropertyTrack { target: entrance.first; property: "scale"; keys: [0.3, 1.5, 0.5, 0.94, 0.64, 1] }
        PropertyTrack { target: entrance.first; property: "z"; keys: [0, 1] }
        PropertyTrack { target: entrance.second; property: "opacity"; keys: [0.45, 0, 0.55, 1] }
        PropertyTrack {
            target: entrance.second; property: "scale"
            keys: [0.45, 1.3, 0.65, entrance.secondScale * 0.94, 0.78, entrance.secondScale]
        }
        PropertyTrack { target: entrance.second; property: "z"; keys: [0, 0] }
    }

    Director {
        id: won
        asset: Timeline {
            duration: 1.8
            Entrance { curtain: shade; first: player; second: enemy }
            SequenceTrack { name: "HealthChangeSequenceTrack"; SequenceClip { start: 0.9; duration: 0.8 } }
            PropertyTrack { target: glory; property: "x"; keys: [0, 225] }
            ActiveTrack { target: glory; afterwards: ActiveTrack.Active; Clip { start: 0.35; duration: 2 } }
            ActiveTrack { target: party; afterwards: ActiveTrack.Active; Clip { start: 0.8; duration: 1 } }
        }
    }
    Director {
        id: lost
        asset: Timeline {
            duration: 1.8
            Entrance { curtain: shade; first: enemy; second: player }
            SequenceTrack { name: "HealthChangeSequenceTrack"; SequenceClip { start: 0.9; duration: 0.8 } }
            PropertyTrack { target: glory; property: "x"; keys: [0, 495] }
            ActiveTrack { target: glory; afterwards: ActiveTrack.Active; Clip { start: 0.35; duration: 2 } }
            ActiveTrack { target: mockery; afterwards: ActiveTrack.Active; Clip { start: 0.8; duration: 1 } }
        }
    }
    Director {
        id: draw
        asset: Timeline {
            duration: 1.8
            ActiveTrack { target: weariness; afterwards: ActiveTrack.Active; Clip { start: 0.8; duration: 1 } }
            Entrance { curtain: shade; first: player; second: enemy; secondScale: 1 }
        }
    }
}
