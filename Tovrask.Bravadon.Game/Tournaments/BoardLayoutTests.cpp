#include "Tovrask.Bravadon.Game/Testing/PreparedBattle.h"
#include "Tovrask.Bravadon.Views/Characters/ChampionWorldViewBase.h"
#include "Tovrask.Bravadon.Views/Characters/HeroWorldView.h"
#include "Tovrask.Bravadon.Views/Figures/Figure.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Game
{

namespace
{

QRectF AreaOf(const QQuickItem& item) { return item.mapRectToScene(item.boundingRect()); }

}

TEST(BoardLayout, NoPanelCoversAnotherOrAFigureInAnyWindow)
{
    for (const QSize window : {QSize(720, 1680), QSize(720, 1280), QSize(960, 1280)})
    {
        PlayedGame game({}, {.windowSize = window});
        ShowPreparedBattle(game);
        game.WaitUntilAtRest();

        std::vector<std::pair<std::string, QRectF>> taken;
        for (auto* champion : game.FindAll<Views::ChampionWorldViewBase>())
            taken.emplace_back("a champion", AreaOf(*champion->Find<Views::Figure>()));
        for (auto* hero : game.FindAll<Views::HeroWorldView>())
            taken.emplace_back("a hero", AreaOf(*hero->Find<Views::Figure>()));
        EXPECT_EQ(taken.size(), 22u) << window.width() << " x " << window.height();

        const auto& board = game.WaitFor<Views::TournamentStateUiView>();
        for (const char* part :
            {"synergyPanelUiView", "opponentSynergyPanelUiView", "artifactPanelUiView", "opponentArtifactPanelUiView",
                "playerPowerLevel", "opponentPowerLevel", "championPlaceLimitUiView", "decksUiView", "infoButton"})
        {
            const QRectF area = AreaOf(Need(board.property(part).value<QQuickItem*>()));
            for (const auto& [other, otherArea] : taken)
                EXPECT_FALSE(area.intersects(otherArea))
                    << part << " covers " << other << " at " << window.width() << " x " << window.height();
            taken.emplace_back(part, area);
        }
    }
}

}
