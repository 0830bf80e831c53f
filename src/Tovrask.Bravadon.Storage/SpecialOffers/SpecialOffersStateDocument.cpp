/*
 * Maps special offer state to short JSON keys. The root record holds the offers and what has been
 * shown, and an offer holds the purchase counts of its packs: one pack under "p" for a starter
 * pack, or a map under "ps" for bundles.
 */
#include "Tovrask.Bravadon.Storage/SpecialOffers/SpecialOffersStateDocument.h"

#include "Tovrask.Bravadon.Data/SpecialOffers/SpecialOffersStateData.h"

namespace Tovrask::Bravadon::Storage
{

RECORD(SpecialOfferPackStateDocument, Record,
    FIELD(NumberOfPurchases, "nP"))

RECORD(SpecialOffersStateDocument, Record,
    FIELD(Offers, "os"),
    FIELD(FirstTimeStarterPackOfferShown, "fTSPOS"),
    FIELD(FirstTimeRotationalOfferShown, "fTROS"),
    FIELD(FirstTimeUnlockOffersShown, "fTUOS"),
    FIELD(ShowNewShopOfferNotification, "sNSON"),
    LOCAL(ShowStarterPackOfferNotification, "sSPON"),
    LOCAL(LastSecondaryPopupOfferTypeShown, "lSPOTS"))

RECORD(StarterPackSpecialOfferStateDocument, SpecialOfferStateDocument,
    FIELD(Pack, "p"))

RECORD(BundleSpecialOfferStateDocument, SpecialOfferStateDocument,
    FIELD(Packs, "ps"))

RECORD(RotationalSpecialOfferStateDocument, BundleSpecialOfferStateDocument,
    FIELD(NumberOfRotationsOnCooldown, "nOROC"))

RECORD(UnlockSpecialOfferStateDocument, BundleSpecialOfferStateDocument)

using SpecialOfferStateDocuments =
    Classes<StarterPackSpecialOfferStateDocument, RotationalSpecialOfferStateDocument, UnlockSpecialOfferStateDocument>;
// BundleSpecialOfferStateDocument is absent from the class list. It serves as the base of the
// rotational and unlock types, which are listed and inherit its packs.
RECORD_FAMILY(SpecialOfferStateDocument, Record, SpecialOfferStateDocuments,
    FIELD(ActivatedDate, "aD"))

}
