import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// Keeps the player from the offer while the store decides.
BaseStateUiView {
    hasOverlayBackground: true

    anchors.fill: parent

    PointerArea { anchors.fill: parent }
    Spinner { anchors.centerIn: parent }
}
