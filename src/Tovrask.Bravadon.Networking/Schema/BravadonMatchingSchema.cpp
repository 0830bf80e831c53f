#include "Tovrask.Bravadon.Networking/Schema/BravadonMatchingSchema.h"

#include "Tovrask.Bravadon.Networking/Schema/BravadonSnapshotSchema.h"
#include "Tovrask.Bravadon.Networking/Schema/ServerStatusInfo.h"

namespace Tovrask::Bravadon::Networking
{

RECORD(TournamentStatisticsSchema, Record,
    FIELD(TournamentNumber, "tN"),
    FIELD(Placement, "p"),
    FIELD(Wins, "w"),
    FIELD(Losses, "l"),
    FIELD(Draws, "d"))

RECORD(BravadonMatchingRequestSchema, Record,
    FIELD(DebugSchemaVersion, "dSV"),
    FIELD(CatalogVersion, "cV"),
    FIELD(PlayerName, "pN"),
    FIELD(TournamentMode, "tM"),
    FIELD(TournamentNumber, "tN"),
    FIELD(TournamentEventMode, "tEM"),
    FIELD(BoardWidth, "bW"),
    FIELD(BoardHeight, "bH"),
    FIELD(LeagueId, "lId"),
    FIELD(Heroes, "hs"),
    FIELD(Champions, "cs"),
    FIELD(PrestigePoints, "pP"),
    FIELD(TournamentsSinceLastIAP, "tSLIAP"),
    FIELD(TournamentStatistics, "tSs"))

RECORD(BravadonGuildMatchingRequestSchema, BravadonMatchingRequestSchema,
    FIELD(GuildId, "gId"),
    FIELD(GuildSeasonIndex, "gSId"),
    FIELD(GuildSeasonWeekIndex, "gSWI"))

RECORD(BravadonMatchingResponseSchema, Record,
    FIELD(ServerStatus, "serverStatus"),
    FIELD(Snapshots, "ss"))

}
