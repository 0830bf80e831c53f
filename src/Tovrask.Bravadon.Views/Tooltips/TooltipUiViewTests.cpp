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
        double arrowRotation; // Without a rotation, the arrow points to the left.
    };
    const Case cases[] = {
        {"The arrow at the top of the bubble points up.", TooltipArrowPosition::Top, 90},
        {"The arrow on the right side points to the right.", TooltipArrowPosition::Right, 180},
        {"The arrow on the left side points to the left.", TooltipArrowPosition::Left, 0},
        {"The arrow at the bottom points down.", TooltipArrowPosition::Bottom, -90},
    };
    Host::SceneObject source(&screen);
    source.setPosition({300, 400});
    source.setSize({20, 40});
    const QPointF middleOfSource(310, 420);
    for (const auto& [name, sideOfBubble, arrowRotation] : cases)
    {
        SCOPED_TRACE(name);
        BoostTooltipUiView& tooltip = ShowTooltip(source, sideOfBubble);
        const auto* arrow = tooltip.property("arrow").value<Host::ImageComponent*>();
        EXPECT_EQ(arrow->rotation(), arrowRotation);
        const QPointF tip = screen.mapFromItem(arrow, {0, arrow->height() / 2});
        EXPECT_EQ(tip, middleOfSource);

        const auto* content = tooltip.property("content").value<Host::SceneObject*>();
        const QRectF bubble = screen.mapRectFromItem(content, {0, 0, content->width(), content->height()});
        const QPointF endOfArrow = screen.mapFromItem(arrow, {arrow->width(), arrow->height() / 2});
        EXPECT_TRUE(bubble.adjusted(-1, -1, 1, 1).contains(endOfArrow)) << "The arrow begins at the bubble.";
        EXPECT_FALSE(bubble.contains(middleOfSource)) << "The bubble does not cover the middle of the source.";
        tooltip.Destroy();
        test.Step();
    }
}

}
