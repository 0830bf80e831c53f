import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

SimulationDebugUiView {
    panel: sheet
    details: text
    closeButton: close
    statusButton: stats
    logsButton: logs
    fxButton: effects
    pathButton: path
    modifiersButton: modifiers
    characterButton: ButtonComponent {
        id: character
        width: 95
        height: 100

        ImageComponent {
            anchors.fill: parent
            opacity: 0.6
            border: 26
            source: "sprites/shared/Plate.svg"
            colors: character.look === ButtonComponent.Yellow ? Theme.yellow : Theme.grey
        }
        Label { wraps: true; size: 11; alignment: Qt.AlignCenter; anchors { fill: parent; margins: 5 } }
    }
    sortingOrder: 15000 // above all screens
    anchors.fill: parent

    // While the panel is open, the game's buttons cannot be tapped, but the buttons on the characters can.
    MouseArea { anchors.fill: parent; visible: sheet.active }
    SceneObject {
        id: sheet

        readonly property real buttonSize: width * 0.15

        y: parent.height - height
        z: 1 // above the buttons on the characters
        width: parent.width
        height: parent.height * 0.25

        MouseArea { anchors.fill: parent }
        Well { anchors.fill: parent }
        ScrollColumn {
            ground: Theme.well.main
            anchors { fill: parent; margins: Theme.gapSmall }

            Label { id: text; width: parent.width; wraps: true; size: 20 }
        }
        Row {
            y: -height

            PlainButton { id: stats; width: sheet.buttonSize; height: width }
            PlainButton { id: logs; width: sheet.buttonSize; height: width }
            PlainButton { id: effects; width: sheet.buttonSize; height: width }
            PlainButton { id: path; width: sheet.buttonSize; height: width }
            PlainButton { id: modifiers; width: sheet.buttonSize; height: width }
        }
        PlainButton { id: close; x: sheet.width - width; y: -height; width: sheet.buttonSize; height: width }
    }
}
