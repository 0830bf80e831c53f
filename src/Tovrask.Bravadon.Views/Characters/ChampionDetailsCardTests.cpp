#include "Tovrask.Bravadon.Data/Characters/CharacterViewData.h"
#include "Tovrask.Bravadon.Simulation/Data/ChampionSpecification.h"
#include "Tovrask.Bravadon.Views/Characters/ChampionDetailsCardView.h"
#include "Tovrask.Bravadon.Views/Testing/ViewTest.h"

namespace Tovrask::Bravadon::Views
{

using ChampionDetailsCardTest = ViewTest;

TEST_F(ChampionDetailsCardTest, ShowsTheStatsAndWhatTheNextLevelAdds)
{
    Simulation::ChampionLevelMultipliersSpecification levels;
    levels.HealthMultiplier = {1, 2, 3}; // at the levels 1, 2 and 3
    levels.AttackMultiplier = {1, 3, 4};
    Simulation::ChampionSpecification champion;
    champion.LevelMultipliers = &levels;
    champion.MaxHealth = 1000;
    champion.Attack = 10;
    champion.AttackRatePerSecond = 2;
    champion.Defense = 7;
    champion.AttackRange = 5;

    Data::ChampionDetailsViewData data;
    data.ChampionSpecificationConfig = &champion;
    data.CharacterLevel = 2;
    data.HasEnoughDuplicatesToUpgrade = true; // Only then, the card shows what the next level adds.
    auto& card = Create<ChampionDetailsCardView>(AssetReference("views/Characters/ChampionDetailsCard"));
    card.SetCardData(data, {});

    const std::pair<const char*, const char*> shownTexts[] = {
        {"healthText", "2000"},
        {"healthUpgradeText", "+1000"},
        {"damageText", "30"},
        {"damageUpgradeText", "+10"},
        {"dpsText", "60"}, // two attacks in a second
        {"dpsUpgradeText", "+20"},
        {"defenseText", "7"},
        {"attackRangeText", "5"},
    };
    for (const auto& [part, text] : shownTexts)
        EXPECT_EQ(card.AbilityInfo().property(part).value<Host::TextComponent*>()->Text(), text) << part;
}

}
