#include "Tovrask.Bravadon.Views/Friends/FriendsUiViews.h"

#include "Host.Qt/Bundles/LoadView.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"

namespace Tovrask::Bravadon::Views
{

void OnlineUserCellUiView::Setup(const Data::SocialUserCellViewData& data, bool hasChallenges)
{
    const bool isFree = !data.IsCellOnCountdown && !data.IsUserBusy;
    countdownTimer->SetActive(data.IsCellOnCountdown);
    battleButton->SetActive(isFree);
    battleButton->SetEnabled(isFree && hasChallenges);
    disabledBattleButton->SetActive(!isFree);
}

void FriendReferralCell::Init(const Data::FriendReferralCellData& data)
{
    claimRewardButtonComponent->SetEnabled(data.ReadyToClaim);
    checkmarkImage->SetActive(data.RewardClaimed);
    gemsAmountText->SetActive(!data.RewardClaimed);
    gemsAmountText->SetText(std::to_string(data.CurrencyReward->Amount));
}

void AddFriendStateUiView::ShowFriendReferralCells(const std::vector<Data::FriendReferralCellData>& rewards)
{
    while (friendReferralCells.size() < rewards.size())
        AddFriendReferralCell();
    for (size_t i = 0; i < rewards.size(); ++i)
        friendReferralCells[i]->Init(rewards[i]);
}

void AddFriendStateUiView::AddFriendReferralCell()
{
    const int index = static_cast<int>(friendReferralCells.size());
    auto* const cell = &Host::LoadView<FriendReferralCell>(*friendReferralCell, *friendsReferralCellsPanel);
    cell->OnClaimButtonClicked().Add([this, index, cell] { OnFriendReferralButtonClicked.Raise(index, cell); });
    friendReferralCells.push_back(cell);
}

void RemoveFriendPopupStateUiView::Setup(const RemoveFriendViewData& data)
{
    toggleBlock->Toggle(/*state=*/false, /*animate=*/false);
    titleText->SetText(data.TitleText);
    descriptionText->SetText(data.DescriptionText);
    confirmButton->SetText(data.ButtonText);
    blockDescriptionText->SetText(data.BlockDescriptionText);
}

}
