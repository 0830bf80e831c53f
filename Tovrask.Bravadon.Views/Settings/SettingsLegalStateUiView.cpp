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

}
