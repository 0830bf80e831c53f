#pragma once

#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.Bravadon.Views/Controls/ToggleComponent.h"
#include "Tovrask.Bravadon.Views/Controls/ToggleGroupComponent.h"
#include "Tovrask.Bravadon.Views/Screens/BaseStateUiView.h"

namespace Tovrask::Bravadon::Views
{

// What the player can choose for this device, and what the game says about itself.
class SettingsStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& OnCloseButtonClicked() { return closeButton->OnClicked; }
    Event<bool>& OnMusicToggleClicked() { return musicToggle->OnClicked; }
    Event<bool>& OnSfxToggleClicked() { return sfxToggle->OnClicked; }
    Event<int>& OnQualityToggleClicked() { return qualityToggleGroup->OnChange; }
    Event<>& OnLegalButtonClicked() { return legalButton->OnClicked; }
    Event<> OnCopyUidClicked;

    void SetToggleStatus(bool musicEnabled, bool sfxEnabled);
    void SetQualityToggleGroupIndex(int index) { qualityToggleGroup->SetCurrentState(index); }
    void SetGameVersion(const std::string& text); // A tap on it shows the player's id.
    void SetUid(const std::string& uid);
    void SetCopyright(const std::string& text) { copyrightText->SetText(text); }

protected:
    void OnCreated() override;

private:
    VIEW_PART(ButtonComponent, closeButton)
    VIEW_PART(ToggleComponent, musicToggle)
    VIEW_PART(ToggleComponent, sfxToggle)
    VIEW_PART(ToggleGroupComponent, qualityToggleGroup)
    VIEW_PART(ButtonComponent, legalButton)
    HOST_PART(TextComponent, versionLink)
    HOST_PART(TextComponent, uidLink)
    HOST_PART(Director, uidCopiedDirector)
    HOST_PART(TextComponent, copyrightText)
};

}
