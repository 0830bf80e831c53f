/*
 * Defines the stored state of special offers. A map leads from a string key to an offer of some
 * derived type, and the offer leads to purchase counts for its pack or packs. Flags beside the map
 * record which offers and notifications were shown.
 */
#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{
enum class SpecialOfferType;
}

namespace Tovrask::Bravadon::Storage
{

struct SpecialOfferPackStateDocument : Record
{
    int NumberOfPurchases = 0;
    RECORD_TYPE
};

struct SpecialOfferStateDocument : Record
{
    std::optional<DateTime> ActivatedDate;
    RECORD_TYPE
};

struct StarterPackSpecialOfferStateDocument : SpecialOfferStateDocument
{
    Ref<SpecialOfferPackStateDocument> Pack;
    RECORD_TYPE
};

struct BundleSpecialOfferStateDocument : SpecialOfferStateDocument
{
    Map<std::string, Ref<SpecialOfferPackStateDocument>> Packs;
    RECORD_TYPE
};

struct RotationalSpecialOfferStateDocument : BundleSpecialOfferStateDocument
{
    /* An empty value is distinct from 0 rotations, so test for a value before counting with it. */
    std::optional<int> NumberOfRotationsOnCooldown;
    RECORD_TYPE
};

struct UnlockSpecialOfferStateDocument : BundleSpecialOfferStateDocument
{
    RECORD_TYPE
};

struct SpecialOffersStateDocument : Record
{
    Map<std::string, Ref<SpecialOfferStateDocument>> Offers;
    bool FirstTimeStarterPackOfferShown = false;
    bool FirstTimeRotationalOfferShown = false;
    /* A list, where the starter pack and rotational offers have a single flag. */
    List<std::string> FirstTimeUnlockOffersShown;
    bool ShowNewShopOfferNotification = false;
    bool ShowStarterPackOfferNotification = false;
    std::optional<Data::SpecialOfferType> LastSecondaryPopupOfferTypeShown;
    RECORD_TYPE
};

}
