#include "Tovrask.Bravadon.Views/Rewards/NewCardPresentationStateUiView.h"

#include "Tovrask.Bravadon.Data/Rewards/RewardType.h"

namespace Tovrask::Bravadon::Views
{

void RarityRevealUiView::Play(Data::Rarity rarity, QColor color)
{
    using enum Data::Rarity;
    glowColor = color;
    Q_EMIT glowColorChanged();

    for (Host::Director* director : {commonVFXDirector, rareVFXDirector, legendaryVFXDirector, mythicVFXDirector})
        director->StopAndReset();

    if (rarity == Common || rarity == Mythic) // The mythic effect is an addition to the common one.
        commonVFXDirector->PlayFromStart();
    if (rarity == Rare)
        rareVFXDirector->PlayFromStart();
    if (rarity == Legendary)
        legendaryVFXDirector->PlayFromStart();
    if (rarity == Mythic)
        mythicVFXDirector->PlayFromStart();
}

void NewHeroCardPresentationUiView::Surround(QQuickItem& heroCard, QQuickItem& screenFlash)
{
    card = &heroCard;
    flash = &screenFlash;
    card->setEnabled(false); // A disabled card lets taps through to the continue button.
    Q_EMIT surroundingsChanged();
}

void NewHeroCardPresentationUiView::Play(Data::Rarity rarity, QColor glowColor)
{
    rarityEffects->Play(rarity, glowColor);
    revealTimeline->PlayFromStart();
}

void NewCardPresentationStateUiView::SetChampionCardAmount(int duplicates)
{
    duplicatesPanel->SetActive(duplicates > 0);
    duplicatesToAwardText->SetText("x" + std::to_string(duplicates));
}

void NewCardPresentationStateUiView::PlayRarityTimeline(Data::Rarity rarity, QColor glowColor)
{
    rarityEffects->Play(rarity, glowColor);
    revealTimeline->PlayFromStartWithDelay(0);
}

}
