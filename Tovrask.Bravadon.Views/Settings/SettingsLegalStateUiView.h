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

public:
    Event<>& OnCloseScreenButtonClicked() { return closeScreenButton->OnClicked; }
    Event<int>& OnNoticeSelected() { return notices->OnChange; }

    void ShowNotice(int index, const std::string& text); // from its beginning
    std::string NoticeText() const { return noticeText->Text(); }

private:
    VIEW_PART(ButtonComponent, closeScreenButton)
    VIEW_PART(ToggleGroupComponent, notices)
    HOST_PART(ScrollArea, noticeScroll)
    HOST_PART(TextComponent, noticeText)
};

}
