#include "Tovrask.Bravadon.Views/DailyDeals/ShopDailyDealsCellUiView.h"

#include "Host.Qt/Scene/Stage.h"
#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Views
{

void ShopDailyDealUiView::SetPlace(int index)
{
    place = index;
    Q_EMIT changed();
}

void ShopDailyDealUiView::ShowGoods(const AssetReference& picture, const std::string& amount)
{
    ShowSprite(Need(dailyDealImage), picture);
    Need(amountText).SetText(amount);
}

void ShopDailyDealUiView::SetCellPurchased()
{
    isPurchased = true;
    Q_EMIT changed();
}

void ShopDailyDealsCellUiView::PlayCollectAnimation(
    const AssetReference& character, const QQuickItem& from, Host::SceneObject& target)
{
    ShowSprite(*collectedImage, character);
    collectAnimationComponent->Play(Host::Stage::Current().Screen().CenterOf(from), target);
}

}
