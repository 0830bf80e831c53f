import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// Small buttons for the stored armies, one below the other at the left edge.
ArmyDeckUiView {
    cellsHolder: cells
    width: 56
    height: 5 * 46 + 4 * cells.spacing // room for five armies

    cellPrefab: ArmyDeckCellUiView {
        id: cell
        selectButton: face
        lockedTooltipTimeline: refusal
        width: 56
        height: 46

        ButtonComponent {
            id: face
            background: plate
            // larger than the picture, so that touches in the gaps count, too
            anchors { fill: parent; leftMargin: -8; rightMargin: -8; topMargin: -4; bottomMargin: -4 }
            pressedAudio: cell.isLocked ? "audio/interface/Refused" : "audio/interface/Button"

            ImageComponent {
                id: plate
                x: -face.x
                y: -face.y
                width: 54
                height: 46
                source: "sprites/shared/Button.svg"
                colors: cell.isInUse ? Theme.yellow
                    : cell.isLocked ? Theme.grey
                    : Theme.purple
            }
            Label { // the name of the army
                anchors.centerIn: plate
                anchors.verticalCenterOffset: -3
                size: Theme.fontSmall
            }
        }
        ImageComponent {
            id: lock
            active: cell.isLocked
            x: 34
            y: -8
            width: 28
            height: 28
            source: "sprites/symbols/Lock.svg"
        }
        Panel {
            id: bubble
            x: 68
            y: -20
            width: 300
            height: 84
            opacity: 0

            Label {
                x: 20
                y: 24
                width: bubble.width - 2 * x
                alignment: Qt.AlignHCenter
                key: "army_deck.locked"
                size: Theme.fontSmall
            }
        }
        Director {
            id: refusal
            asset: Timeline {
                PropertyTrack {
                    target: lock; property: "rotation"; keys: [0, 0, 0.06, -16, 0.16, 16, 0.26, -10, 0.36, 0]
                    resets: true
                }
                PropertyTrack { target: bubble; property: "opacity"; keys: [0, 0, 0.12, 1, 1.7, 1, 2, 0]; resets: true }
            }
        }
    }

    Column { id: cells; spacing: 8 }
}
