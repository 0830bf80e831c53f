#include "Tovrask.Bravadon.Data/GameModes/GameModesData.h"

namespace Tovrask::Bravadon::Data
{

RECORD(GameModesData, Record,
    FIELD(HasUserSeenRankUnlock),
    FIELD(RotationalSlotsUnlocked),
    FIELD(SeasonEndedInRankedTournament),
    FIELD(SeenGameModes),
    FIELD(TournamentsPlayedBeforeModeChange))

}
