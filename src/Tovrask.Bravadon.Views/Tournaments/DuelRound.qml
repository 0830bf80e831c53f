import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

LeaderboardStandingsRoundUiView {
    id: round

    property real stamped: 1 // the scale of the marks, which an animation changes

    roundNumberText: number
    introActiveRoundTimelineDirector: stamp
    width: Theme.pageWidth
    height: 116

    component Mark: Well {
        id: mark

        property bool isSet
        property bool isWin
        property real iconScale

        y: 14
        width: 150
        height: 84

        Icon {
            active: mark.isSet
            anchors.centerIn: parent
            size: mark.isWin ? 92 : 62
            scale: mark.iconScale
            source: mark.isWin ? "sprites/battle/Crown.svg" : "sprites/symbols/BrokenHeart.svg"
        }
    }

    Plate { anchors.fill: parent; colors: round.isCurrent ? Theme.blue : Theme.plate }
    Mark { id: playerMark; x: 45; isSet: round.isPlayed; isWin: round.playerWon; iconScale: round.stamped }
    Mark {
        x: round.width - width - playerMark.x; isSet: round.isPlayed; isWin: !round.playerWon; iconScale: round.stamped
    }
    Label {
        id: number
        x: playerMark.x + playerMark.width + 15
        width: round.width - 2 * x
        height: round.height - Theme.plateEdge
        alignment: Qt.AlignCenter
        size: Theme.fontLarge
        color: round.isPlayed || round.isCurrent ? Theme.white : Theme.faint
    }

    Director {
        id: stamp
        asset: Timeline {
            duration: 1.4
            PropertyTrack { target: number; property: "scale"; keys: [0.2, 1, 0.4, 1.3, 0.6, 1] }
            PropertyTrack { target: round; property: "stamped"; keys: [0.6, 0, 0.8, 1.7, 1, 0.9, 1.1, 1] }
        }
    }
}
