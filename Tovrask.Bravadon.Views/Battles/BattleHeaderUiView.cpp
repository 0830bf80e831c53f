#include "Tovrask.Bravadon.Views/Battles/BattleHeaderUiView.h"

#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Views
{

void BattleHeaderUiView::SetPlayerPortrait(const AssetReference& sprite) { ShowSprite(*playerPortraitImage, sprite); }

void BattleHeaderUiView::SetOpponentPortrait(const AssetReference& sprite)
{
    ShowSprite(*opponentPortraitImage, sprite);
}

void BattleHeaderUiView::SetBattleTimer(int seconds)
{
    if (std::exchange(shownSeconds, seconds) != seconds)
        timerText->SetText(std::to_string(seconds));
}

}
