#include "Tovrask.Bravadon.Controllers/Friends/RemoveFriendPopupStateController.h"

#include "Tovrask.Bravadon.Controllers/Friends/FriendsScreens.h"
#include "Tovrask.Bravadon.Controllers/Social/SocialScreens.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"

namespace Tovrask::Bravadon::Controllers
{

RemoveFriendPopupStateController::RemoveFriendPopupStateController(
    Controllers::Context& context, Logic::RemoveFriendData other, std::function<void()> onConfirmAction)
    : StateController(context, "RemoveFriendPopupState", ScreenType::Transparent),
      Model(std::move(other), Need(context.Application.Social).Friends),
      onConfirmAction(std::move(onConfirmAction))
{
}

void RemoveFriendPopupStateController::OnCreate()
{
    StateController::OnCreate();
    UiView().Setup({
        .TitleText = Model.GetTitleText(),
        .DescriptionText = Model.GetDescriptionText(),
        .ButtonText = Model.GetButtonText(),
        .BlockDescriptionText = Model.GetBlockDescriptionText(),
    });
    Listen(UiView().OnCloseButtonClicked(), [this] { PopState(); });
    Listen(UiView().OnBlockToggleClicked(), [this](bool shouldBlock) { Model.ToggleBlockUser(shouldBlock); });
    Listen(UiView().OnConfirmButtonClicked(), &RemoveFriendPopupStateController::ConfirmModeAction);
}

void RemoveFriendPopupStateController::ConfirmModeAction()
{
    if (!RequireConnection(Context()))
        return;

    StopListening(); // A second tap must not confirm again while the popup closes.
    Model.ConfirmModeAction();
    PopStateThen(onConfirmAction);
}

State NewRemoveFriendPopupState(Context& context, Logic::RemoveFriendData other, std::function<void()> onConfirmAction)
{
    return std::make_shared<RemoveFriendPopupStateController>(context, std::move(other), std::move(onConfirmAction));
}

}
