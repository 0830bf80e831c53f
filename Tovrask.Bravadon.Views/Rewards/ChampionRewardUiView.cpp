#include "Tovrask.Bravadon.Views/Rewards/ChampionRewardUiView.h"

#include "Base/Format.h"
#include "Host.Qt/Bundles/LoadView.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Data/Rewards/RewardViewData.h"
#include "Tovrask.Bravadon.Views/Synergies/SynergyUiView.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

constexpr const char* CurrentTrackName = "ProgressBarCurrentTrack";
constexpr const char* NewTrackName = "ProgressBarNewTrack";

float GetShare(int cards, int needed)
{
    return needed > 0 ? std::clamp(static_cast<float>(cards) / static_cast<float>(needed), 0.f, 1.f) : 0;
}

}

void ChampionRewardUiView::OnCreated()
{
    RewardCardBase::OnCreated();
    progressBarFillTimeline->Expect().Track(CurrentTrackName);
    progressBarFillTimeline->Expect().Track(NewTrackName);
    const auto fill = [this](const char* track, Host::ImageComponent& bar)
    {
        return Tovrask::Timeline::GetTweenTrack<float>(
            *progressBarFillTimeline, track, [&bar](float share) { bar.SetFillAmount(share); });
    };
    currentFill = fill(CurrentTrackName, *currentProgressBar);
    newFill = fill(NewTrackName, *newProgressBar);
}

void ChampionRewardUiView::Init(const Data::IRewardViewData& reward)
{
    const auto& data = *As<const Data::ChampionRewardViewData>(&reward);
    championCardInstanceUiView->SetData(data.Champion);
    championCardInstanceUiView->SetProgressBarVisible(false);
    if (const auto& stamina = data.Champion.ChampionPanelData.StaminaData)
        championCardInstanceUiView->SetPotentialStamina(*stamina, data.StaminaRewardAmount);

    cardNameText->SetText(data.LocalizedCharacterName);
    const bool isStamina = !data.CharacterRewardData;
    const bool isCurrency = !isStamina && data.CharacterRewardData->IsMaxLevel;
    staminaReward->SetActive(isStamina);
    currencyReward->SetActive(isCurrency);
    cardsReceivedText->SetActive(!isStamina && !isCurrency);
    currencyText->SetActive(isStamina || isCurrency);
    currencyText->SetText(isStamina ? Format("+{0}", data.StaminaRewardAmount) : std::to_string(data.CurrencyValue));
    progressBar->SetActive(cardsReceivedText->IsActive() && !data.CharacterRewardData->IsNewCard);
    if (data.CharacterRewardData)
        SetCharacterRewardData(*data.CharacterRewardData);
    ShowSynergies(data);
}

// A new champion has no cards to count: it tells whom it goes with.
void ChampionRewardUiView::ShowSynergies(const Data::ChampionRewardViewData& reward)
{
    for (Host::ISceneObject* shown : synergyHolder->Children())
        shown->Destroy();
    synergyHolder->SetActive(
        reward.CharacterRewardData && reward.CharacterRewardData->IsNewCard && !reward.ImprovedSynergies.empty());
    if (!synergyHolder->IsActive())
        return;

    for (const auto& [viewConfig, synergy] : reward.ImprovedSynergies)
    {
        auto& view = Host::LoadView<SynergyUiView>(*synergyPrefab, *synergyRow);
        view.Init({viewConfig, synergy});
        view.SetPotentialState(true);
    }
}

void ChampionRewardUiView::SetCharacterRewardData(const Data::CharacterRewardData& cards)
{
    cardsReceivedText->SetText(Format("<sprite name=rewards-icn-duplicates_UI_TEX> x {0}", cards.CardAmount));
    SetProgressBar(cards);
}

// First what the player has, then what this reward adds.
void ChampionRewardUiView::SetProgressBar(const Data::CharacterRewardData& cards)
{
    const int before = cards.CardCurrencyBalance - (cards.HasRewardAlreadyBeenAdded ? cards.CardAmount : 0);
    progressBarText->SetText(Format("{0} / {1}", cards.ViewCardBalance, cards.CardCurrencyToUpgrade));
    currentFill->FinalValue = GetShare(before, cards.CardCurrencyToUpgrade);
    newFill->FinalValue = GetShare(cards.ViewCardBalance, cards.CardCurrencyToUpgrade);
    progressBarFillTimeline->StopAndReset();
}

}
