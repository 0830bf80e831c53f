import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../PowerLevel"

BattleHeaderUiView {
    id: header

    readonly property real sideWidth: (width - round.width) / 2 - Theme.margin - Theme.gapSmall

    playerNameText: player.name
    opponentNameText: opponent.name
    playerSkewedRectangleComponent: player.health
    opponentSkewedRectangleComponent: opponent.health
    battleNumberUiView: round
    playerPowerLevel: playerPower
    enemyPowerLevel: enemyPower
    gameModeImage: mode
    playerRankImage: playerRank
    enemyRankImage: enemyRank
    firstBlowDirector: firstBlow
    width: parent ? parent.width : Theme.phoneWidth
    height: 82

    HeaderSide {
        id: player
        x: Theme.margin
        y: -10
        width: header.sideWidth
        iconRoom: playerRank.active ? playerRank.width : 0
        hasPortrait: false
        colors: Theme.player
    }
    HeaderSide {
        id: opponent
        x: header.width - width - Theme.margin
        y: player.y
        width: header.sideWidth
        iconRoom: enemyRank.active ? enemyRank.width : 0
        hasPortrait: false
        isMirrored: true
        colors: Theme.enemy
    }
    Icon { id: playerRank; active: false; x: player.x + player.width - width; size: 46 }
    Icon { id: enemyRank; active: false; x: opponent.x; size: 46 }
    RoundBadge { id: round; x: (header.width - width) / 2; y: 38 }
    Icon { id: mode; x: (header.width - width) / 2; y: 2; size: 42 }

    // The power of both armies is shown until the first blow.
    Item {
        id: estimates
        enabled: false
        visible: opacity > 0
        y: header.height

        PowerLevel { id: playerPower; x: header.width / 2 - 48 - width }
        PowerLevel { id: enemyPower; x: header.width / 2 + 48 }
    }
    Director {
        id: firstBlow
        asset: Timeline { PropertyTrack { target: estimates; property: "opacity"; keys: [0, 1, 0.4, 0] } }
    }
}
