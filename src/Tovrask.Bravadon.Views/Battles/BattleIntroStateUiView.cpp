#include "Tovrask.Bravadon.Views/Battles/BattleIntroStateUiView.h"

#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Views
{

void HeroBattleIntroUiView::SetBackground(const std::vector<AssetReference>& pictures)
{
    background.clear();
    for (const AssetReference& picture : pictures)
        background.append(QString::fromStdString(picture.RuntimeKey() + ".svg"));
    Q_EMIT backgroundChanged();
}

void BattleIntroStateUiView::SetBattleNumberSprite(const AssetReference& sprite)
{
    battleNumberImage->SetActive(sprite.RuntimeKeyIsValid());
    ShowSprite(*battleNumberImage, sprite);
}

}
