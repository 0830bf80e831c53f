#include "Tovrask.Bravadon.Storage/GameModes/GameModesDocument.h"

namespace Tovrask::Bravadon::Storage
{

RECORD(GameModesDocument, Record,
    FIELD(HasUserSeenRankUnlock, "iRu"),
    FIELD(RotationalSlotsUnlocked, "rSu"),
    FIELD(SeasonEndedInRankedTournament, "sERT"),
    FIELD(SeenGameModes, "sGm"),
    FIELD(TournamentsPlayedBeforeModeChange, "tPBMc"))

}
