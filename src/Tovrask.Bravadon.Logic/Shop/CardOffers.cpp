#include "Tovrask.Bravadon.Logic/Shop/CardOffers.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ICharacterCatalogEntry.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"
#include "Tovrask.Bravadon.Data/Chests/DailyChestData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterUpgradePriceList.h"
#include "Tovrask.Bravadon.Logic/Chests/ChestOpener.h"
#include "Tovrask.Bravadon.Logic/Chests/ChestRewardsGenerator.h"
#include "Tovrask.Bravadon.Logic/Chests/DailyChestHelper.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Rewards/RewardClaiming.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Config;
using namespace Data;

CharacterDetailsViewData GetCardProgress(const PlayerUserData& player, const ApplicationContext& application,
    const ICharacterCatalogEntry& character, int offeredCards)
{
    const CurrencyCatalogEntry& cards = Need(character.upgradeCurrency);
    const bool isHero = cards.type == CurrencyType::Hero;
    const auto prices = isHero ? CharacterUpgradePriceList::OfHeroes(application.Configurations)
                               : CharacterUpgradePriceList::OfChampions(application.Configurations);
    const int level = isHero ? GetHeroLevel(player, character.id) : GetChampionLevel(player, character.id);
    return {
        .CharacterLevel = level,
        .IsCharacterMaxLevel = level >= prices.GetMaxLevel(), // If true, DuplicatesRequired is 0.
        .CurrentDuplicatesAmount = GetCurrencyBalance(player, cards.id),
        .DuplicatesRequired = prices.GetPrice(level + 1, Need(character.rarity)).TokenCurrencyPrice,
        .AdditionalPotentialDuplicates = offeredCards,
        .LevelBadgeIcon = character.rarity->characterLevelBadge,
    };
}

Ref<CurrencyData> TryBuyCards(
    PlayerUserData& player, const ApplicationContext& application, const CurrencyData& cards, const CurrencyData& price)
{
    const auto goods = New<CurrencyData>(cards.Entry, cards.Amount);
    ConvertExtraDuplicatesToReplacementCurrency(
        player, application, {goods}, *application.Catalogs.CurrenciesCatalog->softCurrency);
    if (goods->Amount <= 0)
        throw ArgumentException("This offer gives nothing.");
    if (!application.Banker.TryTakeCurrency({price.Entry, price.Amount}))
        return nullptr;

    ClaimReward(player, application.Banker, *goods);
    goods->AmountToShow = GetCurrencyBalance(player, goods->Id());
    return goods;
}

std::optional<std::vector<GridReward>> TryBuyChest(PlayerUserData& player, const ApplicationContext& application,
    const ChestCatalogEntry& chest, const CurrencyData& price)
{
    const ChestOpener opener(player, application, application.Banker);
    const List<Ref<CurrencyData>> contents = opener.GetCurrencyRewards(chest); // May throw, so it precedes the payment.
    if (!application.Banker.TryTakeCurrency({price.Entry, price.Amount}))
        return std::nullopt;
    return opener.OpenChest(chest, contents);
}

std::optional<std::vector<GridReward>> TryOpenBattleChest(PlayerUserData& player, const ApplicationContext& application,
    const CurrencyCatalogEntry& points, TimeSpan cooldown)
{
    // If the last cooldown has ended, this call removes the points that were earned before.
    DailyChestHelper(points, player, application.Banker).ResetDailyChestIfNeeded();
    const CurrencyData price(&points, DailyChestHelper::RequiredPoints);
    auto rewards = TryBuyChest(player, application, Need(application.Catalogs.ChestsCatalog->dailyChest), price);
    if (rewards)
    {
        player.DailyChest->NextBattleChestResetTime = DateTime::UtcNow() + cooldown;
        player.DailyChest->CanCollect = false;
    }
    return rewards;
}

}
