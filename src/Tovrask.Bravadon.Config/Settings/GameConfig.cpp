#include "Tovrask.Bravadon.Config/Settings/GameConfig.h"

#include "Tovrask.Bravadon.Config/SpecialOffers/SpecialOffersDefaultConfig.h"

namespace Tovrask::Bravadon::Config
{

RECORD(GameConfig, Record,
    FIELD(unlockAll),
    FIELD(schemaVersion),
    FIELD(sendSnapshots),
    FIELD(localMatchmaking),
    FIELD(specialOffers))

RECORD(Versions, Record,
    FIELD(matchmakingCatalogVersion))

RECORD(DeveloperConfig, Record,
    FIELD(availableUserStates),
    FIELD(guildUserState),
    FIELD(skipTutorialState),
    FIELD(l10NLocalizationFilters),
    FIELD(dbgEntryPointPrefab),
    FIELD(dbgFpsPrefab),
    FIELD(dbgCanvasPrefab),
    FIELD(localizationKeys),
    FIELD(dbgProfilerStatsOverlayPrefab))

RECORD(FlagSelectionStateConfig, StateConfig,
    FIELD(noFlagLocalisationKey))

GameSettings::GameSettings(const GameConfig& config, bool isDeveloperRun)
    : SchemaVersion(config.schemaVersion),
      SendSnapshots(config.sendSnapshots && !isDeveloperRun),
      LocalMatchmaking(config.localMatchmaking)
{
}

}
