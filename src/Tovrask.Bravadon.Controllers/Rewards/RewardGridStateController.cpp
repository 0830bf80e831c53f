#include "Tovrask.Bravadon.Controllers/Rewards/RewardGridStateController.h"

namespace Tovrask::Bravadon::Controllers
{

RewardGridStateController::RewardGridStateController(RewardGridStateArgs args, Controllers::Context& context)
    : StateController(context, "RewardGridState", ScreenType::Opaque), Args(std::move(args))
{
    PopStateOnBackButtonPressed = !Args.OnBackButtonPressed;
}

void RewardGridStateController::OnCreate()
{
    StateController::OnCreate();
    model.emplace(Logic::PrepareRewardGrid(Context().User, Context().Application,
        {
            .Rewards = Args.Rewards,
            .HaveRewardsBeenClaimed = Args.HaveRewardsBeenClaimed,
            .ShouldClaimRewards = Args.ShouldClaimRewards,
            .EnqueueHubRewards = Args.EnqueueHubRewards,
        }));

    Views::RewardGridUiView& view = UiView().RewardGridUiView();
    grid.emplace(Context(), *this, view, *model);
    if (Args.OnContinueButtonClicked)
        Listen(view.OnTapToContinueButtonClicked, [this] { WhenInFront(Args.OnContinueButtonClicked); });
    // If the only reward is a new champion, a screen above presents it. After that, the grid has nothing else to show.
    if (model->Rewards.size() == 1)
        grid->OnPresentationContinued = Args.OnContinueButtonClicked;

    grid->Load(AssetFactory());
    view.PlayRewardsFlyInAnimation();
    grid->OnCardsShown();
}

void RewardGridStateController::OnDestroy()
{
    StateController::OnDestroy();
    grid.reset();
}

void RewardGridStateController::OnBackButtonPressed()
{
    StateController::OnBackButtonPressed();
    if (Args.OnBackButtonPressed)
        Args.OnBackButtonPressed();
}

State NewRewardGridState(Context& context, RewardGridStateArgs args)
{
    return std::make_shared<RewardGridStateController>(std::move(args), context);
}

}
