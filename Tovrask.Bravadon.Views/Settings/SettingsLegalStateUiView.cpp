#include "Tovrask.Bravadon.Views/Settings/SettingsLegalStateUiView.h"

namespace Tovrask::Bravadon::Views
{

void SettingsLegalStateUiView::ShowNotice(int index, const std::string& text)
{
    notices->SetCurrentState(index);
    noticeText->SetText(text);
    noticeText->setHeight(noticeText->HeightAt(noticeText->width()));
    noticeScroll->StopScrolling();
    noticeScroll->SetPosition(0);
}

void SettingsLegalStateUiView::OnEnabled()
{
    BaseStateUiView::OnEnabled();
    clicks.push_back(closeScreenButton->OnClicked.Subscribe([this] { OnCloseScreenButtonClicked.Raise(); }));
    clicks.push_back(notices->OnChange.Subscribe([this](int index) { OnNoticeSelected.Raise(index); }));
}

void SettingsLegalStateUiView::OnDisabled()
{
    clicks.clear();
    BaseStateUiView::OnDisabled();
}

}
