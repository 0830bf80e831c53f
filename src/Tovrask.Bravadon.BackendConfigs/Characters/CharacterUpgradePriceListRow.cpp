#include "Tovrask.Bravadon.BackendConfigs/Characters/CharacterUpgradePriceListRow.h"

namespace Tovrask::Bravadon::BackendConfigs
{

RECORD(CharacterUpgradePriceListRow, Record,
    FIELD(Level, "lvl"),
    FIELD(Currency, "cu"),
    FIELD(Common, "c"),
    FIELD(Rare, "r"),
    FIELD(Legendary, "l"),
    FIELD(Mythic, "m"))

RECORD(HeroLevelMultiplierRow, Record,
    FIELD(HealthMultiplier, "h"))

}
