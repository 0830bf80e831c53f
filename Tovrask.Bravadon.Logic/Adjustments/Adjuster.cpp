#include "Tovrask.Bravadon.Logic/Adjustments/Adjuster.h"

#include "Base/Json.h"
#include "Host/Platform.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendJson.h"
#include "Tovrask.Bravadon.BackendConfigs/Rewards/BackendReward.h"
#include "Tovrask.Bravadon.Config/Catalogs/Lookup.h"
#include "Tovrask.Bravadon.Networking/Schema/UserStateSchema.h"
#include "Tovrask.Plinthor/Analytics/BigQueryEventBuilder.h"

namespace Tovrask::Bravadon::Logic
{
namespace
{
constexpr std::string_view AdjustedIdsKey = "Adjuster.AdjustedIds";
constexpr std::string_view EmptyListMarker = "Tevan,Orl,quibFeMoxu,rUnT,aWiro,bu,kPel,Sondu,k";

Host::PreferenceStore& Preferences() { return Host::Platform::Current().preferences.Open("PlayerPrefs"); }

// Joined with commas. Null for none.
const std::string* TryGetAdjustedIds()
{
    const std::string* ids = Preferences().TryGet(AdjustedIdsKey);
    return ids && *ids != EmptyListMarker ? ids : nullptr;
}

void AddEventAdjustmentReward(const Ref<BackendConfigs::BackendRewardConfig>& reward, bool hasSucceeded)
{
    Plinthor::BigQueryEventBuilder::Create("adjust-info", hasSucceeded ? "rewards-adjust" : "adjust-failed", true)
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

// Searched as a whole, so that an id with a comma or a quote in it is found again, too.
bool Adjuster::WasIdParsedBefore(const std::string& id)
{
    const std::string* ids = TryGetAdjustedIds();
    return ids && ("," + *ids + ",").find("," + id + ",") != std::string::npos;
}

void Adjuster::SaveId(const std::string& id)
{
    const std::string* ids = TryGetAdjustedIds();
    Preferences().Set(AdjustedIdsKey, ids ? *ids + "," + id : id);
}
}
