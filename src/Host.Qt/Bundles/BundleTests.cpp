#include "Host.Qt/Input/PointerArea.h"
#include "Host.Qt/Testing/TestStage.h"
#include "Host/Files.h"

#include <gtest/gtest.h>

using namespace Host;
using Host::Testing::PackBundle;
using Host::Testing::TestStage;

namespace
{

// the hooks that ran when a view ended; stored here because the view no longer exists then
std::vector<std::string> ended;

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
    void OnCreated() override { hooks.push_back(buyButton ? "created" : "incomplete"); }
    void OnEnabled() override { hooks.push_back("enabled"); }
    void OnDisabled() override { ended.push_back("disabled"); }
    void OnDestroyed() override { ended.push_back("destroyed"); }
};

const std::string Imports = "import QtQuick\nimport Host.Qt\nimport Test\n";

struct BundleTest : testing::Test
{
    BundleTest()
    {
        ended.clear();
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

TEST_F(BundleTest, AViewBeginsWhenItIsComplete)
{
    auto& shop =
        test.Load<ShopView>((Imports + "ShopView { buyButton: buy\n Item { PointerArea { id: buy } } }").c_str());
    EXPECT_EQ(shop.hooks, (std::vector<std::string>{"created", "enabled"}));
    EXPECT_EQ(shop.Children(), (std::vector<ISceneObject*>{shop.buyButton}));
}

TEST_F(BundleTest, WhatARepeaterMakesLaterTakesPart)
{
    auto& shop = test.Load<ShopView>((Imports + R"(
        ShopView {
            property alias count: cards.model
            buyButton: buy
            PointerArea { id: buy }
            Repeater { id: cards; model: 0; ShopView { buyButton: buy } }
        })")
                                         .c_str());
    shop.setProperty("count", 1);
    const std::vector<ShopView*> cards = shop.FindAll<ShopView>();
    ASSERT_EQ(cards.size(), 2);
    EXPECT_EQ(cards.back()->hooks, (std::vector<std::string>{"created", "enabled"}));

    const ScenePointer<ShopView> last = cards.back();
    shop.setProperty("count", 0);
    test.Step();
    EXPECT_FALSE(last);
    EXPECT_EQ(ended, (std::vector<std::string>{"disabled", "destroyed"}));
}

TEST_F(BundleTest, RefusesWrongReferencesAndSaysWhy)
{
    const std::tuple<const char*, const char*> cases[] = {
        {"ShopView {}", "buyButton"},
        {"ShopView { buyButton: null }", "the reference buyButton is empty"},
        {"ShopView { buyButton: bye\n PointerArea { id: buy } }", "bye is not defined"},
        {"ShopView { buyButton: buy\n Item { id: buy } }", "PointerArea"},
        {"ShopView { buyButton: buy; sellButton: buy\n PointerArea { id: buy } }", "sellButton"},
        {"ShopView { buyButton: buy; helpButton: title\n PointerArea { id: buy }\n Text { id: title } }", "QQuickText"},
        {"SceneObject { ShopView { buyButton: null } }", "it is a Host::SceneObject, not a"},
        {"Item {}", "it is a QQuickItem"},
        {"ShopView {", "test.qml:4"},
    };
    for (const auto& [text, why] : cases)
        EXPECT_NE(WhyRefused<ShopView>(text).find(why), std::string::npos) << text << "\n"
                                                                           << WhyRefused<ShopView>(text);
}

TEST_F(BundleTest, OpensClosesAndOpensAnotherOfTheSameName)
{
    const QTemporaryDir folder;
    for (const char* color : {"red", "green"})
    {
        const std::string button = "import QtQuick\nRectangle { color: '" + std::string(color) + "' }";
        const std::string shop = Imports + "SceneObject { Button { objectName: 'button' } }";
        const auto bundle = test.bundles.Open(
            PackBundle(folder, {{"screens/Shop.qml", shop}, {"screens/Button.qml", button}, {"prices.json", "[5]"}}));
        EXPECT_EQ(bundle->Read("prices.json"), "[5]");
        EXPECT_TRUE(QFile::exists(Bundle::Find("prices.json")));
        EXPECT_FALSE(bundle->Contains("prices"));
        EXPECT_THROW(bundle->Read("prices"), FileNotFoundException);
        EXPECT_THROW(bundle->Create("screens/Home.qml", nullptr), Base::FormatException);

        auto& view = dynamic_cast<SceneObject&>(bundle->Create("screens/Shop.qml", nullptr));
        EXPECT_EQ(view.findChild<QQuickItem*>("button")->property("color"), QColor(color));
        view.Destroy();
    }
    EXPECT_THROW(Bundle::Find("prices.json"), Base::IoException);
    EXPECT_THROW(test.bundles.Open("missing.rcc"), Base::IoException);
}

#include "BundleTests.moc"
