#include "Tovrask.Bravadon.Views/RankedMode/RankedLeaderboardCellUiView.h"

namespace Tovrask::Bravadon::Views
{

void RankedLeaderboardCellUiView::Setup(const Data::RankedLeaderboardViewData& player)
{
    data = player;
    Q_EMIT playerChanged();

    positionText->SetText(player.Position ? std::to_string(*player.Position) : "-");
    playerNameText->SetText(player.PlayerNameWithDecorators);
    guildNameText->SetText(player.GuildName);
    trophiesText->SetText(std::to_string(player.Trophies));
    avatar->RefreshAvatar(player.AvatarViewData);
    MoveContainer(/*share=*/0); // The cell may have been used for a player who moved to another row.
}

void RankedLeaderboardCellUiView::MoveContainer(double share)
{
    userDataContainer->setY(share * data.PlacesToMove * height());
    // During the move, another cell shows the local player.
    userDataContainer->setVisible(share == 0 || !data.IsLocalUser);
}

void RankedLeaderboardRewardCellUiView::Setup(const Data::RankedLeaderboardRewardCellViewData& band)
{
    rewardText->SetText(band.RewardText);
    rewards->Init(band.Rewards);
}

}
