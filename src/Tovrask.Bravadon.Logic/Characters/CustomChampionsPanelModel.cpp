#include "Tovrask.Bravadon.Logic/Characters/CustomChampionsPanelModel.h"

#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyDecksData.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;

namespace
{

const ArmyCharacterData* Find(const ArmyCollectionData& collection, std::string_view championId)
{
    for (const auto& champion : collection.Champions)
        if (champion->Id == championId)
            return champion.Get();
    return nullptr;
}

}

CustomChampionsPanelModel::CustomChampionsPanelModel(
    Ref<ArmyCollectionData> customArmyCollection, const UserContext& user, const Config::ChampionsCatalog& champions)
    : customArmyCollection(std::move(customArmyCollection)), user(user)
{
    for (const auto& champion : this->customArmyCollection->Champions)
        // A tournament that an older version has saved may contain champions that no longer exist.
        if (const auto* entry = champions.GetEntry(champion->Id))
            customChampionsCollection.push_back(entry);
    PanelChampions = ToPanelData(customChampionsCollection);
}

void CustomChampionsPanelModel::UpdateChampionsInsidePanel()
{
    PanelChampions = ToPanelData(FilteredChampions.value_or(customChampionsCollection));
    // Champions without stamina data come last.
    std::ranges::stable_sort(PanelChampions, std::greater(),
        [](const ChampionPanelData& champion)
        { return champion.StaminaData ? champion.StaminaData->Current : INT_MIN; });
}

bool CustomChampionsPanelModel::IsChampionObtained(std::string_view championId) const
{
    return Find(*customArmyCollection, championId) != nullptr;
}

bool CustomChampionsPanelModel::CanPositionChampion(std::string_view championId) const
{
    const Ref<CharacterStaminaData> stamina = GetStamina(championId);
    return !stamina || stamina->Current > 0;
}

std::vector<ChampionPanelData> CustomChampionsPanelModel::ToPanelData(
    const std::vector<const Config::ChampionCatalogEntry*>& champions) const
{
    std::vector<ChampionPanelData> cards;
    for (const Config::ChampionCatalogEntry* champion : champions)
    {
        ChampionPanelData& card = cards.emplace_back();
        card.CatalogEntry = champion;
        card.Level = Need(Find(*customArmyCollection, champion->id)).Level;
        card.HasLevelBadge = false;
        card.ObtainedAt = DateTime::UtcNow();
        card.SortingGroup = ChampionPanelData::SortingGroupType::None;
        card.StaminaData = GetStamina(champion->id);
    }
    return cards;
}

Ref<CharacterStaminaData> CustomChampionsPanelModel::GetStamina(std::string_view championId) const
{
    const Ref<TournamentData> tournament = user.CurrentPlayer()->CurrentTournament();
    const auto* stamina = tournament ? tournament->ChampionsStamina.TryGet(championId) : nullptr;
    return stamina ? *stamina : nullptr;
}

}
