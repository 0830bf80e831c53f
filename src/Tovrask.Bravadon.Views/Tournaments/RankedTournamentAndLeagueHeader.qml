import QtQuick
import "../Controls"
import "../GameModes"

TournamentAndLeagueHeader {
    id: header
    rankedBorders: borders
    colors: Theme.purple

    RankedBorders { id: borders; x: 72; y: 16; width: header.width - 2 * x; height: 90; size: 48 }
}
