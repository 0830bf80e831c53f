import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views

// It shows nothing: the store's dialog comes over it.
BaseStateUiView {
    anchors.fill: parent

    PointerArea { anchors.fill: parent }
}
