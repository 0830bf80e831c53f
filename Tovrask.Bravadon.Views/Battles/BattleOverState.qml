import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import Tovrask.Timeline
import "../Controls"
import "../Effects"
import "../Figures"
import "../Home"

BattleOverStateUiView {
    id: view
    playerWonDirector: won
    playerLostDirector: lost
    playerDrawDirector: draw
    playerInfoPanel: playerInfo
    enemyInfoPanel: enemyInfo
    playerHero: player
    enemyHero: enemy
    damageDetails: details
    moreStatsButton: moreStats
    advanceButton: advance

    readonly property real upper: 205 + safe.spare * 0.35

    anchors.fill: parent

    Rectangle { id: shade; anchors.fill: parent; color: Theme.night; opacity: 0 }

    component Hero: Rig {
        y: 108
        opacity: 0

        ImageComponent { x: 10; y: 127; z: -1; width: 100; height: 26; source: "sprites/shared/Shadow.svg" }
    }

    SafeColumn {
        id: safe

        // ---- The winner stands in the light ----

        Rays { id: glory; active: false; y: view.upper + 480; size: 800 }
        Item {
            y: view.upper
            scale: 2.3

            Hero { id: enemy; x: 155; isMirrored: true }
            Hero { id: player; x: 38 }
        }

        // ---- Banners ----

        ResultBanner { id: victory; y: view.upper; key: "tournament.victory"; colors: Theme.red }
        ResultBanner { id: defeat; y: view.upper; key: "tournament.defeat"; colors: Theme.grey }
        ResultBanner { id: even; y: view.upper; key: "draw"; colors: Theme.blue }
        ImageComponent { id: crown; x: 285; opacity: 0; source: "sprites/battle/Crown.svg" }

        SceneObject {
            id: party
            active: false
            y: view.upper

            Cheer { rig: player; playsWhenEnabled: true }
            Sulk { rig: enemy; playsWhenEnabled: true }
            Confetti { x: -10; y: 420; direction: -62 }
            Confetti { x: Theme.columnWidth + 10; y: 420; direction: -118 }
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
            x: 80
            y: view.upper + 630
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
                asset: Timeline { PropertyTrack { target: moreStats; property: "scale"; keys: [0, 0, 0.2, 0, 0.36, 1.2, 0.48, 1] } }
            }
        }
    }

    // ---- Who they are, and what health is left ----

    SafeArea {
        HeroDetails { id: playerInfo; x: 14; y: 14; colors: Theme.player }
        HeroDetails { id: enemyInfo; x: parent.width - width - 14; y: 14; isMirrored: true; colors: Theme.enemy }
    }

    // ---- What comes when ----

    component Entrance: GroupTrack {
        id: entrance

        required property Item curtain
        required property Item banner
        required property Item first // the winner
        required property Item second
        property real firstScale: 1
        property real secondScale: 0.75
        property string sound

        PropertyTrack { target: entrance.curtain; property: "opacity"; keys: [0, 0, 0.4, 0.65] }
        PropertyTrack { target: entrance.banner; property: "opacity"; keys: [0.1, 0, 0.2, 1] }
        PropertyTrack { target: entrance.banner; property: "scale"; keys: [0.1, 2.2, 0.32, 0.9, 0.46, 1.05, 0.6, 1] }
        PropertyTrack { target: entrance.first; property: "opacity"; keys: [0.3, 0, 0.4, 1] }
        PropertyTrack { target: entrance.first; property: "scale"; keys: [0.3, 1.5, 0.5, entrance.firstScale * 0.94, 0.64, entrance.firstScale] }
        PropertyTrack { target: entrance.first; property: "z"; keys: [0, 1] }
        PropertyTrack { target: entrance.second; property: "opacity"; keys: [0.45, 0, 0.55, 1] }
        PropertyTrack { target: entrance.second; property: "scale"; keys: [0.45, 1.3, 0.65, entrance.secondScale * 0.94, 0.78, entrance.secondScale] }
        PropertyTrack { target: entrance.second; property: "z"; keys: [0, 0] }
        PlayAudioEventTrack { PlayAudioEventClip { start: 0.12; eventData: entrance.sound } }
    }

    Director {
        id: won
        asset: Timeline {
            duration: 1.8
            Entrance { curtain: shade; banner: victory; first: player; second: enemy; sound: "audio/interface/Victory" }
            SequenceTrack { name: "HealthChangeSequenceTrack"; SequenceClip { start: 0.9; duration: 0.8 } }
            PropertyTrack { target: crown; property: "opacity"; keys: [0.55, 0, 0.62, 1] }
            PropertyTrack { target: crown; property: "y"; keys: [0.55, view.upper - 260, 0.78, view.upper - 84, 0.86, view.upper - 98, 0.95, view.upper - 84] }
            PropertyTrack { target: crown; property: "rotation"; keys: [0.55, -24, 0.78, 5, 0.95, 0] }
            PropertyTrack { target: glory; property: "x"; keys: [0, 225] }
            ActiveTrack { target: glory; afterwards: ActiveTrack.Active; Clip { start: 0.35; duration: 2 } }
            ActiveTrack { target: party; afterwards: ActiveTrack.Active; Clip { start: 0.8; duration: 1 } }
        }
    }
    Director {
        id: lost
        asset: Timeline {
            duration: 1.8
            Entrance { curtain: shade; banner: defeat; first: enemy; second: player; sound: "audio/interface/Defeat" }
            SequenceTrack { name: "HealthChangeSequenceTrack"; SequenceClip { start: 0.9; duration: 0.8 } }
            PropertyTrack { target: defeat; property: "rotation"; keys: [0.6, 0, 0.9, -3.5, 1.1, -2.5] }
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
            Entrance { curtain: shade; banner: even; first: player; second: enemy; secondScale: 1; sound: "audio/interface/Defeat" }
        }
    }
}
