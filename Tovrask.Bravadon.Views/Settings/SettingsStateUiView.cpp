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

void SettingsStateUiView::OnCreated()
{
    BaseStateUiView::OnCreated();
    uidLink->SetActive(false);
    versionLink->OnLinkClicked.Add([this] { uidLink->SetActive(!uidLink->IsActive()); });
    uidLink->OnLinkClicked.Add(
        [this]
        {
            uidCopiedDirector->PlayFromStart();
            OnCopyUidClicked.Raise();
        });
}

}
