import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Social"

BlockedUsersStateUiView {
    closeButton: page.closeButton
    scroller: list
    emptyNotice: nobody
    blockedUserCellPrefab: RowTemplate {
        cellSize: 112

        UserRow {
            acceptButton: unblock
            hasTrophies: false

            RowButton { id: unblock; width: 190; key: "blocked_users.unblock" }
        }
    }

    anchors.fill: parent

    Page {
        id: page
        titleKey: "blocked_users.title"
        hasCamp: list.spare > 230 // if there is space for the camp below the rows

        RowList { id: list; anchors.fill: parent; orientation: Qt.Vertical; spacing: Theme.gapTiny; padding: Theme.gap }
        EmptyNotice {
            id: nobody; active: false; anchors.verticalCenterOffset: -100; icon: "sprites/friends/Friends.svg"
            key: "blocked_users.none"
        }
    }
}
