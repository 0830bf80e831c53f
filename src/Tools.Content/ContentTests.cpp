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

// A part of a figure, such as "Knight/Body".
Asset FigurePart(const std::string& name, const std::string& shape)
{
    return File("figures/" + name + ".svg", "<svg viewBox=\"0 0 9 9\">\n" + shape + "</svg>");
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

// A mistake that an author could make in SmallContent.
struct Mistake
{
    const char* file;
    const char* text; // in the file
    const char* replacement;
    const char* problem; // a part of the expected message
};

void ExpectProblems(std::initializer_list<Mistake> mistakes)
{
    ASSERT_EQ(ProblemsOf(SmallContent()), std::vector<std::string>()) << "There are no other mistakes.";
    for (const auto& [file, text, replacement, problem] : mistakes)
    {
        std::vector<Asset> assets = SmallContent();
        std::string& content = std::ranges::find(assets, file, &Asset::path)->text;
        content.replace(content.find(text), std::string(text).size(), replacement);
        const std::vector<std::string> problems = ProblemsOf(assets);
        ASSERT_FALSE(problems.empty()) << problem;
        EXPECT_NE(problems.front().find(problem), std::string::npos) << problems.front() << "\nexpected: " << problem;
    }
}

void ExpectPart(const std::vector<Asset>& assets, const char* guid, const char* part)
{
    const auto asset = std::ranges::find(assets, guid, &Asset::guid);
    ASSERT_NE(asset, assets.end()) << guid;
    EXPECT_NE(asset->text.find(part), std::string::npos) << asset->text;
}

}

TEST(Content, MistakesInScreensAreReported)
{
    ExpectProblems({
        // file, text in the file, its replacement, and a part of the expected message
        {"screens/Home.json", "uiView", "uiVew", "content/screens/Home.json:2: error: Line 2"},
        {"screens/Home.json", "views/Home/Home", "views/Home/Hom",
            "content/screens/Home.json:2: error: Expected the content to have views/Home/Hom, for uiView."},
        {"screens/Home.json", R"("uiView": "views/Home/Home")", R"("assets": [])",
            R"(content/screens/Home.json: error: Expected "uiView": "views/Home/Home".)"},
        {"screens/Home.json", R"("id": "Home")", R"("drawCallLimit": 5)", R"(Expected an "id")"},
        {"screens/Home.json", R"("id": "Home")", R"("id": "Hom")",
            R"(content/screens/Home.json: error: The file must have the same name as its "id", Hom.)"},
        {"screens/Home.json", "}", "", "content/screens/Home.json:2: error: "},
    });
}

TEST(Content, MistakesInTheListOfScreensAreReported)
{
    ExpectProblems({
        // file, text in the file, its replacement, and a part of the expected message
        {"catalogs/ScreenStates.json", R"("startupState": "screens/Home")", "\"startupState\":\n  \"screens/Hom\"",
            "content/catalogs/ScreenStates.json:3: error: Line 3, column 3: There is no "
            "ScreenStateCatalogEntry 'screens/Hom'."},
        {"catalogs/ScreenStates.json", R"("startupState": "screens/Home")", R"("startupState": null)",
            R"(content/catalogs/ScreenStates.json: error: Expected a "startupState".)"},
        {"catalogs/ScreenStates.json", R"(["screens/Home"])", R"(["catalogs/ScreenStates"])",
            "'catalogs/ScreenStates' has the type ScreenStatesCatalog, not ScreenStateCatalogEntry."},
        {"catalogs/ScreenStates.json", R"(["screens/Home"])", R"(["screens/Home", {"id": "Home"}])",
            "Two entries have the id Home."},
    });
}

TEST(Content, MistakesInArenasAreReported)
{
    ExpectProblems({
        // file, text in the file, its replacement, and a part of the expected message
        {"catalogs/Arenas.json", "[{", R"([{"id": "Court"}, {)",
            "Two objects in this file have the name catalogs/Arenas.Court."},
        {"catalogs/Arenas.json", "arena.court", "arena.cuort",
            "content/catalogs/Arenas.json:2: error: Expected the English texts to have arena.cuort, for nameKey."},
        {"catalogs/Arenas.json", R"("nameKey": "arena.court",)", "",
            "content/catalogs/Arenas.json:1: error: Expected a value for nameKey."},
        {"catalogs/Arenas.json", R"("TileSize": 1)", "\"TileSize\":\n  -1",
            "content/catalogs/Arenas.json:4: error: Line 4, column 3: Expected at least 0, not '-1'"},
    });
}

TEST(Content, MistakesInNewsAreReported)
{
    ExpectProblems({
        // file, text in the file, its replacement, and a part of the expected message
        {"server/News.json", "{arena.court}", "{arena.cuort}",
            "content/server/News.json:2: error: Expected the English texts to have arena.cuort."},
        {"server/News.json", "shared/Gem", "shared/Gme",
            "content/server/News.json:2: error: Expected the content to have sprites/shared/Gme."},
        {"server/News.json", R"("id": "court",)", R"("id": "court", "action": "OpenStor",)",
            R"(content/server/News.json:1: error: "OpenStor" is not a valid "action".)"},
        {"server/News.json", R"("id": "court",)", R"("id": "court", "display": "popup",)",
            R"(content/server/News.json:1: error: "popup" is not a valid "display".)"},
        {"server/News.json", R"("id": "court",)", R"("id": "court", "slug": "guide",)",
            R"(content/server/News.json:1: error: Expected the slug "game-guide" or none, not guide.)"},
        {"server/News.json", R"("id": "court",)",
            "\"id\": \"court\", \"action\": \"OpenStore\",\n\"value\": \"Chest\",",
            R"(content/server/News.json:2: error: The shop has no section "Chest".)"},
        {"server/News.json", R"("id": "court",)", R"("id": "court", "value": "arena.cuort",)",
            "Expected the English texts to have arena.cuort, for value."},
    });
}

TEST(Content, MistakesInSoundsAreReported)
{
    ExpectProblems({
        // file, text in the file, its replacement, and a part of the expected message
        {"audio/Chime.json", "}]", "}],\n\"Pitch\": {\"Min\": 2, \"Max\": 1}",
            "content/audio/Chime.json:2: error: Expected a pitch above 0, from Min to Max."},
        {"audio/Chime.json", R"("ClipReference": "sounds/Chime")", "",
            "content/sounds/Chime.flac: error: Nothing plays sounds/Chime."},
        {"audio/Chime.json", R"({"ClipReference": "sounds/Chime"})", R"({"ClipReference": "sounds/Chime"}, {})",
            R"(content/audio/Chime.json: error: Expected "AudioDefinitions" with a "ClipReference" each)"},
    });
}

TEST(Content, MistakesInTemplatesAreReported)
{
    ExpectProblems({
        // file, text in the file, its replacement, and a part of the expected message
        {"views/Home/Home.qml", "Gem", "gem",
            "content/views/Home/Home.qml:3: error: Expected the content to have sprites/shared/gem.svg. There is "
            "sprites/shared/Gem.svg."},
        {"views/Home/Home.qml", "audio/Chime", "", "content/audio/Chime.json: error: Nothing plays audio/Chime."},
        {"views/Home/Home.qml", "../Shared", "../Share",
            "content/views/Home/Home.qml:2: error: Expected the content to have views/Share/."},
        {"views/Shared/Button.qml", "Item {}", R"(Rectangle { color: "#33164f" })",
            R"(content/views/Shared/Button.qml:2: error: Expected a colour of the Theme (docs/kit.md), not "#33164f".)"},
        {"texts/en.json", "Court", "Court {0}", "content/views/Home/Home.qml:5: error: Only code can show arena.court"},
    });
}

TEST(Content, MistakesInDrawingsAreReported)
{
    ExpectProblems({
        // file, text in the file, its replacement, and a part of the expected message
        {"sprites/shared/Gem.svg", "<path", "\n<path mask=\"url(#soft)\"",
            R"(content/sprites/shared/Gem.svg:2: error: Nothing in this drawing has the id "soft".)"},
        {"sprites/shared/Gem.svg", "@main", "@mian", "Expected one of the colours @main"},
        {"sprites/shared/Gem.svg", "<path", "<filter/><path", "Qt ignores <filter>"},
        {"sprites/shared/Gem.svg", "</svg>", "", "content/sprites/shared/Gem.svg:1: error: This is no drawing"},
    });
}

TEST(Content, CatalogMustListItsEntries)
{
    std::vector<Asset> assets = SmallContent();
    assets.push_back(File("screens/News.json", R"({"id": "News"})"));
    EXPECT_EQ(ProblemsOf(assets),
        std::vector<std::string>{"content/screens/News.json: error: content/catalogs/ScreenStates.json does not list "
                                 "'screens/News', so the game would not find it."});
}

struct FiguresTest : testing::Test
{
    std::vector<Asset> assets = {
        File("champions/IceKnight.json", R"({"id": "IceKnight", "class": "classes/Knight", "origin": "origins/Ice"})"),
        File("minions/Wolf.json", R"({"id": "Wolf", "class": "classes/Knight", "origin": "origins/Ice",
            "championDetailsViewConfig": "championDetails/Wolf"})"),
        File("figures/Palette.json", R"({"Ice": {"main": "#0000ff"}})"),
        FigurePart("Knight/Body", R"(<armour fill="@main"/>)"),
        FigurePart("Knight/Head", "<helmet/>"),
        FigurePart("Ice/Face", "<face/>"),
        FigurePart("Wolf/Body", R"(<fur fill="@main" stroke="#000" stroke-width="5"/>)"),
    };

    FiguresTest()
    {
        Problems problems;
        DrawFigures(assets, problems);
        EXPECT_EQ(problems.All(), std::vector<std::string>());
    }

    const std::string& Picture(const std::string& name) const
    {
        return std::ranges::find(assets, "sprites/" + name, &Asset::guid)->text;
    }
};

TEST_F(FiguresTest, ChampionConsistsOfItsClassAndItsOrigin)
{
    const std::string blueArmour = R"(<armour fill="#0000ff"/>)";
    EXPECT_NE(Picture("characters/IceKnightBody").find(blueArmour), std::string::npos);

    const std::string& portrait = Picture("portraits/IceKnight");
    const size_t face = portrait.find("<face/>");
    const size_t helmet = portrait.find("<helmet/>");
    ASSERT_NE(helmet, std::string::npos) << portrait;
    EXPECT_LT(portrait.find(blueArmour), face);
    EXPECT_LT(face, helmet) << "The helmet covers the face.";
}

TEST_F(FiguresTest, CharacterWithItsOwnBodyHasOnlyItsOwnParts)
{
    const std::string& wolf = Picture("characters/WolfFull");
    EXPECT_NE(wolf.find("<fur"), std::string::npos) << wolf;
    EXPECT_EQ(wolf.find("<face"), std::string::npos) << "The face belongs to the origin of the wolf.\n" << wolf;
}

TEST_F(FiguresTest, RimHasOneColourAndWiderLines)
{
    const std::string& rim = Picture("characters/WolfBodyRim");
    EXPECT_NE(rim.find(R"(<fur fill="@main" stroke="@main" stroke-width="17"/>)"), std::string::npos)
        << "The line of the fur is 5 wide and gets 6 more on both sides.\n"
        << rim;
}

TEST_F(FiguresTest, PortraitBecomesTheIconOfTheChampion)
{
    ExpectPart(assets, "champions/IceKnight", R"("iconChampion": "sprites/portraits/IceKnight")");
}

TEST(Content, MistakesInFiguresAreReported)
{
    std::vector<Asset> assets = {
        File("champions/IceKnight.json", R"({"id": "IceKnight", "origin": "origins/Ice"})"),
        File("figures/Palette.json", R"({"Ice": {"main": "#0000ff"}})"),
        FigurePart("Ice/Body", R"(<armour fill="@gold"/>)"),
        FigurePart("Ice/Bodi", ""),
        FigurePart("IceKnigth/Body", ""),
        File("figures/Ice/Head.svg", R"(<svg viewBox="0,0,9,9"></svg>)"),
    };
    Problems problems;
    DrawFigures(assets, problems);
    EXPECT_EQ(problems.All(),
        (std::vector<std::string>{
            "content/figures/Ice/Body.svg:2: error: The palette of Ice has no colour gold.",
            "content/figures/Ice/Bodi.svg: error: A figure has no part with this name. Examples "
            "of parts are Body and Head.",
            "content/figures/IceKnigth/Body.svg: error: No character, class or origin is called "
            "IceKnigth.",
            "content/figures/Ice/Head.svg:1: error: Expected <svg viewBox=\"0 0 120 150\">, with "
            "double quotes and single spaces.",
        }));
}

// Many checks only report a text. The names in this text show the place of the problem: the file that contains most of
// the names, and there the line with the rarest name.
TEST(Content, PlaceOfAProblemIsFoundByItsNames)
{
    const Asset startup = File("startup.json", "{}");
    const Asset leagues = File("defaults/Leagues.json", R"({"Leagues": [
        {"Id": "Ice"},
        {"Id": "army-size-5"}]})");
    const Asset quests = File("defaults/Quests.json", R"({"Quests": [
        {"Id": "Ice"},
        {"Id": "gold"}]})");
    const std::tuple<const char*, const Asset*, int> cases[] = {
        {"The game cannot use Leagues[1].Id: 'army-size-5'.", &leagues, 3},
        {"Expected room on the path of Ice before army-size-5: more.", &leagues, 3},
        {"The game cannot use Quests[0].Amount: 7.", &quests, 1}, // The file has "Quests", but no "Amount".
        {"Expected room in Quests before gold.", &quests, 3},
        {"Something without a name is wrong.", &startup, 0}, // the first file, without a line
    };
    for (const auto& [problem, file, line] : cases)
        EXPECT_EQ(FindPlace(problem, {&startup, &leagues, &quests}), std::pair(file, line)) << problem;
}

TEST(Content, TextsHaveTheSameOrderInAllLanguages)
{
    Problems problems;
    const std::vector<Asset> packed = PackTexts(
        {
            File("texts/de/Greetings.json", R"({"won": "{0} gewinnt", "bye": "Ade", "hello": "Hallo"})"),
            File("texts/en/Greetings.json", R"({"hello": "Hello", "bye": "Bye"})"),
            File("texts/en/Results.json", R"({"won": "{0} wins"})"),
        },
        problems);
    EXPECT_EQ(packed.size(), 3u) << "There is one list of keys, and one list for each language.";
    ExpectPart(packed, "texts/keys", R"(["hello","bye","won",)");
    ExpectPart(packed, "texts/en", R"(["Hello","Bye","{0} wins",)");
    ExpectPart(packed, "texts/de", R"(["Hallo","Ade","{0} gewinnt",)");
    EXPECT_EQ(problems.All(), std::vector<std::string>());
}

TEST(Content, TextWithoutATranslationIsShownInEnglish)
{
    Problems problems;
    const std::vector<Asset> packed = PackTexts(
        {
            File("texts/de/Greetings.json", R"({"hello": "Hallo", "bye": ""})"),
            File("texts/en/Greetings.json", R"({"hello": "Hello", "bye": "Bye"})"),
        },
        problems);
    ExpectPart(packed, "texts/de", R"(["Hallo","Bye",)");
    EXPECT_EQ(problems.All(), std::vector<std::string>()) << "A missing translation only causes a warning.";
    EXPECT_EQ(problems.Warnings(),
        std::vector<std::string>{"content/texts/de: warning: Not translated, and shown in English: bye"});
}

TEST(Content, AuthorsNeedNotWriteTheNamesOfCountries)
{
    Problems problems;
    const std::vector<Asset> packed =
        PackTexts({File("texts/de/Empty.json", "{}"), File("texts/en/Empty.json", "{}")}, problems);
    ExpectPart(packed, "texts/de", R"("Schweiz")");
    ExpectPart(packed, "texts/en", R"("Switzerland")");
}

TEST(Content, TextMustBeInOnlyOneFile)
{
    Problems problems;
    PackTexts({File("texts/en/Battles.json", R"({"won": "{0} wins"})"),
                  File("texts/en/Results.json", R"({"won": "{0} wins"})")},
        problems);
    EXPECT_EQ(problems.All(),
        std::vector<std::string>{"content/texts/en/Results.json:1: error: The text won is also in another file."});
}

TEST(Content, TranslationWithOtherPlaceholdersIsNotUsed)
{
    Problems problems;
    const std::vector<Asset> packed = PackTexts(
        {
            File("texts/en/Battles.json", R"({"stun": "Stuns<sprite name=Stun>", "won": "{0} wins"})"),
            File("texts/fr/Battles.json", R"({
                "won": "gagne",
                "stun": "Étourdit<sprite name=Fear>"})"),
        },
        problems);
    ExpectPart(packed, "texts/fr", R"(["Stuns<sprite name=Stun>","{0} wins",)");
    EXPECT_EQ(problems.All(), std::vector<std::string>()) << "A mistake in a translation only causes warnings.";
    EXPECT_EQ(problems.Warnings(),
        (std::vector<std::string>{
            "content/texts/fr/Battles.json:2: warning: Expected the same placeholders as in English: \"{0} wins\".",
            "content/texts/fr/Battles.json:3: warning: Expected the same placeholders as in English: "
            "\"Stuns<sprite name=Stun>\".",
            "content/texts/fr: warning: Not translated, and shown in English: stun, won",
        }));
}

TEST(Content, TranslationNeedsAnEnglishText)
{
    Problems problems;
    PackTexts({File("texts/en/Results.json", "{}"), File("texts/fr/Results.json", R"({"lost": ""})")}, problems);
    EXPECT_EQ(problems.Warnings(),
        std::vector<std::string>{
            "content/texts/fr/Results.json:1: warning: There is no English text with the key lost."});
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

    std::string ReadManifest() const
    {
        const QString bundle = Path("LocalBundles/android/android.bundle");
        EXPECT_TRUE(QResource::registerResource(bundle, "/contentTest"));
        const std::string text = QResource(":/contentTest/AssetBundleManifest.json").uncompressedData().toStdString();
        QResource::unregisterResource(bundle, "/contentTest");
        return text;
    }
};

TEST_F(ContentBundlesTest, CatalogNamesTheBundleOfEachAsset)
{
    Pack(SmallContent());
    const auto catalog = Base::ReadJson<AssetBundleCatalog>(ReadFile(Path("LocalBundles/catalog.json").toStdString()));
    EXPECT_EQ(catalog->GetBundleNameForAsset("views/Home/Home"), "screens-home");
    EXPECT_EQ(catalog->GetBundleNameForAsset("catalogs/ScreenStates"), "data");
    EXPECT_THROW(catalog->GetBundleNameForAsset("views/Home/Hom"), Base::ArgumentException);
}

TEST_F(ContentBundlesTest, ManifestListsTheBundlesThatAScreenNeeds)
{
    Pack(SmallContent());
    const auto manifest = Base::ReadJson<AssetBundleManifest>(ReadManifest());
    EXPECT_EQ(manifest->GetAllDependencies("screens-home"),
        (std::vector<std::string>{"data", "screens-screensshared", "sprites-shared"}))
        << "Home.qml uses audio/Chime.json, views/Shared/ and sprites/shared/Gem.svg.";
}

// Qt's disk cache returns an outdated template if the time stamp in the bundle stays the same.
TEST_F(ContentBundlesTest, TimeStampsChangeOnlyWithTheContent)
{
    Pack(SmallContent());
    const QDateTime written = QFileInfo(HomeBundle()).lastModified();
    const QDateTime stamp = TimeStampInHomeBundle();

    std::vector<Asset> changed = SmallContent();
    std::ranges::find(changed, "startup.json", &Asset::path)->text += " ";
    Pack(changed);
    EXPECT_EQ(QFileInfo(HomeBundle()).lastModified(), written) << "Only another bundle has changed.";

    std::ranges::find(changed, "views/Home/Home.qml", &Asset::path)->text += "// changed";
    Pack(changed);
    EXPECT_NE(TimeStampInHomeBundle(), stamp);

    Pack(SmallContent());
    EXPECT_EQ(TimeStampInHomeBundle(), stamp) << "The same content always has the same time stamp.";
}

}
