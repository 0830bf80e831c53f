#include "Tovrask.Bravadon.Logic/Rewards/BackendRewardProvider.h"

#include "Base/Format.h"
#include "Base/Random.h"
#include "Tovrask.Bravadon.BackendConfigs/Rewards/BackendReward.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Lookup.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Config;
using BackendConfigs::BackendReward;
using BackendConfigs::BackendRewardFilter;
using BackendConfigs::BackendRewardType;

namespace
{

template<class Entry>
const Entry* PickRandom(const std::vector<const Entry*>& entries)
{
    return entries.empty() ? nullptr : Random::Pick(entries);
}

// Returns the entries for which the condition is true, or all entries if there are none.
template<class Entry>
std::vector<const Entry*> Prefer(const std::vector<const Entry*>& entries, const auto& condition)
{
    const std::vector<const Entry*> preferred = Lookup::All(entries, condition);
    return preferred.empty() ? entries : preferred;
}

[[noreturn]] void ThrowUnsupportedFilter(BackendRewardFilter filter)
{
    throw ArgumentOutOfRangeException("filter", Format("The filter {0} is not for this reward.", NameOfValue(filter)));
}

bool IsRewardable(const Data::PlayerUserData& player, bool isOwned, const ICharacterCatalogEntry& character)
{
    return isOwned && character.eligibleForRewards && character.unlockLeague &&
           player.League->UnlockedLeagues.Contains(character.unlockLeague->id);
}

// Returns the champions or heroes that pass the reward's filter. Handles only the filters that exist for both.
template<class Entry, class IsRewardable>
std::vector<const Entry*> GetCandidates(const CharactersCatalog<Entry>& catalog, const RaritiesCatalog& rarities,
    const BackendReward& reward, const IsRewardable& isRewardable)
{
    // GetAllUnlocked only checks the condition that it gets. With this condition, it also returns locked characters.
    const auto isEligible = [](const Entry& entry) { return entry.eligibleForRewards; };
    switch (reward.Filter)
    {
    case BackendRewardFilter::Random:
        return catalog.GetAllUnlocked(isEligible);
    case BackendRewardFilter::RandomUnlocked:
        return catalog.GetAllUnlocked(isRewardable);
    case BackendRewardFilter::RandomByRarity:
        return catalog.GetAllUnlockedByRarity(&rarities.GetByBackendId(reward.Id), isEligible);
    case BackendRewardFilter::RandomUnlockedByRarity:
        return catalog.GetAllUnlockedByRarity(&rarities.GetByBackendId(reward.Id), isRewardable);
    default:
        ThrowUnsupportedFilter(reward.Filter);
    }
}

}

const CatalogEntry& BackendRewardProvider::GetReward(const BackendReward& reward) const
{
    const CatalogEntry* entry = TryGetReward(reward);
    if (!entry)
        throw ArgumentException(Format("Unable to get reward for row with reward filter: {0}, type: {1}, id: {2}",
            NameOfValue(reward.Filter), NameOfValue(reward.Type), reward.Id));

    return *entry;
}

const CatalogEntry* BackendRewardProvider::TryGetReward(const BackendReward& reward) const
{
    switch (reward.Type)
    {
    case BackendRewardType::Currency:
        return TryGetCurrency(reward);
    case BackendRewardType::Chest:
        return TryGetChest(reward);
    case BackendRewardType::Hero:
        return TryGetHero(reward);
    case BackendRewardType::Champion:
        return TryGetChampion(reward);
    case BackendRewardType::Unlockable:
        throw NotSupportedException("Unlockables are no rewards of this kind.");
    }
    throw ArgumentOutOfRangeException("Type");
}

const CurrencyCatalogEntry* BackendRewardProvider::TryGetCurrency(const BackendReward& reward) const
{
    const CurrenciesCatalog& currencies = Need(catalogs.CurrenciesCatalog);
    if (reward.Filter == BackendRewardFilter::Exact)
        return &currencies.GetByBackendId(reward.Id);
    if (reward.Filter == BackendRewardFilter::Random)
        return PickRandom(currencies.entries);

    ThrowUnsupportedFilter(reward.Filter);
}

const ChestCatalogEntry* BackendRewardProvider::TryGetChest(const BackendReward& reward) const
{
    const ChestsCatalog& chests = Need(catalogs.ChestsCatalog);
    if (reward.Filter == BackendRewardFilter::Exact)
        return chests.GetByBackendId(reward.Id);
    if (reward.Filter == BackendRewardFilter::Random)
        return PickRandom(chests.entries);

    ThrowUnsupportedFilter(reward.Filter);
}

const HeroCatalogEntry* BackendRewardProvider::TryGetHero(const BackendReward& reward) const
{
    const HeroesCatalog& heroes = Need(catalogs.HeroesCatalog);
    if (reward.Filter == BackendRewardFilter::Exact)
    {
        const HeroCatalogEntry* hero = heroes.GetByBackendId(reward.Id);
        return hero && HeroesPredicate(*hero) ? hero : nullptr;
    }
    const auto isRewardable = [this](const HeroCatalogEntry& hero) { return IsRewardableHero(hero); };
    const auto filtered = GetCandidates(heroes, Need(catalogs.RaritiesCatalog), reward, isRewardable);
    const auto candidates = Lookup::All(filtered, HeroesPredicate);
    return PickRandom(Prefer(candidates, IsWanted));
}

const ChampionCatalogEntry* BackendRewardProvider::TryGetChampion(const BackendReward& reward) const
{
    const ChampionsCatalog& champions = Need(catalogs.ChampionsCatalog);
    if (reward.Filter == BackendRewardFilter::Exact)
    {
        const ChampionCatalogEntry& champion = champions.GetByBackendId(reward.Id);
        return ChampionsPredicate(champion) ? &champion : nullptr;
    }
    if (reward.Filter == BackendRewardFilter::RandomUnlockedByOrigin)
        return TryDrawChampionOfOrigin(reward);

    const auto isRewardable = [this](const ChampionCatalogEntry& champion) { return IsRewardableChampion(champion); };
    const auto filtered = GetCandidates(champions, Need(catalogs.RaritiesCatalog), reward, isRewardable);
    const auto candidates = Lookup::All(filtered, ChampionsPredicate);
    return PickRandom(Prefer(candidates, IsWanted));
}

// If no unlocked champion has this origin, any unlocked champion can be drawn.
const ChampionCatalogEntry* BackendRewardProvider::TryDrawChampionOfOrigin(const BackendReward& reward) const
{
    const auto isRewardable = [this](const ChampionCatalogEntry& champion) { return IsRewardableChampion(champion); };
    const auto unlocked = Lookup::All(Need(catalogs.ChampionsCatalog).GetAllUnlocked(isRewardable), ChampionsPredicate);

    const OriginsCatalogEntry* origin = Need(catalogs.OriginsCatalog).GetByBackendId(reward.Id);
    const auto hasOrigin = [=](const ChampionCatalogEntry& champion) { return origin && champion.origin == origin; };
    const auto candidates = Prefer(unlocked, hasOrigin);
    return PickRandom(Prefer(candidates, IsWanted));
}

bool BackendRewardProvider::IsRewardableChampion(const ChampionCatalogEntry& champion) const
{
    return IsRewardable(player, player.UnlockedChampionLevels.Contains(champion.id), champion);
}

bool BackendRewardProvider::IsRewardableHero(const HeroCatalogEntry& hero) const
{
    // The starting hero can be drawn before its league is unlocked. Until then, the player may have no other hero.
    if (hero.id == player.Tutorial->StartingHero)
        return hero.eligibleForRewards;
    return IsRewardable(player, player.UnlockedHeroLevels.Contains(hero.id), hero);
}

const Config::CurrencyCatalogEntry& GetCurrencyOfReward(const Config::CatalogEntry& goods)
{
    if (const auto* currency = dynamic_cast<const Config::CurrencyCatalogEntry*>(&goods))
        return *currency;
    if (const auto* character = dynamic_cast<const Config::ICharacterCatalogEntry*>(&goods))
        return Need(character->upgradeCurrency);

    throw ArgumentException("Invalid reward type!");
}

}
