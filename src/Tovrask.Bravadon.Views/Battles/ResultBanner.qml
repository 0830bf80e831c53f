import QtQuick
import "../Controls"

// A ribbon with the result of a battle. It is invisible until a timeline shows it.
Ribbon {
    width: 680
    anchors.horizontalCenter: parent.horizontalCenter
    opacity: 0
    label.size: Theme.fontHuge
}
