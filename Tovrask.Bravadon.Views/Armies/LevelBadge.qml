import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views

// A level on its badge.
//   LevelBadge { width: 36; height: 36; font.pixelSize: 20 }
CharacterLevelComponent {
    property alias font: number.font
    property alias outlineWidth: number.outlineWidth

    badge: badge
    badgeText: number

    ImageComponent { id: badge; anchors.fill: parent; keepsShape: true }
    TextComponent {
        id: number
        anchors.centerIn: parent
        font.weight: Font.Black
        outlineColor: "#33164f"
        outlineWidth: 2
    }
}
