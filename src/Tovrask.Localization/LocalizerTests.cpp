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

TEST(LanguageCodes, TakeWhateverADeviceSays)
{
    const std::pair<const char*, const char*> cases[] = {
        {"", "en"},
        {"  ", "en"},
        {" DE\n", "de"},
        {"pt-BR", "pt"},
        {"ru_RU.UTF-8", "ru"},
        {"zh-CN", "zh"},
        {"zh-Hans-MO", "en"},
        {"zh_TW", "en"},
        {"ar", "en"},
    };
    for (const auto& [raw, expected] : cases)
        EXPECT_EQ(LanguageCodes::Parse(raw), expected) << raw;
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

TEST_F(LocalizerTest, FindsTheTextOfTheLanguageThenTheEnglishOneThenTheKey)
{
    Culture::SetCurrent({});
    AssetBundles::BundleResources resources(bundles, packed, kinds);
    const Localizer texts(config, "de-AT");
    EXPECT_EQ(texts.Language(), "de");
    EXPECT_EQ(texts.GetText("hello"), "Hallo");
    EXPECT_EQ(texts.GetText("price", 2500, "Ann"), "2,500 coins for Ann");
    EXPECT_EQ(texts.GetText("price"), "{0:N0} coins for {1}");
    EXPECT_EQ(texts.GetText("none"), "none");
    EXPECT_EQ(texts.GetText("unknown", 1, "x"), "unknown (1, x)");
}

TEST_F(LocalizerTest, AWrongPlaceholderIsReportedOnceAndTheTextShownAsItIs)
{
    AssetBundles::BundleResources resources(bundles, packed, kinds);
    const Localizer texts(config, "en");
    EXPECT_EQ(texts.GetText("broken", 1, 2), "{0} of {1");
    EXPECT_EQ(texts.GetText("broken", 2, 2), "{0} of {1");
    EXPECT_NE(TakeReport().find("{0} of {1"), std::string::npos);
}

TEST_F(LocalizerTest, KeepsItsTextsWhenAnotherLanguageCannotBeLoaded)
{
    AssetBundles::BundleResources resources(bundles, packed, kinds);
    Localizer texts(config, "fr");
    EXPECT_NE(TakeReport().find("Number of keys"), std::string::npos);
    EXPECT_EQ(texts.GetText("hello"), "Hello");

    int changes = 0;
    texts.OnLanguageChanged.Add([&] { changes++; });
    texts.ChangeLanguage("de");
    for (int i = 0; i < 2; i++)
        EXPECT_THROW(texts.ChangeLanguage("fr"), ArgumentOutOfRangeException);
    texts.ChangeLanguage("DE");
    EXPECT_EQ(texts.GetText("hello"), "Hallo");
    EXPECT_EQ(changes, 1);
}

TEST_F(LocalizerTest, ThePreferencesMayNameAnotherLanguage)
{
    platform.preferences.Open("PlayerPrefs").Set("LocalizationManager.OverriddenLanguage", "de");
    AssetBundles::BundleResources resources(bundles, packed, kinds);
    EXPECT_EQ(Localizer(config, "en").Language(), "de");
}

TEST_F(LocalizerTest, ReadsNothingThatWorkersHaveLoadedForIt)
{
    AssetBundles::BundleResources resources(bundles, packed, kinds);
    const auto withoutSpanish = LoadTablesAsync(config, "es");
    const auto tables = LoadTablesAsync(config, "de");
    Wait(withoutSpanish);
    Wait(tables);
    EXPECT_EQ(withoutSpanish.Result().size(), 2u);

    Bundle("texts").clear();
    EXPECT_EQ(Localizer(config, "de").GetText("hello"), "Hallo");
}

}
