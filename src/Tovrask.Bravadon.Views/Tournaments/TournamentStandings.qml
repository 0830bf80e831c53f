import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

TournamentStandingsUiView {
    standingsText: score
    anchors.fill: parent

    Plate { anchors.fill: parent; colors: Theme.well }
    Label {
        id: score; width: parent.width; height: parent.height - Theme.plateEdge; alignment: Qt.AlignCenter
        color: Theme.gold
    }
}
