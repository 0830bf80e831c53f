#pragma once

#include "Base/Record.h"

// The request for opponents, and the backend's answer.
namespace Tovrask::Bravadon::Networking
{

struct BravadonSnapshotSchema;
struct ChampionSchema;
struct HeroSchema;
struct ServerStatusInfo;

// The result of a past tournament.
struct TournamentStatisticsSchema : Record
{
    int TournamentNumber = 0;
    int Placement = 0;
    int Wins = 0;
    int Losses = 0;
    int Draws = 0;
    RECORD_TYPE
};

struct BravadonMatchingRequestSchema : Record
{
    int DebugSchemaVersion = 0;
    std::string CatalogVersion;
    std::string PlayerName;
    std::string TournamentMode;
    int TournamentNumber = 0;
    std::string TournamentEventMode;
    int BoardWidth = 0;
    int BoardHeight = 0;
    std::string LeagueId;
    List<Ref<HeroSchema>> Heroes;
    List<Ref<ChampionSchema>> Champions;
    int64_t PrestigePoints = 0;
    std::optional<int64_t> TournamentsSinceLastIAP;
    List<Ref<TournamentStatisticsSchema>> TournamentStatistics;
    RECORD_TYPE
};

struct BravadonGuildMatchingRequestSchema : BravadonMatchingRequestSchema
{
    std::string GuildId;
    int GuildSeasonIndex = 0;
    int GuildSeasonWeekIndex = 0;
    RECORD_TYPE
};

struct BravadonMatchingResponseSchema : Record
{
    Ref<ServerStatusInfo> ServerStatus;
    List<Ref<BravadonSnapshotSchema>> Snapshots;
    RECORD_TYPE
};

}
