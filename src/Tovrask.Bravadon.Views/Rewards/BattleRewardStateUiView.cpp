#include "Tovrask.Bravadon.Views/Rewards/BattleRewardStateUiView.h"

#include "Base/Format.h"
#include "Host.Qt/Bundles/LoadView.h"
#include "Tovrask.Bravadon.Data/Rewards/RewardViewData.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

constexpr size_t MostRewards = 3;

// Returns the name of the track that plays a card's own timeline.
std::string TrackName(size_t number) { return Format("RewardTimelineTrack{0}", number); }

bool IsArtifact(const Data::IRewardViewData& reward)
{
    return dynamic_cast<const Data::ArtifactRewardViewData*>(&reward);
}

// This class uses the end of each transition, and one track for each card.
void SetExpectations(Host::Director& transition)
{
    transition.MustHave().End();
    for (size_t number = 1; number <= MostRewards; ++number)
        transition.MustHave().Track(TrackName(number));
}

}

void BattleRewardStateUiView::OnCreated()
{
    BaseStateUiView::OnCreated();
    SetExpectations(*transitionInTimeline);
    SetExpectations(*transitionOutTimeline);
    subscriptions.push_back(transitionInTimeline->OnStopped.Subscribe([this] { SetLocked(false); }));
    subscriptions.push_back(transitionOutTimeline->OnStopped.Subscribe(
        [this]
        {
            if (!IsActiveInHierarchy())
                return; // The screen is closing. The objects that the rewards point to are no longer there.

            ShowRewards(std::exchange(nextRewards, {}));
        }));
}

void BattleRewardStateUiView::ShowRewards(const Rewards& rewards)
{
    InitCards(rewards);
    SetLocked(true);
    // Without a rebuild, a timeline that is still running would keep the old cards.
    transitionInTimeline->PlayFromStart(/*rebuilds=*/true);
}

void BattleRewardStateUiView::AddReward(const Data::IRewardViewData& reward)
{
    QQmlComponent& prefab = IsArtifact(reward) ? *artifactCardPrefab : *championCardPrefab;
    auto& card = Host::LoadView<BattleRewardCardUiView>(prefab, *rewardHolder);
    const int index = static_cast<int>(rewardCards.size());
    rewardCards.push_back(&card);
    card.OnRewardSelected().Add([this, index] { OnRewardSelected.Raise(index); });
    card.OnRewardClaimed().Add([this, index] { OnRewardClaimed.Raise(index); });
    card.OnRewardDetailsClicked.Add([this, index] { OnRewardDetailsClicked.Raise(index); });
    transitionInTimeline->SetBinding(TrackName(rewardCards.size()), &card.RewardCardBase().IntroTimeline());
    transitionOutTimeline->SetBinding(TrackName(rewardCards.size()), &card.RewardCardBase().OutroTimeline());
}

void BattleRewardStateUiView::InitCards(const Rewards& rewards)
{
    // Champions and artifacts have different cards. A reroll only changes the kind of the rewards if a developer has
    // chosen the new rewards.
    const bool areArtifacts = !rewards.empty() && IsArtifact(*rewards.front());
    if (areArtifacts != hasArtifactCards)
        RemoveCards();
    hasArtifactCards = areArtifacts;

    for (size_t i = 0; i < rewardCards.size(); ++i)
        rewardCards[i]->SetActive(i < rewards.size()); // A reroll may bring fewer rewards, or more.
    for (size_t i = 0; i < rewards.size(); ++i)
    {
        if (i == rewardCards.size())
            AddReward(*rewards[i]);
        rewardCards[i]->Init(*rewards[i]);
    }
    if (!rewards.empty()) // All offered rewards have the same title.
        battleRewardTitleText->SetText(rewards.back()->LocalizedReward);
}

void BattleRewardStateUiView::RemoveCards()
{
    for (BattleRewardCardUiView* card : rewardCards)
        card->Destroy();
    rewardCards.clear();
}

void BattleRewardStateUiView::SwapRewards(Rewards rewards)
{
    SetLocked(true);
    for (BattleRewardCardUiView* card : rewardCards)
        card->PlayDeselectCardTimeline();
    nextRewards = std::move(rewards);
    // Without a rebuild, a timeline that is still running would keep the old cards.
    transitionOutTimeline->PlayFromStart(/*rebuilds=*/true);
}

void BattleRewardStateUiView::SelectCard(int index, bool helpsArmy) const
{
    BattleRewardCardUiView* const selected = At(rewardCards, index);
    for (BattleRewardCardUiView* card : rewardCards)
        if (card != selected)
            card->PlayDeselectCardTimeline();
    selected->PlaySelectCardTimeline(helpsArmy);
}

void BattleRewardStateUiView::SetLocked(bool isLocked) const
{
    for (BattleRewardCardUiView* card : rewardCards)
        card->SetSelectButtonActive(!isLocked);
    reRollUiView->SetReRollInteractable(!isLocked);
}

}
