import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views

// An empty screen, above which the device shows its own dialog.
BaseStateUiView {
    anchors.fill: parent

    PointerArea { anchors.fill: parent }
}
