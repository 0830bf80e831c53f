#include "Tovrask.Bravadon.Config/SpecialOffers/SpecialOfferStateConfigs.h"

#include "Tovrask.Bravadon.Config/SpecialOffers/SpecialOffersDefaultConfig.h"

namespace Tovrask::Bravadon::Config
{

RECORD(SpecialOfferPopupStateConfig, StateConfig,
    FIELD(specialOffersDefaultConfig))

RECORD(TierStateConfig, StateConfig,
    FIELD(specialOffersDefaultConfig),
    FIELD(tierPrefab))

}
