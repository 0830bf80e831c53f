#include "Base/Json.h"
#include "Base/RepositoryFiles.h"
#include "Tools.Content/Asset.h"
#include "Tools.Content/Bundles.h"
#include "Tools.Content/Data.h"
#include "Tools.Content/Drawings.h"
#include "Tools.Content/Figures.h"
#include "Tools.Content/Pack.h"
#include "Tools.Content/Problems.h"
#include "Tools.Content/SoundFiles.h"
#include "Tools.Content/Templates.h"
#include "Tools.Content/TextFiles.h"
#include "Tools.Content/Texts.h"
#include "Tovrask.AssetBundles/AssetBundleCatalog.h"

#include <QtCore/QDateTime>
#include <QtCore/QFileInfo>
#include <QtCore/QResource>
#include <QtCore/QTemporaryDir>
#include <gtest/gtest.h>

namespace Content
{

namespace
{

using Tovrask::AssetBundles::AssetBundleCatalog;
using Tovrask::AssetBundles::AssetBundleManifest;

Asset File(const std::string& path, const std::string& text)
{
    return {.guid = path.substr(0, path.rfind('.')), .path = path, .file = "content/" + path, .text = text};
}

std::vector<Asset> SmallContent()
{
    return {
        File("startup.json", R"({"catalogIndex": {"ScreenStatesCatalog": "catalogs/ScreenStates"},
            "battleSpecificationConfig": {"OvertimeInSeconds": 1, "OvertimeSpeedup": 1}})"),
        File("catalogs/ScreenStates.json", R"({"entries": ["screens/Home"],
            "startupState": "screens/Home"})"),
        File("screens/Home.json", R"({"id": "Home",
            "uiView": "views/Home/Home"})"),
        File("catalogs/Arenas.json", R"({"entries": [{"id": "Court",
            "nameKey": "arena.court", "arenaViewConfig": "views/Home/Home", "boardViewConfig": "views/Home/Home",
            "boardSpecificationConfig": {"Width": 1, "Height": 1, "TileSize": 1}}]})"),
        File("texts/keys.json", R"({"_values": ["arena.court"]})"),
        File("texts/en.json", R"({"_values": ["Court"]})"),
        File("server/News.json", R"({"news": [{"id": "court",
            "paragraphs": ["{arena.court}<img src='/news/sprites/shared/Gem'>"]}]})"),
        File("audio/Chime.json", R"({"AudioDefinitions": [{"ClipReference": "sounds/Chime"}]})"),
        File("sounds/Chime.flac", ""),
        File("sprites/shared/Gem.svg", R"(<svg viewBox="0 0 9 9"><path fill="@main" d="M0 0H9V9Z"/></svg>)"),
        File("views/Home/Home.qml",
            "import QtQuick\nimport \"../Shared\"\nItem { property string icon: \"sprites/shared/Gem.svg\"\n"
            "property string sound: \"audio/Chime\"\nLabel { key: \"arena.court\" } }"),
        File("views/Shared/Button.qml", "import QtQuick\nItem {}"),
    };
}

std::vector<std::string> ProblemsOf(std::vector<Asset> assets)
{
    Problems problems;
    for (Asset& asset : assets)
    {
        if (asset.path.ends_with(".qml"))
            ReadTemplate(asset, problems);
        if (asset.path.ends_with(".svg"))
            CheckDrawing(asset, problems);
    }
    CheckNamesAndLinks(assets, problems);
    CheckSoundsArePlayed(assets, problems);
    Data(assets, problems).CheckObjects();
    return problems.All();
}

}

TEST(Content, NamesTheLineAndWhatWasExpectedForEveryFault)
{
    EXPECT_EQ(ProblemsOf(SmallContent()), std::vector<std::string>());

    const std::tuple<const char*, const char*, const char*, const char*> cases[] = {
        {"catalogs/ScreenStates.json", "\"startupState\": \"screens/Home\"", "\"startupState\": \"screens/Hom\"",
            "content/catalogs/ScreenStates.json:2: error: Line 2, column 29: There is no "
            "ScreenStateCatalogEntry 'screens/Hom'."},
        {"catalogs/ScreenStates.json", "\"startupState\": \"screens/Home\"", "\"startupState\": null",
            "content/catalogs/ScreenStates.json: error: Expected a \"startupState\"."},
        {"catalogs/ScreenStates.json", "[\"screens/Home\"]", "[\"catalogs/ScreenStates\"]",
            "'catalogs/ScreenStates' is a ScreenStatesCatalog, not a ScreenStateCatalogEntry."},
        {"screens/Home.json", "uiView", "uiVew", "content/screens/Home.json:2: error: Line 2"},
        {"screens/Home.json", "views/Home/Home", "views/Home/Hom",
            "content/screens/Home.json:2: error: Expected the content to have views/Home/Hom, for uiView."},
        {"screens/Home.json", "\"uiView\": \"views/Home/Home\"", "\"assets\": []",
            "content/screens/Home.json: error: Expected \"uiView\": \"views/Home/Home\"."},
        {"catalogs/Arenas.json", "[{", "[{\"id\": \"Court\"}, {",
            "Two objects in this file have the name catalogs/Arenas.Court."},
        {"catalogs/ScreenStates.json", "[\"screens/Home\"]", "[\"screens/Home\", {\"id\": \"Home\"}]",
            "Two entries have the id Home."},
        {"screens/Home.json", "\"id\": \"Home\"", "\"drawCallLimit\": 5", "Expected an \"id\""},
        {"server/News.json", "{arena.court}", "{arena.cuort}",
            "content/server/News.json:2: error: Expected the English texts to have arena.cuort."},
        {"server/News.json", "shared/Gem", "shared/Gme",
            "content/server/News.json:2: error: Expected the content to have sprites/shared/Gme."},
        {"server/News.json", "\"id\": \"court\",", "\"id\": \"court\", \"action\": \"OpenStor\",",
            "content/server/News.json:1: error: \"OpenStor\" is not a valid \"action\"."},
        {"server/News.json", "\"id\": \"court\",", "\"id\": \"court\", \"display\": \"popup\",",
            "content/server/News.json:1: error: \"popup\" is not a valid \"display\"."},
        {"server/News.json", "\"id\": \"court\",", "\"id\": \"court\", \"slug\": \"guide\",",
            "content/server/News.json:1: error: Expected the slug \"game-guide\" or none, not guide."},
        {"server/News.json", "\"id\": \"court\",",
            "\"id\": \"court\", \"action\": \"OpenStore\",\n\"value\": \"Chest\",",
            "content/server/News.json:2: error: The shop has no section \"Chest\"."},
        {"catalogs/Arenas.json", "arena.court", "arena.cuort",
            "content/catalogs/Arenas.json:2: error: Expected the English texts to have arena.cuort, for nameKey."},
        {"catalogs/Arenas.json", "\"nameKey\": \"arena.court\",", "",
            "content/catalogs/Arenas.json:1: error: Expected a value for nameKey."},
        {"catalogs/Arenas.json", "\"TileSize\": 1", "\"TileSize\": -1",
            "content/catalogs/Arenas.json:3: error: Line 3, column 79: Expected at least 0, not '-1'"},
        {"server/News.json", "\"id\": \"court\",", "\"id\": \"court\", \"value\": \"arena.cuort\",",
            "Expected the English texts to have arena.cuort, for value."},
        {"screens/Home.json", "\"id\": \"Home\"", "\"id\": \"Hom\"",
            "content/screens/Home.json: error: The file must have the same name as its \"id\", Hom."},
        {"audio/Chime.json", "}]", "}],\n\"Pitch\": {\"Min\": 2, \"Max\": 1}",
            "content/audio/Chime.json:2: error: Expected a pitch above 0, from Min to Max."},
        {"screens/Home.json", "}", "", "content/screens/Home.json:2: error: "},
        {"views/Home/Home.qml", "Gem", "gem",
            "content/views/Home/Home.qml:3: error: Expected the content to have sprites/shared/gem.svg. There is "
            "sprites/shared/Gem.svg."},
        {"views/Home/Home.qml", "audio/Chime", "", "content/audio/Chime.json: error: Nothing plays audio/Chime."},
        {"audio/Chime.json", "\"ClipReference\": \"sounds/Chime\"", "",
            "content/sounds/Chime.flac: error: Nothing plays sounds/Chime."},
        {"audio/Chime.json", "{\"ClipReference\": \"sounds/Chime\"}", "{\"ClipReference\": \"sounds/Chime\"}, {}",
            "content/audio/Chime.json: error: Expected \"AudioDefinitions\" with a \"ClipReference\" each"},
        {"texts/en.json", "Court", "Court {0}", "content/views/Home/Home.qml:5: error: Only code can show arena.court"},
        {"views/Shared/Button.qml", "Item {}", "Rectangle { color: \"#33164f\" }",
            "content/views/Shared/Button.qml:2: error: Expected a colour of the Theme (docs/kit.md), not \"#33164f\"."},
        {"views/Home/Home.qml", "../Shared", "../Share",
            "content/views/Home/Home.qml:2: error: Expected the content to have views/Share/."},
        {"sprites/shared/Gem.svg", "<path", "\n<path mask=\"url(#soft)\"",
            "content/sprites/shared/Gem.svg:2: error: Nothing in this drawing has the id \"soft\"."},
        {"sprites/shared/Gem.svg", "@main", "@mian", "Expected one of the colours @main"},
        {"sprites/shared/Gem.svg", "<path", "<filter/><path", "Qt ignores <filter>"},
        {"sprites/shared/Gem.svg", "</svg>", "", "content/sprites/shared/Gem.svg:1: error: This is no drawing"},
    };
    for (const auto& [path, right, wrong, expected] : cases)
    {
        std::vector<Asset> assets = SmallContent();
        for (Asset& asset : assets)
        {
            if (asset.path == path)
                asset.text.replace(asset.text.find(right), std::string(right).size(), wrong);
        }
        const std::vector<std::string> problems = ProblemsOf(assets);
        ASSERT_FALSE(problems.empty()) << wrong;
        EXPECT_NE(problems.front().find(expected), std::string::npos) << problems.front() << "\nexpected: " << expected;
    }

    std::vector<Asset> forgotten = SmallContent();
    forgotten.push_back(File("screens/News.json", R"({"id": "News"})"));
    EXPECT_EQ(ProblemsOf(forgotten),
        std::vector<std::string>{"content/screens/News.json: error: content/catalogs/ScreenStates.json does not list "
                                 "'screens/News', so the game would not find it."});
}

TEST(Content, AChampionIsDrawnFromItsClassAndItsOriginUnlessItHasPartsOfItsOwn)
{
    const auto part = [](const std::string& name, const std::string& shape)
    { return File("figures/" + name + ".svg", "<svg viewBox=\"0 0 9 9\">\n" + shape + "</svg>"); };
    std::vector<Asset> assets = {
        File("champions/IceKnight.json", R"({"id": "IceKnight", "class": "classes/Knight", "origin": "origins/Ice"})"),
        File("minions/Wolf.json", R"({"id": "Wolf", "class": "classes/Knight", "origin": "origins/Ice"})"),
        File("figures/Palette.json", R"({"Ice": {"main": "#0000ff"}})"),
        part("Knight/Body", "<armour fill=\"@main\"/>"),
        part("Knight/Head", "<helmet fill=\"@gold\"/>"),
        part("Ice/Face", "<face/>"),
        part("Wolf/Body", R"(<fur fill="@main" stroke="#000" stroke-width="5"/>)"),
    };
    Problems problems;
    DrawFigures(assets, problems);
    const auto drawing = [&](const std::string& guid)
    { return std::ranges::find(assets, "sprites/" + guid, &Asset::guid)->text; };
    const auto has = [](const std::string& text, const char* part) { return text.find(part) != std::string::npos; };

    EXPECT_TRUE(has(drawing("characters/IceKnightBody"), "<armour fill=\"#0000ff\"/>"));
    const std::string portrait = drawing("portraits/IceKnight");
    EXPECT_LT(portrait.find("<armour"), portrait.find("<face/>"));
    EXPECT_LT(portrait.find("<face/>"), portrait.find("<helmet")) << "the helmet covers the face";
    EXPECT_FALSE(has(drawing("characters/WolfFull"), "face"));
    EXPECT_TRUE(has(drawing("characters/WolfBodyRim"), R"(<fur fill="@main" stroke="@main" stroke-width="17"/>)"));
    EXPECT_TRUE(has(assets.front().text, "\"iconChampion\": \"sprites/portraits/IceKnight\""));
    ASSERT_FALSE(problems.IsEmpty());
    EXPECT_TRUE(has(problems.All().front(), "figures/Knight/Head.svg:2: error: The palette of Ice has no colour gold."))
        << problems.All().front();

    problems = {};
    std::vector<Asset> mistyped = {part("Ice/Bodi", ""), part("IceKnigth/Body", ""),
        File("figures/Ice/Head.svg", "<svg viewBox=\"0,0,9,9\"></svg>"),
        File("champions/IceKnight.json", R"({"id": "IceKnight", "origin": "origins/Ice"})")};
    DrawFigures(mistyped, problems);
    EXPECT_EQ(problems.All(), (std::vector<std::string>{
                                  "content/figures/Ice/Bodi.svg: error: A figure has no part with this name. Examples "
                                  "of parts are Body and Head.",
                                  "content/figures/IceKnigth/Body.svg: error: No character, class or origin is called "
                                  "IceKnigth.",
                                  "content/figures/Ice/Head.svg:1: error: Expected <svg viewBox=\"0 0 120 150\">, with "
                                  "double quotes and single spaces.",
                              }));
}

TEST(Content, AFaultInATableIsFoundWhereItsNamesStand)
{
    const std::vector<Asset> assets = {
        File("startup.json", "{}"),
        File("defaults/Leagues.json", "{\"Leagues\": [\n{\"Id\": \"Ice\"},\n{\"Id\": \"army-size-5\"}]}"),
        File("defaults/Quests.json", "{\"Quests\":\n[{\"Id\": \"Ice\"},\n{\"Id\": \"gold\"}]}"),
    };
    const std::tuple<const char*, size_t, int> cases[] = {
        {"The game cannot use Leagues[1].Id: 'army-size-5'.", 1, 3},
        {"Expected room on the path of Ice before army-size-5: more.", 1, 3},
        {"The game cannot use Quests[0].Amount: 7.", 2, 1},
        {"Expected room in Quests before gold.", 2, 3},
        {"Something else is wrong.", 0, 0},
    };
    for (const auto& [text, file, line] : cases)
        EXPECT_EQ(FindPlace(text, {&assets[0], &assets[1], &assets[2]}), std::pair(&assets[file], line)) << text;
}

TEST(Content, TextsOfAllLanguagesStandInTheOrderOfTheEnglishKeys)
{
    Problems problems;
    const std::vector<Asset> packed = PackTexts(
        {
            File("texts/de/Greetings.json", R"({"won": "{0} gewinnt", "hello": "Hallo", "bye": ""})"),
            File("texts/en/Greetings.json", R"({"hello": "Hello", "bye": "Bye"})"),
            File("texts/en/Results.json", R"({"won": "{0} wins"})"),
        },
        problems);
    ASSERT_EQ(packed.size(), 3);
    EXPECT_EQ(packed[0].guid, "texts/keys");
    EXPECT_NE(packed[0].text.find(R"(["hello","bye","won",)"), std::string::npos) << packed[0].text;
    EXPECT_NE(packed[1].text.find(R"(["Hallo","Bye","{0} gewinnt",)"), std::string::npos) << packed[1].text;
    EXPECT_NE(packed[1].text.find("\"Schweiz\""), std::string::npos)
        << "Countries have names that no author has to write.";
    EXPECT_EQ(problems.All(), std::vector<std::string>());
    EXPECT_EQ(problems.Warnings(),
        std::vector<std::string>{"content/texts/de: warning: Not translated, and shown in English: bye"});

    problems = {};
    PackTexts({File("texts/en/Battles.json", R"({"stun": "Stuns<sprite name=Stun>", "won": "{0} wins"})"),
                  File("texts/en/Results.json", R"({"won": "{0} wins"})"),
                  File("texts/fr/Results.json",
                      "{\"lost\": \"\",\n \"won\": \"gagne\",\n \"stun\": \"Étourdit<sprite name=Fear>\"}")},
        problems);
    EXPECT_EQ(problems.All(),
        std::vector<std::string>{"content/texts/en/Results.json:1: error: The text won is also in another file."});
    EXPECT_EQ(problems.Warnings(),
        (std::vector<std::string>{
            "content/texts/fr/Results.json:1: warning: There is no English text with the key lost.",
            "content/texts/fr/Results.json:2: warning: Expected the same placeholders as in English: \"{0} wins\".",
            "content/texts/fr/Results.json:3: warning: Expected the same placeholders as in English: "
            "\"Stuns<sprite name=Stun>\".",
            "content/texts/fr: warning: Not translated, and shown in English: stun, won",
        }));
}

// Only .ci/weekly runs this test. The build only warns about a missing translation, and the game shows the text in
// English.
TEST(Content, DISABLED_EveryTextIsTranslatedBeforeARelease)
{
    Problems problems;
    ReadContent(Base::FindInRepository("content").string(), problems);
    EXPECT_EQ(problems.Warnings(), std::vector<std::string>());
}

struct ContentBundlesTest : testing::Test
{
    const QTemporaryDir folder;

    void Pack(std::vector<Asset> assets) const
    {
        Problems problems;
        for (Asset& asset : assets)
        {
            if (asset.path.ends_with(".qml"))
                ReadTemplate(asset, problems);
        }
        WriteBundles(assets, Path("LocalBundles").toStdString(), Path("work").toStdString());
    }

    QString Path(const char* path) const { return folder.filePath(path); }
    QString HomeBundle() const { return Path("LocalBundles/android/screens-home.bundle"); }

    QDateTime TimeStampInHomeBundle() const
    {
        EXPECT_TRUE(QResource::registerResource(HomeBundle(), "/contentTest"));
        const QDateTime stamp = QFileInfo(":/contentTest/views/Home/Home.qml").lastModified();
        QResource::unregisterResource(HomeBundle(), "/contentTest");
        return stamp;
    }
};

TEST_F(ContentBundlesTest, TheGameFindsAssetsAndWhatTheirBundlesNeed)
{
    Pack(SmallContent());
    const auto catalog = Base::ReadJson<AssetBundleCatalog>(ReadFile(Path("LocalBundles/catalog.json").toStdString()));
    EXPECT_EQ(catalog->GetBundleNameForAsset("views/Home/Home"), "screens-home");
    EXPECT_EQ(catalog->GetBundleNameForAsset("catalogs/ScreenStates"), "data");
    EXPECT_THROW(catalog->GetBundleNameForAsset("views/Home/Hom"), Base::ArgumentException);

    const QString manifestBundle = Path("LocalBundles/android/android.bundle");
    ASSERT_TRUE(QResource::registerResource(manifestBundle, "/contentTest"));
    const std::string text = QResource(":/contentTest/AssetBundleManifest.json").uncompressedData().toStdString();
    QResource::unregisterResource(manifestBundle, "/contentTest");
    EXPECT_EQ(Base::ReadJson<AssetBundleManifest>(text)->GetAllDependencies("screens-home"),
        (std::vector<std::string>{"data", "screens-screensshared", "sprites-shared"}));
}

// Qt's disk cache returns an outdated template if the time stamp in the bundle stays the same.
TEST_F(ContentBundlesTest, TimeStampsChangeWithTheContentAndOnlyThen)
{
    Pack(SmallContent());
    const QDateTime written = QFileInfo(HomeBundle()).lastModified();
    const QDateTime stamp = TimeStampInHomeBundle();

    std::vector<Asset> changed = SmallContent();
    changed[0].text += " ";
    Pack(changed);
    EXPECT_EQ(QFileInfo(HomeBundle()).lastModified(), written) << "only another bundle has changed";

    std::ranges::find(changed, "views/Home/Home.qml", &Asset::path)->text += "// changed";
    Pack(changed);
    EXPECT_NE(TimeStampInHomeBundle(), stamp);

    Pack(SmallContent());
    EXPECT_EQ(TimeStampInHomeBundle(), stamp);
}

}
