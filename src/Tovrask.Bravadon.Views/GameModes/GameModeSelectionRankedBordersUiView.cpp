#include "Tovrask.Bravadon.Views/GameModes/GameModeSelectionRankedBordersUiView.h"

#include "Tovrask.Bravadon.Config/RankedMode/RankViewConfig.h"
#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Views
{

void GameModeSelectionRankedBordersUiView::SetRankedDecorationSprites(const Config::RankViewConfig* rank)
{
    if (!rank)
        return; // The game mode is not ranked, or the player has no rank yet.

    for (Host::ImageComponent* corner : corners->FindAll<Host::ImageComponent>())
        ShowSprite(*corner, rank->IconBorderTopCorner());
    if (header)
        ShowSprite(*header, rank->IconBorderTopMiddle());
    if (footer)
        ShowSprite(*footer, rank->IconBorderBottomMiddle());
}

}
