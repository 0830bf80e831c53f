import Host.Qt
import QtQuick

// Lies below the topmost popup: dims the screen behind it and keeps touches away from there.
CanvasComponent {
    anchors.fill: parent

    Rectangle {
        anchors.fill: parent
        color: "#b8140b2c"
    }
    PointerArea { anchors.fill: parent }
}
