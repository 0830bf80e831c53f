import Host.Qt
import QtQuick
import "../Controls"

// Dims what is behind the topmost popup that asks for it, and keeps touches away from there.
CanvasComponent {
    anchors.fill: parent

    Rectangle {
        anchors.fill: parent
        color: Theme.scrim
    }
    PointerArea { anchors.fill: parent }
}
