#include "Tovrask.Bravadon.Controllers/Settings/SettingsLegalStateController.h"

#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

constexpr const char* NoticeKeys[] = {"legal.terms_text", "legal.privacy_text", "legal.licences_text"};

}

SettingsLegalStateController::SettingsLegalStateController(Controllers::Context& context)
    : StateController(context, "SettingsLegalState", ScreenType::Transparent)
{
}

void SettingsLegalStateController::OnCreate()
{
    StateController::OnCreate();
    clicks.push_back(UiView().OnCloseScreenButtonClicked.Subscribe([this] { PopState(); }));
    clicks.push_back(UiView().OnNoticeSelected.Subscribe(this, &SettingsLegalStateController::ShowNotice));
    ShowNotice(0);
}

void SettingsLegalStateController::OnDestroy()
{
    clicks.clear();
    StateController::OnDestroy();
}

void SettingsLegalStateController::ShowNotice(int index)
{
    UiView().ShowNotice(index, Localizer::Instance().GetText(NoticeKeys[index]));
}

}
