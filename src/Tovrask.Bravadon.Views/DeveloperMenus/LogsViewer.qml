import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

LogsDebugger {
    currentLog: log
    closeButton: close
    cleanButton: clean
    sortingOrder: 20000 // above all screens and SimulationDebug
    anchors.fill: parent

    SafeArea {
        id: safe

        Well {
            y: close.height + Theme.gapSmall
            width: parent.width
            height: parent.height - y
            opacity: 0.9

            ScrollColumn {
                ground: Theme.well.main
                anchors { fill: parent; margins: Theme.gapSmall }

                Label { id: log; width: parent.width; wraps: true; size: Theme.fontSmall }
            }
        }
        // The view sets the texts of both buttons: C and X.
        PlainButton { id: clean; x: close.x - width; width: safe.width / 10; height: width }
        PlainButton { id: close; x: safe.width - width; width: safe.width / 10; height: width }
    }
}
