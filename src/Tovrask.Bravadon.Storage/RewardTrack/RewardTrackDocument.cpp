/*
 * Maps a reward track and its items to short JSON keys, with the item types registered as one
 * family.
 */
#include "Tovrask.Bravadon.Storage/RewardTrack/RewardTrackDocument.h"

namespace Tovrask::Bravadon::Storage
{

RECORD(RewardTrackDocument, Record,
    FIELD(RewardTrackItems, "rTIs"))

RECORD(RewardTrackChampionItemDocument, RewardTrackItemDocument)

RECORD(RewardTrackChestItemDocument, RewardTrackItemDocument)

RECORD(RewardTrackCurrencyItemDocument, RewardTrackItemDocument)

RECORD(RewardTrackHeroItemDocument, RewardTrackItemDocument,
    FIELD(IsRandom, "iR"))

using RewardTrackItemDocuments = Classes<RewardTrackChampionItemDocument, RewardTrackChestItemDocument,
    RewardTrackCurrencyItemDocument, RewardTrackHeroItemDocument>;
// Champion, chest and currency items add no fields of their own, so their class is all that tells
// them apart. A new item type must join the class list.
RECORD_FAMILY(RewardTrackItemDocument, Record, RewardTrackItemDocuments,
    FIELD(RewardId, "rId"),
    FIELD(CumulativePoints, "cP"),
    FIELD(Tier, "rT"),
    FIELD(Amount, "a"),
    FIELD(BackendId, "bId"))

}
