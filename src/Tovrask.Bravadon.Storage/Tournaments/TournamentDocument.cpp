/*
 * Lists the members of the tournament records together with their short keys. A tournament refers
 * to its parameters, opponents, battles and rewards, and each opponent refers to battles of its
 * own. The header only forward-declares the types from other files, so the includes here bring in
 * definitions. Keys belong to one record: "sId" is SocialId in an opponent but StageId in a
 * tournament.
 */
#include "Tovrask.Bravadon.Storage/Tournaments/TournamentDocument.h"

#include "Tovrask.Bravadon.Data/Rewards/RewardType.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Storage/Battles/BattleDamageDetailsDocument.h"
#include "Tovrask.Bravadon.Storage/Battles/BattleDocument.h"
#include "Tovrask.Bravadon.Storage/Characters/CharacterDocument.h"
#include "Tovrask.Bravadon.Storage/PlayerUserDocument.h"
#include "Tovrask.Bravadon.Storage/Tournaments/TournamentParametersDocument.h"

namespace Tovrask::Bravadon::Storage
{

// A new member needs a line here as well as in its struct, because the macro only gets the members
// that are named in it.
RECORD(ObtainedRewardDocument, Record,
    FIELD(Id, "id"),
    FIELD(Type, "t"),
    FIELD(Amount, "a"),
    FIELD(Obtained, "o"),
    FIELD(Tier, "ti"))

RECORD(TournamentOpponentDocument, Record,
    FIELD(User, "u"),
    FIELD(Id, "id"),
    FIELD(RankId, "rId"),
    FIELD(AvatarId, "aId"),
    FIELD(AvatarFrameId, "aFId"),
    FIELD(Battles, "bs"),
    FIELD(NumberOfLastPlayedBattle, "nOLPB"),
    FIELD(SocialId, "sId"),
    FIELD(GuildId, "gId"),
    FIELD(GuildName, "gN"),
    FIELD(GuildCrestPatternId, "gCPI"),
    FIELD(GuildCrestIconId, "gCII"),
    FIELD(GuildCrestFrameId, "gCFI"),
    FIELD(LeagueId, "lI"),
    FIELD(PowerLevel, "pL"))

RECORD(TournamentDocument, Record,
    FIELD(TournamentId, "tId"),
    FIELD(Parameters, "ps"),
    FIELD(NumberOfCurrentRound, "nOCR"),
    FIELD(NumberOfCurrentBattle, "nOCB"),
    FIELD(CachedRandomSeed, "cRS"),
    FIELD(RoundRewardsSeed, "rRS"),
    FIELD(RoundRewardsRerolls, "rRR"),
    FIELD(Opponents, "os"),
    FIELD(CurrentOpponentId, "cOId"),
    FIELD(PreviousOpponentId, "pOId"),
    FIELD(Step, "tS"),
    FIELD(State, "s"),
    FIELD(Battles, "bs"),
    FIELD(ObtainedRewards, "oRs"),
    LOCAL(LastBattleDamageDetails, "lBDDs"),
    FIELD(ChampionsStamina, "cS"),
    FIELD(StageId, "sId"),
    FIELD(SeenDialogs, "sD"),
    FIELD(IsEndTold, "iET"))

}
