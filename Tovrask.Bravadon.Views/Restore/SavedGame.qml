import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

SavedGameUiView {
    id: view

    property alias titleKey: title.key
    property alias hasDate: date.visible
    property var colors
    readonly property alias button: choose
    // The saved game decides which of their pictures it shows.
    readonly property var folders: ["sprites/portraits/", "sprites/rarities/", "sprites/symbols/", "sprites/frames/"]

    component Line: Label { width: parent.width; height: 40; alignment: Qt.AlignCenter }
    component Amount: Well {
        property alias icon: symbol.source
        readonly property alias text: number

        width: parent.width
        height: 60

        Icon { id: symbol; x: Theme.gapSmall; y: 8; size: 44 }
        Label { id: number; x: 64; width: parent.width - x - Theme.gap; height: parent.height; alignment: Qt.AlignRight | Qt.AlignVCenter }
    }

    playerNameText: name
    dateText: date
    arenaIndexText: arena
    leagueNameText: league
    heroLevelText: level
    prestigePointsText: prestige.text
    softCurrencyText: gold.text
    premiumCurrencyText: gems.text
    heroImage: hero
    levelBadgeImage: badge
    avatarImage: avatar
    avatarFrameImage: frame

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

            Icon { id: frame; size: 72 }
            Icon { id: avatar; anchors.centerIn: frame; size: 42 }
            Label { id: name; x: 80; width: parent.width - x; height: parent.height; alignment: Qt.AlignVCenter }
        }
        Plate {
            width: parent.width
            height: 220
            colors: Theme.deepened(view.colors)

            Icon { id: hero; anchors.centerIn: parent; size: 184 }
            Icon { id: badge; x: parent.width - 76; y: parent.height - 80; size: 64 }
            Label { id: level; anchors.fill: badge; alignment: Qt.AlignCenter }
        }
        Column {
            width: parent.width

            Line { id: arena; size: Theme.fontSmall; color: Theme.soft; height: 30 }
            Line { id: league; color: Theme.gold }
        }
        Amount { id: prestige; icon: "sprites/currencies/Prestige.svg" }
        Amount { id: gold; icon: "sprites/currencies/Gold.svg" }
        Amount { id: gems; icon: "sprites/currencies/Gems.svg" }
        Item { width: parent.width; height: 32; Line { id: date; height: parent.height; size: Theme.fontSmall; color: Theme.faint } }
        Button { id: choose; width: parent.width }
    }
}
