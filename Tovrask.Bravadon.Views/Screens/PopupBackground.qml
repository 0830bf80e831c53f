import Host.Qt
import QtQuick
import "../Controls"

// Lies below the topmost popup: dims the screen behind it and keeps touches away from there.
CanvasComponent {
    anchors.fill: parent

    Rectangle {
        anchors.fill: parent
        color: Theme.scrim
    }
    PointerArea { anchors.fill: parent }
}
