#include "Tovrask.Bravadon.Views/Profile/PlayerProfileHeaderUiView.h"

#include "Host/Text/RichText.h"

namespace Tovrask::Bravadon::Views
{

void PlayerProfileHeaderUiView::UpdateHeader(const Data::PlayerProfileHeaderViewData& data)
{
    playerSocialIdButton->SetActive(!data.SocialIdText.empty());
    playerSocialIdButton->SetText(Host::EscapeRichText(data.SocialIdText) + " <sprite name=copy-sprite>");
    playerAvatarClickableUiView->SetClickable(!data.IsFriendsProfile);
    nameChangeButton->SetActive(!data.IsFriendsProfile);
    playerInfoHolder->SetActive(!data.IsFriendsProfile);
    opponentInfoHolder->SetActive(data.IsFriendsProfile);

    opponentTrophyCount->SetText(std::to_string(data.TrophyCount));
    progressionCurrencyHolder->ChangeAmount(data.PrestigePoints, false);
    progressionCurrencyHolder->UpdateLimits(data.CurrentLeagueUnlockThreshold, data.NextLeagueUnlockThreshold);
    softCurrencyHolder->ChangeAmount(data.SoftCurrency, false);
    premiumCurrencyHolder->ChangeAmount(data.PremiumCurrency, false);
}

void PlayerProfileHeaderUiView::SetUpGuildInfo(const Data::PlayerProfileGuildsInfoViewData& guild)
{
    guildInfo->SetActive(true);
    guildCrest->Setup(guild.CrestUiViewData);
    guildNameText->SetText(guild.GuildName);
    guildIdButton->SetText(guild.GuildId + " <sprite name=copy-sprite>");
}

}
