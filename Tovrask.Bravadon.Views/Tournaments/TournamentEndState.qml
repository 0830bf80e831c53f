import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// The reward screen's ground, while the result is on its way to the server.
BaseStateUiView {
    anchors.fill: parent

    Backdrop {}
}
