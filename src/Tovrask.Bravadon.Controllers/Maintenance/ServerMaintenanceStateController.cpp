#include "Tovrask.Bravadon.Controllers/Maintenance/ServerMaintenanceStateController.h"

#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Startup/StartupScreensStateConfigs.h"
#include "Tovrask.Bravadon.Controllers/Screens/AutoOpen.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/Notices/NoticeData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

constexpr const char* StateName = "ServerMaintenanceState";
constexpr float RefreshSeconds = 0.5f;

}

ServerMaintenanceStateController::ServerMaintenanceStateController(
    ServerMaintenanceStateArgs args, Controllers::Context& context)
    : StateController(context, StateName, ScreenType::Opaque),
      args(std::move(args)),
      model(context.Application, context.User.CurrentPlayer(), GetStateAsset<Config::ServerMaintenanceStateConfig>())
{
}

void ServerMaintenanceStateController::OnCreate()
{
    StateController::OnCreate();
    Listen(UiView().OnCloseScreenButtonClicked(), &ServerMaintenanceStateController::Close);
    Listen(UiView().OnClaimRewardClicked(), &ServerMaintenanceStateController::Close);
    Listen(UiView().OnRefreshScreenButtonClicked(), &ServerMaintenanceStateController::Retry);

    UiView().Initialize(args.ClaimReward);
    UiView().SetReward(AssetReference("sprites/text/" + model.Reward->Entry->textSpriteCode), model.Reward->Amount);
    if (args.ClaimReward) // The player gets the reward at once. The claim button only closes the screen.
        model.TryClaimAndEnqueueReward(UiView().RewardStartPosition());
    else
        StartCountdown();
}

void ServerMaintenanceStateController::StartCountdown()
{
    const Logic::CountdownTimerModel countdown = model.CountdownTimerModel();
    UiView().CountdownTimerUiView().SetActive(countdown.TimerTimeLeft() > TimeSpan::Zero());
    BindCountdown(UiView().CountdownTimerUiView(), countdown, [this] { Retry(); });

    const auto showCooldown = [this] { UiView().SetRefreshEnabled(!model.IsRetryOnCooldown()); };
    Every(RefreshSeconds, showCooldown);
    showCooldown();
}

void ServerMaintenanceStateController::Retry()
{
    if (args.OnRetry)
        args.OnRetry();
    PopState();
}

void ServerMaintenanceStateController::Close() { args.OnCancel ? args.OnCancel() : PopState(); }

State NewServerMaintenanceState(Context& context, ServerMaintenanceStateArgs args)
{
    return std::make_shared<ServerMaintenanceStateController>(std::move(args), context);
}

std::shared_ptr<AutoOpenStates::IAutoOpenState> NewServerMaintenanceRewardAutoOpen(Context& context, IStateBase& owner)
{
    return std::make_shared<AutoOpen>(
        StateName, [&context] { return context.User.CurrentPlayer()->Maintenance->HasPendingReward; },
        [&context, &owner] { owner.PushState(NewServerMaintenanceState(context, {.ClaimReward = true})); });
}

}
