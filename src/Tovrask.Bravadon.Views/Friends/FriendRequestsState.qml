import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Social"

FriendRequestsStateUiView {
    scroller: tab.list
    addFriendsButton: tab.addButton
    separatorCellPrefab: RowTemplate { cellSize: 60; HeadingRow {} }
    textCellPrefab: RowTemplate { cellSize: 100; NoteRow { icon: "sprites/symbols/Scroll.svg" } }
    disabledRequestsCellPrefab: RowTemplate { cellSize: 100; NoteRow { icon: "sprites/symbols/Forbidden.svg" } }
    incomingRequestCellPrefab: RowTemplate {
        cellSize: 112

        UserRow {
            acceptButton: accept
            denyButton: deny

            RowButton { id: deny; look: Button.Red; icon: "sprites/symbols/Cross.svg" }
            RowButton { id: accept; look: Button.Green; icon: "sprites/friends/Yes.svg" }
        }
    }
    outgoingRequestCellPrefab: RowTemplate {
        cellSize: 112

        UserRow {
            denyButton: cancel

            RowButton { id: cancel; width: 180; look: Button.Red; key: "remove.friend_cancel" }
        }
    }

    anchors.fill: parent

    // The camp is only visible if there is space for it below the rows.
    FriendsTab { id: tab; hasCamp: list.spare > 230 }
}
