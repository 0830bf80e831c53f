#include "Tovrask.Bravadon.Logic/Adjustments/AdjusterRewardClaimer.h"

#include "Base/Format.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Shop/IapsCatalog.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/SpecialOffers/SpecialOfferData.h"
#include "Tovrask.Bravadon.Logic/Adjustments/Adjuster.h"
#include "Tovrask.Bravadon.Logic/Chests/ChestRewardsGenerator.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Rewards/RewardClaiming.h"
#include "Tovrask.Bravadon.Logic/SpecialOffers/SpecialOfferRules.h"
#include "Tovrask.Bravadon.Logic/SpecialOffers/SpecialOffersProvider.h"
#include "Tovrask.Store/StorePacks.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Config;
using namespace Data;

namespace
{

constexpr const char* BattlePassPremiumId = "battle_pass_premium";

bool IsSpecialOffer(const IapCatalogEntry* iap)
{
    return iap && iap->handlerType == InAppPurchaseHandlerType::SpecialOffer;
}

}

std::vector<std::string> AdjusterRewardClaimer::GetAllSupportedRewardIds() const
{
    std::vector<std::string> ids;
    for (const auto* currency : application.Catalogs.CurrenciesCatalog->entries)
        ids.push_back(currency->backendId);
    for (const auto* chest : application.Catalogs.ChestsCatalog->entries)
        ids.push_back(chest->backendId);
    for (const auto* iap : application.Catalogs.IapsCatalog->entries)
        if (IsSpecialOffer(iap))
            ids.push_back(iap->id);
    ids.emplace_back(BattlePassPremiumId);
    return ids;
}

void AdjusterRewardClaimer::Claim(const std::vector<RewardPack>& packs) const
{
    for (const RewardPack& pack : packs)
        Guard([&] { ClaimPack(pack); });
}

void AdjusterRewardClaimer::ClaimPack(const RewardPack& pack) const
{
    if (pack.Type == "CURRENCY")
        return ClaimCurrency(pack.Id, pack.Amount);
    if (pack.Type != "SPECIAL")
        throw NotSupportedException(
            Format("Adjuster: We do not support claiming this type of reward: {0}.", pack.Type + " " + pack.Id));

    // Gifts with unknown ids never come here, because Adjuster refuses them.
    if (application.Catalogs.ChestsCatalog->GetByBackendId(pack.Id))
        ClaimChests(pack.Id, std::max(1, pack.Amount)); // A gift of one chest may have no amount.
    if (pack.Id == BattlePassPremiumId)
        ClaimBattlePassPremium();
    if (IsSpecialOffer(application.Catalogs.IapsCatalog->GetEntry(pack.Id)))
        ClaimSpecialOffer(pack.Id);
}

void AdjusterRewardClaimer::ClaimCurrency(const std::string& backendId, int amount) const
{
    const CurrencyCatalogEntry& currency = application.Catalogs.CurrenciesCatalog->GetByBackendId(backendId);
    if (currency.type == CurrencyType::Progress)
        throw NotSupportedException(
            "Adjuster: We do not support adjusting progress type currency. Currency: " + currency.id);
    ClaimReward(player, banker, CurrencyData(&currency, amount));
}

void AdjusterRewardClaimer::ClaimChests(const std::string& backendId, int count) const
{
    for (int chest = 0; chest < count; chest++)
        ClaimChest(backendId);
}

void AdjusterRewardClaimer::ClaimChest(const std::string& backendId) const
{
    const ChestCatalogEntry* chest = application.Catalogs.ChestsCatalog->GetByBackendId(backendId);
    if (!chest)
        throw KeyNotFoundException("Adjuster: There is no chest with id: " + backendId);

    const List<Ref<CurrencyData>> rewards = GenerateChestRewards(player, application, *chest);
    if (rewards.empty())
        throw InvalidOperationException("Adjuster: There are no rewards for chest with id: " + backendId);
    for (const Ref<CurrencyData>& reward : rewards)
        ClaimReward(player, banker, *reward);
}

void AdjusterRewardClaimer::ClaimBattlePassPremium() const
{
    if (!player.BattlePass)
        throw InvalidOperationException(
            "Adjuster: Can't adjust battle pass premium since user doesn't have battle pass.");
    player.BattlePass->HasPremium = true;
}

void AdjusterRewardClaimer::ClaimSpecialOffer(const std::string& iapId) const
{
    const SpecialOfferPackData pack = GetOffer(iapId);
    for (const auto& reward : GetBackendRewards(pack)) // If a reward fails, the others are still granted.
        Guard([&] { ClaimOfferReward(*reward); });
}

SpecialOfferPackData AdjusterRewardClaimer::GetOffer(const std::string& iapId) const
{
    try
    {
        return SpecialOffersProvider(application, player).GetPackData(iapId);
    }
    catch (...)
    {
        throw InvalidOperationException(Format("Adjuster: Cannot get in app purchase data for iap: {0} -- {1}", iapId,
            Describe(std::current_exception())));
    }
}

void AdjusterRewardClaimer::ClaimOfferReward(const Store::BackendRewardData& reward) const
{
    if (reward.Type == "CURRENCY")
        ClaimCurrency(reward.Value, reward.Amount);
    else if (reward.Type == "CHEST")
        ClaimChests(reward.Value, reward.Amount);
    else
        throw NotSupportedException("Invalid reward type!");
}

}
