#pragma once

#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.Bravadon.Data/Settings/SettingsViewData.h"
#include "Tovrask.Bravadon.Views/Controls/ToggleComponent.h"
#include "Tovrask.Bravadon.Views/Controls/ToggleGroupComponent.h"
#include "Tovrask.Bravadon.Views/Screens/ClosableStateUiView.h"

namespace Tovrask::Bravadon::Views
{

// The player's account at the platform's game services.
class StoreAccountLoginUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    Event<>& OnAccountSignInButtonClicked() { return accountSignInButton->OnClicked; }

    void SetAccountData(const Data::SettingsAccountViewData& data);

private:
    HOST_PART(TextComponent, accountTitleText)
    HOST_PART(TextComponent, accountInfoText)
    VIEW_PART(ButtonComponent, accountSignInButton)
    HOST_PART(SceneObject, accountCameCenterLogo)
    HOST_PART(SceneObject, accountGooglePlayLogo)
};

// The player's settings, and information about the game.
class SettingsStateUiView : public Tovrask::Bravadon::Views::ClosableStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<bool>& OnMusicToggleClicked() { return musicToggle->OnClicked; }
    Event<bool>& OnSfxToggleClicked() { return sfxToggle->OnClicked; }
    Event<bool>& OnNotificationsToggleClicked() { return notificationsToggle->OnClicked; }
    Event<bool>& OnAllowFriendRequestsClicked() { return friendRequestsToggle->OnClicked; }
    Event<int>& OnQualityToggleClicked() { return qualityToggleGroup->OnChange; }
    Event<>& OnBlockedUsersButtonClicked() { return blockedUsersButton->OnClicked; }
    Event<>& OnRedeemCodeClicked() { return redeemCodeButton->OnClicked; }
    Event<>& OnPrivacySettingsClicked() { return privacySettingsButton->OnClicked; }
    Event<>& OnLegalButtonClicked() { return legalButton->OnClicked; }
    Event<>& OnHelpAndSupportButtonClicked() { return helpAndSupportButton->OnClicked; }
    Event<Data::SettingsExternalLink> OnExternalLinkClicked;
    Event<> OnCopyUidClicked;

    StoreAccountLoginUiView& StoreAccountLogin() const { return *storeAccountLogin; }

    void SetToggleStatus(
        bool musicEnabled, bool sfxEnabled, bool notificationsEnabled, bool allowFriendRequestsEnabled);
    void SetQualityToggleGroupIndex(int index) { qualityToggleGroup->SetCurrentState(index); }
    void SetSocialSettingsVisible(bool isVisible) { socialPanel->SetActive(isVisible); }
    void SetPrivacySettingsButtonStatus(bool isVisible) { privacySettingsButton->SetActive(isVisible); }
    void SetHelpAndSupportButtonStatus(bool isVisible) { helpAndSupportButton->SetActive(isVisible); }
    void SetGameVersion(const std::string& text); // A tap on the version shows the player's id.
    void SetUid(const std::string& uid);
    void OverrideCopywriteYear(const std::string& text) { legalLink->SetText(text); } // The link opens the terms.

protected:
    void OnCreated() override;
    void OnEnabled() override;

private:
    VIEW_PART(StoreAccountLoginUiView, storeAccountLogin)
    VIEW_PART(ToggleComponent, musicToggle)
    VIEW_PART(ToggleComponent, sfxToggle)
    VIEW_PART(ToggleComponent, notificationsToggle)
    VIEW_PART(ToggleGroupComponent, qualityToggleGroup)
    HOST_PART(SceneObject, socialPanel)
    VIEW_PART(ToggleComponent, friendRequestsToggle)
    VIEW_PART(ButtonComponent, blockedUsersButton)
    VIEW_PART(ButtonComponent, redeemCodeButton)
    VIEW_PART(ButtonComponent, privacyButton)
    VIEW_PART(ButtonComponent, privacySettingsButton)
    VIEW_PART(ButtonComponent, legalButton)
    VIEW_PART(ButtonComponent, helpAndSupportButton)
    HOST_PART(TextComponent, versionLink)
    HOST_PART(TextComponent, uidLink)
    HOST_PART(Director, uidCopiedDirector)
    HOST_PART(TextComponent, legalLink)
};

}
