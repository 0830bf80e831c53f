#include "Tovrask.Bravadon.Views/Rewards/CharacterRewardUiView.h"

#include "Base/Format.h"
#include "Tovrask.Bravadon.Data/Rewards/GridRewardViewData.h"
#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

constexpr const char* CurrentTrackName = "ProgressBarCurrentTrack";
constexpr const char* NewTrackName = "ProgressBarNewTrack";
constexpr const char* NewHeroTrackName = "HeroNew";

float GetShare(int cards, int needed)
{
    return needed > 0 ? std::clamp(static_cast<float>(cards) / static_cast<float>(needed), 0.f, 1.f) : 0;
}

}

void CardProgressUiView::OnCreated()
{
    SceneObject::OnCreated();
    const auto createFill = [this](const char* track, Host::ImageComponent& bar)
    {
        return Tovrask::Timeline::GetTweenTrack<float>(
            *progressBarFillTimeline, track, [&bar](float share) { bar.SetFillAmount(share); });
    };
    currentFill = createFill(CurrentTrackName, *currentProgressBar);
    newFill = createFill(NewTrackName, *newProgressBar);
}

// Shows the old cards and the new cards in two colours.
void CardProgressUiView::SetProgressBar(const Data::CharacterRewardData& cards)
{
    const int needed = cards.CardCurrencyToUpgrade;
    const int newCardsInBalance = cards.HasRewardAlreadyBeenAdded ? cards.CardAmount : 0;
    const int oldCards = cards.CardCurrencyBalance - newCardsInBalance;
    progressBarText->SetText(Format("{0} / {1}", cards.ViewCardBalance, needed));
    progressBarText->SetActive(!cards.IsMaxLevel);
    progressBarMaxText->SetActive(cards.IsMaxLevel);
    upgradeArrow->SetActive(!cards.IsMaxLevel && cards.ViewCardBalance >= needed);
    currentFill->FinalValue = cards.IsMaxLevel ? 1 : GetShare(oldCards, needed);
    // This bar shows all cards. It lies behind the bar of the old cards, so only the part for the new cards is visible.
    newFill->FinalValue = cards.IsMaxLevel ? 0 : GetShare(cards.ViewCardBalance, needed);
    progressBarFillTimeline->StopAndReset(); // Both bars are empty until this timeline plays.
}

void CharacterRewardUiView::OnCreated()
{
    RewardCardBase::OnCreated();
    IntroTimeline().MustHave().Track(NewHeroTrackName);
}

void CharacterRewardUiView::Init(const Data::IRewardViewData& reward)
{
    const auto& data = *As<const Data::CharacterRewardViewData>(&reward);
    const Data::CharacterRewardData& cards = data.CharacterRewardData;
    ShowSprite(*portrait, data.Portrait);
    ShowSprite(*classIcon, data.IconClass);
    ShowSprite(*originIcon, data.IconOrigin);
    ShowSprite(*levelBadge, data.IconLevelBadge);
    levelBadge->SetActive(!cards.IsNewCard);
    levelText->SetText(std::to_string(cards.Level));
    newCardMarker->SetActive(cards.IsNewCard);
    heroMarker->SetActive(data.IsHero);
    const bool isNewHero = data.IsHero && cards.IsNewCard;
    IntroTimeline().SetTrackMuteStatus(NewHeroTrackName, /*isMuted=*/!isNewHero);
    cardNameText->SetText(data.LocalizedCharacterName);
    cardsReceivedText->SetText(Format("<sprite name=rewards-icn-duplicates_UI_TEX> x {0}", cards.CardAmount));
    progressBar->SetProgressBar(cards);
    progressBar->SetActive(!cards.IsNewCard);
}

void CurrencyRewardUiView::Init(const Data::IRewardViewData& reward)
{
    const auto& data = *As<const Data::CurrencyRewardViewData>(&reward);
    ShowSprite(*currencyImage, data.Icon);
    nameText->SetText(data.LocalizedReward);
    amountText->SetText(std::to_string(data.Amount));
}

}
