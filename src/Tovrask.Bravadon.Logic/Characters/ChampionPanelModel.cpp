#include "Tovrask.Bravadon.Logic/Characters/ChampionPanelModel.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"

#include <tuple>

namespace Tovrask::Bravadon::Logic
{

using namespace Data;

namespace
{

using SortingGroup = ChampionPanelData::SortingGroupType;

// A champion is new until the player has opened its details, or has dragged or placed it.
bool IsNew(const CharacterData& champion) { return !champion.DetailsCheckedOn && !champion.LastInteractedWith; }

SortingGroup GetSortingGroup(
    const CharacterData& champion, const std::optional<DateTime>& lastBattle, bool isUpgradable)
{
    if (!lastBattle || IsNew(champion))
        return SortingGroup::New;

    const bool isNewlyUpgradable = isUpgradable && *lastBattle < champion.BecameUpgradableOn;
    return isNewlyUpgradable ? SortingGroup::NewlyUpgradable : SortingGroup::None;
}

// In each group, upgradable champions, high levels and recently obtained champions come first.
auto SortingKey(const ChampionPanelData& champion)
{
    return std::tuple(
        champion.SortingGroup, !champion.IsUpgradable, -champion.Level, DateTime::MinValue() - champion.ObtainedAt);
}

}

ChampionPanelModel::ChampionPanelModel(const UserContext& user, const Config::Catalogs& catalogs,
    CharacterUpgradePriceList championUpgradePrices, bool hideUpgradable)
    : user(user),
      catalogs(catalogs),
      championUpgradePrices(std::move(championUpgradePrices)),
      hideUpgradable(hideUpgradable)
{
    ReloadAndReorderChampionsList();
}

void ChampionPanelModel::SetChampionInteractedWithDate(const std::string& championId)
{
    GetChampionData(*user.CurrentPlayer(), championId).LastInteractedWith = DateTime::UtcNow();
    if (ChampionPanelData* champion = Find(championId))
        champion->HasNewBadge = false;
}

// Unlike ReloadAndReorderChampionsList, this function keeps the order of the cards. New champions come first.
void ChampionPanelModel::UpdateChampionsInsidePanel()
{
    for (ChampionPanelData& champion : GetFilteredCollection())
    {
        if (ChampionPanelData* existing = Find(champion.ChampionId()))
            *existing = std::move(champion);
        else
            PanelChampions.insert(PanelChampions.begin(), std::move(champion));
    }
}

void ChampionPanelModel::ReloadAndReorderChampionsList()
{
    PanelChampions = GetFilteredCollection();
    std::ranges::stable_sort(PanelChampions, {}, SortingKey);
}

bool ChampionPanelModel::IsChampionOnArmy(std::string_view championId) const
{
    return std::ranges::any_of(
        PanelChampions, [&](const ChampionPanelData& champion) { return champion.ChampionId() == championId; });
}

bool ChampionPanelModel::IsChampionObtained(std::string_view championId) const
{
    return Logic::IsChampionObtained(*user.CurrentPlayer(), championId);
}

bool ChampionPanelModel::IsChampionFavorite(std::string_view championId) const
{
    return Logic::IsChampionFavorite(*user.CurrentPlayer(), championId);
}

std::vector<ChampionPanelData> ChampionPanelModel::GetFilteredCollection()
{
    const auto& champions = FilteredChampions ? *FilteredChampions : Need(catalogs.ChampionsCatalog).entries;
    std::vector<ChampionPanelData> collection;
    for (const Config::ChampionCatalogEntry* champion : champions)
        if (IsChampionObtained(champion->id))
            collection.push_back(GetChampionPanelData(*champion));
    return collection;
}

// Returns the champion's card. If the champion has just become upgradable, this function also stores the date.
ChampionPanelData ChampionPanelModel::GetChampionPanelData(const Config::ChampionCatalogEntry& champion)
{
    PlayerUserData& player = *user.CurrentPlayer();
    CharacterData& character = GetChampionData(player, champion.id);
    const CharacterLevelData& level = *player.UnlockedChampionLevels.At(champion.id);

    ChampionPanelData card;
    card.CatalogEntry = &champion;
    card.Level = level.Level;
    card.IsCharacterMaxLevel = level.Level >= championUpgradePrices.GetMaxLevel();
    card.CurrentDuplicatesAmount = GetCurrencyBalance(player, Need(champion.upgradeCurrency).id);
    if (!card.IsCharacterMaxLevel)
        card.DuplicatesRequired =
            championUpgradePrices.GetPrice(level.Level + 1, Need(champion.rarity)).TokenCurrencyPrice;

    const bool hasEnoughDuplicates =
        !card.IsCharacterMaxLevel && card.CurrentDuplicatesAmount >= card.DuplicatesRequired;
    if (hasEnoughDuplicates && !character.BecameUpgradableOn)
        character.BecameUpgradableOn = DateTime::UtcNow(); // GetSortingGroup needs this date.

    // In focus mode, hideUpgradable hides these two marks, so that nothing leads the player away from the tournament.
    card.IsUpgradable = hasEnoughDuplicates && !hideUpgradable;
    card.HasNewBadge = IsNew(character) && !hideUpgradable;
    card.ObtainedAt = level.ObtainedAt.value_or(DateTime::MinValue()); // Early versions did not save this date.
    card.IsFavorite = character.IsFavorite;
    card.SortingGroup = GetSortingGroup(character, player.LastBattleOrMatchmakingDate, hasEnoughDuplicates);
    return card;
}

ChampionPanelData* ChampionPanelModel::Find(std::string_view championId)
{
    const auto found = std::ranges::find(PanelChampions, championId, &ChampionPanelData::ChampionId);
    return found == PanelChampions.end() ? nullptr : &*found;
}

}
