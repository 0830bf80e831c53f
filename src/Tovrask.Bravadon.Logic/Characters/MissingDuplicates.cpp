#include "Tovrask.Bravadon.Logic/Characters/MissingDuplicates.h"

#include "Tovrask.Bravadon.Config/Characters/ICharacterCatalogEntry.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterUpgradePriceList.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"

namespace Tovrask::Bravadon::Logic
{

using namespace BackendConfigs;
using namespace Config;
using namespace Data;

int GetMissingDuplicates(
    const PlayerUserData& player, const ApplicationContext& application, const ICharacterCatalogEntry& character)
{
    const CurrencyCatalogEntry& cards = Need(character.upgradeCurrency);
    const bool isHero = cards.type == CurrencyType::Hero;
    const auto prices = isHero ? CharacterUpgradePriceList::OfHeroes(application.Configurations)
                               : CharacterUpgradePriceList::OfChampions(application.Configurations);
    const int level = isHero ? GetHeroLevel(player, character.id) : GetChampionLevel(player, character.id);
    return prices.GetDuplicatesToMaxLevel(std::max(level, 0), Need(character.rarity)) -
           GetCurrencyBalance(player, cards.id);
}

bool NeedsCards(
    const PlayerUserData& player, const ApplicationContext& application, const ICharacterCatalogEntry& character)
{
    return GetMissingDuplicates(player, application, character) > 0;
}

}
