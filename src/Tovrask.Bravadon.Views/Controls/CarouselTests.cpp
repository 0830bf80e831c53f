#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.Bravadon.Views/Controls/CarouselComponent.h"
#include "Tovrask.Bravadon.Views/Testing/ViewTest.h"

namespace Tovrask::Bravadon::Views
{

struct CarouselTest : ViewTest
{
    CarouselComponent& carousel = Create<CarouselComponent>(AssetReference("views/Controls/Carousel"));

    void Tap(const char* arrow) { test.Tap(*carousel.property(arrow).value<ButtonComponent*>()); }

    std::string Shown() const
    {
        return carousel.property("selectedItemNameText").value<Host::TextComponent*>()->Text() + " is " +
               carousel.property("selectedItemDescriptionText").value<Host::TextComponent*>()->Text();
    }
};

TEST_F(CarouselTest, ArrowsGoAroundTheList)
{
    std::vector<std::string> reported;
    carousel.OnChangeCarouselOption.Add([&] { reported.push_back(Shown()); });
    carousel.SetItemNamesList({"red", "green", "blue"});
    carousel.SetItemDescriptionList({"warm", "calm", "cold"});
    carousel.SetSelectedIndex(1);
    EXPECT_EQ(Shown(), "green is calm");
    EXPECT_TRUE(reported.empty()) << "Only the arrows raise the event.";

    Tap("nextButton");
    Tap("nextButton");
    Tap("previousButton");
    EXPECT_EQ(reported, (std::vector<std::string>{"blue is cold", "red is warm", "blue is cold"}));
    EXPECT_EQ(carousel.GetSelectedIndex(), 2);
}

}
