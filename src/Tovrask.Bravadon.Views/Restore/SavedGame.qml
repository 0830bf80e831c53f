import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Avatars"
import "../Controls"
import "../Events"
import "../Navigation"

SavedGameUiView {
    id: view

    property alias titleKey: title.key
    property SceneObject world // The world is as large as the screen, but only visible in the picture.
    property var colors
    property alias pictureHeight: picture.height
    readonly property alias button: choose

    arenaParent: world
    playerNameText: name
    dateText: date
    arenaIndexText: arena
    leagueNameText: league
    heroLevelText: level
    prestigePoints: prestige
    softCurrency: gold
    premiumCurrency: gems
    heroImage: hero
    levelBadgeImage: badge
    playerAvatarUiView: avatar

    width: (Theme.pageWidth - Theme.gapSmall) / 2
    height: column.height + 2 * column.y + Theme.panelEdge

    component Line: Label { width: parent.width; height: 40; alignment: Qt.AlignCenter }

    Panel { anchors.fill: parent }
    Column {
        id: column
        x: Theme.margin
        y: Theme.margin
        width: parent.width - 2 * x
        spacing: Theme.gapSmall

        Tag { id: title; width: parent.width; colors: view.colors }
        Item {
            width: parent.width
            height: 72

            PlayerAvatar { id: avatar; size: 72 }
            Label {
                id: name; x: 80; width: parent.width - x; height: parent.height; alignment: Qt.AlignVCenter
                wraps: true
            }
        }
        Item {
            id: picture
            width: parent.width

            CreativeFrame {
                anchors.fill: parent
                colors: view.colors

                // Shows the far half of the board and the scenery behind it: at least 720 x 680 units of the world.
                ShaderEffectSource {
                    readonly property real reduction: Math.max(720 / Math.max(1, width), 680 / Math.max(1, height))
                    readonly property size part: Qt.size(width * reduction, height * reduction)

                    anchors.fill: parent
                    sourceItem: view.world
                    sourceRect: Qt.rect((view.world.width - part.width) / 2, view.world.height / 2 - 190 -
                        part.height / 2, part.width, part.height)
                    hideSource: true
                    mipmap: true
                }
            }
            Plate {
                x: -6; y: parent.height - height + 6; width: 112; height: 112; colors: view.colors
                Icon { id: hero; x: 10; y: 8; size: 92 }
            }
            Icon { id: badge; x: 74; y: parent.height - 40; size: 52 }
            Label { id: level; anchors.fill: badge; alignment: Qt.AlignCenter }
        }
        Column {
            width: parent.width

            Line { id: arena; size: Theme.fontSmall; color: Theme.soft; height: 30 }
            Line { id: league; color: Theme.gold }
        }
        ProgressionHolder { id: prestige; width: parent.width; enabled: false }
        CurrencyHolder {
            id: gold; currency: "SoftCurrency"; icon: "sprites/currencies/Gold.svg"; width: parent.width
            enabled: false
        }
        CurrencyHolder {
            id: gems; currency: "PremiumCurrency"; icon: "sprites/currencies/Gems.svg"; width: parent.width
            enabled: false
        }
        Line { id: date; height: 32; size: Theme.fontSmall; color: Theme.soft }
        Button { id: choose; width: parent.width }
    }
}
