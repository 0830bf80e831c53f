/*
 * Links the members of the showboard records to their JSON keys and describes offers as text. The
 * tables set the keys and their order in the output. One ToText serves both kinds of offer,
 * because it gets the id, name and type from virtual methods.
 */
#include "Tovrask.Plinthor/Showboard/ShowboardRecords.h"

#include "Base/Format.h"

namespace Tovrask::Plinthor
{

// A key has a meaning only within its own table: "aId" is AppId in ShowboardCrossPromoOffer but
// OfferId in ShowboardAppOffer.
RECORD(SKAdNetworkData, Record,
    FIELD(nonce, "n"),
    FIELD(adNetworkVersion, "sNV"),
    FIELD(campaignID, "cId"),
    FIELD(sourceAppID, "sAIId"),
    FIELD(advertisedAppID, "aAIId"),
    FIELD(signature, "s"),
    FIELD(fT, "fT"),
    FIELD(timestamp, "t"))

RECORD(ShowboardCrossPromoOffer, Record,
    FIELD(OfferId, "id"),
    FIELD(AppId, "aId"),
    FIELD(AdvertisedAppIdPrefix, "aAIdP"),
    FIELD(ActionUrl, "aU"),
    FIELD(ClickUrl, "cU"),
    FIELD(IconUrlVal, "icU"),
    FIELD(VideoUrl, "vU"),
    FIELD(VideoCreativeUrl, "vcU"),
    FIELD(NameVal, "n"),
    FIELD(Signature, "s"),
    FIELD(SkAdNetworkData, "sTD"))

RECORD(ShowboardAppOffer, Record,
    FIELD(OfferId, "aId"),
    FIELD(IconUrlVal, "icU"),
    FIELD(LocalizedAppName, "n"),
    FIELD(AutoConnectFlag, "aC"))

RECORD(ShowboardLayoutItem, Record, FIELD(Id, "id"), FIELD(Index, "i"))

RECORD(ShowboardLayoutUnit, Record,
    FIELD(UnitTypeData, "uT"),
    FIELD(PriorityPlansData, "pP"),
    FIELD(MaxPositions, "mPs"),
    FIELD(ShowboardLayoutItems, "is"))

RECORD(ShowboardBEConfig, Record,
    FIELD(ShowboardCrossPromoOffers, "o"),
    FIELD(ShowboardAppOffers, "a"),
    FIELD(ServingDebugInfo, "sDI"),
    FIELD(ImpressionsUrl, "imsU"),
    FIELD(ShowboardEnabled, "gWE"),
    FIELD(VideoLockTopPosition, "vLTP"),
    FIELD(ShowAdLabel, "sAL"),
    FIELD(VideoFullWidth, "vFW"),
    FIELD(ShowAdBanner, "sAb"),
    FIELD(ShowboardLayoutUnits, "l"))

RECORD(ShowboardImpressionData, Record,
    FIELD(Id, "id"),
    FIELD(RowIdx, "lx"),
    FIELD(ColIdx, "ly"),
    FIELD(Signature, "s"))

RECORD(ShowboardRewardData, Record, FIELD(Amount, "virtualCurrencyAmount"))

std::string ShowboardOffer::ToText() const
{
    // The type is used as an index: CP is 3 and gives "CP", APP is 5 and gives "APP". NONE is 6,
    // past the end of the array, where at() throws.
    const char* type = ShowboardLayoutUnit::PriorityPlanValues.at(static_cast<size_t>(OfferType()));
    return Format("[ShowboardOffer: Id={0}, Name={1}], Type={2}]", Id(), Name(), type);
}

}
