import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

HallOfFameStateUiView {
    id: screen

    closeButton: page.closeButton
    scroller: list
    emptyListIndicator: nobody
    baseCellSize: 112 // the height of a season without its entries
    entrySize: 104 // the height of a HallOfFameEntry
    seasonPrefab: Component {
        HallOfFameSeasonUiView {
            seasonTitle: title
            entriesHolder: winners
            entryPrefab: Component { HallOfFameEntry {} }
            width: Theme.pageWidth

            Panel { anchors.fill: parent }
            Label {
                id: title; x: Theme.gapLarge; y: 22; width: parent.width - 2 * x; height: 50; size: Theme.fontLarge
                color: Theme.gold; alignment: Qt.AlignHCenter
            }
            Column { id: winners; x: Theme.gap; y: title.y + title.height + 10 }
        }
    }
    anchors.fill: parent

    Page {
        id: page
        titleKey: "hall_of_fame.title"
        colors: Theme.deepened(screen.useGuildFlavour ? Theme.green : Theme.purple)

        Rays { x: parent.width / 2; y: 84; size: 560 }
        ImageComponent { x: (parent.width - width) / 2; y: -6; source: "sprites/ranks/Laurels.svg" }
        Icon {
            x: (parent.width - size) / 2; y: 14; size: 128
            source: screen.useGuildFlavour ? "sprites/leagues/Guilds.svg" : "sprites/ranks/Trophy.svg"
        }
        ScrollList {
            id: list; y: 170; width: parent.width; height: parent.height - y; orientation: Qt.Vertical
            padding: Theme.gapSmall; spacing: Theme.gap
        }
        Paragraph { id: nobody; active: false; y: 300; alignment: Qt.AlignHCenter; key: "hall_of_fame.empty" }
    }
}
