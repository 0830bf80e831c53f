import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// Example: SearchPanel { height: 700; hintKey: "add_friend.search"; nothingFoundKey: "guild.no_players" }
SearchPanelUiView {
    id: panel

    property alias hintKey: field.hintKey
    property alias nothingFoundKey: nothing.key
    property real barRoom: 0 // free width for another button beside the search button

    inputField: field
    searchButton: search
    results: list
    spinner: wheel
    nothingFound: nothing

    width: parent.width

    InputField { id: field; searchButton: search; width: search.x - Theme.gapSmall; hasCounter: false }
    Button {
        id: search; x: panel.width - width - panel.barRoom; width: 104; height: field.height; look: Button.Blue
        icon: "sprites/symbols/Search.svg"
    }
    Well {
        y: field.height + Theme.gapSmall
        width: panel.width
        height: panel.height - y

        RowList {
            id: list; orientation: Qt.Vertical; spacing: Theme.gapTiny
            anchors { fill: parent; margins: Theme.gapSmall }
        }
        EmptyNotice { id: nothing; active: false; icon: "sprites/symbols/Search.svg" }
        Spinner { id: wheel; active: false; anchors.centerIn: parent }
    }
}
