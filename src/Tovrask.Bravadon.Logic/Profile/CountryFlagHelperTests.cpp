#include "Tovrask.Bravadon.Logic/Profile/CountryFlagHelper.h"

#include "Base/Json.h"
#include "Host/Text/RichText.h"
#include "Host/Text/TextSettings.h"
#include "Tovrask.Bravadon.BackendConfigs/Profile/CountryFlagsConfig.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Logic
{

// The player has chosen the flag "chosen" and lives in the country "home".
TEST(CountryFlags, SomeCountriesHideCertainFlags)
{
    const std::tuple<const char*, const char*, bool> cases[] = {
        {"all flags are off", R"({"Enabled": false})", false},
        {"no flag is hidden", R"({"Enabled": true})", true},
        {"hidden everywhere", R"({"Enabled": true, "GlobalBannedFlags": ["pirate"]})", false},
        {"hidden where the player lives",
            R"({"Enabled": true, "Exceptions": [{"UserFlag": "home", "BannedFlags": ["pirate"]}]})", false},
        {"hidden in another country",
            R"({"Enabled": true, "Exceptions": [{"UserFlag": "abroad", "BannedFlags": ["pirate"]}]})", true},
        {"an earlier entry allows all flags",
            R"({"Enabled": true, "Exceptions": [
                {"UserFlag": "chosen"}, {"UserFlag": "chosen", "BannedFlags": ["pirate"]}]})",
            true},
        {"an earlier entry hides another flag",
            R"({"Enabled": true, "Exceptions": [
                {"UserFlag": "chosen", "BannedFlags": ["other"]}, {"UserFlag": "chosen", "BannedFlags": ["pirate"]}]})",
            false},
    };
    for (const auto& [name, json, isAllowed] : cases)
    {
        const auto config = ReadJson<BackendConfigs::CountryFlagsConfig>(json, {.memberNames = true});
        EXPECT_EQ(CountryFlagHelper(*config, "chosen", "home").IsFlagAllowed("pirate"), isAllowed) << name;
    }
}

TEST(CountryFlags, TagsInANameAreOnlyText)
{
    const BackendConfigs::CountryFlagsConfig config;
    const CountryFlagHelper flags(config, /*playerSelectedFlag=*/"", /*playerOverrideCountryCode=*/"");
    const std::string name = flags.TryGetNicknameWithFlag("<size=900>Ann<br><sprite name=x>", /*flag=*/"");
    const std::vector<Host::TextRun> runs = Host::ParseRichText(name, /*baseSize=*/20, {});
    EXPECT_NE(name.find("size=900"), name.npos) << "The player still sees the whole name.";
    ASSERT_EQ(runs.size(), 1u);
    EXPECT_EQ(runs[0].text, name);
}

}
