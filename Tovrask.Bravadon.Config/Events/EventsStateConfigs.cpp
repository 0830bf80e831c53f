#include "Tovrask.Bravadon.Config/Events/EventsStateConfigs.h"

#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"

namespace Tovrask::Bravadon::Config
{
RECORD(EventsPopupStateConfig, StateConfig,
    FIELD(infoTooltipUiView),
    FIELD(boostTooltipUiView),
    FIELD(modifierTooltipUiView),
    FIELD(chestRewardsScaleMultiplier),
    FIELD(tokenRewardsScaleMultiplier),
    FIELD(softCurrencyRewardsScaleMultiplier))

RECORD(EventsStateConfig, StateConfig,
    FIELD(leagueCurrency),
    FIELD(bestResultLocalizationKey))
}
