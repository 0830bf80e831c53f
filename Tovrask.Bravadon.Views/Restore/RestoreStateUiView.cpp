#include "Tovrask.Bravadon.Views/Restore/RestoreStateUiView.h"

namespace Tovrask::Bravadon::Views
{

void SavedGameUiView::SetData(const Data::RestoreUiData& data)
{
    playerNameText->SetText(data.PlayerName);
    dateText->SetText(data.DateText);
    arenaIndexText->SetText(data.ArenaText);
    leagueNameText->SetText(data.LeagueName);
    heroLevelText->SetText(std::to_string(data.HeroData.HeroLevel));
    prestigePointsText->SetText(std::to_string(data.PrestigePoints));
    softCurrencyText->SetText(std::to_string(data.SoftCurrency));
    premiumCurrencyText->SetText(std::to_string(data.PremiumCurrency));
    ShowSprite(*heroImage, data.HeroData.HeroIcon);
    ShowSprite(*levelBadgeImage, data.HeroData.LevelBadgeIcon);
    ShowSprite(*avatarImage, data.Avatar);
    ShowSprite(*avatarFrameImage, data.AvatarFrame);
}

}
