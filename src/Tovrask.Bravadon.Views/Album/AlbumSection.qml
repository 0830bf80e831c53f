import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// A panel with the cards of the heroes, or of the champions of one synergy.
AlbumCollectionSection {
    id: section

    property alias key: title.key
    property alias icon: icon.source

    titleLabel: title
    descriptionLabel: description
    iconImage: icon
    contentHolder: cards
    width: Theme.pageWidth
    height: cards.y + cards.height + Theme.gapLarge

    Panel { anchors.fill: parent; colors: Theme.toneOf(Qt.tint(Theme.panel.dark, Qt.alpha(section.color, 0.3))) }
    Plate {
        id: header
        x: 14; y: 14; width: section.width - 2 * x; height: 72
        colors: Theme.toneOf(Qt.darker(section.color, 1.15))
    }
    Icon { id: icon; x: 26; y: 8; size: 76 }
    Label {
        id: title
        x: icon.x + icon.width + Theme.gapSmall; y: header.y
        width: section.width - 2 * x; height: header.height - Theme.plateEdge
        size: Theme.fontLarge; alignment: Qt.AlignCenter
    }
    Paragraph {
        id: description
        active: false
        x: 32; y: header.y + header.height + 10; width: section.width - 2 * x
        size: Theme.fontSmall; color: Theme.soft; alignment: Qt.AlignHCenter
    }
    Grid {
        id: cards
        x: (section.width - width) / 2
        y: description.active ? description.y + description.height + 14 : header.y + header.height + 18
        columns: 4; spacing: Theme.gapTiny
    }
}
