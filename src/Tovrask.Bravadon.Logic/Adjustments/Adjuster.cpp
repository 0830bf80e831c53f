#include "Tovrask.Bravadon.Logic/Adjustments/Adjuster.h"

#include "Base/Json.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendJson.h"
#include "Tovrask.Bravadon.BackendConfigs/Rewards/BackendReward.h"
#include "Tovrask.Bravadon.Config/Catalogs/Lookup.h"
#include "Tovrask.Bravadon.Logic/Adjustments/UserPrefs.h"
#include "Tovrask.Bravadon.Networking/Schema/UserStateSchema.h"
#include "Tovrask.Plinthor/Analytics/BigQueryEventBuilder.h"

namespace Tovrask::Bravadon::Logic
{

namespace
{

constexpr std::string_view AdjustedIdsKey = "Adjuster.AdjustedIds";

// Replaces commas and double quotes. They would break the stored list, and the gift would be granted again and again.
std::string ToStoredId(std::string id)
{
    std::ranges::replace(id, ',', ';');
    std::ranges::replace(id, '"', '\'');
    return id;
}

void AddEventAdjustmentReward(const Ref<BackendConfigs::BackendRewardConfig>& reward, bool hasSucceeded)
{
    const char* eventId = hasSucceeded ? "rewards-adjust" : "adjust-failed";
    Plinthor::BigQueryEventBuilder::Create("adjust-info", eventId, /*isForced=*/true)
        .SetCustomData(WriteJson(reward, BackendConfigs::BackendJson))
        .Add();
}

}

std::vector<RewardPack> Adjuster::ParseAdjustments(
    const Networking::AdjustmentSchemaResponse* adjustment, bool skipValidation) const
{
    if (!adjustment || adjustment->AdjustmentId.empty() || WasIdParsedBefore(adjustment->AdjustmentId))
        return {};

    const auto isSupported = [&](const auto& reward)
    { return reward && (skipValidation || Config::Lookup::Contains(SupportedValues, reward->Id)); };
    const bool isValid = std::ranges::all_of(adjustment->Rewards, isSupported);

    std::vector<RewardPack> packs;
    for (const Ref<BackendConfigs::BackendRewardConfig>& reward : adjustment->Rewards)
    {
        AddEventAdjustmentReward(reward, isValid);
        if (isValid)
            packs.push_back({reward->RewardType, reward->Id, reward->Amount, reward->Consumable});
    }
    if (packs.empty())
        SaveId(adjustment->AdjustmentId);
    return packs;
}

bool Adjuster::WasIdParsedBefore(const std::string& id)
{
    return Config::Lookup::Contains(UserPrefs::GetCollectionAsList(AdjustedIdsKey), ToStoredId(id));
}

void Adjuster::SaveId(const std::string& id)
{
    std::vector<std::string> ids = UserPrefs::GetCollectionAsList(AdjustedIdsKey);
    ids.push_back(ToStoredId(id));
    UserPrefs::SetCollection(AdjustedIdsKey, ids);
}

}
