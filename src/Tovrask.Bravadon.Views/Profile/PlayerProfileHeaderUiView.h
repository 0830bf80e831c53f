#pragma once

#include "Tovrask.Bravadon.Data/Profile/PlayerProfileViewData.h"
#include "Tovrask.Bravadon.Views/Avatars/PlayerAvatarBaseUiView.h"
#include "Tovrask.Bravadon.Views/Guilds/GuildCrestUiView.h"
#include "Tovrask.Bravadon.Views/Navigation/ProgressionHolderUiView.h"

namespace Tovrask::Bravadon::Views
{

// Shows the player's name, avatar, id and guild. The player's own profile also shows currencies, and another player's
// profile shows trophies.
class PlayerProfileHeaderUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    Event<>& OnNameChangePressed() { return nameChangeButton->OnClicked; }
    Event<>& OnCopyIdToClipboardRequested() { return playerSocialIdButton->OnClicked; }
    Event<>& OnCopyGuildIdRequested() { return guildIdButton->OnClicked; }
    Event<>& OnGuildClicked() { return guildButton->OnClicked; }
    PlayerAvatarClickableUiView& Avatar() const { return *playerAvatarClickableUiView; }

    void SetPlayerName(const std::string& name) { playerNameText->SetText(name); }
    void UpdateHeader(const Data::PlayerProfileHeaderViewData& data);
    void SetUpGuildInfo(const Data::PlayerProfileGuildsInfoViewData& guild); // Before this call, no guild is shown.
    void HideGuildInfo() { guildInfo->SetActive(false); }

private:
    VIEW_PART(PlayerAvatarClickableUiView, playerAvatarClickableUiView)
    HOST_PART(TextComponent, playerNameText)
    VIEW_PART(ButtonComponent, nameChangeButton)
    VIEW_PART(ButtonComponent, playerSocialIdButton)
    HOST_PART(SceneObject, playerInfoHolder)
    VIEW_PART(ProgressionHolderUiView, progressionCurrencyHolder)
    VIEW_PART(CurrencyHolderUiView, softCurrencyHolder)
    VIEW_PART(CurrencyHolderUiView, premiumCurrencyHolder)
    HOST_PART(SceneObject, opponentInfoHolder)
    HOST_PART(TextComponent, opponentTrophyCount)
    HOST_PART(SceneObject, guildInfo)
    HOST_PART(TextComponent, guildNameText)
    VIEW_PART(ButtonComponent, guildIdButton)
    VIEW_PART(ButtonComponent, guildButton)
    VIEW_PART(GuildCrestUiView, guildCrest)
};

}
