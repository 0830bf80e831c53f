#include "Tovrask.Bravadon.Views/Battles/BattlePlayerInfoPanel.h"

#include "Tovrask.Bravadon.Data/Tournaments/TournamentPlayerViewData.h"

namespace Tovrask::Bravadon::Views
{

void BattlePlayerInfoPanel::SetData(const Data::TournamentPlayerViewData& player, bool isOpponent)
{
    isEnemy = isOpponent;
    Q_EMIT isEnemyChanged();
    heroStats->UpdateTournamentPlayerView(player);
    const bool hasRank = player.RankImage.RuntimeKeyIsValid();
    rank->SetActive(hasRank);
    if (hasRank)
        rank->SetRank(player.RankImage, player.RankGlow);
}

void BattlePlayerInfoPanel::SwitchAddFriendButton(bool canBeAsked)
{
    addFriendButton->SetActive(canBeAsked);
    friendRequestSentButton->SetActive(!canBeAsked);
}

void BattlePlayerInfoPanel::DisableAddFriendButtons()
{
    addFriendButton->SetActive(false);
    friendRequestSentButton->SetActive(false);
}

}
