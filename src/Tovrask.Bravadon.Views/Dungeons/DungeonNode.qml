import QtQuick
import Host.Qt
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import "../Controls"
import "Scenery"

DungeonNodeUiView {
    id: node

    readonly property bool isOpen: nodeState === DungeonNodeUiView.Potential
    readonly property bool isWon: nodeState === DungeonNodeUiView.Won
    readonly property bool isBlocked: nodeState === DungeonNodeUiView.Blocked

    // A cloud that drifts aside when the island is unlocked.
    component Cloud: Thing {
        id: cloud

        property real way // how far the cloud drifts to the right
        property real cover // the island's cloudiness

        opacity: cover
        source: "sprites/scenery/Cloud.svg"
        transform: Translate { x: cloud.way * (1 - cloud.cover) }
    }

    nodeButton: button
    islandHolder: island
    unlockNodeDirector: unlock
    lockNodeDirector: lock
    winDirector: win
    loseDirector: lose
    tooltipDirector: tell

    Rays { active: node.isOpen; y: -20; size: 560; opacity: 0.9 - node.cloudiness; secondsPerTurn: 30 }

    // An island that can no longer be reached looks smaller and misty.
    Effect {
        id: island
        look: Qt.alpha(Theme.backdrop.main, node.isBlocked ? 0.72 : 0)
        scale: (node.isBlocked ? 0.78 : 0.9) * (button.isPressed ? 0.96 : 1)
    }

    Thing { id: flag; active: node.isWon; at: "24,26"; source: "sprites/dungeon/Flag.svg" }
    Thing {
        id: skull
        active: node.nodeState === DungeonNodeUiView.Lost
        at: "0,36"
        width: 84
        height: 84
        source: "sprites/events/Skull.svg"
    }

    // A marker that hops above an island where the player can fight now.
    SceneObject {
        active: node.isOpen
        y: 26
        scale: 1 - node.cloudiness

        Thing {
            source: "sprites/dungeon/Marker.svg"
            transform: Translate { id: hop }

            Icon {
                anchors.horizontalCenter: parent.horizontalCenter
                y: 15
                size: 52
                source: "sprites/symbols/Battle.svg"
            }
        }
        Ornament {
            asset: Timeline { PropertyTrack { target: hop; property: "y"; keys: [0, 0, 0.5, -20, 1, 0] } }
        }
    }

    SceneObject {
        active: node.cloudiness > 0

        Cloud { at: "-76,96"; way: -170; cover: node.cloudiness; scale: 0.76 }
        Cloud { at: "80,88"; way: 170; cover: node.cloudiness; scale: 0.72; isMirrored: true }
        Cloud { at: "4,124"; way: 60; cover: node.cloudiness; scale: 0.8 }
    }

    StarBurst { id: stars; y: -40; burst: 20; drag: 0.9; lifetime: 0.8; size: 32 }

    Tag {
        id: result
        x: -width / 2
        y: -170
        scale: 0
        key: node.isWon ? "dungeon.won" : "dungeon.lost"
        colors: node.isWon ? Theme.green : Theme.red
    }
    ButtonComponent { id: button; x: -width / 2; y: -110; width: 280; height: 230 }

    Director {
        id: unlock
        asset: Timeline {
            PropertyTrack { target: node; property: "cloudiness"; keys: [0, 1, 0.8, 0] }
            PropertyTrack { target: node; property: "scale"; keys: [0.3, 1, 0.55, 1.1, 0.8, 1] }
            PlayAudioEventTrack { PlayAudioEventClip { eventData: "audio/dungeon/Clouds" } }
        }
    }
    Director {
        id: lock
        asset: Timeline { PropertyTrack { target: node; property: "cloudiness"; keys: [0, 0, 0.7, 1] } }
    }
    Director {
        id: win
        asset: Timeline {
            duration: 1.1
            // Each key is [time, y, speed]. When the flag hits the ground, the speed changes from 3000 to 0.
            PropertyTrack { target: flag; property: "y"; keys: [[0, -560, 0], [0.3, flag.at.y - flag.height, 3000, 0]] }
            PropertyTrack { target: flag; property: "rotation"; keys: [0.3, 0, 0.4, -12, 0.55, 8, 0.7, -3, 0.85, 0] }
            PropertyTrack { target: node; property: "scale"; keys: [0.3, 1, 0.38, 0.93, 0.55, 1.04, 0.7, 1] }
            ControlTrack { target: stars; ControlClip { start: 0.3; duration: 0.8 } }
            PlayAudioEventTrack { PlayAudioEventClip { start: 0.3; eventData: "audio/interface/Reward" } }
        }
    }
    Director {
        id: lose
        asset: Timeline {
            duration: 0.9
            PropertyTrack { target: skull; property: "scale"; keys: [0, 3.5, 0.25, 0.85, 0.4, 1] }
            PropertyTrack { target: skull; property: "opacity"; keys: [0, 0, 0.15, 1] }
            PropertyTrack { target: node; property: "rotation"; keys: [0.25, 0, 0.32, -4, 0.42, 3, 0.52, -2, 0.65, 0] }
            PlayAudioEventTrack { PlayAudioEventClip { start: 0.22; eventData: "audio/battle/HeavyHit" } }
        }
    }
    Director {
        id: tell
        asset: Timeline {
            PropertyTrack {
                target: result; property: "scale"; keys: [0, 0, 0.14, 1.12, 0.24, 1, 1.3, 1, 1.45, 0]; resets: true
            }
        }
    }
}
