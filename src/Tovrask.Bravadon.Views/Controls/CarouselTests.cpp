#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.Bravadon.Views/Controls/CarouselComponent.h"
#include "Tovrask.Bravadon.Views/Testing/ViewTest.h"

namespace Tovrask::Bravadon::Views
{

using CarouselTest = ViewTest;

TEST_F(CarouselTest, ArrowsGoAroundTheList)
{
    auto& carousel = Create<CarouselComponent>(AssetReference("views/Controls/Carousel"));
    const auto text = [&](const char* part) { return carousel.property(part).value<Host::TextComponent*>()->Text(); };
    std::string shown;
    carousel.OnChangeCarouselOption.Add(
        [&] { shown += text("selectedItemNameText") + " (" + text("selectedItemDescriptionText") + ") "; });
    carousel.SetItemNamesList({"red", "green", "blue"});
    carousel.SetItemDescriptionList({"warm", "calm", "cold"});
    carousel.SetSelectedIndex(1);
    EXPECT_EQ(shown, "") << "Only the arrows raise the event.";

    for (const char* arrow : {"nextButton", "nextButton", "previousButton"})
        test.Tap(*carousel.property(arrow).value<ButtonComponent*>());
    EXPECT_EQ(shown, "blue (cold) red (warm) blue (cold) ");
    EXPECT_EQ(carousel.GetSelectedIndex(), 2);
}

}
