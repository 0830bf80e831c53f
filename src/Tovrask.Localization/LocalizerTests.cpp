#include "Tovrask.Localization/Localizer.h"

#include "Host/Testing/HostTest.h"
#include "Host/Testing/MemoryBundles.h"
#include "Tovrask.AssetBundles/AssetStore.h"
#include "Tovrask.AssetBundles/BundleResources.h"
#include "Tovrask.Localization/LanguageCodes.h"
#include "Tovrask.Localization/LocalizationAsset.h"
#include "Tovrask.Localization/TranslationTables.h"

namespace Tovrask::Localization
{

TEST(LanguageCodes, DeviceLanguageSelectsASupportedLanguage)
{
    const std::tuple<const char*, const char*, const char*> cases[] = {
        {"unknown: the default", "", "en"},
        {"only spaces", "  ", "en"},
        {"upper case, with a line break", " DE\n", "de"},
        {"with a country", "pt-BR", "pt"},
        {"with a country and an encoding", "ru_RU.UTF-8", "ru"},
        {"simplified Chinese", "zh-CN", "zh"},
        {"traditional Chinese, which the game does not support", "zh_TW", "en"},
        {"Chinese in Macau always counts as traditional", "zh-Hans-MO", "en"},
        {"Arabic, which the game does not support", "ar", "en"},
    };
    for (const auto& [name, deviceLanguage, expected] : cases)
        EXPECT_EQ(LanguageCodes::Parse(deviceLanguage), expected) << name;
}

constexpr AssetBundles::AssetKind kinds[] = {AssetBundles::KindOf<LocalizationAsset>("texts/")};

struct LocalizerTest : Host::Testing::HostTest
{
    LocalizerTest()
    {
        packed.files["LocalBundles/catalog.json"] = R"({"bundles": [{"id": 1, "name": "texts"}], "assets": [
            {"guid": "texts/keys", "extension": ".json", "bundle": 1},
            {"guid": "texts/en", "extension": ".json", "bundle": 1},
            {"guid": "texts/de", "extension": ".json", "bundle": 1},
            {"guid": "texts/fr", "extension": ".json", "bundle": 1}]})";
        Bundle("android")["AssetBundleManifest.json"] = R"({"bundles": [{"name": "texts"}]})";
        Bundle("texts") = {
            {"texts/keys.json", R"({"_values": ["hello", "price", "broken", "none"]})"},
            {"texts/en.json", R"({"_values": ["Hello", "{0:N0} coins for {1}", "{0} of {1", ""]})"},
            {"texts/de.json", R"({"_values": ["Hallo", "", "", ""]})"},
            {"texts/fr.json", R"({"_values": ["too short"]})"},
        };
        config.localizationKeys = AssetReference("texts/keys");
        config.englishTranslations = AssetReference("texts/en");
        config.germanTranslations = AssetReference("texts/de");
        config.frenchTranslations = AssetReference("texts/fr");
    }

    std::map<std::string, std::string, std::less<>>& Bundle(const std::string& name)
    {
        return bundles.bundles[packed.FullPath("LocalBundles/android/" + name + ".bundle")].files;
    }

    Host::Testing::MemoryFiles packed;
    Host::Testing::MemoryBundles bundles;
    TranslationsConfig config;
};

TEST_F(LocalizerTest, MissingTextIsReplacedByEnglishOrItsKey)
{
    Culture::SetCurrent({});
    AssetBundles::BundleResources resources(bundles, packed, kinds);
    const Localizer texts(config, "de-AT");
    EXPECT_EQ(texts.Language(), "de");
    EXPECT_EQ(texts.GetText("hello"), "Hallo");
    EXPECT_EQ(texts.GetText("price", 2500, "Ann"), "2,500 coins for Ann") << "There is no German text.";
    EXPECT_EQ(texts.GetText("price"), "{0:N0} coins for {1}") << "Without values, the placeholders stay.";
    EXPECT_EQ(texts.GetText("none"), "none") << "There is no text in any language.";
    EXPECT_EQ(texts.GetText("unknown", 1, "x"), "unknown (1, x)") << "There is no such key.";
}

TEST_F(LocalizerTest, TextWithABrokenPlaceholderIsShownAndReportedOnce)
{
    AssetBundles::BundleResources resources(bundles, packed, kinds);
    const Localizer texts(config, "en");
    EXPECT_EQ(texts.GetText("broken", 1, 2), "{0} of {1");
    EXPECT_EQ(texts.GetText("broken", 2, 2), "{0} of {1");
    EXPECT_NE(TakeReport().find("{0} of {1"), std::string::npos);
    EXPECT_EQ(TakeReport(), "") << "The second use is not reported again.";
}

TEST_F(LocalizerTest, KeepsItsLanguageIfAnotherIsBroken)
{
    AssetBundles::BundleResources resources(bundles, packed, kinds);
    Localizer texts(config, "fr");
    EXPECT_NE(TakeReport().find("Number of keys"), std::string::npos) << "Most French texts are missing.";
    EXPECT_EQ(texts.GetText("hello"), "Hello") << "The game starts in English.";

    int changes = 0;
    texts.OnLanguageChanged.Add([&] { changes++; });
    texts.ChangeLanguage("de");
    for (int i = 0; i < 2; i++)
        EXPECT_THROW(texts.ChangeLanguage("fr"), ArgumentOutOfRangeException);
    EXPECT_EQ(texts.GetText("hello"), "Hallo");
    texts.ChangeLanguage("DE"); // no change
    EXPECT_EQ(changes, 1);
}

TEST_F(LocalizerTest, PreferencesReplaceTheLanguageOfTheDevice)
{
    platform.preferences.Open("PlayerPrefs").Set("LocalizationManager.OverriddenLanguage", "de");
    AssetBundles::BundleResources resources(bundles, packed, kinds);
    EXPECT_EQ(Localizer(config, "en").Language(), "de");
}

TEST_F(LocalizerTest, UsesTextsThatWorkersHaveLoaded)
{
    AssetBundles::BundleResources resources(bundles, packed, kinds);
    const auto tables = LoadTablesAsync(config, "de");
    Wait(tables);
    Bundle("texts").clear(); // Now the files cannot be read again.
    EXPECT_EQ(Localizer(config, "de").GetText("hello"), "Hallo");
}

TEST_F(LocalizerTest, WorkersSkipAMissingLanguage)
{
    AssetBundles::BundleResources resources(bundles, packed, kinds);
    const auto tables = LoadTablesAsync(config, "es");
    Wait(tables);
    EXPECT_EQ(tables.Result().size(), 2u) << "The keys and the English texts are there, but no Spanish texts.";
}

}
