import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Home"
import "../PowerLevel"

// The header fills the board's safe area.
TournamentHeaderUiView {
    id: header
    opponentPanel: opponent
    opponentPowerLevel: power
    rightActionButton: action
    optionsButton: options
    timer: countdown
    anchors.fill: parent

    Item {
        visible: !header.hasOnlyTimer

        HeroDetails {
            id: opponent
            x: header.width - width - Theme.gapSmall
            y: 14
            isMirrored: true
            colors: Theme.enemy

            PowerLevel { id: power; x: parent.width - width; y: 170; enabled: false }
        }
    }
    Column {
        visible: !header.hasOnlyTimer
        anchors.horizontalCenter: parent.horizontalCenter

        // There is no touch area below the first picture, because the second picture follows directly.
        SymbolButton {
            id: action; above: Theme.gapTiny; height: above + 56
            symbol: header.hasStandings ? "sprites/symbols/Podium.svg" : "sprites/symbols/WhiteFlag.svg"
        }
        SymbolButton { id: options; above: 0; height: 72; symbol: "sprites/symbols/Options.svg" }
    }
    // The countdown is left of the board, below the score.
    Countdown {
        id: countdown
        active: false
        x: Theme.gapTiny
        y: header.height / 2 - 60
        width: 76
        height: 44
        hasClock: false
        size: Theme.fontSmall
        colors: Theme.red
    }
}
