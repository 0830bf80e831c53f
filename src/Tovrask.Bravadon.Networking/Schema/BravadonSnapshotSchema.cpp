#include "Tovrask.Bravadon.Networking/Schema/BravadonSnapshotSchema.h"

namespace Tovrask::Bravadon::Networking
{

RECORD(HeroSchema, Record,
    FIELD(Id, "id"),
    FIELD(Level, "l"),
    FIELD(TournamentsSinceLastUpgrade, "tSLU"),
    SPARSE(Selected, "s"))

RECORD(ChampionSchema, Record,
    FIELD(Id, "id"),
    FIELD(Level, "l"),
    FIELD(TournamentsSinceLastUpgrade, "tSLU"),
    SPARSE(Selected, "s"),
    FIELD(PositionX, "x"),
    FIELD(PositionY, "y"))

RECORD(ArtifactSchema, Record,
    FIELD(Id, "id"),
    FIELD(Count, "c"))

RECORD(ArmySchema, Record,
    FIELD(Hero, "hero"),
    FIELD(Champions, "cs"),
    FIELD(Artifacts, "as"))

RECORD(BattleSchema, Record,
    FIELD(OpponentId, "oId"),
    FIELD(BattleResult, "bR"),
    FIELD(RoundNumber, "rN"),
    SPARSE(BattleNumber, "bN"),
    SPARSE(FinalBattle, "fB"),
    FIELD(Army, "army"))

RECORD(GuildCrestSchema, Record,
    FIELD(FrameId, "fI"),
    FIELD(IconId, "iI"),
    FIELD(PatternId, "pI"))

RECORD(BravadonSnapshotSchema, Record,
    FIELD(DebugSchemaVersion, "dSV"),
    FIELD(CatalogVersion, "cV"),
    FIELD(Uid, "uid"),
    FIELD(PlayerName, "pN"),
    FIELD(AvatarId, "aID"),
    FIELD(AvatarFrameId, "aFID"),
    FIELD(UserSelectedCountryCode, "uSCC"),
    FIELD(SocialId, "sId"),
    FIELD(GuildId, "gId"),
    FIELD(GuildName, "gN"),
    FIELD(GuildCrest, "gC"),
    SPARSE(PowerLevel, "pL"),
    FIELD(TournamentId, "tId"),
    FIELD(TournamentNumber, "tN"),
    FIELD(TournamentMode, "tM"),
    FIELD(TournamentPlacement, "tP"),
    FIELD(TournamentPlacements, "tPs"),
    FIELD(TournamentRemainingHealthRatio, "tRHR"),
    FIELD(TournamentEventMode, "tEM"),
    FIELD(BoardWidth, "bW"),
    FIELD(BoardHeight, "bH"),
    FIELD(LeagueId, "lId"),
    FIELD(PrestigePoints, "pP"),
    FIELD(Trophies, "t"),
    FIELD(RankId, "rId"),
    FIELD(Battles, "bs"))

RECORD(BravadonGuildResponseSchema, Record,
    FIELD(PlacementPoints, "pP"),
    FIELD(VictoryBonusPoints, "vBP"),
    FIELD(PointsRejectReason, "pRR"))

RECORD(UserSchema, Record,
    FIELD(Name, "n"))

RECORD(TournamentOpponentSchema, Record,
    FIELD(User, "user"),
    FIELD(Id, "iD"),
    FIELD(Battles, "bs"),
    FIELD(NumberOfLastPlayedBattle, "nOLPB"))

}
