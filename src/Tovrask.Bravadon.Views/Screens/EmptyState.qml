import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// An empty screen that shows developers how many sounds are still in use.
EmptyStateUiView {
    audioStatusTextLabel: status

    anchors.fill: parent

    Label { id: status; anchors.fill: parent; alignment: Qt.AlignCenter }
}
