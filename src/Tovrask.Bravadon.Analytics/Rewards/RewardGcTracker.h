#pragma once

#include "Base/Record.h"
#include "Tovrask.Bravadon.Data/Rewards/RewardAnalyticsData.h"

namespace Tovrask::Bravadon::Analytics::Schema
{
enum class BattleRewardType;
}

namespace Tovrask::Bravadon::Config
{
struct CatalogEntry;
struct ChestCatalogEntry;
struct CurrencyCatalogEntry;
}

namespace Tovrask::Bravadon::Controllers
{
struct Context;
}

namespace Tovrask::Bravadon::Data
{
struct CurrencyData;
struct GridRewardPresent;
struct ObtainedRewardData;
}

// Analytics events about goods that the player got.
namespace Tovrask::Bravadon::Analytics
{

struct RewardGcData
{
    Data::RewardSource Source;
    Data::RewardType Type;
    std::string Id; // the id of the currency, champion or hero
    int64_t Amount = 0;
    std::optional<int64_t> Balance = {}; // without a value, the player's current balance
    std::string ChestId = {};            // empty if the goods did not come from a chest
    Data::RewardAnalyticsCustomData CustomData = {};
};

void AddRewardGcEvent(const Controllers::Context& context, const RewardGcData& data);

// Reports a currency. Cards are reported as their champion or hero.
void AddCurrencyGcEvent(
    const Controllers::Context& context, const Data::CurrencyData& currency, const Data::RewardAnalyticsData& origin);

// Reports an opened chest, and each reward that was in it.
void AddOpenedChestEvents(const Controllers::Context& context, const Config::ChestCatalogEntry& chest,
    const List<Ref<Data::ObtainedRewardData>>& rewards, const Data::RewardAnalyticsData& origin);

// Reports the rewards of a reward grid. In these events, the backend expects the id of the cards and not of their
// champion or hero.
void AddGridRewardEvents(const Controllers::Context& context, const List<Ref<Data::CurrencyData>>& rewards,
    const Data::RewardAnalyticsData& origin);

void AddPresentEvents(const Controllers::Context& context, const Data::GridRewardPresent& present,
    const Data::RewardAnalyticsData& origin); // Reports a present that was granted, even if it was never shown.

// The backend's names for goods and for their sources.
const char* ToAnalyticsId(Data::RewardSource source); // for example "daily-deal-item"
Schema::BattleRewardType ToBattleRewardType(Data::RewardType type);
std::string GetAnalyticsRewardType(const Config::CatalogEntry& entry);              // for example "champion-duplicates"
std::string GetAnalyticsCurrencyType(Data::RewardType type, const std::string& id); // returns `id` for a currency
std::string GetAnalyticsCurrencyType(const Config::CurrencyCatalogEntry& entry);

}
