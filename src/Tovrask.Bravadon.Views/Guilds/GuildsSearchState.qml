import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Social"

GuildsSearchStateUiView {
    backButton: page.closeButton
    advancedSearchButton: filters
    createGuildButton: create
    searchPanel: search
    guildCreationText: requirement
    guildAvailableCellPrefab: RowTemplate { cellSize: 112; GuildRow { hasStanding: false } }
    guildUnavailableCellPrefab: RowTemplate { cellSize: 112; GuildRow { hasStanding: false; isAvailable: false } }
    guildTextCellPrefab: RowTemplate { cellSize: 60; HeadingRow {} }
    guildFilteredSearchCellPrefab: RowTemplate { cellSize: 84; FilteredRow {} }
    anchors.fill: parent

    GuildPage {
        id: page
        titleKey: "guild.find"

        SearchPanel {
            id: search
            height: foot.y - Theme.gapSmall
            barRoom: filters.width + Theme.gapSmall
            hintKey: "guilds_search.hint"
            nothingFoundKey: "guilds_search.nothing_found"
        }
        // Beside the search button, and as large.
        Button { id: filters; x: parent.width - width; width: 104; height: 92; icon: "sprites/symbols/Filter.svg" }
        Column {
            id: foot
            y: parent.height - height
            width: parent.width
            spacing: Theme.gapTiny

            Label {
                id: requirement; width: parent.width; size: Theme.fontSmall; color: Theme.soft
                alignment: Qt.AlignHCenter
            }
            Button {
                id: create; anchors.horizontalCenter: parent.horizontalCenter; width: 440; look: Button.Green
                key: "guild.found_title"; icon: "sprites/leagues/Guilds.svg"
            }
        }
    }
}
