import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

FocusModeHeaderUiView {
    headerText: title
    anchors.fill: parent

    Rectangle {
        anchors { fill: parent; margins: -Theme.gapTiny }
        radius: Theme.gap; color: Qt.alpha(Theme.ink, 0.5)
    }
    Label {
        id: title
        anchors.fill: parent
        alignment: Qt.AlignCenter
        size: Theme.fontSmall
        color: Theme.gold
        lineSpacing: 0.85
        wraps: true
    }
}
