#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{

enum class SpecialOfferType
{
    StarterPack,
    Unlock,
    Rotational,
};
ENUM_TYPE(SpecialOfferType)

struct SpecialOfferPackStateData : Record
{
    int NumberOfPurchases = 0;
    RECORD_TYPE
};

struct SpecialOfferStateData : Record
{
    std::optional<DateTime> ActivatedDate;
    RECORD_TYPE

protected:
    SpecialOfferStateData() = default;
};

struct StarterPackSpecialOfferStateData : SpecialOfferStateData
{
    Ref<SpecialOfferPackStateData> Pack;
    RECORD_TYPE
};

struct BundleSpecialOfferStateData : SpecialOfferStateData
{
    Map<std::string, Ref<SpecialOfferPackStateData>> Packs;
    RECORD_TYPE

protected:
    BundleSpecialOfferStateData() = default;
};

struct RotationalSpecialOfferStateData : BundleSpecialOfferStateData
{
    // number of rotations that the paused offer has missed; null if the offer is not paused
    std::optional<int> NumberOfRotationsOnCooldown;
    RECORD_TYPE
};

struct UnlockSpecialOfferStateData : BundleSpecialOfferStateData
{
    RECORD_TYPE
};

struct SpecialOffersStateData : Record
{
    Map<std::string, Ref<SpecialOfferStateData>> Offers;
    bool FirstTimeStarterPackOfferShown = false;
    bool FirstTimeRotationalOfferShown = false;
    List<std::string> FirstTimeUnlockOffersShown; // ids of the leagues whose offer has already popped up
    bool ShowNewShopOfferNotification = false;
    bool ShowStarterPackOfferNotification = false;
    std::optional<SpecialOfferType> LastSecondaryPopupOfferTypeShown;
    RECORD_TYPE

    std::optional<int> LastSecondaryPopupShownTournamentNumber; // not saved
};

}
