#include "Tovrask.Bravadon.Views/Rewards/RewardIconUiView.h"

#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Views
{

void RewardIconUiView::Init(const Data::RewardIconViewData& reward, bool isClaimed)
{
    ShowSprite(*image, isClaimed && reward.ClaimedIcon.RuntimeKeyIsValid() ? reward.ClaimedIcon : reward.Icon);
    amountText->SetText(reward.AmountText);
    card->SetActive(reward.CardColor && !reward.IsFaceDown);
    cardBack->SetActive(reward.IsFaceDown);
    image->SetActive(!reward.IsFaceDown);
    if (reward.CardColor)
    {
        cardColor = ToQt(*reward.CardColor);
        Q_EMIT cardColorChanged();
    }
}

}
