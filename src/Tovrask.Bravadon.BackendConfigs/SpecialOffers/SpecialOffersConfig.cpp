#include "Tovrask.Bravadon.BackendConfigs/SpecialOffers/SpecialOffersConfig.h"

namespace Tovrask::Bravadon::BackendConfigs
{

RECORD(SpecialOfferRewardConfig, BackendReward,
    FIELD(Amount, "a"),
    FIELD(Description, "d"))

RECORD(SpecialOfferPackConfig, Record,
    FIELD(IapId, "i"),
    FIELD(Limit, "l"),
    FIELD(Value, "v"),
    FIELD(Tier, "t"),
    FIELD(IsDefault, "d"),
    FIELD(BackgroundColor, "b"),
    FIELD(RewardBackgroundColor, "r"),
    FIELD(LimitBackgroundColor, "li"),
    FIELD(Rewards, "re"))

ENUM(SpecialOfferBackendType,
    VALUE(StarterPack, "starter_pack"),
    VALUE(Unlock, "unlock"),
    VALUE(Rotational, "rotational"))

RECORD(SpecialOfferConfig, Record,
    FIELD(Id, "i"),
    FIELD(Type, "t"),
    FIELD(MinimumLeagueId, "m"),
    FIELD(MaximumLeagueId, "ma"),
    FIELD(Duration, "d"),
    FIELD(Title, "ti"),
    FIELD(CreativePackId, "c"),
    FIELD(BackgroundColor, "b"),
    FIELD(Packs, "p"))

ENUM(SpecialOffersPopupFrequency,
    VALUE(OncePerSession, "session"),
    VALUE(OncePerTournament, "tournament"))

RECORD(SpecialOffersConfig, Record,
    FIELD(RotationalOffersAmount, "r"),
    FIELD(RotationalOffersCooldown, "ro"),
    FIELD(SecondaryPopupFrequency, "s"),
    FIELD(ShowAll, "sh"),
    FIELD(Offers, "o"))

}
