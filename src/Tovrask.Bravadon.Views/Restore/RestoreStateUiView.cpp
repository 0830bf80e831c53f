/*
 * Fills one column of the restore screen from a single RestoreUiData. The saved and the current
 * game both go through this method, so a change here affects both columns.
 */
#include "Tovrask.Bravadon.Views/Restore/RestoreStateUiView.h"

namespace Tovrask::Bravadon::Views
{

void SavedGameUiView::SetData(const Data::RestoreUiData& data)
{
    playerNameText->SetText(data.PlayerName);
    dateText->SetText(data.DateText);
    arenaIndexText->SetText(data.ArenaText);
    leagueNameText->SetText(data.LeagueName);
    // The hero level is a number and needs converting, unlike the texts above.
    heroLevelText->SetText(std::to_string(data.HeroData.HeroLevel));
    prestigePoints->ChangeAmount(data.PrestigePoints, /*animate=*/true);
    prestigePoints->UpdateLimits(data.LeagueRange.first, data.LeagueRange.second);
    softCurrency->ChangeAmount(data.SoftCurrency, /*animate=*/true);
    premiumCurrency->ChangeAmount(data.PremiumCurrency, /*animate=*/true);
    ShowSprite(*heroImage, data.HeroData.HeroIcon);
    ShowSprite(*levelBadgeImage, data.HeroData.LevelBadgeIcon);
    playerAvatarUiView->RefreshAvatar(data.PlayerAvatarViewData);
}

}
