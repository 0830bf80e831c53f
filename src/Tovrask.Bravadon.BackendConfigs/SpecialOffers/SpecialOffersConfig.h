#pragma once

#include "Base/Record.h"
#include "Tovrask.Bravadon.BackendConfigs/Rewards/BackendReward.h"

namespace Tovrask::Bravadon::BackendConfigs
{

struct SpecialOfferRewardConfig : BackendReward
{
    int Amount = 0;
    Map<std::string, std::string> Description; // By language code.
    RECORD_TYPE
};

struct SpecialOfferPackConfig : Record
{
    std::string IapId;
    int Limit = 0; // Of purchases.
    float Value = 0;
    std::optional<int> Tier;
    bool IsDefault = false; // For players without a selection of their own.
    std::string BackgroundColor;
    std::string RewardBackgroundColor;
    std::string LimitBackgroundColor;
    List<Ref<SpecialOfferRewardConfig>> Rewards;
    RECORD_TYPE
};

enum class SpecialOfferBackendType
{
    StarterPack,
    Unlock,
    Rotational,
};
ENUM_TYPE(SpecialOfferBackendType)

struct SpecialOfferConfig : Record
{
    std::string Id;
    SpecialOfferBackendType Type{};
    std::string MinimumLeagueId;
    std::string MaximumLeagueId;
    std::optional<int64_t> Duration;     // Seconds; absent, or a starter pack: for ever.
    Map<std::string, std::string> Title; // By language code.
    std::string CreativePackId;
    std::string BackgroundColor;
    List<Ref<SpecialOfferPackConfig>> Packs;
    RECORD_TYPE
};

enum class SpecialOffersPopupFrequency
{
    OncePerSession,
    OncePerTournament,
};
ENUM_TYPE(SpecialOffersPopupFrequency)

struct SpecialOffersConfig : Record
{
    int RotationalOffersAmount = 0;
    int RotationalOffersCooldown = 0; // Rotations that an expired offer rests.
    SpecialOffersPopupFrequency SecondaryPopupFrequency{};
    std::optional<bool> ShowAll; // Regardless of league and selection.
    List<Ref<SpecialOfferConfig>> Offers;
    RECORD_TYPE
};

}
