#include "Tovrask.Bravadon.Views/Battles/BattleIntroStateUiView.h"

#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Views
{

void BattleIntroStateUiView::SetBattleNumberSprite(const AssetReference& sprite)
{
    battleNumberImage->SetActive(sprite.RuntimeKeyIsValid());
    ShowSprite(*battleNumberImage, sprite);
}

}
