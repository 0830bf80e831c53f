#include "Base/Json.h"
#include "Tools/Content/Asset.h"
#include "Tools/Content/Bundles.h"
#include "Tools/Content/Data.h"
#include "Tools/Content/Drawings.h"
#include "Tools/Content/Problems.h"
#include "Tools/Content/Templates.h"
#include "Tools/Content/TextFiles.h"
#include "Tools/Content/Texts.h"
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
        File("startup.json", R"({"catalogIndex": {"screenStatesCatalog": "catalogs/ScreenStates"}})"),
        File("catalogs/ScreenStates.json", R"({"entries": ["screens/Home"],
            "startupState": "screens/Home"})"),
        File("screens/Home.json", R"({"id": "Home",
            "uiView": "views/Home/Home"})"),
        File("sprites/shared/Gem.svg", R"(<svg viewBox="0 0 9 9"><path fill="@main" d="M0 0H9V9Z"/></svg>)"),
        File("views/Home/Home.qml", "import QtQuick\nimport \"../Shared\"\nItem { property string icon: \"sprites/shared/Gem.svg\" }"),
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
            ReadDrawing(asset, problems);
    }
    CheckLinks(assets, problems);
    CheckData(assets, problems);
    return problems.All();
}

}

TEST(Content, NamesTheLineAndWhatWasExpectedForEveryFault)
{
    EXPECT_EQ(ProblemsOf(SmallContent()), std::vector<std::string>());

    const std::tuple<const char*, const char*, const char*, const char*> cases[] = {
        {"catalogs/ScreenStates.json", "\"startupState\": \"screens/Home\"", "\"startupState\": \"screens/Hom\"",
            "content/catalogs/ScreenStates.json:2: error: catalogs/ScreenStates: Line 2, column 29: There is no "
            "ScreenStateCatalogEntry 'screens/Hom'."},
        {"catalogs/ScreenStates.json", "[\"screens/Home\"]", "[\"catalogs/ScreenStates\"]",
            "'catalogs/ScreenStates' is a ScreenStatesCatalog, not a ScreenStateCatalogEntry."},
        {"screens/Home.json", "uiView", "uiVew", "content/screens/Home.json:2: error: screens/Home: Line 2"},
        {"screens/Home.json", "views/Home/Home", "views/Home/Hom",
            "content/screens/Home.json:2: error: Expected the content to have views/Home/Hom, for uiView."},
        {"screens/Home.json", "\"id\": \"Home\"", "\"drawCallLimit\": 5", "Expected an \"id\""},
        {"screens/Home.json", "}", "", "content/screens/Home.json:2: error: "},
        {"views/Home/Home.qml", "Gem", "gem",
            "content/views/Home/Home.qml:3: error: Expected the content to have sprites/shared/gem.svg. There is "
            "sprites/shared/Gem.svg."},
        {"views/Home/Home.qml", "../Shared", "../Share",
            "content/views/Home/Home.qml:2: error: Expected the content to have views/Share/."},
        {"sprites/shared/Gem.svg", "<path", "\n<path mask=\"url(#soft)\"",
            "content/sprites/shared/Gem.svg:2: error: Nothing in this drawing has the id \"soft\"."},
        {"sprites/shared/Gem.svg", "@main", "@mian", "Expected one of the colours @main"},
        {"sprites/shared/Gem.svg", "<path", "<filter/><path", "Qt draws no <filter>"},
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
}

TEST(Content, TextsOfAllLanguagesStandInTheOrderOfTheEnglishKeys)
{
    Problems problems;
    const std::vector<Asset> packed = PackTexts(
        {
            File("texts/de.json", R"({"won": "{0} gewinnt", "hello": "Hallo"})"),
            File("texts/en.json", R"({"hello": "Hello", "bye": "Bye", "won": "{0} wins"})"),
        },
        problems);
    ASSERT_EQ(packed.size(), 3);
    EXPECT_EQ(packed[0].guid, "texts/keys");
    EXPECT_NE(packed[0].text.find(R"(["hello","bye","won"])"), std::string::npos) << packed[0].text;
    EXPECT_NE(packed[1].text.find(R"(["Hallo","","{0} gewinnt"])"), std::string::npos) << packed[1].text;
    EXPECT_TRUE(problems.IsEmpty());

    PackTexts({File("texts/en.json", R"({"won": "{0} wins"})"), File("texts/fr.json", "{\"lost\": \"\",\n \"won\": \"gagne\"}")},
        problems);
    ASSERT_EQ(problems.All().size(), 2);
    EXPECT_EQ(problems.All()[0], "content/texts/fr.json:1: error: English has no text lost.");
    EXPECT_EQ(problems.All()[1],
        "content/texts/fr.json:2: error: Expected the same placeholders as in English: \"{0} wins\".");
}

TEST(Content, OnlyChangedBundlesAreWrittenAndTheirTimeStampsFollowTheContent)
{
    const QTemporaryDir folder;
    const std::string root = folder.path().toStdString();
    const auto pack = [&](std::vector<Asset> assets) {
        Problems problems;
        for (Asset& asset : assets)
        {
            if (asset.path.ends_with(".qml"))
                ReadTemplate(asset, problems);
        }
        WriteBundles(assets, root + "/LocalBundles", root + "/work");
    };
    const QString screen = folder.filePath("LocalBundles/android/screens-home.bundle");
    const auto stampInside = [&] {
        EXPECT_TRUE(QResource::registerResource(screen, "/contentTest"));
        const QDateTime stamp = QFileInfo(":/contentTest/views/Home/Home.qml").lastModified();
        EXPECT_TRUE(QResource::unregisterResource(screen, "/contentTest"));
        return stamp;
    };

    std::vector<Asset> assets = SmallContent();
    pack(assets);
    const auto catalog = Base::ReadJson<AssetBundleCatalog>(ReadFile(root + "/LocalBundles/catalog.json"));
    EXPECT_EQ(catalog->GetBundleNameForAsset("views/Home/Home"), "screens-home");
    EXPECT_EQ(catalog->GetBundleNameForAsset("catalogs/ScreenStates"), "data");
    EXPECT_THROW(catalog->GetBundleNameForAsset("views/Home/Hom"), Base::ArgumentException);

    const QString manifestBundle = folder.filePath("LocalBundles/android/android.bundle");
    ASSERT_TRUE(QResource::registerResource(manifestBundle, "/contentTest"));
    const QByteArray text = QResource(":/contentTest/AssetBundleManifest.json").uncompressedData();
    const auto manifest = Base::ReadJson<AssetBundleManifest>(text.toStdString());
    QResource::unregisterResource(manifestBundle, "/contentTest");
    EXPECT_EQ(manifest->GetAllDependencies("screens-home"),
        (std::vector<std::string>{"screens-screensshared", "sprites-shared"}));

    const QDateTime written = QFileInfo(screen).lastModified();
    const QDateTime stamp = stampInside();
    assets.pop_back();
    assets.back().text = "import QtQuick\nItem {}";
    assets[3].text += "<!-- changed -->";
    std::vector<Asset> sameScreen = SmallContent();
    sameScreen[3].text = assets[3].text;
    pack(sameScreen);
    EXPECT_EQ(QFileInfo(screen).lastModified(), written);

    pack(assets);
    EXPECT_NE(stampInside(), stamp);
    EXPECT_FALSE(QFileInfo::exists(folder.filePath("LocalBundles/android/screens-screensshared.bundle")));

    pack(SmallContent());
    EXPECT_EQ(stampInside(), stamp);
}

}
