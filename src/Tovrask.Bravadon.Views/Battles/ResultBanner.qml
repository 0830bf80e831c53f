import QtQuick
import "../Controls"

// How a battle ended, in a word on a ribbon. It stays invisible until a timeline brings it in.
Ribbon {
    width: 680
    anchors.horizontalCenter: parent.horizontalCenter
    opacity: 0
    label.size: Theme.fontHuge
}
