import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

FocusModeHeaderUiView {
    headerText: title
    anchors.fill: parent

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
