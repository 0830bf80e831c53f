#pragma once

#include "Base/Record.h"

// The player's army and results as the backend stores them. Other players can get this army as an opponent.
namespace Tovrask::Bravadon::Networking
{

namespace BattleSchemaBattleResult
{

inline constexpr const char* Win = "win";
inline constexpr const char* Loss = "loss";
inline constexpr const char* Draw = "draw";

}

namespace BravadonSnapshotSchemaTournamentMode
{

inline constexpr const char* Classic = "classic";
inline constexpr const char* Classic_ranked = "classic_ranked";
inline constexpr const char* Gauntlet = "gauntlet";

}

namespace BravadonSnapshotSchemaTournamentEventMode
{

inline constexpr const char* Daily_challenge = "daily_challenge";

}

namespace BravadonSnapshotSchemaLeagueId
{

inline constexpr const char* EmpireLeague = "EmpireLeague";
inline constexpr const char* UndeadLeague = "UndeadLeague";
inline constexpr const char* ForestLeague = "ForestLeague";
inline constexpr const char* LightLeague = "LightLeague";
inline constexpr const char* LavaLeague = "LavaLeague";
inline constexpr const char* IceLeague = "IceLeague";
inline constexpr const char* ShadowLeague = "ShadowLeague";

}

struct HeroSchema : Record
{
    std::string Id;
    int Level = 0;
    std::optional<int64_t> TournamentsSinceLastUpgrade;
    bool Selected = false;
    RECORD_TYPE
};

struct ChampionSchema : Record
{
    std::string Id;
    int Level = 0;
    std::optional<int64_t> TournamentsSinceLastUpgrade;
    bool Selected = false;
    std::optional<int> PositionX;
    std::optional<int> PositionY;
    RECORD_TYPE
};

struct ArtifactSchema : Record
{
    std::string Id;
    int Count = 0;
    RECORD_TYPE
};

struct ArmySchema : Record
{
    Ref<HeroSchema> Hero;
    List<Ref<ChampionSchema>> Champions;
    List<Ref<ArtifactSchema>> Artifacts;
    RECORD_TYPE
};

struct BattleSchema : Record
{
    std::string OpponentId;
    std::string BattleResult;
    int RoundNumber = 0;
    int BattleNumber = 0;
    bool FinalBattle = false;
    Ref<ArmySchema> Army;
    RECORD_TYPE
};

struct GuildCrestSchema : Record
{
    std::string FrameId;
    std::string IconId;
    std::string PatternId;
    RECORD_TYPE
};

struct BravadonSnapshotSchema : Record
{
    int DebugSchemaVersion = 0;
    std::string CatalogVersion;
    std::string Uid;
    std::string PlayerName;
    std::string AvatarId;
    std::string AvatarFrameId;
    std::string UserSelectedCountryCode;
    std::string SocialId;
    std::string GuildId;
    std::string GuildName;
    Ref<GuildCrestSchema> GuildCrest;
    int64_t PowerLevel = 0;
    std::string TournamentId;
    int TournamentNumber = 0;
    std::string TournamentMode;
    std::optional<int> TournamentPlacement;
    Map<std::string, int> TournamentPlacements;
    std::optional<float> TournamentRemainingHealthRatio;
    std::string TournamentEventMode;
    int BoardWidth = 0;
    int BoardHeight = 0;
    std::string LeagueId;
    int64_t PrestigePoints = 0;
    std::optional<int64_t> Trophies;
    std::string RankId;
    List<Ref<BattleSchema>> Battles;
    RECORD_TYPE
};

// The answer to a snapshot of a guild tournament.
struct BravadonGuildResponseSchema : Record
{
    int PlacementPoints = 0;
    int VictoryBonusPoints = 0;
    std::string PointsRejectReason;
    RECORD_TYPE
};

struct UserSchema : Record
{
    std::string Name;
    RECORD_TYPE
};

struct TournamentOpponentSchema : Record
{
    Ref<UserSchema> User;
    std::string Id;
    List<Ref<BattleSchema>> Battles;
    int NumberOfLastPlayedBattle = 0;
    RECORD_TYPE
};

}
