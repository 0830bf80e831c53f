import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

TutorialHandUiView {
    id: view

    property real way: 0 // position of the hand: 0 at the start point, 1 at the end point
    property real raised: 0 // 0: the finger touches the screen
    readonly property real handSize: 130

    active: false
    dragHintTimeline: drag
    clickHintTimeline: click
    startTransform: start
    endTransform: end
    hand: wrist
    sortingOrder: 900 // above all screens
    anchors.fill: parent

    Item { id: start }
    Item { id: end }
    Item {
        id: tip
        x: start.x + (end.x - start.x) * view.way
        y: start.y + (end.y - start.y) * view.way

        Icon { id: ring; anchors.centerIn: parent; size: 130; source: "sprites/onboarding/Touch.svg" }
        Item {
            id: wrist

            // Near an edge of the screen, the hand comes from the other side. But a hand that drags something up or
            // down always comes from below.
            transform: Scale {
                xScale: Math.max(start.x, end.x) > view.width - view.handSize ? -1 : 1
                yScale: start.y === end.y && start.y > view.height - view.handSize ? -1 : 1
            }

            // The tip of the finger is at (34, 10) in the picture.
            ImageComponent {
                x: -34 + 22 * view.raised
                y: -10 + 30 * view.raised
                scale: 0.92 + 0.16 * view.raised
                transformOrigin: Item.TopLeft
                source: "sprites/onboarding/Hand.svg"
            }
        }
    }

    Director {
        id: click
        clock: Director.Unscaled
        endMode: Director.Loop
        asset: Timeline {
            PropertyTrack { target: view; property: "way"; keys: [0, 0] }
            PropertyTrack { target: tip; property: "opacity"; keys: [0, 1] }
            PropertyTrack { target: view; property: "raised"; keys: [0, 1, 0.3, 0, 0.45, 0, 0.8, 1, 1.1, 1] }
            PropertyTrack { target: ring; property: "scale"; keys: [0.3, 0.2, 0.9, 1.2] }
            PropertyTrack { target: ring; property: "opacity"; keys: [0.28, 0, 0.32, 1, 0.9, 0] }
        }
    }
    Director {
        id: drag
        clock: Director.Unscaled
        endMode: Director.Loop
        asset: Timeline {
            PropertyTrack { target: view; property: "way"; keys: [0.5, 0, 1.4, 1] }
            PropertyTrack { target: tip; property: "opacity"; keys: [0, 0, 0.15, 1, 1.8, 1, 2, 0, 2.1, 0] }
            PropertyTrack { target: view; property: "raised"; keys: [0.1, 1, 0.4, 0, 1.55, 0, 1.8, 1] }
            PropertyTrack { target: ring; property: "scale"; keys: [0.35, 0.2, 0.5, 0.6, 1.55, 0.6, 1.9, 1.3] }
            PropertyTrack { target: ring; property: "opacity"; keys: [0.33, 0, 0.4, 1, 1.55, 1, 1.9, 0] }
        }
    }
}
