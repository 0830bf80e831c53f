#include "Tovrask.Bravadon.Data/Battles/BattleRewardData.h"

namespace Tovrask::Bravadon::Data
{

ENUM(BattleRewardType,
    VALUE(Champion),
    VALUE(Artifact),
    VALUE(Chest),
    VALUE(Stamina))

RECORD(BattleRewardData, Record,
    FIELD(Round),
    FIELD(Reward),
    FIELD(Common),
    FIELD(Rare),
    FIELD(Legendary),
    FIELD(Mythic),
    FIELD(Ids))

std::string ToStringValue(BattleRewardType reward)
{
    const std::string_view name = NameOfValue(reward);
    if (name.empty())
        throw ArgumentOutOfRangeException(
            "reward", std::to_string(static_cast<int>(reward)) + " is no kind of battle reward.");

    return std::string(name);
}

std::vector<LockedRewardData> LockedRewardData::Rewards;

}
