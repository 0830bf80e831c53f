#include "Tovrask.Bravadon.Networking/Social/SocialSchema.h"

namespace Tovrask::Bravadon::Networking
{

RECORD(SocialPlacedChampionData, Record,
    FIELD(Id, "id"),
    FIELD(Level, "l"))

RECORD(SocialArmyData, Record, FIELD(Champions, "cs"))

RECORD(SocialRankHistory, Record,
    FIELD(RankId, "rID"),
    FIELD(Trophies, "ts"))

RECORD(SocialRanksAchievements, Record,
    FIELD(SeasonId, "sId"),
    FIELD(LastRank, "lR"),
    FIELD(HighestRank, "hR"),
    FIELD(HighestLocalLeaderboardPosition, "hMLP"),
    FIELD(LastGlobalMythicLeaderboardPosition, "lGMLP"))

RECORD(SocialGameModeStatistics, Record,
    FIELD(SeasonId, "sId"),
    FIELD(TournamentsPlayed, "tP"),
    FIELD(WinRatePercent, "wRP"),
    FIELD(BattlesPlayed, "bP"),
    FIELD(BattlesWon, "bW"))

RECORD(SocialGameProgress, Record,
    FIELD(UnlockedVizodiz, "uLs"),
    FIELD(UnlockedChampions, "uCs"),
    FIELD(UnlockedArtifacts, "uAs"),
    FIELD(TotalChampionsDefeated, "tCD"),
    FIELD(TotalVizodizDefeated, "tLD"),
    FIELD(MostUsedChampion, "mUC"),
    FIELD(MostUsedHero, "mUH"),
    FIELD(MostUsedArtifact, "mUA"))

RECORD(SocialSeasonStatistics, Record,
    FIELD(TopLegend, "tL"),
    FIELD(TopChampion, "tC"),
    FIELD(TopArtifact, "tA"))

RECORD(SocialProfileData, Record,
    FIELD(UserName, "uN"),
    FIELD(AppVersion, "aV"),
    FIELD(CountryFlag, "f"),
    FIELD(AvatarId, "aId"),
    FIELD(FrameId, "aFId"),
    FIELD(RankId, "rId"),
    FIELD(Trophies, "ts"),
    FIELD(Formations, "fs"),
    FIELD(RanksAchievements, "rAs"),
    FIELD(GameModeStatistics, "gMSs"),
    FIELD(GameProgress, "gP"),
    FIELD(SeasonStatistics, "sSs"),
    FIELD(PrestigePoints, "p"))

RECORD(FriendData, Record,
    FIELD(SocialId, "sId"),
    FIELD(DateCreated, "c"))

RECORD(FriendlyTournamentStandings, Record,
    FIELD(WinCount, "tW"),
    FIELD(DefeatCount, "tL"),
    FIELD(LastFriendlyTournamentDate, "lFTD"))

RECORD(FriendlyTournamentStatistics, Record, FIELD(StandingsPerFriend, "sPF"))

RECORD(ShortGuildInfo, Record,
    FIELD(GuildId, "i"),
    FIELD(GuildName, "n"),
    FIELD(CrestData, "cD"))

RECORD(SocialData, Record,
    FIELD(Friends, "fs"),
    FIELD(IncomingRequests, "iRs"),
    FIELD(OutgoingRequests, "oRs"),
    FIELD(BlockedUsers, "bUs"),
    FIELD(InvitedUserIds, "iUs"),
    FIELD(FriendlyTournamentStatistics, "fTSs"),
    FIELD(GuildInfo, "gI"))

RECORD(SocialSettings, Record, FIELD(DisableFriendRequests, "disableFriendsRequests"))

RECORD(SocialUserData, Record,
    FIELD(SocialId, "sId"),
    FIELD(ProfileData, "uD"),
    FIELD(SocialData, "sD"),
    FIELD(Settings, "sS"))

RECORD(FriendsListData, Record,
    FIELD(Friends, "FRIEND"),
    FIELD(IncomingRequests, "INCOMING_FRIEND_REQUEST_PENDING"),
    FIELD(OutgoingRequests, "OUTGOING_FRIEND_REQUEST_PENDING"),
    FIELD(BlockedUser, "BLOCKED_USER"))

RECORD(FriendshipRequestData, Record,
    FIELD(Id, "id"),
    FIELD(User, "us"))

RECORD(FriendshipRequestsData, Record,
    FIELD(IncomingRequests, "iR"),
    FIELD(OutgoingRequests, "oR"))

RECORD(SocialIdData, Record, FIELD(Id, "id"))

ENUM(SocialActivityType,
    VALUE(Online, "ONLINE"),
    VALUE(Offline, "OFFLINE"))

RECORD(SocialActivityData, Record,
    FIELD(TournamentType, "tT"),
    SPARSE(RoundNumber, "rN"),
    FIELD(OtherActivity, "a"))

RECORD(ActiveSocialUser, Record,
    FIELD(SocialId, "sId"),
    FIELD(CurrentActivity, "cA"),
    FIELD(LastOnline, "lO"),
    FIELD(SocialActivityData, "sAD"))

RECORD(FriendsListEntryData, Record,
    FIELD(User, "us"),
    FIELD(SocialActivity))

ENUM(SocialBattleResult,
    VALUE(Victory, "VICTORY"),
    VALUE(Defeat, "LOSS"),
    VALUE(Draw, "DRAW"))

RECORD(SocialTournamentParams, Record,
    FIELD(FriendlyChallengeId, "m"),
    SPARSE(NumberOfRounds, "nOR"),
    SPARSE(NumberOfChampions, "nOC"),
    SPARSE(Timestamp, "t"),
    SPARSE(ArmyDraftTimerInMiliseconds, "rCPTD"),
    SPARSE(RoundPlacementTimerDuration, "rPTD"))

RECORD(SocialChallengeData, Record,
    FIELD(InitiatorSocialId, "iI"),
    FIELD(OpponentSocialId, "oI"),
    FIELD(TournamentParams, "tP"))

STRUCT(FriendBattleStandings, FIELD(FriendlyChallengeId, "m"), FIELD(WinCount, "wC"), FIELD(DefeatCount, "dC"))

SocialUserProfileEntryData FriendsListEntryData::ProfileEntry() const
{
    return {SocialActivity, User->RankId(), User->SocialId, User->Name(), User->CountryCode(), User->AvatarId(),
        User->FrameId(), User->Trophies(), Online()};
}

}
