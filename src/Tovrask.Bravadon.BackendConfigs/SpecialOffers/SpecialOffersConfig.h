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
    int Limit = 0; // maximum number of purchases
    float Value = 0;
    std::optional<int> Tier;
    bool IsDefault = false; // for players without a personal selection of packs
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
    // in seconds, or empty if the offer never ends; ignored for starter packs, which never end
    std::optional<int64_t> Duration;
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
    int RotationalOffersCooldown = 0; // An expired offer pauses for at most this many rotations.
    SpecialOffersPopupFrequency SecondaryPopupFrequency{};
    std::optional<bool> ShowAll; // if true, the player's league and personal selection do not limit the offers
    List<Ref<SpecialOfferConfig>> Offers;
    RECORD_TYPE
};

}
