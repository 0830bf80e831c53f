#include "Tovrask.Bravadon.Controllers/Settings/SettingsLegalStateController.h"

#include "Tovrask.Bravadon.Controllers/Settings/SettingsScreens.h"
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
    Listen(UiView().OnCloseScreenButtonClicked(), [this] { PopState(); });
    Listen(UiView().OnNoticeSelected(), &SettingsLegalStateController::ShowNotice);
    ShowNotice(0);
}

void SettingsLegalStateController::ShowNotice(int index)
{
    UiView().ShowNotice(index, Localizer::Instance().GetText(NoticeKeys[index]));
}

State NewSettingsLegalState(Context& context) { return std::make_shared<SettingsLegalStateController>(context); }

}
