#include "Tovrask.Bravadon.Config/Tournaments/TournamentModifiersCatalog.h"

#include "Tovrask.Bravadon.Config/Battles/BattleCatalogs.h"

namespace Tovrask::Bravadon::Config
{

ENUM(ClassOriginType,
    VALUE(Class),
    VALUE(Origin))

RECORD(ClassOriginLimitModifierConfig, TournamentModifierConfig,
    FIELD(classOriginType))

RECORD(ClassOriginNotAllowedModifierConfig, TournamentModifierConfig,
    FIELD(classOriginType))

RECORD(EnableBattleModifierConfig, TournamentModifierConfig,
    FIELD(battleModifierCatalogEntry))

RECORD(ArmySizeLimitOverrideModifierConfig, TournamentModifierConfig)

RECORD(TournamentModifierCatalogEntry, CatalogEntry,
    REQUIRED(config),
    FIELD(viewConfig))

RECORD(TournamentModifiersCatalog, Record,
    FIELD(entries),
    FIELD(modifierInfoTooltipUiView),
    FIELD(armySizeLimitTournamentModifier))

using TournamentModifiers = Classes<ClassOriginLimitModifierConfig, ClassOriginNotAllowedModifierConfig,
    EnableBattleModifierConfig, ArmySizeLimitOverrideModifierConfig>;
RECORD_FAMILY(TournamentModifierConfig, Record, TournamentModifiers)

}
