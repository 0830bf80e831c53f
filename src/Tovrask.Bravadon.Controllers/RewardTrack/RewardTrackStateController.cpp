#include "Tovrask.Bravadon.Controllers/RewardTrack/RewardTrackStateController.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalog.h"
#include "Tovrask.Bravadon.Config/RewardTrack/RewardTrackStateConfig.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
#include "Tovrask.Bravadon.Controllers/Leagues/LeaguesScreens.h"
#include "Tovrask.Bravadon.Controllers/Music/MusicController.h"
#include "Tovrask.Bravadon.Controllers/Onboarding/TutorialHandController.h"
#include "Tovrask.Bravadon.Controllers/Rewards/RewardPictures.h"
#include "Tovrask.Bravadon.Controllers/Rewards/RewardSequence.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentFinisher.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Resetters/Resetter.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentConfig.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

constexpr float HintDelaySeconds = 1;

// If `pointsToWalk` has a value, the leagues map opens. The map shows the league or reward that these points unlock.
void FinishTournament(Context& context, ScreenStack::ScreenMachine& machine, std::optional<int> pointsToWalk)
{
    State nextScreen; // null opens the usual next screen
    if (pointsToWalk)
        nextScreen = NewLeaguesMapState(context, {.ProgressionAmountObtained = *pointsToWalk, .SendUserState = true});
    if (context.User.CurrentPlayer()->IsInTournament())
        return TournamentFinisher(machine, context).FinishCurrentTournament(nextScreen);

    // Developers can open the reward track without a tournament.
    machine.PresentState(nextScreen ? nextScreen : NewHomeState(context));
}

}

RewardTrackStateController::RewardTrackStateController(RewardTrackStateArgs args, Controllers::Context& context)
    : StateController(context, "RewardTrackState", ScreenType::Opaque), args(args)
{
}

std::optional<Data::NavigationalSettings> RewardTrackStateController::NavigationalSettings()
{
    return {{.SelectedNavigation = Data::NavigationButtonType::Quest, .HideNavigationBar = WillShowRewardAnimation()}};
}

std::optional<Data::CurrencyStatusSettings> RewardTrackStateController::CurrencyStatusSettings()
{
    return WillShowRewardAnimation() ? Data::NoCurrencyBar() : Data::UsualCurrencyBar();
}

void RewardTrackStateController::OnCreate()
{
    StateController::OnCreate();
    GrantAndShowRewards();
    if (WillShowRewardAnimation())
    {
        ListenToAnimations();
        PlayIntroAnimation();
    }
    Context().MusicController.PlayMainThemeMusic(Context().User, Context().Application.Catalogs);
}

void RewardTrackStateController::OnBackButtonPressed()
{
    if (!WillShowRewardAnimation())
        StateController::OnBackButtonPressed();
}

void RewardTrackStateController::GrantAndShowRewards()
{
    model.emplace(
        Context().User, Context().Application, GetStateAsset<Config::RewardTrackStateConfig>(), args.RewardAmount);
    // The points are not given in LoadAsync, because another screen may still cancel the loading.
    model->GrantPointsAndRewards(args.GenerateRewardTrackOnEnter);
    model->TrySetTournamentFinishStep();
    BindCountdown(UiView().CountdownTimerUiView(), Context().User.CurrentPlayer()->NextDailyRewardResetTime,
        [this] { ShowNewDay(); });
    ShowRewards();
}

void RewardTrackStateController::ShowNewDay()
{
    if (WillShowRewardAnimation())
        return; // After a tournament, the rewards of the old day stay on the screen.

    Need(Context().Resetter).TryReset(); // The new rewards need this reset. The automatic reset may run later.
    GrantAndShowRewards();
}

void RewardTrackStateController::ShowRewards()
{
    const RewardPictures pictures(Context(), AssetFactory());
    std::vector<Data::RewardTrackCellData> cells;
    for (const Ref<Data::RewardTrackItemData>& item : model->RewardData())
    {
        cells.push_back({
            .Reward = pictures.Describe(Need(item->CatalogEntry), item->Amount),
            .PrestigeTarget = item->CumulativePoints,
            .HasBeenClaimed = item->HasBeenClaimed,
            .IsNewlyClaimed = item->IsNewlyClaimed,
        });
    }
    UiView().SetRewardTrackItems(std::move(cells));
    UiView().SetProgress(model->PreviousRewardTrackPoints);
}

void RewardTrackStateController::ListenToAnimations()
{
    Views::RewardTrackStateUiView& view = UiView();
    TutorialHandController& hand = *Context().TutorialHandController;
    if (!model->IsInitialTutorialDone())
        Listen(view.OnIntroAnimationFinished,
            [&view, &hand] { hand.ShowClickHint({&view.TutorialHandTarget()}, HintDelaySeconds); });
    Listen(view.OnContinueButtonClicked(),
        [&view, &hand]
        {
            view.PlayOutroAnimation();
            hand.Hide();
        });
    Listen(view.OnOutroAnimationFinished, &RewardTrackStateController::PresentRewards);
}

void RewardTrackStateController::PlayIntroAnimation()
{
    Views::RewardTrackStateUiView& view = UiView();
    view.SetAnimationRewardGainedAmount(
        model->PreviousRewardTrackPoints, model->RewardTrackPoints(), *args.RewardAmount);
    view.SetAnimationLeaguePointsGainedAmount(
        model->PreviousLeaguePoints, model->LeaguePoints(), model->LeaguePointMaximum());
    // If no more rewards can be won today, the time until the next day stays visible.
    if (model->RewardTrackPoints() >= model->TrackPointMaximum())
        view.MuteTimerPanelTrack();
    view.PlayIntroAnimation();
}

void RewardTrackStateController::PresentRewards()
{
    const std::optional<int> points = model->ShouldShowLeaguesMap() ? args.RewardAmount : std::nullopt;
    RewardSequence::Start(Context(), Machine(), model->Presents,
        {
            .placement = RewardSequence::Placement::Present,
            .backKey = RewardSequence::BackKey::IsIgnored,
            .enqueuesHubRewards = true,
            .source = Data::RewardSource::RewardTrack,
        },
        [&context = Context(), &machine = Machine(), points] { FinishTournament(context, machine, points); });
}

State NewRewardTrackState(Context& context, RewardTrackStateArgs args)
{
    return std::make_shared<RewardTrackStateController>(args, context);
}

}
