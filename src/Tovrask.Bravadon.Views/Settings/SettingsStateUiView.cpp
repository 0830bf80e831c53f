#include "Tovrask.Bravadon.Views/Settings/SettingsStateUiView.h"

#include "Host/Text/RichText.h"

namespace Tovrask::Bravadon::Views
{

void StoreAccountLoginUiView::SetAccountData(const Data::SettingsAccountViewData& data)
{
    accountTitleText->SetText(data.TitleTextLocalized);
    accountInfoText->SetText(data.InfoTextLocalized);
    accountSignInButton->SetText(data.SignInButtonTextLocalized);
    accountSignInButton->SetActive(!data.LoggedIn);
    accountCameCenterLogo->SetActive(data.LoggedIn && data.ShowGameCenterLogo);
    accountGooglePlayLogo->SetActive(data.LoggedIn && !data.ShowGameCenterLogo);
}

void SettingsStateUiView::SetToggleStatus(
    bool musicEnabled, bool sfxEnabled, bool notificationsEnabled, bool allowFriendRequestsEnabled)
{
    musicToggle->Toggle(musicEnabled, /*animate=*/false);
    sfxToggle->Toggle(sfxEnabled, /*animate=*/false);
    notificationsToggle->Toggle(notificationsEnabled, /*animate=*/false);
    friendRequestsToggle->Toggle(allowFriendRequestsEnabled, /*animate=*/false);
}

void SettingsStateUiView::SetGameVersion(const std::string& text)
{
    versionLink->SetText("<link=version>" + text + "</link>");
}

void SettingsStateUiView::SetUid(const std::string& uid)
{
    uidLink->SetText("<link=copy-uid>" + Host::EscapeRichText(uid) + " <sprite name=copy-sprite></link>");
}

void SettingsStateUiView::OnCreated()
{
    BaseStateUiView::OnCreated();
    privacyButton->OnClicked.Add([this] { OnExternalLinkClicked.Raise(Data::SettingsExternalLink::PrivacyPolicy); });
    legalLink->OnLinkClicked.Add([this] { OnExternalLinkClicked.Raise(Data::SettingsExternalLink::Others); });
    // A tap on the version shows or hides the player's id.
    versionLink->OnLinkClicked.Add([this] { uidLink->SetActive(!uidLink->IsActive()); });
    uidLink->OnLinkClicked.Add(
        [this]
        {
            uidCopiedDirector->PlayFromStart();
            OnCopyUidClicked.Raise();
        });
}

void SettingsStateUiView::OnEnabled()
{
    BaseStateUiView::OnEnabled();
    uidLink->SetActive(false);
}

}
