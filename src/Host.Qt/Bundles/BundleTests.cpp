#include "Host.Qt/Input/PointerArea.h"
#include "Host.Qt/Testing/TestStage.h"
#include "Host/Files.h"

#include <gtest/gtest.h>

using namespace Host;
using Host::Testing::PackBundle;
using Host::Testing::TestStage;

namespace
{

// Global, because the tests read these names after the view was destroyed.
std::vector<std::string> hooksOfEndedViews;

class ShopView : public SceneObject
{
    Q_OBJECT
    Q_PROPERTY(Host::PointerArea* buyButton MEMBER buyButton REQUIRED)
    Q_PROPERTY(Host::PointerArea* helpButton MEMBER helpButton)

public:
    PointerArea* buyButton = nullptr;
    PointerArea* helpButton = nullptr;
    std::vector<std::string> hooks;

protected:
    void OnCreated() override { hooks.push_back(buyButton ? "created with its button" : "created too early"); }
    void OnEnabled() override { hooks.push_back("enabled"); }
    void OnDisabled() override { hooksOfEndedViews.push_back("disabled"); }
    void OnDestroyed() override { hooksOfEndedViews.push_back("destroyed"); }
};

const std::string Imports = "import QtQuick\nimport Host.Qt\nimport Test\n";

struct BundleTest : testing::Test
{
    BundleTest()
    {
        hooksOfEndedViews.clear();
        qmlRegisterType<ShopView>("Test", 1, 0, "ShopView");
    }

    template<class T>
    std::string WhyRefused(const std::string& text)
    {
        try
        {
            test.Load<T>((Imports + text).c_str());
        }
        catch (const Base::FormatException& error)
        {
            return error.Message();
        }
        return "it was taken";
    }

    TestStage test;
};

}

TEST_F(BundleTest, HooksRunAfterTheReferencesAreSet)
{
    auto& shop = test.Load<ShopView>((Imports + "ShopView { buyButton: buy\n PointerArea { id: buy } }").c_str());
    EXPECT_EQ(shop.hooks, (std::vector<std::string>{"created with its button", "enabled"}));
}

TEST_F(BundleTest, ChildrenAreTheNearestSceneObjects)
{
    auto& shop =
        test.Load<ShopView>((Imports + "ShopView { buyButton: buy\n Item { PointerArea { id: buy } } }").c_str());
    EXPECT_EQ(shop.Children(), (std::vector<ISceneObject*>{shop.buyButton})) << "The plain Item does not count.";
}

TEST_F(BundleTest, ViewsOfARepeaterRunTheirHooks)
{
    auto& shop = test.Load<ShopView>((Imports + R"(
        ShopView {
            property alias count: cards.model
            buyButton: buy
            PointerArea { id: buy }
            Repeater { id: cards; model: 0; ShopView { buyButton: buy } }
        })")
                                         .c_str());
    shop.setProperty("count", 1); // The Repeater creates a card.
    const std::vector<ShopView*> views = shop.FindAll<ShopView>();
    ASSERT_EQ(views.size(), 2) << "the shop and its card";
    EXPECT_EQ(views.back()->hooks, (std::vector<std::string>{"created with its button", "enabled"}));

    const ScenePointer<ShopView> card = views.back();
    shop.setProperty("count", 0); // The Repeater deletes the card.
    test.Step();
    EXPECT_FALSE(card);
    EXPECT_EQ(hooksOfEndedViews, (std::vector<std::string>{"disabled", "destroyed"}));
}

TEST_F(BundleTest, FaultyTemplatesAreRefusedWithAReason)
{
    const std::tuple<const char*, const char*, const char*> cases[] = {
        {"A required reference is missing.", "ShopView {}", "buyButton"},
        {"A required reference is null.", "ShopView { buyButton: null }", "the reference buyButton is empty"},
        {"An id is misspelt.", "ShopView { buyButton: bye\n PointerArea { id: buy } }", "bye is not defined"},
        {"The button is a plain Item.", "ShopView { buyButton: buy\n Item { id: buy } }", "PointerArea"},
        {"ShopView has no sellButton.", "ShopView { buyButton: buy; sellButton: buy\n PointerArea { id: buy } }",
            "sellButton"},
        {"The optional helpButton is a Text.",
            "ShopView { buyButton: buy; helpButton: title\n PointerArea { id: buy }\n Text { id: title } }",
            "QQuickText"},
        {"The outer object is no ShopView.", "SceneObject { ShopView { buyButton: null } }",
            "it is a Host::SceneObject, not a"},
        {"The outer object is no SceneObject.", "Item {}", "it is a QQuickItem"},
        {"A brace is missing in line 4, after three imports.", "ShopView {", "test.qml:4"},
    };
    for (const auto& [fault, text, partOfReason] : cases)
    {
        const std::string reason = WhyRefused<ShopView>(text);
        EXPECT_NE(reason.find(partOfReason), std::string::npos) << fault << "\n" << reason;
    }
}

TEST_F(BundleTest, FilesAreFoundWhileTheirBundleIsOpen)
{
    const QTemporaryDir folder;
    auto bundle = test.bundles.Open(PackBundle(folder, {{"prices.json", "[5]"}}));
    EXPECT_EQ(bundle->Read("prices.json"), "[5]");
    EXPECT_TRUE(QFile::exists(Bundle::Find("prices.json")));

    bundle.reset();
    EXPECT_THROW(Bundle::Find("prices.json"), Base::IoException);
}

TEST_F(BundleTest, MissingFilesAreErrors)
{
    const QTemporaryDir folder;
    const auto bundle = test.bundles.Open(PackBundle(folder, {{"prices.json", "[5]"}}));
    EXPECT_FALSE(bundle->Contains("prices")) << "The file is named prices.json.";
    EXPECT_THROW(bundle->Read("prices"), FileNotFoundException);
    EXPECT_THROW(bundle->Create("screens/Home.qml", nullptr), Base::FormatException);
    EXPECT_THROW(test.bundles.Open("missing.rcc"), Base::IoException);
}

TEST_F(BundleTest, AReplacedBundleHasItsNewContent)
{
    const QTemporaryDir folder;
    for (const std::string color : {"red", "green"}) // Both bundles have the same file name.
    {
        const std::string button = "import QtQuick\nRectangle { color: '" + color + "' }";
        const std::string shop = Imports + "SceneObject { Button { objectName: 'button' } }";
        const auto bundle = test.bundles.Open(
            PackBundle(folder, {{"screens/Shop.qml", shop}, {"screens/Button.qml", button}, {"color.txt", color}}));
        EXPECT_EQ(bundle->Read("color.txt"), color);

        auto& view = dynamic_cast<SceneObject&>(bundle->Create("screens/Shop.qml", nullptr));
        EXPECT_EQ(view.findChild<QQuickItem*>("button")->property("color"), QColor(color.c_str()));
        view.Destroy();
    }
}

#include "BundleTests.moc"
