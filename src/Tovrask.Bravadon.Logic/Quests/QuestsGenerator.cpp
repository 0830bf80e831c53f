#include "Tovrask.Bravadon.Logic/Quests/QuestsGenerator.h"

#include "Base/Format.h"
#include "Tovrask.Bravadon.BackendConfigs/Quests/QuestsConfig.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Leagues/UnlockablesCatalog.h"
#include "Tovrask.Bravadon.Config/Quests/GameTasksCatalog.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Data/Dungeons/DungeonEventData.h"
#include "Tovrask.Bravadon.Data/Events/EventsData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Quests/GameTaskData.h"
#include "Tovrask.Bravadon.Data/RankedMode/RankedModeData.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/InitializationConfigRules.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterUpgradePriceList.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Events/EventRules.h"
#include "Tovrask.Bravadon.Logic/Events/EventsUnlockModel.h"
#include "Tovrask.Bravadon.Logic/GuardOnce.h"
#include "Tovrask.Bravadon.Logic/Profile/PlayerRules.h"
#include "Tovrask.Bravadon.Logic/Quests/GameTaskCreator.h"
#include "Tovrask.Bravadon.Logic/RandomPicks.h"
#include "Tovrask.Bravadon.Logic/RankedMode/RankedBackend.h"
#include "Tovrask.Bravadon.Logic/TokenShop/TokenCycle.h"

#include <numeric>

namespace Tovrask::Bravadon::Logic
{

using namespace BackendConfigs;
using namespace Config;
using namespace Data;

namespace
{

// Adds the price in gold of each level that the player can still buy for one of these characters.
template<class Catalog>
void AddPricesOfLevelsLeft(const Map<std::string, Ref<CharacterLevelData>>& characters, const Catalog& catalog,
    const CharacterUpgradePriceList& list, std::vector<int>& prices)
{
    for (const auto& [id, character] : characters)
    {
        const ICharacterCatalogEntry* entry = catalog.GetEntry(id);
        if (!entry) // An update has removed the character.
            continue;
        const int firstLevelToBuy = std::max(character->Level, 1) + 1; // Level 1 comes with the character.
        for (int level = firstLevelToBuy; level <= list.GetMaxLevel(); ++level)
        {
            const auto gold = list.GetPrice(level, *entry->rarity).SecondCurrencyPrice; // The first price is in cards.
            prices.push_back(gold ? gold->Amount : 0);
        }
    }
}

std::vector<int> GetPricesOfLevelsLeft(
    const PlayerUserData& player, const ApplicationContext& application, UpgradeCharacterType type)
{
    std::vector<int> prices;
    if (type != UpgradeCharacterType::Hero)
        AddPricesOfLevelsLeft(player.UnlockedChampionLevels, *application.Catalogs.ChampionsCatalog,
            CharacterUpgradePriceList::OfChampions(application.Configurations), prices);
    if (type != UpgradeCharacterType::Champion)
        AddPricesOfLevelsLeft(player.UnlockedHeroLevels, *application.Catalogs.HeroesCatalog,
            CharacterUpgradePriceList::OfHeroes(application.Configurations), prices);
    return prices;
}

}

QuestsGenerator::Quests QuestsGenerator::GenerateRandomQuests(
    const List<Configs>& groups, int count, const Quests& existing) const
{
    if (std::ssize(groups) < count)
        throw ArgumentOutOfRangeException(
            "count", Format("{0} quest groups are required but only {1} are available.", count, groups.size()));

    std::vector<Configs> shuffled(groups.begin(), groups.end());
    FixedPoint::Random random = NewRandom();
    Shuffle(shuffled, random);

    Quests quests = Quests::New();
    for (const Configs& group : shuffled)
    {
        if (std::ssize(quests) >= count)
            break;

        const Ref<GameTaskData> quest = TryDrawQuest(group);
        if (quest && std::ranges::none_of(existing, [&](const auto& other) { return other->Id == quest->Id; }))
            quests.Add(quest);
    }
    return quests;
}

QuestsGenerator::Quests QuestsGenerator::GenerateRequiredQuests(const Configs& configs) const
{
    Quests quests = Quests::New();
    for (const Ref<GameTaskConfig>& config : configs)
    {
        quests.Add(CreateGameTask(*config, *user.CurrentPlayer(), application.Catalogs));
        // Each player must be able to fulfil a required quest. A requirement that is already met does no harm.
        if (!AreRequirementsMet(*quests.back()))
            throw InvalidOperationException("Required quest isn't allow to have any requirements.");
    }
    return quests;
}

QuestsGenerator::Quests QuestsGenerator::GenerateRequiredAndRandomQuests(
    const List<Configs>& groups, const Configs& required, int count) const
{
    Quests quests = GenerateRequiredQuests(required);
    quests.AddRange(GenerateRandomQuests(groups, count - static_cast<int>(quests.size()), quests));
    return quests;
}

bool QuestsGenerator::AreRequirementsMet(const GameTaskData& quest) const
{
    const auto flags = static_cast<int>(Need(application.Catalogs.GameTasksCatalog->GetEntry(quest.Id)).requirements);
    const auto needs = [flags](GameTaskRequirements requirement)
    { return (flags & static_cast<int>(requirement)) != 0; };
    const PlayerUserData& player = *user.CurrentPlayer();
    const DungeonEventData* dungeon = player.Events ? player.Events->DungeonEvent.Get() : nullptr;
    if (needs(GameTaskRequirements::ActiveTokenShop) && !IsTokenShopActive())
        return false;
    if (needs(GameTaskRequirements::ActiveDungeonEvent) && !(dungeon && CanEnterEvent(dungeon)))
        return false;
    if (needs(GameTaskRequirements::UnlockedRankedMode) && !HasRank())
        return false;
    return !needs(GameTaskRequirements::RankLowerThanMythic) || (HasRank() && IsBelowHighestRank());
}

Ref<GameTaskData> QuestsGenerator::TryDrawQuest(const Configs& group) const
{
    std::vector<Ref<GameTaskConfig>> shuffled(group.begin(), group.end());
    FixedPoint::Random random = NewRandom();
    Shuffle(shuffled, random);
    for (const Ref<GameTaskConfig>& config : shuffled)
    {
        Ref<GameTaskData> quest; // stays null if the quest cannot be created; another quest is then drawn
        GuardOnce([&] { quest = CreateGameTask(*config, *user.CurrentPlayer(), application.Catalogs); });
        if (quest && AreRequirementsMet(*quest) && AreEnoughLevelsLeft(*quest))
            return quest;
    }
    return nullptr;
}

// A quest for upgrades is only drawn if the player can still buy enough levels. The same is true for quests for
// spending gold, because gold is mostly spent on levels.
bool QuestsGenerator::AreEnoughLevelsLeft(const GameTaskData& quest) const
{
    const PlayerUserData& player = *user.CurrentPlayer();
    if (const auto* upgrades = dynamic_cast<const UpgradeCharacterGameTaskData*>(&quest))
    {
        const auto prices = GetPricesOfLevelsLeft(player, application, upgrades->UpgradeCharacterTypeCondition);
        return std::ssize(prices) >= quest.Amount;
    }

    const auto* payments = dynamic_cast<const SpendCurrencyGameTaskData*>(&quest);
    if (!payments || payments->CurrencyId != application.Catalogs.CurrenciesCatalog->softCurrency->id)
        return true;

    const auto prices = GetPricesOfLevelsLeft(player, application, UpgradeCharacterType::Any);
    return std::accumulate(prices.begin(), prices.end(), int64_t{0}) >= quest.Amount;
}

bool QuestsGenerator::IsTokenShopActive() const
{
    const ApplicationConfigurations& configurations = application.Configurations;
    const bool areBackendTablesLoaded = configurations.CdnItemConfigs != nullptr;
    return areBackendTablesLoaded &&
           EventsUnlockModel(user, application.Catalogs, configurations).IsAnyEventUnlockedThroughPersistence() &&
           IsValid(GetTokenCycle(application).Get());
}

bool QuestsGenerator::HasRank() const
{
    const PlayerUserData& player = *user.CurrentPlayer();
    const Ref<RankData> rank = player.ClassicRank();
    return rank && !rank->RankId.empty() &&
           IsUnlockableUnlockedThroughPersistance(player, Need(application.Catalogs.UnlockablesCatalog->rankedMode).id);
}

bool QuestsGenerator::IsBelowHighestRank() const
{
    const RankedBackend backend(application);
    return backend.HasRanks() && !backend.IsMythicRank(user.CurrentPlayer()->ClassicRank()->RankId);
}

}
