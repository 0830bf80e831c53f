import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import "../Controls"

// An island in the sky. The templates in Maps/ define what the island of each league looks like.
LeagueMapUiView {
    id: map

    required property var ground // the tone of the island
    required property string drifting // the picture of the specks in the air
    required property real driftDirection // in degrees; -90 is up, 90 is down
    required property string ambience // the sound
    // pictures from back to front, with source, x and y of the foot, size, and optional colors
    required property var scenery

    property int firstCells: 12 // number of milestones that are created before the screen is shown for the first time

    property real cleared: 0 // 0: mist covers the locked league; 1: the mist has disappeared
    readonly property real mist: isUnlocked && !opening.isRunning ? 0 : 1 - cleared
    readonly property color shade: Qt.alpha(Theme.night, 0.5 * mist)

    milestonePrefab: Component { LeagueMilestone {} }
    dynamicElementsParent: things
    titleObject: title
    landmark: building
    pathStones: stones
    playerIcon: hero
    arenaClickableArea: arena
    titleText: ribbon.label
    prestigePointsText: cost.label
    fillPathTimeline: walk
    unlockDirector: opening
    ambientAudioTimeline: sound
    width: Theme.phoneWidth
    height: 1060

    ImageComponent { x: -90; y: 900; width: 260; height: 115; opacity: 0.5; source: "sprites/scenery/Cloud.svg" }
    ImageComponent {
        x: 560; y: 950; width: 230; height: 102; opacity: 0.5; isMirrored: true; source: "sprites/scenery/Cloud.svg"
    }
    ImageComponent { source: "sprites/leagues/Island.svg"; colors: map.ground; overlay: map.shade }
    ImageComponent { x: 300; y: -172; source: "sprites/leagues/Bridge.svg" }
    SpriteLayer {
        id: stones; sources: ["sprites/leagues/Stone.svg", "sprites/leagues/StonePassed.svg"]
        opacity: 1 - map.mist * 0.5
    }
    IslandScenery { things: map.scenery; shade: map.shade }
    Rays {
        id: light; active: opacity > 0; x: map.center.x; y: map.center.y - 120; size: 900; opacity: 0
        secondsPerTurn: 12
    }
    Pressable {
        id: arena
        x: map.center.x - width / 2
        y: map.center.y - 262
        width: 320
        height: 350

        ImageComponent {
            id: building; width: arena.width; height: 280; transformOrigin: Item.Bottom; overlay: map.shade
        }
    }
    // The mist in front of a locked arena.
    SceneObject {
        active: map.mist > 0
        x: map.center.x
        y: map.center.y
        opacity: map.mist

        ImageComponent {
            x: -200 - map.cleared * 260; y: -130; width: 240; height: 106; source: "sprites/scenery/Cloud.svg"
        }
        ImageComponent {
            x: -30 + map.cleared * 260; y: -170; width: 230; height: 102; isMirrored: true
            source: "sprites/scenery/Cloud.svg"
        }
    }
    Item {
        id: title
        x: map.center.x
        y: map.center.y

        Ribbon { id: ribbon; x: -width / 2; y: -75; width: 340; colors: map.isUnlocked ? Theme.red : Theme.grey }
        Icon { id: lock; active: !map.isUnlocked; x: -size / 2; y: -232; size: 84; source: "sprites/symbols/Lock.svg" }
        PrestigeTag { id: cost; visible: !map.isUnlocked; y: -124; size: 48 }
    }
    SceneObject { id: things; LeaguePlayerIcon { id: hero } }
    Particles {
        active: map.isUnlocked
        x: map.width / 2
        y: 480
        sources: [map.drifting]
        playsWhenEnabled: true
        isOrnament: true
        rate: 5
        area: Qt.size(map.width, 900)
        direction: map.driftDirection
        spread: 50
        speed: 32
        lifetime: 4
        size: 18
        spin: 40
        opacities: [0, 0, 0.2, 0.9, 0.8, 0.9, 1, 0]
    }
    Particles {
        id: confetti
        x: map.center.x
        y: map.center.y - 100
        sources: ["sprites/effects/ConfettiGold.svg", "sprites/effects/ConfettiRed.svg",
            "sprites/effects/ConfettiBlue.svg"]
        burst: 70
        speed: 800
        variation: 0.5
        drag: 0.85
        gravity: 500
        lifetime: 1.5
        size: 22
        spin: 400
        opacities: [0, 1, 0.7, 1, 1, 0]
    }

    Director {
        id: walk
        asset: Timeline {
            PropertyTrack { target: map; property: "walked"; keys: [0, 0, 1.9, 1] }
            SignalTrack { target: map; Signal { start: 2; method: "OnProgressionEnd" } }
        }
    }
    Director {
        id: opening

        property bool isRunning: false

        onPlayed: isRunning = true
        onStopped: isRunning = false
        asset: Timeline {
            PropertyTrack {
                target: lock; property: "rotation"; keys: [0.5, 0, 0.6, -14, 0.7, 14, 0.8, -18, 0.9, 18, 1, 0]
            }
            PropertyTrack { target: lock; property: "scale"; keys: [0.5, 1, 1.1, 1.6] }
            PropertyTrack { target: map; property: "cleared"; keys: [1.1, 0, 1.7, 1] }
            PropertyTrack { target: building; property: "scale"; keys: [0.9, 1, 1.1, 0.9, 1.3, 1.18, 1.55, 1] }
            PropertyTrack { target: title; property: "scale"; keys: [1.1, 1, 1.3, 1.3, 1.6, 1] }
            PropertyTrack { target: light; property: "opacity"; keys: [1.1, 0, 1.3, 1, 2.6, 1, 3.2, 0] }
            ControlTrack { target: confetti; ControlClip { start: 1.1; duration: 2.1 } }
            PlayAudioEventTrack { PlayAudioEventClip { start: 0.5; eventData: "audio/leagues/Unlock" } }
            SignalTrack {
                target: map
                Signal { start: 1.1; method: "OnUnlockFadeOverlaySignalReceived" }
                Signal { start: 1.6; method: "OnUnlockShowRewardsSignalReceived" }
            }
        }
    }
    Director {
        id: sound
        endMode: Director.Loop
        asset: Timeline {
            // The sound repeats itself, so the length of the clip does not matter.
            PlayAudioEventTrack {
                PlayAudioEventClip { duration: 3600; isTrigger: false; stopWithTimeline: true; eventData: map.ambience }
            }
        }
    }
}
