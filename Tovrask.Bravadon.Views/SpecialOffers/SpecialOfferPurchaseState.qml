import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views

// It shows nothing: the store's dialog and the rewards come over it.
BaseStateUiView {
    anchors.fill: parent

    PointerArea { anchors.fill: parent }
}
