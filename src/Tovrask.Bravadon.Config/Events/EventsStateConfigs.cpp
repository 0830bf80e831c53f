#include "Tovrask.Bravadon.Config/Events/EventsStateConfigs.h"

namespace Tovrask::Bravadon::Config
{

STRUCT(EventAvailabilityViewConfig, FIELD(timeLocalizationKey), FIELD(openTextLocalizationKey))
RECORD(EventViewConfig, StateConfig,
    FIELD(activeEventViewConfig),
    FIELD(inProgressEventConfig),
    FIELD(upcomingEventViewConfig),
    FIELD(completedEventViewConfig),
    FIELD(lockedEventViewConfig))
STRUCT(EventsPopupAvailabilityViewConfig, FIELD(bottomButtonLocalizationKey), FIELD(bottomButtonTextSuffix),
    FIELD(eventTimerLocalizationKey))
RECORD(EventsPopupViewConfig, StateConfig,
    FIELD(availableEventViewConfig),
    FIELD(completedEventViewConfig),
    FIELD(inProgressEventViewConfig),
    FIELD(endedEventViewConfig))
RECORD(EventsPopupStateViewConfig, Record,
    FIELD(eventWinConditionsLocalizationKey),
    FIELD(infoTooltipLocalizationKey),
    FIELD(eventConditionsTransform))
RECORD(EventsPopupStateConfig, StateConfig,
    FIELD(infoTooltipUiView),
    FIELD(boostTooltipUiView),
    FIELD(modifierTooltipUiView),
    FIELD(chestRewardsScaleMultiplier),
    FIELD(tokenRewardsScaleMultiplier),
    FIELD(softCurrencyRewardsScaleMultiplier))

RECORD(EventsStateConfig, StateConfig,
    FIELD(bestResultLocalizationKey))

}
