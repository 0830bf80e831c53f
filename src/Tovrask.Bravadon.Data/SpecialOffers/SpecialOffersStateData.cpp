#include "Tovrask.Bravadon.Data/SpecialOffers/SpecialOffersStateData.h"

namespace Tovrask::Bravadon::Data
{

ENUM(SpecialOfferType,
    VALUE(StarterPack, "starterPack"),
    VALUE(Unlock, "unlock"),
    VALUE(Rotational, "rotational"))

RECORD(SpecialOfferPackStateData, Record,
    FIELD(NumberOfPurchases))

RECORD(SpecialOffersStateData, Record,
    FIELD(Offers),
    FIELD(FirstTimeStarterPackOfferShown),
    FIELD(FirstTimeRotationalOfferShown),
    FIELD(FirstTimeUnlockOffersShown),
    FIELD(ShowNewShopOfferNotification),
    FIELD(ShowStarterPackOfferNotification),
    FIELD(LastSecondaryPopupOfferTypeShown))

RECORD(StarterPackSpecialOfferStateData, SpecialOfferStateData,
    FIELD(Pack))

RECORD(BundleSpecialOfferStateData, SpecialOfferStateData,
    FIELD(Packs))

RECORD(RotationalSpecialOfferStateData, BundleSpecialOfferStateData,
    FIELD(NumberOfRotationsOnCooldown))

RECORD(UnlockSpecialOfferStateData, BundleSpecialOfferStateData)

using SpecialOfferStates =
    Classes<StarterPackSpecialOfferStateData, RotationalSpecialOfferStateData, UnlockSpecialOfferStateData>;
RECORD_FAMILY(SpecialOfferStateData, Record, SpecialOfferStates,
    FIELD(ActivatedDate))

}
