import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

AvatarSelectionClickableAvatarUiView {
    avatarImage: picture
    lockedLock: lock
    checkMark: mark
    newBadge: fresh
    avatarButton: button

    width: 112
    height: 116

    Pressable {
        id: button
        anchors.fill: parent

        Plate { anchors.fill: parent; colors: mark.active ? Theme.green : lock.active ? Theme.well : Theme.plate }
        Icon { id: picture; x: (parent.width - size) / 2; y: 13; size: 82 }
        Icon { id: lock; x: 70; y: 70; size: 42; source: "sprites/symbols/Lock.svg" }
        Icon { id: mark; x: 74; y: 76; size: 44; source: "sprites/symbols/Chosen.svg" }
        Badge { id: fresh; label.text: "!" }
    }
}
