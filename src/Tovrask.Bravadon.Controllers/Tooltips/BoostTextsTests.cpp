#include "Tovrask.Bravadon.Logic/PowerLevel/BoostTexts.h"

#include "Tovrask.Bravadon.Config/PowerLevel/StatTextConfigs.h"
#include "Tovrask.Bravadon.Controllers/Testing/BattleOnStage.h"
#include "Tovrask.Bravadon.Data/PowerLevel/TooltipLocalizationData.h"
#include "Tovrask.Bravadon.Logic/Characters/HeroAbilityTexts.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Controllers
{

TEST(BoostTexts, ShowTheValuesOfAllTiersAndLiftTheReachedOne)
{
    Culture::SetCurrent({});
    const BattleOnStage stage;
    Config::BoostStatsConfig stats;
    stats.boostStats = {{.statBatch = {5, 7.5f, -1}, .colorBatch = true}, {.statBatch = {3}}};
    const std::string low = "<size=110%><color=#111111>";
    const std::string high = "<size=110%><color=#FFFFFF>";
    const std::string end = "</color></size>";
    const std::tuple<const char*, int, std::string> cases[] = {
        {"{0} / {1} in {2} s", 0, low + "5" + end + " / " + low + "7.5" + end + " in 3 s"},
        {"{0:%} / {1:%}", 1, high + "5%" + end + " / " + low + "7.5%" + end},
        {"{1}, beyond the last tier", 3, high + "7.5" + end + ", beyond the last tier"},
        {"{7}nobody knows", 1, "nobody knows"},
        {"{0", 1, "{0"},
    };
    for (const auto& [text, tier, expected] : cases)
    {
        const std::string filled = Logic::GetLocalisedTooltipDescription({
            .BoostStatsConfig = &stats,
            .ActiveTier = tier,
            .ActiveTextHexColor = "FFFFFF",
            .InactiveTextHexColor = "111111",
            .TextSizeNumber = 110,
            .LocalizationKey = text, // An unknown key is returned as the text.
        });
        EXPECT_EQ(filled, expected);
    }
}

TEST(HeroAbilityTexts, GrowWithTheLevel)
{
    Culture::SetCurrent({});
    const BattleOnStage stage;
    EXPECT_EQ(
        Logic::GetHeroAbilityText("{0} s, {1:%} and {2:-%}", {"10", "4.5+0.5*x", "2*x+x"}, 4), "10 s, 6.5% and %12");
    EXPECT_EQ(Logic::GetHeroAbilityText("{0}", {"(x - 1) * 600 / 2"}, 4), "900");
    for (const char* formula : {"1/(x-4)", "2*(x", "3 y", ""})
        EXPECT_EQ(Logic::GetHeroAbilityText("{0}", {formula}, 4), ":-(") << formula;
}

}
