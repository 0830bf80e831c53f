#pragma once

#include "Base/Record.h"
#include "Base/Time.h"
#include "Tovrask.Bravadon.Networking/Guilds/GuildCrestData.h"

namespace Tovrask::Bravadon::Networking
{

// Most records in this file contain the social server's data about players.

struct SocialPlacedChampionData : Record
{
    std::string Id;
    int Level = 0;
    RECORD_TYPE
};

struct SocialArmyData : Record
{
    List<Ref<SocialPlacedChampionData>> Champions;
    RECORD_TYPE
};

struct SocialRankHistory : Record
{
    std::string RankId;
    int Trophies = 0;
    RECORD_TYPE
};

// A player's results in one ranked season.
struct SocialRanksAchievements : Record
{
    std::string SeasonId;
    Ref<SocialRankHistory> LastRank;
    Ref<SocialRankHistory> HighestRank;
    int HighestLocalLeaderboardPosition = 0;
    int LastGlobalMythicLeaderboardPosition = 0;
    RECORD_TYPE
};

struct SocialGameModeStatistics : Record
{
    std::string SeasonId;
    int TournamentsPlayed = 0;
    int WinRatePercent = 0;
    int BattlesPlayed = 0;
    int BattlesWon = 0;
    RECORD_TYPE
};

struct SocialGameProgress : Record
{
    int UnlockedVizodiz = 0; // heroes
    int UnlockedChampions = 0;
    int UnlockedArtifacts = 0;
    int TotalChampionsDefeated = 0;
    int TotalVizodizDefeated = 0;
    std::string MostUsedChampion;
    std::string MostUsedHero;
    std::string MostUsedArtifact;
    RECORD_TYPE
};

struct SocialSeasonStatistics : Record
{
    std::string TopLegend;
    std::string TopChampion;
    std::string TopArtifact;
    RECORD_TYPE
};

// A profile does not contain the player's uid. The uid must stay secret, because anyone who knows it can sign requests
// in the player's name.
struct SocialProfileData : Record
{
    std::string UserName;
    std::string AppVersion;
    std::string CountryFlag;
    std::string AvatarId;
    std::string FrameId;
    std::string RankId;
    int Trophies = 0;
    List<Ref<SocialArmyData>> Formations;
    List<Ref<SocialRanksAchievements>> RanksAchievements;
    List<Ref<SocialGameModeStatistics>> GameModeStatistics;
    Ref<SocialGameProgress> GameProgress;
    Ref<SocialSeasonStatistics> SeasonStatistics;
    int PrestigePoints = 0;
    RECORD_TYPE
};

struct FriendData : Record
{
    std::string SocialId;
    int64_t DateCreated = 0; // Unix milliseconds; 0 means no date
    RECORD_TYPE
};

struct FriendlyTournamentStandings : Record
{
    int WinCount = 0;
    int DefeatCount = 0;
    int64_t LastFriendlyTournamentDate = 0;
    RECORD_TYPE
};

struct FriendlyTournamentStatistics : Record
{
    Map<std::string, Ref<FriendlyTournamentStandings>> StandingsPerFriend;
    RECORD_TYPE
};

struct ShortGuildInfo : Record
{
    std::string GuildId;
    std::string GuildName;
    GuildCrestData CrestData;
    RECORD_TYPE
};

// A player's relations to other players. The keys are the social ids of the others.
struct SocialData : Record
{
    Map<std::string, Ref<FriendData>> Friends;
    Map<std::string, Ref<FriendData>> IncomingRequests;
    Map<std::string, Ref<FriendData>> OutgoingRequests;
    Map<std::string, Ref<FriendData>> BlockedUsers;
    Map<std::string, Ref<FriendData>> InvitedUserIds; // new players who have accepted this player's invitation
    Map<std::string, Ref<Networking::FriendlyTournamentStatistics>>
        FriendlyTournamentStatistics; // by FriendlyChallengeId
    Ref<ShortGuildInfo> GuildInfo;    // Null without a guild.
    RECORD_TYPE
};

struct SocialSettings : Record
{
    bool DisableFriendRequests = false;
    RECORD_TYPE
};

struct SocialUserData : Record
{
    std::string SocialId;
    Ref<SocialProfileData> ProfileData = New<SocialProfileData>();
    Ref<Networking::SocialData> SocialData = New<Networking::SocialData>();
    Ref<SocialSettings> Settings = New<SocialSettings>();
    RECORD_TYPE

    const std::string& Name() const { return ProfileData->UserName; }
    const std::string& CountryCode() const { return ProfileData->CountryFlag; }
    const std::string& AvatarId() const { return ProfileData->AvatarId; }
    const std::string& FrameId() const { return ProfileData->FrameId; }
    const std::string& RankId() const { return ProfileData->RankId; }
    int Trophies() const { return ProfileData->Trophies; }

    bool IsInGuild() const { return SocialData->GuildInfo != nullptr; }
    std::string GuildId() const { return IsInGuild() ? SocialData->GuildInfo->GuildId : ""; }
    std::string GuildName() const { return IsInGuild() ? SocialData->GuildInfo->GuildName : ""; }
    GuildCrestData GuildCrest() const { return IsInGuild() ? SocialData->GuildInfo->CrestData : GuildCrestData(); }
};

struct FriendsListData : Record
{
    List<Ref<SocialUserData>> Friends;
    List<Ref<SocialUserData>> IncomingRequests;
    List<Ref<SocialUserData>> OutgoingRequests;
    List<Ref<SocialUserData>> BlockedUser;
    RECORD_TYPE
};

struct FriendshipRequestData : Record
{
    std::string Id;
    Ref<SocialUserData> User;
    RECORD_TYPE
};

struct FriendshipRequestsData : Record
{
    List<Ref<FriendshipRequestData>> IncomingRequests;
    List<Ref<FriendshipRequestData>> OutgoingRequests;
    RECORD_TYPE
};

struct SocialIdData : Record
{
    std::string Id;
    RECORD_TYPE
};

enum class SocialActivityType
{
    Online,
    Offline,
};
ENUM_TYPE(SocialActivityType)

struct SocialActivityData : Record
{
    std::string TournamentType;
    int RoundNumber = 0;
    std::string OtherActivity;
    RECORD_TYPE
};

// The online status of a friend or a guild member.
struct ActiveSocialUser : Record
{
    std::string SocialId;
    SocialActivityType CurrentActivity = SocialActivityType::Online;
    std::optional<DateTime> LastOnline; // empty if the user is online, or if the time is unknown
    Ref<Networking::SocialActivityData> SocialActivityData;
    RECORD_TYPE
};

// The data that a row in a list shows about a player.
struct SocialUserProfileEntryData
{
    Ref<ActiveSocialUser> SocialActivity;
    std::string RankId;
    std::string SocialId;
    std::string UserName;
    std::string CountryCode;
    std::string AvatarId;
    std::string FrameId;
    int Trophies = 0;
    bool Online = false;
};

// Created on the device, from the list of friends and from the messages about their online status.
struct FriendsListEntryData : Record
{
    Ref<SocialUserData> User;
    Ref<ActiveSocialUser> SocialActivity;
    RECORD_TYPE

    bool Online() const { return SocialActivity && SocialActivity->CurrentActivity == SocialActivityType::Online; }
    SocialUserProfileEntryData ProfileEntry() const;
};

enum class SocialBattleResult
{
    Victory,
    Defeat,
    Draw,
};
ENUM_TYPE(SocialBattleResult)

struct SocialTournamentParams : Record
{
    std::string FriendlyChallengeId;
    int NumberOfRounds = 0;
    int NumberOfChampions = 0;
    int64_t Timestamp = 0; // set by the server, like the two timers below
    int64_t ArmyDraftTimerInMiliseconds = 0;
    int64_t RoundPlacementTimerDuration = 0;
    RECORD_TYPE
};

struct SocialChallengeData : Record
{
    std::string InitiatorSocialId;
    std::string OpponentSocialId;
    Ref<SocialTournamentParams> TournamentParams;
    RECORD_TYPE
};

struct FriendBattleStandings
{
    std::string FriendlyChallengeId;
    int WinCount = 0;
    int DefeatCount = 0;
    STRUCT_TYPE
};

}
