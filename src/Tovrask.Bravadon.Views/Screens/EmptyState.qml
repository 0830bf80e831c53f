import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

EmptyStateUiView {
    audioStatusTextLabel: status
    anchors.fill: parent

    Label { id: status; anchors.fill: parent; alignment: Qt.AlignCenter }
}
