import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

NavigationUiView {
    id: view
    navigationTimelineIn: rise
    navigationTimelineOut: sink

    anchors.fill: parent

    SafeArea { id: safe }
    Item {
        id: bar

        readonly property real rest: safe.y + safe.height - height

        x: safe.x
        y: view.height
        width: safe.width
        height: 124

        NavigationButton {
            id: battle
            buttonType: 2
            button: battleFace
            x: (bar.width - width) / 2
            width: 320
            height: 104

            Button {
                id: battleFace
                width: parent.width
                height: parent.height
                look: battle.isLocked ? Button.Grey : Button.Yellow
                icon: "sprites/symbols/Battle.svg"
                iconSize: 64
                key: "navigation.battle"
                size: Theme.fontTitle
            }
        }
    }

    Director {
        id: rise
        endMode: Director.Hold
        asset: Timeline {
            PropertyTrack { target: bar; property: "y"; keys: [0, view.height, 0.25, bar.rest - 10, 0.35, bar.rest] }
        }
    }
    Director {
        id: sink
        endMode: Director.Hold
        asset: Timeline {
            PropertyTrack { target: bar; property: "y"; keys: [0, bar.rest, 0.08, bar.rest - 10, 0.25, view.height] }
        }
    }
}
