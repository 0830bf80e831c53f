import Host.Qt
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
    seasonPointsText: score

    UserRow {
        id: player
        anchors.fill: parent
        leftRoom: 40
        hasTrophies: false
        hasSecondLine: role.text !== ""
        secondLine.active: false

        Item {
            width: 134
            height: 56

            Well { anchors.fill: parent }
            Icon { x: -10; y: 2; size: 52; source: "sprites/battle/Crown.svg" }
            Label { id: score; x: 42; width: 84; height: 54; color: Theme.gold; alignment: Qt.AlignCenter }
        }
    }
    Label {
        id: number; x: Theme.gapSmall; width: 36; height: row.height - 6; color: Theme.soft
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
        width: row.width - x - 170
        height: 32
        size: Theme.fontSmall
        color: player.isOnline ? Theme.good : Theme.soft
        alignment: Qt.AlignVCenter
    }
}
