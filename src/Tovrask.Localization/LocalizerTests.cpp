#include "Tovrask.Localization/Localizer.h"

#include "Host/Log.h"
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

struct TranslatedText
{
    std::string key;
    std::string english;
    std::string german; // If this is empty, there is no German text.
};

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
        config.localizationKeys = AssetReference("texts/keys");
        config.englishTranslations = AssetReference("texts/en");
        config.germanTranslations = AssetReference("texts/de");
        config.frenchTranslations = AssetReference("texts/fr");
        resources.emplace(bundles, packed, kinds);
    }

    std::map<std::string, std::string, std::less<>>& Bundle(const std::string& name)
    {
        return bundles.bundles[packed.FullPath("LocalBundles/android/" + name + ".bundle")].files;
    }

    void SetTexts(const std::vector<TranslatedText>& texts)
    {
        List<std::string> keys, english, german;
        for (const TranslatedText& text : texts)
        {
            keys.Add(text.key);
            english.Add(text.english);
            german.Add(text.german);
        }
        WriteFile("keys", keys);
        WriteFile("en", english);
        WriteFile("de", german);
    }

    void WriteFile(const std::string& name, const List<std::string>& values)
    {
        Bundle("texts")["texts/" + name + ".json"] = R"({"_values": )" + WriteJson(values) + "}";
    }

    Host::Testing::MemoryFiles packed;
    Host::Testing::MemoryBundles bundles;
    std::optional<AssetBundles::BundleResources> resources;
    TranslationsConfig config;
};

TEST_F(LocalizerTest, MissingTextIsReplacedByEnglishOrItsKey)
{
    SetTexts({
        {.key = "hello", .english = "Hello", .german = "Hallo"},
        {.key = "welcome", .english = "Welcome, {0}", .german = ""},
        {.key = "none", .english = "", .german = ""},
    });
    const Localizer texts(config, "de");
    EXPECT_EQ(texts.GetText("hello"), "Hallo");
    EXPECT_EQ(texts.GetText("welcome", "Ann"), "Welcome, Ann");
    EXPECT_EQ(texts.GetText("none"), "none");
    EXPECT_EQ(texts.GetText("unknown", 1, "x"), "unknown (1, x)") << "There is no such key.";
}

TEST_F(LocalizerTest, EachLocalizerWarnsOnceAboutAMissingText)
{
    int warnings = 0;
    const Host::LogListener log([&](const Host::LogMessage&) { ++warnings; });
    SetTexts({});
    for (int game = 1; game <= 2; ++game)
    {
        const Localizer texts(config, "en");
        texts.GetText("unknown");
        texts.GetText("unknown");
        EXPECT_EQ(warnings, game);
    }
}

TEST_F(LocalizerTest, ValuesReplaceThePlaceholders)
{
    Culture::SetCurrent({});
    SetTexts({{.key = "price", .english = "{0:N0} coins for {1}", .german = ""}});
    const Localizer texts(config, "en");
    EXPECT_EQ(texts.GetText("price", 2500, "Ann"), "2,500 coins for Ann");
    EXPECT_EQ(texts.GetText("price"), "{0:N0} coins for {1}") << "Without values, the placeholders stay.";
}

TEST_F(LocalizerTest, StartsInTheLanguageOfTheDevice)
{
    SetTexts({{.key = "hello", .english = "Hello", .german = "Hallo"}});
    EXPECT_EQ(Localizer(config, /*deviceLanguage=*/"de-AT").Language(), "de") << "Austrian German";
}

TEST_F(LocalizerTest, TextWithABrokenPlaceholderIsShownAndReportedOnce)
{
    SetTexts({{.key = "broken", .english = "{0} of {1", .german = ""}});
    const Localizer texts(config, "en");
    EXPECT_EQ(texts.GetText("broken", 1, 2), "{0} of {1");
    EXPECT_EQ(texts.GetText("broken", 2, 2), "{0} of {1");
    EXPECT_NE(TakeReport().find("{0} of {1"), std::string::npos);
    EXPECT_EQ(TakeReport(), "") << "The second use is not reported again.";
}

TEST_F(LocalizerTest, StartsInEnglishIfTheLanguageIsBroken)
{
    SetTexts({{.key = "hello", .english = "Hello", .german = "Hallo"}});
    WriteFile("fr", {}); // The French text is missing.
    const Localizer texts(config, "fr");
    EXPECT_NE(TakeReport().find("Number of keys"), std::string::npos);
    EXPECT_EQ(texts.Language(), "en");
    EXPECT_EQ(texts.GetText("hello"), "Hello");
}

TEST_F(LocalizerTest, KeepsItsLanguageIfAnotherIsBroken)
{
    SetTexts({{.key = "hello", .english = "Hello", .german = "Hallo"}});
    WriteFile("fr", {}); // The French text is missing.
    Localizer texts(config, "en");
    texts.ChangeLanguage("de");
    EXPECT_THROW(texts.ChangeLanguage("fr"), ArgumentOutOfRangeException);
    EXPECT_THROW(texts.ChangeLanguage("fr"), ArgumentOutOfRangeException) << "A second attempt must fail, too.";
    EXPECT_EQ(texts.GetText("hello"), "Hallo");
}

TEST_F(LocalizerTest, ReportsOnlyRealChangesOfTheLanguage)
{
    SetTexts({{.key = "hello", .english = "Hello", .german = "Hallo"}});
    WriteFile("fr", {}); // The French text is missing.
    Localizer texts(config, "en");
    int changes = 0;
    texts.OnLanguageChanged.Add([&] { changes++; });
    texts.ChangeLanguage("de");
    EXPECT_EQ(changes, 1);

    texts.ChangeLanguage("DE"); // This is already the language.
    EXPECT_THROW(texts.ChangeLanguage("fr"), ArgumentOutOfRangeException);
    EXPECT_EQ(changes, 1);
}

TEST_F(LocalizerTest, PreferencesReplaceTheLanguageOfTheDevice)
{
    SetTexts({{.key = "hello", .english = "Hello", .german = "Hallo"}});
    platform.preferences.Open("PlayerPrefs").Set("LocalizationManager.OverriddenLanguage", "de");
    EXPECT_EQ(Localizer(config, /*deviceLanguage=*/"en").Language(), "de");
}

TEST_F(LocalizerTest, UsesTextsThatWorkersHaveLoaded)
{
    SetTexts({{.key = "hello", .english = "Hello", .german = "Hallo"}});
    const auto tables = LoadTablesAsync(config, "de"); // The localizer finds these tables as long as they exist.
    Wait(tables);
    Bundle("texts").clear(); // Now the files cannot be read again.
    EXPECT_EQ(Localizer(config, "de").GetText("hello"), "Hallo");
}

TEST_F(LocalizerTest, WorkersSkipAMissingLanguage)
{
    SetTexts({{.key = "hello", .english = "Hello", .german = "Hallo"}});
    const auto tables = LoadTablesAsync(config, "es");
    Wait(tables);
    EXPECT_EQ(tables.Result().size(), 2u) << "The keys and the English texts are there, but no Spanish texts.";
}

}
