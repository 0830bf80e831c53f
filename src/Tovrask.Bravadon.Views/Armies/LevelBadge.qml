import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// A level on its badge: LevelBadge { width: 36; height: 36 }
CharacterLevelComponent {
    badge: badge
    badgeText: number
    transformOrigin: Item.BottomLeft

    ImageComponent { id: badge; anchors.fill: parent; keepsShape: true }
    Label { id: number; anchors.centerIn: parent; size: parent.height * 0.54 }
}
