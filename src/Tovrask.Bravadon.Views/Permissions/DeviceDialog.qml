import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views

// The device's own dialog stands above it.
BaseStateUiView {
    anchors.fill: parent

    PointerArea { anchors.fill: parent }
}
