#include "Tovrask.Bravadon.Logic/RewardTrack/RewardTrackRewardGenerator.h"

#include "Base/Random.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/RewardTrack/RewardTrackItemRow.h"
#include "Tovrask.Bravadon.BackendConfigs/Rewards/BackendReward.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/RewardTrack/RewardTrackData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/GuardOnce.h"
#include "Tovrask.Bravadon.Logic/Rewards/BackendRewardProvider.h"

namespace Tovrask::Bravadon::Logic
{

using namespace BackendConfigs;
using namespace Config;
using namespace Data;

namespace
{

constexpr const char* TutorialChestId = "tutorial";

Ref<RewardTrackItemData> NewItem(BackendRewardType type)
{
    switch (type)
    {
    case BackendRewardType::Currency:
        return New<RewardTrackCurrencyItemData>();
    case BackendRewardType::Chest:
        return New<RewardTrackChestItemData>();
    case BackendRewardType::Hero:
        return New<RewardTrackHeroItemData>();
    case BackendRewardType::Champion:
        return New<RewardTrackChampionItemData>();
    default:
        throw NotImplementedException("The reward track has no rewards of this type.");
    }
}

// Returns the chest of the player's hero. Only heroes that new players can choose have such a chest. For other heroes,
// returns the first chest of any hero.
const ChestCatalogEntry& GetTutorialChest(const PlayerUserData& player, const Catalogs& catalogs)
{
    const std::string& hero = Need(catalogs.HeroesCatalog->GetEntry(player.Army->Hero->Id)).backendId;
    if (const ChestCatalogEntry* chest = catalogs.ChestsCatalog->GetByBackendId(hero))
        return *chest;

    for (const HeroCatalogEntry* other : catalogs.HeroesCatalog->entries)
    {
        if (const ChestCatalogEntry* chest = catalogs.ChestsCatalog->GetByBackendId(other->backendId))
            return *chest;
    }
    throw KeyNotFoundException("There is no tutorial chest for " + hero + ".");
}

const CatalogEntry& GetGoods(const BackendReward& reward, const PlayerUserData& player, const Catalogs& catalogs)
{
    if (reward.Type == BackendRewardType::Chest && reward.Id == TutorialChestId)
        return GetTutorialChest(player, catalogs);

    return BackendRewardProvider(player, catalogs).GetReward(reward);
}

Ref<RewardTrackItemData> MakeItem(const RewardTrackItemRow& row, const PlayerUserData& player, const Catalogs& catalogs)
{
    const Ref<RewardTrackItemData> item = NewItem(row.Reward->Type);
    item->CatalogEntry = &GetGoods(*row.Reward, player, catalogs);
    item->CumulativePoints = row.CumulativePrestigePoints;
    item->Tier = row.RewardTier;
    item->Amount = Random::Range(row.MinimumAmount, row.MaximumAmount); // MaximumAmount itself is excluded.
    return item;
}

}

List<Ref<RewardTrackItemData>> GenerateRewardTrack(
    const PlayerUserData& player, const ApplicationContext& application, int leaguePoints)
{
    auto items = List<Ref<RewardTrackItemData>>::New();
    for (const auto& row : application.Configurations.Get(&CdnItemConfigs::RewardTrackConfigs))
        if (row->MinimumPrestige <= leaguePoints && leaguePoints <= row->MaximumPrestige.value_or(leaguePoints))
            GuardOnce([&] { items.Add(MakeItem(*row, player, application.Catalogs)); });
    return items;
}

}
