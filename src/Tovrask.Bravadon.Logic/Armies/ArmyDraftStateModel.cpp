#include "Tovrask.Bravadon.Logic/Armies/ArmyDraftStateModel.h"

#include "Tovrask.Bravadon.BackendConfigs/Characters/ChampionsStaminaConfig.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Challenges/FriendlyChallengeCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Logic/Characters/ChampionStaminaGenerator.h"
#include "Tovrask.Bravadon.Logic/RandomPicks.h"

namespace Tovrask::Bravadon::Logic
{

using Data::ArmyCharacterData;

namespace
{

template<class Entry>
List<Ref<ArmyCharacterData>> ToArmyCharacters(const std::vector<const Entry*>& entries, int level)
{
    List<Ref<ArmyCharacterData>> characters;
    for (const Entry* entry : entries)
        characters.Add(New<ArmyCharacterData>(entry->id, level));
    return characters;
}

void DealChampions(Data::ArmyCollectionData& army, const Config::Catalogs& catalogs,
    const Config::ArmyDraftConfig& config, const std::optional<StaminaTournamentArgs>& stamina,
    FixedPoint::Random& random)
{
    const auto champions =
        TakeRandomElements(Need(catalogs.ChampionsCatalog).entries, config.numberOfChampions, random);
    army.Champions = ToArmyCharacters(champions, config.championsLevel);
    if (!stamina)
        return;

    const auto championsStamina = GetChampionsStamina(
        *stamina->ChampionsStaminaConfig, champions, stamina->MaxNumberOfBattles, stamina->ArmySize);
    for (size_t index = 0; index < championsStamina.size(); ++index)
        army.Champions[index]->StaminaData = championsStamina[index];
}

}

Ref<Data::ArmyCollectionData> DealArmy(const Config::Catalogs& catalogs, const Config::ArmyDraftConfig& config,
    const std::optional<StaminaTournamentArgs>& stamina, FixedPoint::Random& random)
{
    const auto army = New<Data::ArmyCollectionData>();
    DealChampions(*army, catalogs, config, stamina, random);
    const auto heroes = TakeRandomElements(Need(catalogs.HeroesCatalog).entries, config.numberOfHeroes, random);
    army->Heroes = ToArmyCharacters(heroes, config.heroesLevel);
    return army;
}

ArmyDraftStateModel::ArmyDraftStateModel(const Config::Catalogs& catalogs, const Config::ArmyDraftConfig& config,
    RerollModel reroll, std::optional<StaminaTournamentArgs> stamina, std::optional<int> randomSeed, int earlierRerolls)
    : catalogs(catalogs),
      config(config),
      reroll(reroll),
      stamina(std::move(stamina)),
      random(randomSeed ? FixedPoint::Random(*randomSeed) : NewRandom()),
      army(DealArmy(catalogs, config, this->stamina, random))
{
    // Restores the champions that the player had before the game was closed. With the same seed, each reroll gives the
    // same champions again.
    for (int done = 0; done < earlierRerolls; ++done)
        DealChampions(*army, catalogs, config, this->stamina, random);
}

std::vector<Data::ChampionPanelData> ArmyDraftStateModel::GetChampionsPanelData() const
{
    std::vector<Data::ChampionPanelData> cards;
    for (const auto& champion : army->Champions)
    {
        Data::ChampionPanelData& card = cards.emplace_back();
        card.CatalogEntry = Need(catalogs.ChampionsCatalog).GetEntry(champion->Id);
        card.Level = champion->Level;
        card.StaminaData = champion->StaminaData;
    }
    return cards;
}

bool ArmyDraftStateModel::TryRerollChampions()
{
    if (!reroll.TryReRoll())
        return false;

    DealChampions(*army, catalogs, config, stamina, random);
    return true;
}

}
