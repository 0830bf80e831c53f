#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"

#include "Tovrask.Bravadon.Data/Battles/BattleDamageDetailsData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Data/Rewards/ObtainedRewardData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Data/UserData.h"

namespace Tovrask::Bravadon::Data
{

ENUM(TournamentStep,
    VALUE(PreBattle, "preBattle"),
    VALUE(Battle, "battle"),
    VALUE(PostBattle, "postBattle"),
    VALUE(BattleReward, "battleReward"),
    VALUE(ChestReward, "chestReward"),
    VALUE(TournamentReward, "tournamentReward"),
    VALUE(Finish, "finish"))

ENUM(TournamentState,
    VALUE(Active, "active"),
    VALUE(Paused, "paused"))

ENUM(TournamentCancelReason,
    VALUE(Forfeit, "forfeit"),
    VALUE(Disconnected, "disconnected"),
    VALUE(OpponentDisconnected, "opponent-disconnected"),
    VALUE(OpponentForfeit, "opponent-forfeit"),
    VALUE(ServerError, "server-error"))

RECORD(TournamentOpponentData, Record,
    FIELD(User),
    FIELD(Id),
    FIELD(RankId),
    FIELD(AvatarId),
    FIELD(AvatarFrameId),
    FIELD(Battles),
    FIELD(NumberOfLastPlayedBattle),
    FIELD(SocialId),
    FIELD(GuildId),
    FIELD(GuildName),
    FIELD(GuildCrestPatternId),
    FIELD(GuildCrestIconId),
    FIELD(GuildCrestFrameId),
    FIELD(LeagueId),
    FIELD(PowerLevel))

RECORD(TournamentData, Record,
    FIELD(Id),
    FIELD(Parameters),
    FIELD(NumberOfCurrentRound),
    FIELD(NumberOfCurrentBattle),
    FIELD(CachedRandomSeed),
    FIELD(RoundRewardsSeed),
    FIELD(RoundRewardsRerolls),
    FIELD(Opponents),
    FIELD(CurrentOpponent),
    FIELD(PreviousOpponent),
    FIELD(Step),
    FIELD(State),
    FIELD(Battles),
    FIELD(ObtainedRewards),
    FIELD(LastBattleDamageDetails),
    FIELD(ChampionsStamina),
    FIELD(StageId),
    FIELD(SeenDialogs),
    FIELD(IsEndTold))

TournamentData::TournamentData(std::string id, Ref<TournamentParametersData> parameters)
    : Id(std::move(id)), Parameters(std::move(parameters))
{
}

}
