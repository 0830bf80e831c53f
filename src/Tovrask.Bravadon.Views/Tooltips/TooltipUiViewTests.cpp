#include "Tovrask.Bravadon.Views/Testing/ViewTest.h"
#include "Tovrask.Bravadon.Views/Tooltips/TooltipStateUiView.h"

namespace Tovrask::Bravadon::Views
{

struct TooltipUiViewTest : ViewTest
{
    TooltipStateUiView& screen = Create<TooltipStateUiView>(AssetReference("views/Tooltips/TooltipState"));

    BoostTooltipUiView& ShowTooltip(Host::SceneObject& source, TooltipArrowPosition sideOfBubble)
    {
        BoostTooltipViewData data;
        data.Source = &source;
        data.TooltipSettings.ArrowPosition = sideOfBubble;
        data.Description = "Description";
        screen.InstantiateTooltip(
            data, loaders.Load<AssetBundles::ViewTemplate>(AssetReference("views/Tooltips/BoostTooltip")));
        test.Step();
        return Need(screen.Find<BoostTooltipUiView>());
    }
};

TEST_F(TooltipUiViewTest, ArrowPointsFromTheBubbleToTheSource)
{
    struct Case
    {
        const char* name;
        TooltipArrowPosition sideOfBubble;
        QPointF fromSourceToBubble;
        double arrowRotation; // Without a rotation, the arrow points to the left.
    };
    const Case cases[] = {
        {"The arrow at the top of the bubble points up.", TooltipArrowPosition::Top, {0, 1}, 90},
        {"The arrow on the right side points to the right.", TooltipArrowPosition::Right, {-1, 0}, 180},
        {"The arrow on the left side points to the left.", TooltipArrowPosition::Left, {1, 0}, 0},
        {"The arrow at the bottom points down.", TooltipArrowPosition::Bottom, {0, -1}, -90},
    };
    Host::SceneObject source(&screen);
    source.setPosition({300, 400});
    source.setSize({20, 40});
    const QPointF middleOfSource(310, 420);
    for (const auto& [name, sideOfBubble, fromSourceToBubble, arrowRotation] : cases)
    {
        SCOPED_TRACE(name);
        BoostTooltipUiView& tooltip = ShowTooltip(source, sideOfBubble);
        const auto* arrow = tooltip.property("arrow").value<Host::ImageComponent*>();
        EXPECT_EQ(arrow->rotation(), arrowRotation);
        const QPointF middleOfArrow = screen.mapFromItem(arrow, {arrow->width() / 2, arrow->height() / 2});
        EXPECT_EQ(middleOfArrow, middleOfSource + fromSourceToBubble * arrow->width() / 2)
            << "The tip of the arrow lies on the middle of the source.";

        const auto* content = tooltip.property("content").value<Host::SceneObject*>();
        const QRectF bubble = screen.mapRectFromItem(content, {0, 0, content->width(), content->height()});
        const QPointF endOfArrow = middleOfSource + fromSourceToBubble * arrow->width();
        EXPECT_TRUE(bubble.adjusted(-1, -1, 1, 1).contains(endOfArrow)) << "The arrow begins at the bubble.";
        EXPECT_FALSE(bubble.contains(middleOfSource)) << "The bubble does not cover the middle of the source.";
        tooltip.Destroy();
        test.Step();
    }
}

}
