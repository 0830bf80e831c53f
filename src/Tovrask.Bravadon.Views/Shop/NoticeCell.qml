import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// A short text that replaces missing offers or explains the offers.
ShopOfferSectionCellUiView {
    id: cell

    property alias key: words.key
    property alias icon: picture.source

    height: Math.max(116, words.height + 2 * Theme.gap)

    Well { anchors.fill: parent }
    Icon { id: picture; x: Theme.gap; y: (cell.height - size) / 2; size: 84 }
    Paragraph {
        id: words; x: picture.x + picture.size + Theme.gap; y: (cell.height - height) / 2
        width: Theme.pageWidth - x - Theme.gap; size: Theme.fontSmall; color: Theme.soft
    }
}
