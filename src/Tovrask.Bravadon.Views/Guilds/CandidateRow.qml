import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Social"

PotentialGuildMemberCellUiView {
    id: row

    user: player
    indexText: number

    UserRow { id: player; anchors.fill: parent; leftRoom: number.width + 4 }
    // The plate has a lower edge of 6.
    Label {
        id: number; x: Theme.gapSmall; width: 36; height: row.height - 6; color: Theme.soft
        alignment: Qt.AlignCenter
    }
}
