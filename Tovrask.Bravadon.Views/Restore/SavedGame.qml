import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Avatars"
import "../Controls"
import "../Navigation"

SavedGameUiView {
    id: view

    property alias titleKey: title.key
    property var colors
    readonly property alias button: choose
    readonly property string pictureFolder: "sprites/leagues/" // The saved game decides which one it shows.

    component Line: Label { width: parent.width; height: 40; alignment: Qt.AlignCenter }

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
    arenaImage: landmark
    playerAvatarUiView: avatar

    width: (Theme.pageWidth - Theme.gapSmall) / 2
    height: column.height + 2 * column.y + 10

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
            Label { id: name; x: 80; width: parent.width - x; height: parent.height; alignment: Qt.AlignVCenter; wraps: true }
        }
        Plate {
            width: parent.width
            height: 280
            colors: Theme.toneOf(view.skyColor)

            ImageComponent { id: landmark; x: 11; y: 14; width: 260; height: 228; keepsShape: true }
            Plate { x: -6; y: 176; width: 112; height: 112; colors: view.colors; Icon { id: hero; x: 10; y: 8; size: 92 } }
            Icon { id: badge; x: 74; y: 240; size: 52 }
            Label { id: level; anchors.fill: badge; alignment: Qt.AlignCenter }
        }
        Column {
            width: parent.width

            Line { id: arena; size: Theme.fontSmall; color: Theme.soft; height: 30 }
            Line { id: league; color: Theme.gold }
        }
        ProgressionHolder { id: prestige; width: parent.width; enabled: false }
        CurrencyHolder { id: gold; currency: "SoftCurrency"; icon: "sprites/currencies/Gold.svg"; width: parent.width; enabled: false }
        CurrencyHolder { id: gems; currency: "PremiumCurrency"; icon: "sprites/currencies/Gems.svg"; width: parent.width; enabled: false }
        Item { width: parent.width; height: 32; Line { id: date; height: parent.height; size: Theme.fontSmall; color: Theme.soft } }
        Button { id: choose; width: parent.width }
    }
}
