import Host.Qt
import QtQuick
import "../Controls"

// Dims everything behind the topmost popup that has an overlay background, and blocks touches there.
CanvasComponent {
    anchors.fill: parent

    Rectangle {
        anchors.fill: parent
        color: Theme.scrim
    }
    PointerArea { anchors.fill: parent }
}
