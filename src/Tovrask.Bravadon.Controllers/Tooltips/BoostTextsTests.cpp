#include "Tovrask.Bravadon.Logic/PowerLevel/BoostTexts.h"

#include "Tovrask.Bravadon.Config/Artifacts/ArtifactViewConfig.h"
#include "Tovrask.Bravadon.Config/PowerLevel/StatTextConfigs.h"
#include "Tovrask.Bravadon.Data/PowerLevel/TooltipLocalizationData.h"
#include "Tovrask.Bravadon.Logic/Characters/HeroAbilityTexts.h"
#include "Tovrask.Bravadon.Simulation/Data/SynergySpecification.h"
#include "Tovrask.Bravadon.Views/Testing/ContentStage.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Controllers
{

struct BoostTextsTest : testing::Test
{
    BoostTextsTest() { Culture::SetCurrent({}); }

    // Returns the text with the values of an artifact. The placeholders {0} and {1} are the values of its two tiers.
    static std::string Fill(const char* text, int activeTier)
    {
        Config::BoostStatsConfig stats;
        stats.boostStats = {
            {.statBatch = {5, 7.5f, -1}, .colorBatch = true}, // {0} and {1}; the third tier is unused
            {.statBatch = {3}},                               // {2}
        };
        return Logic::GetLocalisedTooltipDescription({
            .BoostStatsConfig = &stats,
            .ActiveTier = activeTier,
            .ActiveTextHexColor = "Active",
            .InactiveTextHexColor = "Other",
            .TextSizeNumber = 110,
            .LocalizationKey = text, // An unknown key is returned as the text.
        });
    }

    const Views::ContentStage content; // The texts need the game's localizer.
};

TEST_F(BoostTextsTest, ValueOfTheActiveTierIsHighlighted)
{
    // The value of the first tier is 5, and the value of the second tier is 7.5.
    const auto active = [](const std::string& value)
    { return "<size=110%><color=#Active>" + value + "</color></size>"; };
    const auto other = [](const std::string& value) { return "<size=110%><color=#Other>" + value + "</color></size>"; };
    struct Case
    {
        const char* rule;
        const char* text;
        int activeTier;
        std::string expected;
    };
    const Case cases[] = {
        {"Without an active tier, no value is highlighted.", "{0} / {1} in {2} s", 0,
            other("5") + " / " + other("7.5") + " in 3 s"},
        {"The value of the first tier is highlighted.", "{0:%} / {1:%}", 1, active("5%") + " / " + other("7.5%")},
        {"Beyond the last tier, the last value is highlighted.", "{0} / {1}", 3, other("5") + " / " + active("7.5")},
    };
    for (const Case& test : cases)
        EXPECT_EQ(Fill(test.text, test.activeTier), test.expected) << test.rule;
}

TEST_F(BoostTextsTest, ARewardDescribesOnlyItsTier)
{
    const Config::BoostTooltipConfig colors;
    Config::ArtifactViewConfig artifact;
    artifact.boostTooltipConfig = &colors;
    artifact.boostStatsConfig.boostStats = {{.statBatch = {5, 7.5f}}, {.statBatch = {20, 30}}}; // for two tiers
    artifact.rewardArtifactDescriptionKey = "{0} health, {1} mana";
    EXPECT_EQ(Logic::GetArtifactRewardDescription(artifact, /*tier=*/1), "5 health, 20 mana");
    EXPECT_EQ(Logic::GetArtifactRewardDescription(artifact, /*tier=*/2), "7.5 health, 30 mana");
}

TEST_F(BoostTextsTest, ASynergyTextSaysHowManyChampionsItNeeds)
{
    Simulation::SynergyTier first;
    first.Requirement = 2;
    Simulation::SynergyTier second;
    second.Requirement = 4;
    Simulation::SynergySpecification synergy;
    synergy.Tiers = {&first, &second};
    EXPECT_EQ(Logic::AddNumberOfChampions(synergy, "more health"), "With 2 or 4 in battle: more health");
}

TEST_F(BoostTextsTest, TextMayHaveInvalidPlaceholders)
{
    EXPECT_EQ(Fill("nothing{7}", /*activeTier=*/1), "nothing") << "A placeholder without a value disappears.";
    EXPECT_EQ(Fill("{0", /*activeTier=*/1), "{0") << "A placeholder without an end stays as it is.";
}

TEST_F(BoostTextsTest, HeroAbilityTextCalculatesItsNumbers)
{
    constexpr int Level = 4; // x in the formulas
    EXPECT_EQ(
        Logic::GetHeroAbilityText("{0} s, {1:%} and {2:-%}", {"10", "4.5+0.5*x", "2*x+x"}, Level), "10 s, 6.5% and %12")
        << "{1:%} has its sign behind the number, {2:-%} in front of it.";
    EXPECT_EQ(Logic::GetHeroAbilityText("{0}", {"(x - 1) * 600 / 2"}, Level), "900");
}

TEST_F(BoostTextsTest, HeroAbilityTextShowsASadFaceForInvalidFormulas)
{
    constexpr int Level = 4; // x in the formulas
    const std::pair<const char*, const char*> invalidFormulas[] = {
        {"division by zero", "1/(x-4)"},
        {"missing parenthesis", "2*(x"},
        {"unknown letter", "3 y"},
        {"empty formula", ""},
    };
    for (const auto& [name, formula] : invalidFormulas)
        EXPECT_EQ(Logic::GetHeroAbilityText("{0}", {formula}, Level), ":-(") << name;
}

}
