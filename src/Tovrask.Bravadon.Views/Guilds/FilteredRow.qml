import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

GuildFilteredSearchCellUiView {
    id: row

    resetButton: reset

    Icon { x: Theme.gapSmall; y: 14; size: 48; source: "sprites/symbols/Filter.svg" }
    Label {
        x: 72; width: reset.x - x - Theme.gapSmall; height: 76; key: "guilds_search.filtered"; color: Theme.soft
        alignment: Qt.AlignVCenter
    }
    Button {
        id: reset; x: row.width - width; y: 4; width: 190; height: Theme.smallButtonHeight
        key: "guilds_search.reset"
    }
}
