import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Battles"

HeroDetailsUiView {
    id: view

    property alias isMirrored: side.isMirrored
    property alias colors: side.colors

    playerNameText: side.name
    heroImage: side.portrait
    levelBadge: badge
    levelBadgeImage: badgeImage
    levelText: level
    healthPanel: health
    healthText: healthLeft
    healthFill: side.health
    width: side.width
    height: side.height

    HeaderSide {
        id: side
        bar.visible: health.active
    }
    SceneObject {
        id: health
        x: side.bar.x
        y: side.bar.y
        width: side.bar.width
        height: side.bar.height

        TextComponent {
            id: healthLeft
            anchors.fill: parent
            alignment: Qt.AlignCenter
            font.pixelSize: 22
            font.bold: true
            outlineColor: "#33164f"
            outlineWidth: 3
        }
    }
    SceneObject {
        id: badge
        x: side.isMirrored ? side.width - 116 : 72
        y: 62
        width: 44
        height: 44

        ImageComponent { id: badgeImage; anchors.fill: parent; keepsShape: true }
        TextComponent {
            id: level
            anchors.fill: parent
            alignment: Qt.AlignCenter
            font.pixelSize: 24
            font.weight: Font.Black
            outlineColor: "#33164f"
            outlineWidth: 3
        }
    }
}
