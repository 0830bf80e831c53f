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
    Q_PROPERTY(Tovrask::Bravadon::Views::ButtonComponent* closeButton MEMBER closeButton REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::ToggleComponent* musicToggle MEMBER musicToggle REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::ToggleComponent* sfxToggle MEMBER sfxToggle REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::ToggleGroupComponent* qualityToggleGroup MEMBER qualityToggleGroup REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::ButtonComponent* legalButton MEMBER legalButton REQUIRED)
    Q_PROPERTY(Host::TextComponent* versionLink MEMBER versionLink REQUIRED)
    Q_PROPERTY(Host::TextComponent* uidLink MEMBER uidLink REQUIRED)
    Q_PROPERTY(Host::Director* uidCopiedDirector MEMBER uidCopiedDirector REQUIRED)
    Q_PROPERTY(Host::TextComponent* copyrightText MEMBER copyrightText REQUIRED)

public:
    Base::Event<> OnCloseButtonClicked;
    Base::Event<bool> OnMusicToggleClicked;
    Base::Event<bool> OnSfxToggleClicked;
    Base::Event<int> OnQualityToggleClicked;
    Base::Event<> OnLegalButtonClicked;
    Base::Event<> OnCopyUidClicked;

    void SetToggleStatus(bool musicEnabled, bool sfxEnabled);
    void SetQualityToggleGroupIndex(int index) { qualityToggleGroup->SetCurrentState(index); }
    void SetGameVersion(const std::string& text); // A tap on it shows the player's id.
    void SetUid(const std::string& uid);
    void SetCopyright(const std::string& text) { copyrightText->SetText(text); }

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    ButtonComponent* closeButton = nullptr;
    ToggleComponent* musicToggle = nullptr;
    ToggleComponent* sfxToggle = nullptr;
    ToggleGroupComponent* qualityToggleGroup = nullptr;
    ButtonComponent* legalButton = nullptr;
    Host::TextComponent* versionLink = nullptr;
    Host::TextComponent* uidLink = nullptr;
    Host::Director* uidCopiedDirector = nullptr;
    Host::TextComponent* copyrightText = nullptr;
    Subscriptions clicks;
};

}
