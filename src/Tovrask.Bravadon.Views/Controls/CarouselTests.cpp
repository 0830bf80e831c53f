#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.Bravadon.Views/Controls/CarouselComponent.h"
#include "Tovrask.Bravadon.Views/Testing/ViewTest.h"

namespace Tovrask::Bravadon::Views
{

using CarouselTest = ViewTest;

TEST_F(CarouselTest, ItsArrowsGoRoundAndOnlyTheyAreReported)
{
    auto& carousel = Create<CarouselComponent>(AssetReference("views/Controls/Carousel"));
    const auto text = [&](const char* part) { return carousel.property(part).value<Host::TextComponent*>()->Text(); };
    std::string seen;
    carousel.OnChangeCarouselOption.Add(
        [&] { seen += text("selectedItemNameText") + text("selectedItemDescriptionText"); });
    carousel.SetItemNamesList({"A", "B", "C"});
    carousel.SetItemDescriptionList({"a", "b", "c"});
    carousel.SetSelectedIndex(1);

    for (const char* arrow : {"nextButton", "nextButton", "previousButton"})
        test.Tap(*carousel.property(arrow).value<ButtonComponent*>());
    EXPECT_EQ(seen, "CcAaCc");
    EXPECT_EQ(carousel.GetSelectedIndex(), 2);
}

}
