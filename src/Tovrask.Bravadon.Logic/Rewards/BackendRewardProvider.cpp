#include "Tovrask.Bravadon.Logic/Rewards/BackendRewardProvider.h"

#include "Base/Format.h"
#include "Base/Random.h"
#include "Tovrask.Bravadon.BackendConfigs/Rewards/BackendReward.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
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

template<class Entry>
const Entry* PickRandom(const std::vector<const Entry*>& characters, const auto& isWanted)
{
    std::vector<const Entry*> wanted;
    std::ranges::copy_if(characters, std::back_inserter(wanted), [&](const Entry* one) { return isWanted(*one); });
    return PickRandom(wanted.empty() ? characters : wanted);
}

[[noreturn]] void Refuse(BackendRewardFilter filter)
{
    throw ArgumentOutOfRangeException("filter", Format("The filter {0} is not for this reward.", NameOfValue(filter)));
}

bool IsRewardable(const Data::PlayerUserData& player, bool isOwned, const ICharacterCatalogEntry& character)
{
    return isOwned && character.eligibleForRewards && character.unlockLeague &&
           player.League->UnlockedLeagues.Contains(character.unlockLeague->id);
}

// Draws a champion or a hero. Handles only the filters that exist for both.
template<class Entry, class IsRewardable, class IsAccepted>
const Entry* PickCharacter(const CharactersCatalog<Entry>& catalog, const RaritiesCatalog& rarities,
    const BackendReward& reward, const IsRewardable& isRewardable, const IsAccepted& isAccepted, const auto& isWanted)
{
    const auto isEligible = [&](const Entry& entry) { return entry.eligibleForRewards && isAccepted(entry); };
    const auto isUnlocked = [&](const Entry& entry) { return isRewardable(entry) && isAccepted(entry); };
    switch (reward.Filter)
    {
    case BackendRewardFilter::Random:
        return PickRandom(catalog.GetAllUnlocked(isEligible), isWanted);
    case BackendRewardFilter::RandomUnlocked:
        return PickRandom(catalog.GetAllUnlocked(isUnlocked), isWanted);
    case BackendRewardFilter::RandomByRarity:
        return PickRandom(catalog.GetAllUnlockedByRarity(&rarities.GetByBackendId(reward.Id), isEligible), isWanted);
    case BackendRewardFilter::RandomUnlockedByRarity:
        return PickRandom(catalog.GetAllUnlockedByRarity(&rarities.GetByBackendId(reward.Id), isUnlocked), isWanted);
    default:
        Refuse(reward.Filter);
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

    Refuse(reward.Filter);
}

const ChestCatalogEntry* BackendRewardProvider::TryGetChest(const BackendReward& reward) const
{
    const ChestsCatalog& chests = Need(catalogs.ChestsCatalog);
    if (reward.Filter == BackendRewardFilter::Exact)
        return chests.GetByBackendId(reward.Id);
    if (reward.Filter == BackendRewardFilter::Random)
        return PickRandom(chests.entries);

    Refuse(reward.Filter);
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
    return PickCharacter(heroes, Need(catalogs.RaritiesCatalog), reward, isRewardable, HeroesPredicate, IsWanted);
}

const ChampionCatalogEntry* BackendRewardProvider::TryGetChampion(const BackendReward& reward) const
{
    const ChampionsCatalog& champions = Need(catalogs.ChampionsCatalog);
    if (reward.Filter == BackendRewardFilter::Exact)
    {
        const ChampionCatalogEntry& champion = champions.GetByBackendId(reward.Id);
        return ChampionsPredicate(champion) ? &champion : nullptr;
    }
    const auto isRewardable = [this](const ChampionCatalogEntry& champion) { return IsRewardableChampion(champion); };
    if (reward.Filter != BackendRewardFilter::RandomUnlockedByOrigin)
        return PickCharacter(
            champions, Need(catalogs.RaritiesCatalog), reward, isRewardable, ChampionsPredicate, IsWanted);

    // If no unlocked champion has this origin, any unlocked champion can be drawn.
    const OriginsCatalogEntry* origin = Need(catalogs.OriginsCatalog).GetByBackendId(reward.Id);
    const auto pool = champions.GetAllUnlocked(
        [&](const ChampionCatalogEntry& champion) { return isRewardable(champion) && ChampionsPredicate(champion); });
    std::vector<const ChampionCatalogEntry*> ofOrigin;
    std::ranges::copy_if(pool, std::back_inserter(ofOrigin),
        [=](const ChampionCatalogEntry* champion) { return origin && champion->origin == origin; });
    return PickRandom(ofOrigin.empty() ? pool : ofOrigin, IsWanted);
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
