/*
 * Uses the lesson as a player would, with taps and drags, and checks after each step which page is
 * on the screen. The steps share one view and depend on their order, since each starts on the page
 * where the one before it ended.
 */
#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.Bravadon.Views/Onboarding/SynergyTutorialStateUiView.h"
#include "Tovrask.Bravadon.Views/Testing/ViewTest.h"

namespace Tovrask::Bravadon::Views
{

struct SynergyTutorialTest : ViewTest
{
    SynergyTutorialStateUiView& lesson =
        Create<SynergyTutorialStateUiView>(AssetReference("views/Onboarding/SynergyTutorialState"));

    // The name must be that of a QML property which holds a ButtonComponent.
    void TapButton(const char* part) { test.Tap(*lesson.property(part).value<ButtonComponent*>()); }

    // Returns the first words of each page that is visible.
    std::vector<std::string> ShownPages() const
    {
        std::vector<std::string> pages;
        for (const auto* text : lesson.FindAll<Host::TextComponent>())
            for (const char* page : {"Every champion", "Champions who share", "The more of them"})
                if (text->IsActiveInHierarchy() && text->Text().starts_with(page))
                    pages.push_back(page);
        // Returns a list instead of a single page, so that the test also fails if two pages are
        // visible at once, or none.
        return pages;
    }
};

TEST_F(SynergyTutorialTest, ButtonsAndSwipesTurnThePages)
{
    // Both points have the same y, so a drag between them is purely horizontal and counts as a
    // swipe.
    constexpr QPoint Left(200, 600);
    constexpr QPoint Right(520, 600);
    const std::tuple<const char*, std::function<void()>, const char*> steps[] = {
        {"at first", [] {}, "Every champion"},
        {"next page", [this] { TapButton("nextButton"); }, "Champions who share"},
        {"previous page", [this] { TapButton("previousButton"); }, "Every champion"},
        {"swipe to the left", [&] { test.Drag(Right, Left); }, "Champions who share"},
        {"swipe to the right", [&] { test.Drag(Left, Right); }, "Every champion"},
        {"next page again", [this] { TapButton("nextButton"); }, "Champions who share"},
        {"last page", [this] { TapButton("nextButton"); }, "The more of them"},
    };
    test.PassSeconds(1); // The popup opens.
    for (const auto& [name, turn, page] : steps)
    {
        turn();
        // The old page must be hidden by the end of this second, or ShownPages would list it along
        // with the new one.
        test.PassSeconds(1);
        EXPECT_EQ(ShownPages(), std::vector<std::string>{page}) << name;
    }
}

}
