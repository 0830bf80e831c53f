pragma ComponentBehavior: Bound
import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import "../Controls"

DailyChestUiView {
    id: view

    property real flight: 0 // While this value goes from n - 1 to n, point number n flies.

    chestImage: chest
    pointsPanel: points
    pointsFill: points.fill
    pointCounterText: points.label
    chargedMarker: charged
    cooldownPanel: cooldown
    countdownTimerUiView: next
    battleOverDirector: enter
    pointAddedDirector: added

    active: false
    width: 460
    height: 112

    Panel {
        id: plate
        anchors.fill: parent
        colors: charged.active ? Theme.deepened(Theme.green) : Theme.panel

        SceneObject {
            id: charged
            active: false
            Rays { x: chest.x + chest.size / 2; y: chest.y + chest.size / 2; size: 260; secondsPerTurn: 10 }
            Ornament {
                asset: Timeline {
                    PropertyTrack {
                        target: chest; property: "rotation"
                        keys: [0, 0, 0.1, -7, 0.22, 7, 0.34, -4, 0.44, 0, 1.4, 0]; resets: true
                    }
                }
            }
        }
        Icon { id: chest; x: 4; y: -14; size: 122; opacity: cooldown.active ? 0.6 : 1 }
        Label {
            x: 136
            y: 12
            width: plate.width - x - Theme.margin
            height: 36
            alignment: Qt.AlignCenter
            key: cooldown.active ? "daily_chest.next" : charged.active ? "daily_chest.ready" : "chest.name.daily"
            color: charged.active ? Theme.gold : Theme.white
        }
        ProgressBar {
            id: points
            x: 160
            y: 52
            width: plate.width - x - Theme.margin
            colors: Theme.yellow
            Icon { id: bolt; x: -28; y: -6; size: 52; source: "sprites/currencies/DailyChestPoint.svg" }
        }
        SceneObject {
            id: cooldown
            active: false
            Countdown { id: next; x: 176; y: 48; width: 220; height: 48 }
        }
    }
    // The points that the player has won fly in an arc to the bolt on the bar, from a row above the panel.
    Repeater {
        model: 3

        Icon {
            required property int index
            readonly property real way: Math.max(0, Math.min(1, view.flight - index)) // 0 at the start, 1 at the bolt
            readonly property point from: Qt.point(200 + 76 * index, -84)
            readonly property point to: Qt.point(points.x + bolt.x + (bolt.size - size) / 2,
                points.y + bolt.y + (bolt.size - size) / 2)

            active: index < view.flyingPoints && way < 1
            x: from.x + (to.x - from.x) * way
            y: from.y + (to.y - from.y) * way - 200 * way * (1 - way)
            size: 72
            scale: plate.scale * (1 - 0.3 * way)
            source: "sprites/currencies/DailyChestPoint.svg"
        }
    }

    Director {
        id: enter
        asset: Timeline {
            PropertyTrack { target: plate; property: "scale"; keys: [0, 0, 0.18, 1.08, 0.28, 1] }
            // Each key is [time, flight, speed]. Each point flies for a quarter of a second.
            PropertyTrack { target: view; property: "flight"; keys: [[0.4, 0, 4], [1.15, 3, 4]] }
            SignalTrack { // reports each point when it arrives
                target: view
                Signal { start: 0.65; method: "PointsFlyAnimDone"; argument: 1 }
                Signal { start: 0.9; method: "PointsFlyAnimDone"; argument: 2 }
                Signal { start: 1.15; method: "PointsFlyAnimDone"; argument: 3 }
                Signal { start: 1.3; method: "FireAddPointsAnimationFinished" }
            }
        }
    }
    Director {
        id: added
        asset: Timeline {
            PropertyTrack { target: bolt; property: "scale"; keys: [0, 1.5, 0.22, 1] }
            PropertyTrack { target: chest; property: "scale"; keys: [0, 1, 0.07, 1.14, 0.22, 1] }
            PlayAudioEventTrack { PlayAudioEventClip { eventData: "audio/rewards/Point" } }
        }
    }
}
