import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views

// An empty screen under the store's dialog.
BaseStateUiView {
    anchors.fill: parent

    PointerArea { anchors.fill: parent }
}
