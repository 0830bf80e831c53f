#include "Tovrask.Bravadon.Controllers/Chests/ChestStateController.h"

#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Rewards/RewardViewConfigs.h"
#include "Tovrask.Bravadon.Controllers/Onboarding/TutorialHandController.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Controllers
{

ChestStateController::ChestStateController(ChestStateArgs args, Controllers::Context& context)
    : StateController(context, "ChestState", ScreenType::Opaque), Args(std::move(args))
{
    PopStateOnBackButtonPressed = !Args.OnBackButtonPressed;
}

void ChestStateController::OnCreate()
{
    StateController::OnCreate();
    // Without Args.Rewards, the model's constructor draws the rewards and gives them to the player.
    model.emplace(
        Context().User, Context().Application, Need(Args.Chest), Args.Rewards, Args.RewardAnalyticsData.Source);
    if (Args.OnRewardClaimed)
        Args.OnRewardClaimed(); // The player has the rewards now, even before the tap that opens the chest.

    Views::ChestStateUiView& view = UiView();
    grid.emplace(Context(), *this, view.RewardGridUiView(), model->RewardGridModel);
    grid->Load(AssetFactory());
    Listen(view.OnTapToOpenButtonClicked(), &ChestStateController::Open);
    Listen(view.OnRewardsShown, [this] { grid->OnCardsShown(); });
    if (Args.OnContinueButtonClicked)
        Listen(view.RewardGridUiView().OnTapToContinueButtonClicked,
            [this] { WhenInFront(Args.OnContinueButtonClicked); });

    const auto& config = AssetFactory().Load<Config::ChestViewConfig>(Args.Chest->viewConfig);
    view.PlayChestFallAnimation(config, Localizer::Instance().GetText(config.localizationKey));
    if (!model->IsInitialTutorialDone())
        Context().TutorialHandController->ShowClickHint({&view.TutorialHandPosition()}, view.TutorialHandDelay);
}

void ChestStateController::OnDestroy()
{
    StateController::OnDestroy();
    grid.reset();
    // There is no model if OnCreate has failed.
    if (model)
        model->RewardGridModel.ForgetNewChampions(); // Otherwise, another screen would present these champions.
}

void ChestStateController::OnBackButtonPressed()
{
    StateController::OnBackButtonPressed(); // Closes this screen only if Args.OnBackButtonPressed is empty.
    if (Args.OnBackButtonPressed)
        Args.OnBackButtonPressed();
}

void ChestStateController::Open()
{
    UiView().PlayChestOpenAnimation();
    Context().TutorialHandController->Hide();
}

State NewChestState(Context& context, ChestStateArgs args)
{
    return std::make_shared<ChestStateController>(std::move(args), context);
}

}
