#pragma once

#include "Host.Qt/Scrolling/ScrollArea.h"
#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.Bravadon.Views/Controls/ToggleGroupComponent.h"
#include "Tovrask.Bravadon.Views/Screens/BaseStateUiView.h"

namespace Tovrask::Bravadon::Views
{

// The legal texts, one at a time.
class SettingsLegalStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Tovrask::Bravadon::Views::ButtonComponent* closeScreenButton MEMBER closeScreenButton REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::ToggleGroupComponent* notices MEMBER notices REQUIRED)
    Q_PROPERTY(Host::ScrollArea* noticeScroll MEMBER noticeScroll REQUIRED)
    Q_PROPERTY(Host::TextComponent* noticeText MEMBER noticeText REQUIRED)

public:
    Base::Event<> OnCloseScreenButtonClicked;
    Base::Event<int> OnNoticeSelected;

    void ShowNotice(int index, const std::string& text); // from its beginning
    std::string NoticeText() const { return noticeText->Text(); }

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    ButtonComponent* closeScreenButton = nullptr;
    ToggleGroupComponent* notices = nullptr;
    Host::ScrollArea* noticeScroll = nullptr;
    Host::TextComponent* noticeText = nullptr;
    Subscriptions clicks;
};

}
