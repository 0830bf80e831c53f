#include "Tovrask.Bravadon.Config/Home/HomeStateConfig.h"

#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Leagues/UnlockablesCatalog.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"

namespace Tovrask::Bravadon::Config
{

RECORD(HomeStateConfig, StateConfig,
    FIELD(prestigePointsCurrency),
    FIELD(rankedUnlockableEntry),
    FIELD(gameModeTooltipUiView),
    FIELD(gameModeLockedTooltipUiView),
    FIELD(catchUpBannerLocalizationKey),
    FIELD(catchUpBannerLocalizationKeyBpActive),
    FIELD(rankedLockedLocalisationKey),
    FIELD(seasonInactiveLocalisationKey),
    FIELD(endsInEventLocalizationKey),
    FIELD(casualGameModeCatalogEntry),
    FIELD(rankedGameModeCatalogEntry))

}
