#include "Tovrask.Bravadon.Views/Settings/SettingsStateUiView.h"

namespace Tovrask::Bravadon::Views
{

void SettingsStateUiView::SetToggleStatus(bool musicEnabled, bool sfxEnabled)
{
    musicToggle->Toggle(musicEnabled, false);
    sfxToggle->Toggle(sfxEnabled, false);
}

void SettingsStateUiView::SetGameVersion(const std::string& text)
{
    versionLink->SetText("<link=version>" + text + "</link>");
}

void SettingsStateUiView::SetUid(const std::string& uid)
{
    uidLink->SetText("<link=copy-uid>" + uid + " <sprite name=copy-sprite></link>");
}

void SettingsStateUiView::OnEnabled()
{
    BaseStateUiView::OnEnabled();
    uidLink->SetActive(false);
    clicks.push_back(closeButton->OnClicked.Subscribe([this] { OnCloseButtonClicked.Raise(); }));
    clicks.push_back(musicToggle->OnClicked.Subscribe([this](bool isOn) { OnMusicToggleClicked.Raise(isOn); }));
    clicks.push_back(sfxToggle->OnClicked.Subscribe([this](bool isOn) { OnSfxToggleClicked.Raise(isOn); }));
    clicks.push_back(
        qualityToggleGroup->OnChange.Subscribe([this](int index) { OnQualityToggleClicked.Raise(index); }));
    clicks.push_back(legalButton->OnClicked.Subscribe([this] { OnLegalButtonClicked.Raise(); }));
    clicks.push_back(versionLink->OnLinkClicked.Subscribe([this] { uidLink->SetActive(!uidLink->IsActive()); }));
    clicks.push_back(uidLink->OnLinkClicked.Subscribe(
        [this]
        {
            uidCopiedDirector->PlayFromStart();
            OnCopyUidClicked.Raise();
        }));
}

void SettingsStateUiView::OnDisabled()
{
    clicks.clear();
    BaseStateUiView::OnDisabled();
}

}
