#include "Tovrask.Bravadon.Controllers/Settings/RedeemCodeStateController.h"

#include "Tovrask.Bravadon.Controllers/Connection/ConnectionScreens.h"
#include "Tovrask.Bravadon.Controllers/Rewards/RewardSequence.h"
#include "Tovrask.Bravadon.Controllers/Settings/SettingsScreens.h"
#include "Tovrask.Bravadon.Data/Rewards/RewardType.h"
#include "Tovrask.Bravadon.Logic/Startup/ManagerFactory.h"
#include "Tovrask.Native/NativeFactory.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

constexpr int MaxCodeLength = 27;

}

RedeemCodeStateController::RedeemCodeStateController(Controllers::Context& context)
    : StateController(context, "RedeemCodeState", ScreenType::Transparent),
      Model(context.User, context.Application, context.NativeFactory.Application, context.ManagerFactory.CouponManager)
{
}

void RedeemCodeStateController::OnCreate()
{
    StateController::OnCreate();
    UiView().InitializeInputField(MaxCodeLength);

    Listen(UiView().OnCloseButtonClicked(), [this] { PopState(); });
    Listen(UiView().OnClaimButtonClicked, &RedeemCodeStateController::Claim);
    Listen(Model.OnRedeemReward(), &RedeemCodeStateController::PresentRewards);
    Listen(Model.OnRedeemError(), [this](const std::string& text) { UiView().SetTooltipText(text); });
}

void RedeemCodeStateController::OnTransitionInCompleted()
{
    StateController::OnTransitionInCompleted();
    UiView().SelectInputField();
}

void RedeemCodeStateController::Claim(const std::string& code)
{
    if (Machine().CurrentState() != this) // The enter key also reaches the text field while another screen covers it.
        return;

    UiView().SetTooltipText({}); // hides the error of the previous code
    if (!Model.IsNetworkAvailable())
        return PushState(NewNoInternetConnectionState(Context(), /*args=*/{}));
    Model.PostRedeemCode(code);
}

void RedeemCodeStateController::PresentRewards(const Logic::RedeemCodeStateModel::Presents& presents)
{
    UiView().SetTooltipText({});
    WhenInFront(
        [this, presents]
        {
            RewardSequence::Start(Context(), Machine(), presents, {.source = Data::RewardSource::PromoCode},
                [&machine = Machine()] { machine.PopToRoot(); }); // also closes this screen and the settings
        });
}

State NewRedeemCodeState(Context& context) { return std::make_shared<RedeemCodeStateController>(context); }

}
