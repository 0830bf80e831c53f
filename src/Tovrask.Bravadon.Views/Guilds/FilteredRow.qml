import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

GuildFilteredSearchCellUiView {
    id: row

    resetButton: reset

    Icon {
        id: funnel; x: Theme.gapSmall; anchors.verticalCenter: words.verticalCenter; size: 48
        source: "sprites/symbols/Filter.svg"
    }
    Label {
        id: words; x: funnel.x + funnel.size + Theme.gapSmall; width: reset.x - x - Theme.gapSmall
        height: reset.y + reset.height; key: "guilds_search.filtered"; color: Theme.soft; alignment: Qt.AlignVCenter
    }
    Button {
        id: reset; x: row.width - width; y: 4; width: 190; height: Theme.smallButtonHeight
        key: "guilds_search.reset"
    }
}
