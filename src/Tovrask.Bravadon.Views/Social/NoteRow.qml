import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// A short text in place of a missing row.
SocialTextCellUiView {
    id: row

    property alias icon: picture.source

    mainText: label

    Well { anchors.fill: parent; opacity: 0.75 }
    Icon {
        id: picture; x: Theme.margin; anchors.verticalCenter: parent.verticalCenter; size: row.height * 0.6
        opacity: 0.6
    }
    Label {
        id: label; x: picture.x + picture.size + Theme.gap; width: row.width - x - Theme.gap; height: row.height
        color: Theme.faint; alignment: Qt.AlignVCenter
    }
}
