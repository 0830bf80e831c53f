#include "Tovrask.Bravadon.Logic/Profile/CountryFlagHelper.h"

#include "Base/Json.h"
#include "Host/Text/RichText.h"
#include "Host/Text/TextSettings.h"
#include "Tovrask.Bravadon.BackendConfigs/Profile/CountryFlagsConfig.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Logic
{

TEST(CountryFlags, HideWhatTheChosenFlagOrTheRealCountryForbids)
{
    const std::tuple<const char*, const char*, bool> cases[] = {
        {"all flags are off", R"({"e": false})", false},
        {"without exceptions", R"({"e": true})", true},
        {"hidden in all countries", R"({"e": true, "gb": ["X"]})", false},
        {"hidden in the real country", R"({"e": true, "ex": [{"uf": "B", "bf": ["X"]}]})", false},
        {"hidden elsewhere", R"({"e": true, "ex": [{"uf": "C", "bf": ["X"]}]})", true},
        {"an entry without flags decides", R"({"e": true, "ex": [{"uf": "A"}, {"uf": "A", "bf": ["X"]}]})", true},
        {"an entry with other flags does not decide",
            R"({"e": true, "ex": [{"uf": "A", "bf": ["Y"]}, {"uf": "A", "bf": ["X"]}]})", false},
    };
    for (const auto& [name, config, isAllowed] : cases)
    {
        const auto rules = ReadJson<BackendConfigs::CountryFlagsConfig>(config);
        EXPECT_EQ(CountryFlagHelper(*rules, "A", "B").IsFlagAllowed("X"), isAllowed) << name;
    }
}

TEST(CountryFlags, TagsInANameAreOnlyText)
{
    const BackendConfigs::CountryFlagsConfig rules;
    const std::string name =
        CountryFlagHelper(rules, "", "").TryGetNicknameWithFlag("<size=900>Ann<br><sprite name=x>", "");
    const std::vector<Host::TextRun> runs = Host::ParseRichText(name, 20, {});
    ASSERT_EQ(runs.size(), 1u);
    EXPECT_EQ(runs[0].text, name);
}

}
