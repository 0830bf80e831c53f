#pragma once

#include "Tovrask.Bravadon.Networking/Guilds/GuildSchema.h"
#include "Tovrask.Bravadon.Networking/Schema/BravadonSnapshotSchema.h"

namespace Tovrask::Bravadon::Networking
{

// ---- The fortress ----

struct GuildFortressStashInfo : Record
{
    int GuildPoints = 0;
    int SoftCurrencyAmount = 0;
    int PremiumCurrencyAmount = 0;
    RECORD_TYPE
};

struct GuildFortressDefenseShortInfo : Record
{
    std::string SocialId;
    std::string ProfileFrame;
    std::string ProfileAvatar;
    std::string DefenseHeroId;
    int TotalDefended = 0;
    int TotalVictories = 0; // the same number as TotalDefendedSuccessfully in GuildFortressDefense
    RECORD_TYPE
};

struct GuildFortressInfo : Record
{
    Ref<Networking::GuildInfoBase> GuildInfoBase = New<Networking::GuildInfoBase>();
    Ref<GuildFortressStashInfo> StashInfo = New<GuildFortressStashInfo>();
    int CurrentLevel = 0;
    int CurrentUpgradeRunes = 0; // all runes given so far, including those for earlier levels
    std::optional<int> UserContributedAmount;
    float OverallDefenseWinRate = 0;
    List<Ref<GuildFortressDefenseShortInfo>> DefensesInfoList;
    RECORD_TYPE
};

struct GuildFortressDefense : Record
{
    Ref<Networking::GuildInfoBase> GuildInfoBase = New<Networking::GuildInfoBase>();
    std::string SocialId;
    std::string PlayerName;
    std::string ProfileFrame;
    std::string ProfileAvatar;
    std::string ProfileFlagCode;
    std::string RankedBadge;
    Ref<ArmySchema> ArmyFormation;
    int TotalDefended = 0;
    int TotalDefendedSuccessfully = 0;
    RECORD_TYPE
};

// Also sent after a donation, and as a part of the answer when the reward of a quest is claimed.
struct GuildFortressInfoResponse : Record
{
    Ref<GuildFortressInfo> FortressInfo;
    RECORD_TYPE
};

using GuildFortressDonationResponse = GuildFortressInfoResponse;
using GuildQuestsClaimResponseData = GuildFortressInfoResponse;

// Also sent as a part of the answer when the stash of a raid is claimed.
struct GuildFortressStashResponse : Record
{
    Ref<GuildFortressStashInfo> StashInfo;
    RECORD_TYPE
};

using GuildRaidsClaimStashData = GuildFortressStashResponse;

struct GuildFortressDefenseResponse : Record
{
    Ref<GuildFortressDefense> FortressDefense;
    RECORD_TYPE
};

struct GuildFortressDonationRequest : Record
{
    int RunesContributionAmount = 0;
    RECORD_TYPE
};

struct GuildFortressSetDefenseRequest : Record
{
    Ref<ArmySchema> DefenseArmy;
    RECORD_TYPE
};

// ---- The blacksmith ----

struct GuildArtifactInfo : Record
{
    std::string ArtifactId;
    std::optional<int> CurrentTier; // the highest tier that has been crafted
    std::optional<int> CurrentRunes;
    std::optional<int> UserContributedAmount;
    RECORD_TYPE
};

// Also sent after a contribution.
struct GuildArmoryInfo : Record
{
    List<Ref<GuildArtifactInfo>> GuildArtifacts;
    RECORD_TYPE
};

using GuildArtifactContributionResponse = GuildArmoryInfo;

struct GuildArtifactContributionRequest : Record
{
    std::string ArtifactId;
    int ContributionAmount = 0;
    RECORD_TYPE
};

// ---- Raids ----

// Another guild's fortress, as scouts see it.
struct GuildFortressShortInfo : Record
{
    Ref<Networking::GuildInfoBase> GuildInfoBase = New<Networking::GuildInfoBase>();
    Ref<GuildFortressStashInfo> StashInfo = New<GuildFortressStashInfo>();
    int CurrentLevel = 0;
    List<Ref<GuildFortressDefenseShortInfo>> DefensesInfoList;
    RECORD_TYPE
};

struct GuildRaidCandidate : Record
{
    Ref<GuildFortressShortInfo> TargetFortress = New<GuildFortressShortInfo>();
    bool IsNemesis = false;
    RECORD_TYPE
};

struct GuildRaidScoutResponse : Record
{
    List<Ref<GuildRaidCandidate>> RaidCandidates;
    RECORD_TYPE
};

struct GuildRaidDaysEndedResponse : Record
{
    Ref<GuildFortressStashInfo> StashInfo = New<GuildFortressStashInfo>();
    int SoftCurrencyBonus = 0;
    int PremiumCurrencyBonus = 0;
    RECORD_TYPE
};

}
