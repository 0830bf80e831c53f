#include "Tovrask.Bravadon.Views/RankedMode/RankedLeaderboardCellUiView.h"

namespace Tovrask::Bravadon::Views
{

void RankedLeaderboardCellUiView::Setup(const Data::RankedLeaderboardViewData& player)
{
    data = player;
    place = player.Position.value_or(0);
    isLocalUser = player.IsLocalUser;
    Q_EMIT playerChanged();

    positionText->SetText(player.Position ? std::to_string(*player.Position) : "-");
    playerNameText->SetText(player.PlayerNameWithDecorators);
    guildNameText->SetText(player.GuildName);
    trophiesText->SetText(std::to_string(player.Trophies));
    avatar->RefreshAvatar(player.AvatarViewData);
    MoveContainer(0);
}

void RankedLeaderboardCellUiView::MoveContainer(double share)
{
    userDataContainer->setY(share * data.PlacesToMove * height());
    userDataContainer->setVisible(share == 0 || !isLocalUser); // Another cell shows the local player during the move.
}

void RankedLeaderboardRewardCellUiView::Setup(const Data::RankedLeaderboardRewardCellViewData& band)
{
    rewardText->SetText(band.RewardText);
    rewards->Init(band.Rewards);
}

}
