import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

TournamentAndLeagueHeaderUiView {
    tournamentText: ribbon.label
    leagueText: league
    width: ribbon.width
    height: ribbon.height

    Ribbon { id: ribbon }
    Label { id: league; x: 110; y: 108; width: parent.width - 2 * x; alignment: Qt.AlignHCenter; color: Theme.gold }
}
