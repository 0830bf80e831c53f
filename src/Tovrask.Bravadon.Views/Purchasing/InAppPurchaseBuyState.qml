import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// Blocks the screen below while the store handles the purchase.
BaseStateUiView {
    hasOverlayBackground: true

    anchors.fill: parent

    PointerArea { anchors.fill: parent }
    Spinner { anchors.centerIn: parent }
}
