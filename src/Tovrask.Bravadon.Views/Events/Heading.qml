import QtQuick
import "../Controls"

// Names a part of a panel.
Label {
    width: parent.width
    alignment: Qt.AlignHCenter
    color: Theme.gold
}
