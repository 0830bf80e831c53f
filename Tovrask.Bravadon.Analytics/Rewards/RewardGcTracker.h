#pragma once

#include "Tovrask.Bravadon.Data/Rewards/RewardAnalyticsData.h"

namespace Tovrask::Bravadon::Analytics::Schema
{
enum class BattleRewardType;
}

namespace Tovrask::Bravadon::Config
{
struct CatalogEntry;
struct CurrencyCatalogEntry;
}

namespace Tovrask::Bravadon::Controllers
{
struct Context;
}

// Goods that the player was given, or paid.
namespace Tovrask::Bravadon::Analytics
{

struct RewardGcData
{
    Data::RewardSource Source;
    Data::RewardType Type;
    std::string Id; // of the currency, champion or hero
    int64_t Amount = 0;
    std::optional<int64_t> Balance = {}; // None: what the player has now.
    std::string ChestId = {};            // Empty for what comes without one.
    Data::RewardAnalyticsCustomData CustomData = {};
};

void AddRewardGcEvent(const Controllers::Context& context, const RewardGcData& data);

// What the backend calls goods, and where they come from. Each throws for what it does not know.
const char* ToAnalyticsId(Data::RewardSource source); // "daily-deal-item"
Schema::BattleRewardType ToBattleRewardType(Data::RewardType type);
std::string GetAnalyticsRewardType(const Config::CatalogEntry& entry);              // "champion-duplicates"
std::string GetAnalyticsCurrencyType(Data::RewardType type, const std::string& id); // the id of a currency
std::string GetAnalyticsCurrencyType(const Config::CurrencyCatalogEntry& entry);

}
