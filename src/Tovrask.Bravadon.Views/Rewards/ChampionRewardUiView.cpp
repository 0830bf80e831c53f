/*
 * Fills a reward card for a champion, whose reward is cards, stamina or coins. Init passes the
 * data on to ShowAmount, which picks one of these three forms, and to ShowSynergies, which adds
 * icons for a new champion only. It can run again on the same card, so each run sets or clears
 * what the last one left.
 */
#include "Tovrask.Bravadon.Views/Rewards/ChampionRewardUiView.h"

#include "Base/Format.h"
#include "Host.Qt/Bundles/LoadView.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Data/Rewards/RewardViewData.h"
#include "Tovrask.Bravadon.Views/Synergies/SynergyUiView.h"

namespace Tovrask::Bravadon::Views
{

void ChampionRewardUiView::Init(const Data::IRewardViewData& reward)
{
    const auto& data = *As<const Data::ChampionRewardViewData>(&reward);
    championCardInstanceUiView->SetData(data.Champion);
    championCardInstanceUiView->SetProgressBarVisible(false);
    // The stamina data may be absent, and then no potential stamina is set.
    if (const auto& stamina = data.Champion.ChampionPanelData.StaminaData)
        championCardInstanceUiView->SetPotentialStamina(*stamina, data.StaminaRewardAmount);

    cardNameText->SetText(data.LocalizedCharacterName);
    ShowAmount(data);
    ShowSynergies(data);
}

// Shows the number of cards, or the amount of stamina or coins that the player gets instead of cards.
void ChampionRewardUiView::ShowAmount(const Data::ChampionRewardViewData& reward)
{
    const bool isStamina = !reward.CharacterRewardData; // This data is null for stamina.
    // The order matters: the stamina check comes first, so that the null data is never read.
    const bool isCurrency = !isStamina && reward.CharacterRewardData->IsMaxLevel;
    const bool isCards = !isStamina && !isCurrency;
    staminaReward->SetActive(isStamina);
    currencyReward->SetActive(isCurrency);
    cardsReceivedText->SetActive(isCards);
    currencyText->SetActive(!isCards);
    // A stamina reward of 20 shows "+20", and a value of 150 coins shows "150". For cards, the
    // text is set too but stays hidden.
    currencyText->SetText(
        isStamina ? Format("+{0}", reward.StaminaRewardAmount) : std::to_string(reward.CurrencyValue));
    // Cards imply that the data is not null, so it can be read here.
    progressBar->SetActive(isCards && !reward.CharacterRewardData->IsNewCard);
    if (reward.CharacterRewardData)
        SetCharacterRewardData(*reward.CharacterRewardData);
}

// A new champion has no progress to show yet. The card shows the champion's synergies instead.
void ChampionRewardUiView::ShowSynergies(const Data::ChampionRewardViewData& reward)
{
    for (SynergyUiView* view : synergies)
        view->Destroy();
    // The destroyed views must leave the list, or the next call would destroy them again.
    synergies.clear();

    const bool isNewChampion = reward.CharacterRewardData && reward.CharacterRewardData->IsNewCard;
    // A new champion without improved synergies hides the holder, and the loop below adds nothing.
    synergyHolder->SetActive(isNewChampion && !reward.ImprovedSynergies.empty());
    if (!isNewChampion)
        return;

    for (const auto& [viewConfig, synergy] : reward.ImprovedSynergies)
    {
        auto& view = Host::LoadView<SynergyUiView>(*synergyPrefab, *synergyRow);
        view.Init({viewConfig, synergy});
        view.SetPotentialState(true);
        synergies.push_back(&view);
    }
}

void ChampionRewardUiView::SetCharacterRewardData(const Data::CharacterRewardData& cards)
{
    cardsReceivedText->SetText(Format("<sprite name=rewards-icn-duplicates_UI_TEX> x {0}", cards.CardAmount));
    progressBar->SetProgressBar(cards);
}

}
