import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// The heading of the rows below it.
SocialTextCellUiView {
    id: row

    mainText: label

    Label {
        id: label
        x: Theme.gapSmall
        y: 10
        width: Math.min(implicitWidth, row.width - 80)
        height: row.height - y
        color: row.useGreenText ? Theme.good : Theme.soft
        alignment: Qt.AlignVCenter
    }
    Divider {
        x: label.x + label.width + Theme.gap; anchors.verticalCenter: label.verticalCenter
        width: row.width - x - Theme.gapSmall
    }
}
