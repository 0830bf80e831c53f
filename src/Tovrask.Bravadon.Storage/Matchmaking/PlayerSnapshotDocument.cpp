#include "Tovrask.Bravadon.Storage/Matchmaking/PlayerSnapshotDocument.h"

#include "Tovrask.Bravadon.Storage/Battles/BattleDocument.h"

namespace Tovrask::Bravadon::Storage
{

RECORD(PlayerSnapshotDocument, Record,
    FIELD(PlayerName, "pN"),
    FIELD(SelectedCountryFlag, "sF"),
    FIELD(CatalogVersion, "cV"),
    FIELD(TournamentId, "tId"),
    FIELD(TournamentNumber, "tN"),
    FIELD(TournamentType, "tT"),
    FIELD(TournamentFinished, "tF"),
    FIELD(LeagueId, "lId"),
    FIELD(BoardWidth, "bW"),
    FIELD(BoardHeight, "bH"),
    FIELD(Battles, "b"))

}
