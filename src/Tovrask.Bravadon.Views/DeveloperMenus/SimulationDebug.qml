import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

SimulationDebugUiView {
    id: debug
    anchors.fill: parent
    sortingOrder: 15000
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
        Label { anchors { fill: parent; margins: 5 } wraps: true; size: 11; alignment: Qt.AlignCenter }
    }

    // While the panel is open, the game's buttons cannot be tapped, but the buttons on the characters can.
    MouseArea { anchors.fill: parent; visible: sheet.active }
    SceneObject {
        id: sheet

        readonly property real side: width * 0.15

        y: parent.height * 0.75
        z: 1
        width: parent.width
        height: parent.height * 0.25

        MouseArea { anchors.fill: parent }
        Well { anchors.fill: parent }
        ScrollColumn {
            ground: Theme.well.main
            anchors { fill: parent; margins: Theme.gapSmall }

            Label { id: text; width: parent.width; wraps: true; size: 20 }
        }
        PlainButton { id: stats; y: -height; width: sheet.side; height: width }
        PlainButton { id: logs; x: sheet.side; y: -height; width: sheet.side; height: width }
        PlainButton { id: effects; x: 2 * sheet.side; y: -height; width: sheet.side; height: width }
        PlainButton { id: path; x: 3 * sheet.side; y: -height; width: sheet.side; height: width }
        PlainButton { id: modifiers; x: 4 * sheet.side; y: -height; width: sheet.side; height: width }
        PlainButton { id: close; x: sheet.width - width; y: -height; width: sheet.side; height: width }
    }
}
