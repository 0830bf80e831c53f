#include "LocalDevice/PurchaseDialog.h"

#include "Host.Qt/Input/PointerArea.h"
#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.Bravadon.Views/Testing/ViewTest.h"

namespace LocalDevice
{

namespace
{

using Tovrask::Store::PurchaseChoice;

struct PurchaseDialogTest : Tovrask::Bravadon::Views::ViewTest
{
    std::vector<PurchaseChoice> answers;
    std::optional<PurchaseDialog> dialog;

    void Show()
    {
        dialog.emplace(Tovrask::Store::StoreProduct{"gems", "currency.name.gems", 4.99f},
            [this](PurchaseChoice choice)
            {
                answers.push_back(choice);
                dialog.reset();
            });
        test.Step();
    }

    template<class T>
    T& Part(const char* name)
    {
        return *test.stage.Root().childItems().front()->property(name).value<T*>();
    }

    void Tap(const char* button) { test.Tap(Part<Host::PointerArea>(button)); }
};

TEST_F(PurchaseDialogTest, ShowsTheProductAndItsPrice)
{
    Show();
    EXPECT_EQ(Part<Host::TextComponent>("productText").Text(), "Gems");
    EXPECT_EQ(Part<Host::TextComponent>("priceText").Text(), "$4.99");
}

TEST_F(PurchaseDialogTest, AnswersOnceAndCloses)
{
    const std::pair<const char*, PurchaseChoice> cases[] = {
        {"buyButton", PurchaseChoice::Buy},
        {"cancelButton", PurchaseChoice::Cancel},
        {"payLaterButton", PurchaseChoice::PayLater},
        {"failButton", PurchaseChoice::Fail},
    };
    for (const auto& [button, choice] : cases)
    {
        Show();
        test.Step(70); // After a second, taps count.
        Tap(button);
        test.Step(10); // A closed view is hidden at once, but deleted a moment later.
        EXPECT_TRUE(test.stage.Root().childItems().empty()) << button;
        EXPECT_EQ(std::exchange(answers, {}), std::vector{choice}) << button;
    }
}

TEST_F(PurchaseDialogTest, IgnoresATapJustAfterItHasOpened)
{
    Show();
    Tap("buyButton");
    EXPECT_TRUE(answers.empty()) << "The tap may be meant for the screen below.";

    test.Step(70);
    Tap("cancelButton");
    EXPECT_EQ(answers, std::vector{PurchaseChoice::Cancel}) << "After a second, taps count.";
}

TEST_F(PurchaseDialogTest, TheBackKeyCancelsThePurchase)
{
    Show();
    test.ReleaseKey(Qt::Key_Back);
    test.Step();
    EXPECT_EQ(answers, std::vector{PurchaseChoice::Cancel});
    EXPECT_FALSE(test.input.WasReleased(Host::Key::Back)) << "The screen below must not close, too.";
}

}

}
