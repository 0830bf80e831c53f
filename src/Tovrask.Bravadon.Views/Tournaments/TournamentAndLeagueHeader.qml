import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

TournamentAndLeagueHeaderUiView {
    property alias colors: ribbon.colors

    tournamentText: ribbon.label
    leagueText: league
    infoButton: info
    infoTooltipSettings: infoSettings
    width: ribbon.width
    height: ribbon.height

    Ribbon { id: ribbon }
    Label { id: league; x: 110; y: 108; width: parent.width - 2 * x; alignment: Qt.AlignHCenter; color: Theme.gold }
    SymbolButton {
        id: info
        active: false
        x: -width - 4
        y: 4
        symbol: "sprites/symbols/Info.svg"

        TooltipSettingsComponent {
            id: infoSettings
            arrowPosition: 0 // at the top
            offset: "200,-30"
            arrowOffset: "0,-30"
        }
    }
}
