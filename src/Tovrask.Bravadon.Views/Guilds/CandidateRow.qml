import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Social"

PotentialGuildMemberCellUiView {
    id: row

    user: player
    indexText: number

    UserRow { id: player; anchors.fill: parent; leftRoom: number.width + 4 }
    Label {
        id: number; x: Theme.gapSmall; width: 36; height: row.height - Theme.plateEdge; color: Theme.soft
        alignment: Qt.AlignCenter
    }
}
