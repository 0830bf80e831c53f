#include "Tovrask.Bravadon.Controllers/PreRegistration/PreRegistrationStateController.h"

#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Startup/StartupScreensStateConfigs.h"
#include "Tovrask.Bravadon.Controllers/PreRegistration/PreRegistrationScreens.h"
#include "Tovrask.Bravadon.Controllers/Rewards/RewardPictures.h"
#include "Tovrask.Bravadon.Controllers/Rewards/RewardScreens.h"
#include "Tovrask.Bravadon.Controllers/Screens/AutoOpen.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

using Config::PreRegistrationStateConfig;

PreRegistrationStateController::PreRegistrationStateController(Controllers::Context& context)
    : StateController(context, "PreRegistrationState", ScreenType::Transparent)
{
}

void PreRegistrationStateController::OnCreate()
{
    StateController::OnCreate();
    const auto& chest = Need(GetStateAsset<PreRegistrationStateConfig>().rewardChestCatalogEntry);
    UiView().SetChest(RewardPictures(Context(), AssetFactory()).GetIcon(chest));
    Listen(UiView().OnClaimButtonClicked(), &PreRegistrationStateController::Claim);
    Listen(UiView().OnCloseButtonClicked(), &PreRegistrationStateController::Claim); // Closing also opens the chest.
}

// The gift counts as claimed only after the chest has granted it.
void PreRegistrationStateController::Claim()
{
    const auto leave = [this] { Machine().PopToRoot(); };
    const ChestStateArgs args{
        .Chest = GetStateAsset<PreRegistrationStateConfig>().rewardChestCatalogEntry,
        .RewardAnalyticsData = {.Source = Data::RewardSource::PreRegistration},
        .OnRewardClaimed = [this] { Context().User.CurrentPlayer()->HasPreRegistrationReward = false; },
        .OnContinueButtonClicked = leave,
        .OnBackButtonPressed = leave,
    };
    PushState(NewChestState(Context(), args));
}

std::shared_ptr<AutoOpenStates::IAutoOpenState> NewPreRegistrationAutoOpen(Context& context, IStateBase& owner)
{
    return std::make_shared<AutoOpen>(
        "PreRegistrationState", [&context] { return context.User.CurrentPlayer()->HasPreRegistrationReward; },
        [&context, &owner] { owner.PushState(std::make_shared<PreRegistrationStateController>(context)); });
}

}
