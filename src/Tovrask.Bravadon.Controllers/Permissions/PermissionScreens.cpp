#include "Tovrask.Bravadon.Controllers/Permissions/PermissionScreens.h"

#include "Tovrask.Bravadon.Controllers/Permissions/ComplianceStateController.h"
#include "Tovrask.Bravadon.Controllers/Screens/AutoOpen.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Data/Notices/NoticeData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Startup/ManagerFactory.h"
#include "Tovrask.Nimbrel/NimbrelContext.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

class NotificationAuthorizationStateController : public StateController<Views::BaseStateUiView>
{
public:
    explicit NotificationAuthorizationStateController(Controllers::Context& context)
        : StateController(context, "NotificationAuthorizationState", ScreenType::Transparent)
    {
    }

protected:
    void OnTransitionInCompleted() override
    {
        StateController::OnTransitionInCompleted();
        Context().User.CurrentPlayer()->Notifications->AskedForAuthorization = true;
        const Plinthor::PushManager& push = Context().ManagerFactory.PushManager;
        if (push.ArePushNotificationsAvailable() && !push.Subscribed())
            Nimbrel::NimbrelContext::Instance().PushPlugin.StartSubscribingToPushNotifications(/*showIntro=*/false);
        PopState(); // This screen is empty, because the device shows its own dialog.
    }
};

}

State NewComplianceState(Context& context, bool isPreferenceMode)
{
    return std::make_shared<ComplianceStateController>(context, isPreferenceMode);
}

State NewNotificationAuthorizationState(Context& context)
{
    return std::make_shared<NotificationAuthorizationStateController>(context);
}

std::shared_ptr<AutoOpenStates::IAutoOpenState> NewComplianceAutoOpen(Context& context, IStateBase& owner)
{
    return std::make_shared<AutoOpen>(
        "ComplianceState", [&context] { return context.ManagerFactory.ComplianceModel.IsPreferenceCollectionReady(); },
        [&context, &owner] { owner.PushState(NewComplianceState(context, /*isPreferenceMode=*/false)); });
}

std::shared_ptr<AutoOpenStates::IAutoOpenState> NewNotificationAuthorizationAutoOpen(
    Context& context, IStateBase& owner)
{
    const auto isWanted = [&context]
    {
        const Data::NotificationData& notifications = *context.User.CurrentPlayer()->Notifications;
        return notifications.AskForAuthorization && !notifications.AskedForAuthorization &&
               !context.ManagerFactory.PushManager.Subscribed();
    };
    return std::make_shared<AutoOpen>("NotificationAuthorizationState", isWanted,
        [&context, &owner] { owner.PushState(NewNotificationAuthorizationState(context)); });
}

}
