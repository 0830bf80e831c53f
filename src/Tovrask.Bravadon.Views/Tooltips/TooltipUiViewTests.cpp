#include "Tovrask.Bravadon.Views/Testing/ViewTest.h"
#include "Tovrask.Bravadon.Views/Tooltips/TooltipStateUiView.h"

namespace Tovrask::Bravadon::Views
{

using TooltipUiViewTest = ViewTest;

TEST_F(TooltipUiViewTest, ArrowPointsFromTheBubbleToTheSource)
{
    auto& screen = Create<TooltipStateUiView>(AssetReference("views/Tooltips/TooltipState"));
    const auto& bubble = loaders.Load<AssetBundles::ViewTemplate>(AssetReference("views/Tooltips/BoostTooltip"));
    Host::SceneObject source(&screen);
    source.setPosition({300, 400});
    source.setSize({20, 40});
    const QPointF middleOfSource(310, 420);

    struct Case
    {
        TooltipArrowPosition sideOfBubble;
        QPointF fromSourceToBubble;
        double arrowRotation; // Without a rotation, the arrow points to the left.
    };
    const Case cases[] = {
        {TooltipArrowPosition::Top, {0, 1}, 90},
        {TooltipArrowPosition::Right, {-1, 0}, 180},
        {TooltipArrowPosition::Left, {1, 0}, 0},
        {TooltipArrowPosition::Bottom, {0, -1}, -90},
    };
    for (const auto& [sideOfBubble, fromSourceToBubble, arrowRotation] : cases)
    {
        SCOPED_TRACE(arrowRotation);
        BoostTooltipViewData data;
        data.Source = &source;
        data.TooltipSettings.ArrowPosition = sideOfBubble;
        data.Description = "Description";
        screen.InstantiateTooltip(data, bubble);
        test.Step();

        auto& tooltip = Need(screen.Find<BoostTooltipUiView>());
        const auto* arrow = tooltip.property("arrow").value<Host::ImageComponent*>();
        EXPECT_EQ(arrow->rotation(), arrowRotation);
        const QPointF middleOfArrow = screen.mapFromItem(arrow, {arrow->width() / 2, arrow->height() / 2});
        EXPECT_EQ(middleOfArrow, middleOfSource + fromSourceToBubble * arrow->width() / 2)
            << "The tip of the arrow lies on the middle of the source.";

        const auto* content = tooltip.property("content").value<Host::SceneObject*>();
        const QRectF body = screen.mapRectFromItem(content, {0, 0, content->width(), content->height()});
        const QPointF endOfArrow = middleOfSource + fromSourceToBubble * arrow->width();
        EXPECT_TRUE(body.adjusted(-1, -1, 1, 1).contains(endOfArrow)) << "The arrow begins at the bubble.";
        EXPECT_FALSE(body.contains(middleOfSource)) << "The bubble does not cover the middle of the source.";
        tooltip.Destroy();
        test.Step();
    }
}

}
