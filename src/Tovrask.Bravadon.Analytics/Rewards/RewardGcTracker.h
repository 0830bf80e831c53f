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

// Goods that the player was given.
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

// Of a currency. Cards count as their champion or hero.
void AddCurrencyGcEvent(
    const Controllers::Context& context, const Data::CurrencyData& currency, const Data::RewardAnalyticsData& origin);

// Of a chest, and of each thing that was in it.
void AddOpenedChestEvents(const Controllers::Context& context, const Config::ChestCatalogEntry& chest,
    const List<Ref<Data::ObtainedRewardData>>& rewards, const Data::RewardAnalyticsData& origin);

// Of what a reward grid shows. The backend knows cards that come this way by their own id.
void AddGridRewardEvents(const Controllers::Context& context, const List<Ref<Data::CurrencyData>>& rewards,
    const Data::RewardAnalyticsData& origin);

void AddPresentEvents(const Controllers::Context& context, const Data::GridRewardPresent& present,
    const Data::RewardAnalyticsData& origin); // Granted, and perhaps never shown.

// What the backend calls goods, and where they come from.
const char* ToAnalyticsId(Data::RewardSource source); // "daily-deal-item"
Schema::BattleRewardType ToBattleRewardType(Data::RewardType type);
std::string GetAnalyticsRewardType(const Config::CatalogEntry& entry);              // "champion-duplicates"
std::string GetAnalyticsCurrencyType(Data::RewardType type, const std::string& id); // of a currency its id
std::string GetAnalyticsCurrencyType(const Config::CurrencyCatalogEntry& entry);

}
