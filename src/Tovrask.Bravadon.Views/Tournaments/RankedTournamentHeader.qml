import QtQuick
import "../Controls"
import "../GameModes"

TournamentHeader {
    id: header
    rankedBorders: borders

    // The borders frame the opponent's portrait.
    RankedBorders {
        id: borders; opacity: header.hasOnlyTimer ? 0 : 1; x: header.width - width - Theme.gapSmall; y: 14
        width: 104; height: 104; size: 40; hasHeader: false
    }
}
