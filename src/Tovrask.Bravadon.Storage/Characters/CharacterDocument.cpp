#include "Tovrask.Bravadon.Storage/Characters/CharacterDocument.h"

namespace Tovrask::Bravadon::Storage
{

RECORD(CharacterDocument, Record,
    FIELD(DetailsCheckedOn, "dCO"),
    FIELD(BecameUpgradableOn, "bUO"),
    FIELD(LastInteractedWith, "lIW"),
    FIELD(LastUpgradedTournamentNumber, "lUTN"),
    FIELD(IsFavorite, "iF"))

RECORD(CharacterLevelDocument, Record,
    FIELD(Level, "l"),
    FIELD(ObtainedAt, "oA"))

RECORD(ChampionStatisticsDocument, Record,
    FIELD(NumberOfBattles, "nOBs"))

RECORD(CharacterStaminaDocument, Record,
    FIELD(Max, "m"),
    FIELD(Current, "c"))

}
