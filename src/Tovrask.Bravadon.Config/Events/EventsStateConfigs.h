#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Config/States/StateConfig.h"

namespace Tovrask::Bravadon::Config
{

// The texts of an event's card in one state. The card's colours are in the template.
struct EventAvailabilityViewConfig
{
    std::string timeLocalizationKey; // no countdown if empty
    std::string openTextLocalizationKey;
    STRUCT_TYPE
};

struct EventViewConfig : StateConfig
{
    EventAvailabilityViewConfig activeEventViewConfig;
    EventAvailabilityViewConfig inProgressEventConfig;
    EventAvailabilityViewConfig upcomingEventViewConfig;
    EventAvailabilityViewConfig completedEventViewConfig;
    EventAvailabilityViewConfig lockedEventViewConfig;
    RECORD_TYPE
};

struct EventsPopupAvailabilityViewConfig
{
    std::string bottomButtonLocalizationKey;
    std::string bottomButtonTextSuffix;
    std::string eventTimerLocalizationKey;
    STRUCT_TYPE
};

struct EventsPopupViewConfig : StateConfig
{
    EventsPopupAvailabilityViewConfig availableEventViewConfig;
    EventsPopupAvailabilityViewConfig completedEventViewConfig;
    EventsPopupAvailabilityViewConfig inProgressEventViewConfig;
    EventsPopupAvailabilityViewConfig endedEventViewConfig;
    RECORD_TYPE
};

// The texts and a template that the popup shows for one kind of event. Each of them is optional.
struct EventsPopupStateViewConfig : Record
{
    std::string eventWinConditionsLocalizationKey;
    std::string infoTooltipLocalizationKey;
    AssetReference eventConditionsTransform; // a template
    RECORD_TYPE
};

struct EventsPopupStateConfig : StateConfig
{
    AssetReference infoTooltipUiView;
    AssetReference boostTooltipUiView;
    AssetReference modifierTooltipUiView;
    float chestRewardsScaleMultiplier = 0;
    float tokenRewardsScaleMultiplier = 0;
    float softCurrencyRewardsScaleMultiplier = 0;
    RECORD_TYPE
};

struct EventsStateConfig : StateConfig
{
    std::string bestResultLocalizationKey;
    RECORD_TYPE
};

}
