import QtQuick
import "../Controls"

// The heading of a section in a panel.
Label {
    width: parent.width
    alignment: Qt.AlignHCenter
    color: Theme.gold
}
