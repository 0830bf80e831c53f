#include "Tovrask.Bravadon.Views/Profile/PlayerProfileHeaderUiView.h"

#include "Host/Text/RichText.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

constexpr const char* CopyIcon = " <sprite name=copy-sprite>"; // follows an id that the player can copy with a tap

}

void PlayerProfileHeaderUiView::UpdateHeader(const Data::PlayerProfileHeaderViewData& data)
{
    playerSocialIdButton->SetActive(!data.SocialIdText.empty());
    playerSocialIdButton->SetText(Host::EscapeRichText(data.SocialIdText) + CopyIcon);
    playerAvatarClickableUiView->SetClickable(!data.IsFriendsProfile);
    nameChangeButton->SetActive(!data.IsFriendsProfile);
    playerInfoHolder->SetActive(!data.IsFriendsProfile);
    opponentInfoHolder->SetActive(data.IsFriendsProfile);

    opponentTrophyCount->SetText(std::to_string(data.TrophyCount));
    progressionCurrencyHolder->ChangeAmount(data.PrestigePoints, /*animate=*/false);
    progressionCurrencyHolder->UpdateLimits(data.CurrentLeagueUnlockThreshold, data.NextLeagueUnlockThreshold);
    softCurrencyHolder->ChangeAmount(data.SoftCurrency, /*animate=*/false);
    premiumCurrencyHolder->ChangeAmount(data.PremiumCurrency, /*animate=*/false);
}

void PlayerProfileHeaderUiView::SetUpGuildInfo(const Data::PlayerProfileGuildsInfoViewData& guild)
{
    guildInfo->SetActive(true);
    guildCrest->Setup(guild.CrestUiViewData);
    guildNameText->SetText(guild.GuildName);
    guildIdButton->SetText(guild.GuildId + CopyIcon); // GuildId already contains markup, so it must not be escaped.
}

}
