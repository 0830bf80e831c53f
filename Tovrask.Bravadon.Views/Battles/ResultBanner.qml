import QtQuick
import "../Controls"

// A ribbon with one word, hung up in front of everything.
Ribbon {
    width: 680
    anchors.horizontalCenter: parent.horizontalCenter
    opacity: 0
    label.size: Theme.fontHuge
}
