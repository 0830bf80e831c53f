import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Social"

GuildMemberCellUiView {
    id: row

    user: player
    indexText: number
    roleText: role
    lastActiveText: activity
    seasonPointsText: score.label

    UserRow {
        id: player
        anchors.fill: parent
        leftRoom: number.width + 4
        hasTrophies: false
        hasSecondLine: role.text !== ""
        secondLine.active: false // The role and the activity are shown instead.

        Score { id: score; width: 134 }
    }
    Label {
        id: number; x: Theme.gapSmall; width: 36; height: row.height - Theme.plateEdge; color: Theme.soft
        alignment: Qt.AlignCenter
    }
    Label {
        id: role; x: player.secondLine.x; y: player.secondLine.y; width: Math.min(implicitWidth, 130); height: 32
        size: Theme.fontSmall; color: Theme.gold; alignment: Qt.AlignVCenter
    }
    Label {
        id: activity
        x: role.x + role.width + Theme.gapSmall
        y: role.y
        width: row.width - x - score.width - 36
        height: 32
        size: Theme.fontSmall
        color: player.isOnline ? Theme.good : Theme.soft
        alignment: Qt.AlignVCenter
    }
}
