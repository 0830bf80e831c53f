import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// The contents of a chest. The template that uses this also places the chest's picture.
ChestContentsUiView {
    id: contents

    property real rowHeight: 52

    goldInChest: gold.label
    offerCardsInChest: cards.label
    cardRarityHolder: rare
    offerCardOfRarityInChest: rare.label
    rarityImage: rare.picture

    height: rare.active ? rare.y + rowHeight : rowHeight

    component Line: Well {
        id: line

        property alias icon: picture.source
        property alias color: label.color
        readonly property alias label: label
        readonly property alias picture: picture

        Icon { id: picture; x: Theme.gapTiny; y: 2; size: line.height - 6 }
        Label {
            id: label; x: line.height + Theme.gapTiny; width: line.width - x - Theme.gapSmall
            height: line.height - 2; size: line.height * 0.5; alignment: Qt.AlignVCenter
        }
    }

    Line {
        id: gold; width: (contents.width - Theme.gapTiny) / 2; height: contents.rowHeight
        icon: "sprites/currencies/Gold.svg"
    }
    Line {
        id: cards; x: contents.width - width; width: gold.width; height: contents.rowHeight
        icon: "sprites/cards/ChampionStack.svg"
    }
    Line {
        id: rare; y: contents.rowHeight + Theme.gapTiny; width: contents.width; height: contents.rowHeight
        color: Theme.gold
    }
}
