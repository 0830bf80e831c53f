#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"

#include "Tovrask.Bravadon.Data/Armies/ArmyDecksData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleRewardData.h"
#include "Tovrask.Bravadon.Data/Matchmaking/MatchmakingData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentModifierData.h"

namespace Tovrask::Bravadon::Data
{

RECORD(TournamentTimersData, Record,
    FIELD(NextBattleTimer),
    FIELD(TransitionalScreensTimer))

RECORD(TournamentRewardParameterData, Record,
    FIELD(Id),
    FIELD(Enabled))

RECORD(TournamentParametersData, Record,
    FIELD(TournamentTypeId),
    FIELD(ArenaId),
    FIELD(MatchmakingParameters),
    FIELD(Modifiers),
    FIELD(RewardParameters),
    FIELD(OverridenBattleRewards),
    FIELD(TournamentRewardId),
    FIELD(TournamentTitleKey),
    FIELD(EventId),
    FIELD(IsSocial),
    FIELD(FocusMode),
    FIELD(TournamentTimers),
    FIELD(NumberOfRounds),
    FIELD(CustomArmyCollection),
    FIELD(UseChampionsStamina),
    FIELD(PlayAsTeamB),
    FIELD(CustomArmyDeckId))

TournamentParametersData::TournamentParametersData(std::string tournamentTypeId, std::string arenaId)
    : TournamentTypeId(std::move(tournamentTypeId)), ArenaId(std::move(arenaId))
{
}

}
