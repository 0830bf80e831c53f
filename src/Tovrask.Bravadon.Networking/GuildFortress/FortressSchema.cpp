#include "Tovrask.Bravadon.Networking/GuildFortress/FortressSchema.h"

namespace Tovrask::Bravadon::Networking
{

RECORD(GuildFortressStashInfo, Record,
    FIELD(GuildPoints, "gP"),
    FIELD(SoftCurrencyAmount, "sCA"),
    FIELD(PremiumCurrencyAmount, "pCA"))

RECORD(GuildFortressDefenseShortInfo, Record,
    FIELD(SocialId, "sId"),
    FIELD(ProfileFrame, "pF"),
    FIELD(ProfileAvatar, "pA"),
    FIELD(DefenseHeroId, "dHId"),
    FIELD(TotalDefended, "tD"),
    FIELD(TotalVictories, "tV"))

RECORD(GuildFortressInfo, Record,
    FIELD(GuildInfoBase, "gIB"),
    FIELD(StashInfo, "sI"),
    FIELD(CurrentLevel, "cL"),
    FIELD(CurrentUpgradeRunes, "cUR"),
    FIELD(UserContributedAmount, "uCA"),
    FIELD(OverallDefenseWinRate, "oDWR"),
    FIELD(DefensesInfoList, "dIL"))

RECORD(GuildFortressDefense, Record,
    FIELD(GuildInfoBase, "gIB"),
    FIELD(SocialId, "sId"),
    FIELD(PlayerName, "pN"),
    FIELD(ProfileFrame, "pF"),
    FIELD(ProfileAvatar, "pA"),
    FIELD(ProfileFlagCode, "pFC"),
    FIELD(RankedBadge, "rB"),
    FIELD(ArmyFormation, "aF"),
    FIELD(TotalDefended, "tD"),
    FIELD(TotalDefendedSuccessfully, "tDS"))

RECORD(GuildFortressInfoResponse, Record, FIELD(FortressInfo, "fI"))

RECORD(GuildFortressStashResponse, Record, FIELD(StashInfo, "sI"))

RECORD(GuildFortressDefenseResponse, Record, FIELD(FortressDefense, "fD"))

RECORD(GuildFortressDonationRequest, Record, FIELD(RunesContributionAmount, "rCA"))

RECORD(GuildFortressSetDefenseRequest, Record, FIELD(DefenseArmy, "dA"))

RECORD(GuildArtifactInfo, Record,
    FIELD(ArtifactId, "aId"),
    FIELD(CurrentTier, "cT"),
    FIELD(CurrentRunes, "cR"),
    FIELD(UserContributedAmount, "uCA"))

RECORD(GuildArmoryInfo, Record, FIELD(GuildArtifacts, "gA"))

RECORD(GuildArtifactContributionRequest, Record,
    FIELD(ArtifactId, "aId"),
    FIELD(ContributionAmount, "cA"))

RECORD(GuildFortressShortInfo, Record,
    FIELD(GuildInfoBase, "gIB"),
    FIELD(StashInfo, "sI"),
    FIELD(CurrentLevel, "cL"),
    FIELD(DefensesInfoList, "dIL"))

RECORD(GuildRaidCandidate, Record,
    FIELD(TargetFortress, "tF"),
    FIELD(IsNemesis, "iN"))

RECORD(GuildRaidScoutResponse, Record, FIELD(RaidCandidates, "rC"))

RECORD(GuildRaidDaysEndedResponse, Record,
    FIELD(StashInfo, "sI"),
    FIELD(SoftCurrencyBonus, "sCB"),
    FIELD(PremiumCurrencyBonus, "pCB"))

}
