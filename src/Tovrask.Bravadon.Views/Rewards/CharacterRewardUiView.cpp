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
    const auto fill = [this](const char* track, Host::ImageComponent& bar)
    {
        return Tovrask::Timeline::GetTweenTrack<float>(
            *progressBarFillTimeline, track, [&bar](float share) { bar.SetFillAmount(share); });
    };
    currentFill = fill(CurrentTrackName, *currentProgressBar);
    newFill = fill(NewTrackName, *newProgressBar);
}

// The first part of the bar shows the cards that the player had, the second part the cards of this reward.
void CardProgressUiView::SetProgressBar(const Data::CharacterRewardData& cards)
{
    const int needed = cards.CardCurrencyToUpgrade;
    const int before = cards.CardCurrencyBalance - (cards.HasRewardAlreadyBeenAdded ? cards.CardAmount : 0);
    progressBarText->SetText(Format("{0} / {1}", cards.ViewCardBalance, needed));
    progressBarText->SetActive(!cards.IsMaxLevel);
    progressBarMaxText->SetActive(cards.IsMaxLevel);
    upgradeArrow->SetActive(!cards.IsMaxLevel && cards.ViewCardBalance >= needed);
    currentFill->FinalValue = cards.IsMaxLevel ? 1 : GetShare(before, needed);
    newFill->FinalValue = cards.IsMaxLevel ? 0 : GetShare(cards.ViewCardBalance, needed);
    progressBarFillTimeline->StopAndReset();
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
    IntroTimeline().SetTrackMuteStatus(NewHeroTrackName, !data.IsHero || !cards.IsNewCard);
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
