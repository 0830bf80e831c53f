import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views

TournamentAndLeagueHeaderUiView {
    tournamentText: tournament
    leagueText: league
    width: 560
    height: 145

    ImageComponent {
        anchors.fill: parent
        source: "sprites/shared/Ribbon.svg"
        colors: ({main: "#f4593b", light: "#ffa25e", dark: "#c83a3c"})
    }
    TextComponent {
        id: tournament
        x: 90
        y: 22
        width: parent.width - 180
        alignment: Qt.AlignHCenter
        shrinks: true
        font.pixelSize: 54
        font.weight: Font.Black
        outlineColor: "#33164f"
        outlineWidth: 6
    }
    TextComponent {
        id: league
        y: 116
        width: parent.width
        alignment: Qt.AlignHCenter
        font.pixelSize: 27
        font.bold: true
        color: "#ffe28a"
        outlineColor: "#33164f"
        outlineWidth: 4
    }
}
