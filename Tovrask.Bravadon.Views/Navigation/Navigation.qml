import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

NavigationUiView {
    id: view
    navigationTimelineIn: rise
    navigationTimelineOut: sink

    anchors.fill: parent

    Item {
        id: bar
        y: view.height
        width: view.width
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
                look: battle.isLocked ? "grey" : "yellow"
                icon: "sprites/symbols/Battle.svg"
                iconSize: 64
                key: "navigation.battle"
                font.pixelSize: 44
                font.weight: Font.Black
            }
        }
    }

    Director {
        id: rise
        endMode: Director.Hold
        asset: Timeline {
            PropertyTrack { target: bar; property: "y"; keys: [0, view.height, 0.25, view.height - bar.height - 10, 0.35, view.height - bar.height] }
        }
    }
    Director {
        id: sink
        endMode: Director.Hold
        asset: Timeline {
            PropertyTrack { target: bar; property: "y"; keys: [0, view.height - bar.height, 0.08, view.height - bar.height - 10, 0.25, view.height] }
        }
    }
}
