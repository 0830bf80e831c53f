#include "Tovrask.Bravadon.Views/Testing/ViewTest.h"
#include "Tovrask.Bravadon.Views/Tooltips/TooltipStateUiView.h"

namespace Tovrask::Bravadon::Views
{

using TooltipUiViewTest = ViewTest;

TEST_F(TooltipUiViewTest, TheBubbleLiesBehindItsArrowWhichTouchesTheSource)
{
    auto& screen = Create<TooltipStateUiView>(AssetReference("views/Tooltips/TooltipState"));
    const auto& bubble = loaders.Load<AssetBundles::ViewTemplate>(AssetReference("views/Tooltips/BoostTooltip"));
    Host::SceneObject source(&screen);
    source.setPosition({300, 400});
    source.setSize({20, 40});

    const std::tuple<TooltipArrowPosition, QPointF, double> cases[] = {
        {TooltipArrowPosition::Top, {0, 1}, 90},
        {TooltipArrowPosition::Right, {-1, 0}, 180},
        {TooltipArrowPosition::Left, {1, 0}, 0},
        {TooltipArrowPosition::Bottom, {0, -1}, -90},
    };
    for (const auto& [side, direction, rotation] : cases)
    {
        BoostTooltipViewData data;
        data.Source = &source;
        data.TooltipSettings.ArrowPosition = side;
        data.Description = "What it gives";
        screen.InstantiateTooltip(data, bubble);
        test.Step();

        auto& tooltip = Need(screen.Find<BoostTooltipUiView>());
        const auto* arrow = tooltip.property("arrow").value<Host::ImageComponent*>();
        const auto* content = tooltip.property("content").value<Host::SceneObject*>();
        const QPointF middle = screen.mapFromItem(arrow, {arrow->width() / 2, arrow->height() / 2});
        EXPECT_EQ(middle, QPointF(310, 420) + direction * arrow->width() / 2);
        EXPECT_EQ(arrow->rotation(), rotation);
        const QRectF body = screen.mapRectFromItem(content, {0, 0, content->width(), content->height()});
        EXPECT_TRUE(body.adjusted(-1, -1, 1, 1).contains(QPointF(310, 420) + direction * arrow->width()));
        EXPECT_FALSE(body.contains(310, 420));
        tooltip.Destroy();
        test.Step();
    }
}

}
