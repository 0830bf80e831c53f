#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"

namespace Tovrask::Bravadon::Data
{

RECORD(CharacterLevelData, Record,
    FIELD(Level),
    FIELD(ObtainedAt))

RECORD(CharacterData, Record,
    FIELD(DetailsCheckedOn),
    FIELD(BecameUpgradableOn),
    FIELD(LastInteractedWith),
    FIELD(LastUpgradedTournamentNumber),
    FIELD(IsFavorite))

RECORD(ChampionStatisticsData, Record,
    FIELD(NumberOfBattles))

RECORD(CharacterStaminaData, Record,
    FIELD(Max),
    FIELD(Current))

}
