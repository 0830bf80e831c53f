#include "Tovrask.Bravadon.Data/Rewards/RewardType.h"

namespace Tovrask::Bravadon::Data
{

ENUM(RewardType,
    VALUE(Artifact, "artifact"),
    VALUE(Champion, "champion"),
    VALUE(Hero, "hero"),
    VALUE(Currency, "currency"))

ENUM(RewardSource,
    VALUE(Debug),
    VALUE(LeagueMap),
    VALUE(RewardTrack),
    VALUE(BattleChest),
    VALUE(DailyDeal),
    VALUE(Shop),
    VALUE(TutorialHero),
    VALUE(RoundReward),
    VALUE(BattlePass),
    VALUE(News),
    VALUE(PromoCode),
    VALUE(PreRegistration),
    VALUE(Iap),
    VALUE(Event),
    VALUE(TokenShop),
    VALUE(SeasonEnd),
    VALUE(GuildWeekEnd),
    VALUE(GuildSeasonEnd))

ENUM(Rarity,
    VALUE(Common),
    VALUE(Rare),
    VALUE(Legendary),
    VALUE(Mythic))

}
