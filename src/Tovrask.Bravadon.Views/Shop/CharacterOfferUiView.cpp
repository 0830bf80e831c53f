#include "Tovrask.Bravadon.Views/Shop/CharacterOfferUiView.h"

#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Views
{

void CharacterOfferUiView::SetUp(const CharacterOfferViewData& data)
{
    ShowSprite(*characterImage, data.Picture);
    ShowSprite(*classIcon, data.ClassSprite);
    ShowSprite(*originIcon, data.OriginSprite);
    cardRewardAmount->SetText(Format("x{0}", data.Progress.AdditionalPotentialDuplicates));
    characterLevelComponent->SetLevel(data.Progress.CharacterLevel);
    characterLevelComponent->SetLevelSprite(data.Progress.LevelBadgeIcon);
    characterProgressBarUiView->UpdateCharacterProgressBar(data.Progress);
    rarityColor = data.RarityColor;
    isNew = data.Progress.CharacterLevel < 1; // The level is 0 until the player has the character.
    Q_EMIT changed();
}

void ShopCharacterPopupStateUiView::SetData(const CharacterOfferViewData& data)
{
    SetTitle(data.Name);
    offerDescription->SetText(data.Description);
    characterOffer->SetUp(data);
}

}
