#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentRewardStateController.h"

#include "Tovrask.Bravadon.Config/Artifacts/ArtifactViewConfig.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Tournaments/GameModeViewConfig.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentStateConfigs.h"
#include "Tovrask.Bravadon.Controllers/Music/MusicController.h"
#include "Tovrask.Bravadon.Controllers/RankedMode/RankedScreens.h"
#include "Tovrask.Bravadon.Controllers/RewardTrack/RewardTrackScreens.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentAndLeagueHeaderController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentFinisher.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/RankedMode/RankedModeData.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

#include <ranges>

namespace Tovrask::Bravadon::Controllers
{

TournamentRewardStateController::TournamentRewardStateController(
    TournamentRewardStateArgs args, Controllers::Context& context)
    : StateController(context, "TournamentRewardState", ScreenType::Opaque), stateArgs(std::move(args))
{
}

void TournamentRewardStateController::OnCreate()
{
    StateController::OnCreate();
    Context().Application.OnboardingContext.Progress.TryAddStep(Data::PrologueTutorialStep::FinishTournament);
    model = std::make_unique<Logic::TournamentRewardStateModel>(Context().Application, Context().User.CurrentPlayer(),
        GetStateAsset<Config::TournamentRewardStateConfig>(), stateArgs);
    if (!stateArgs.SkipTournamentPlacement) // Without a placement, the player may not be in a tournament.
        PresentTournament();
    UiView().Initialize(model->GetViewData());
    ShowReward();
    Listen(UiView().TrophiesEndReached, &TournamentRewardStateController::TryPushRankChangeState);
    Listen(UiView().OnContinueButton, &TournamentRewardStateController::OnContinueButton);
    StartIntroAnimation();
}

void TournamentRewardStateController::OnDestroy()
{
    StateController::OnDestroy();
    Context().TournamentInstanceProvider.TrimInstances();
}

// Shows the tournament's header and plays the tournament's music.
void TournamentRewardStateController::PresentTournament()
{
    const Logic::TournamentConfig& tournament = *model->TournamentConfig;
    CreateTournamentAndLeagueHeader(
        Context(), AssetFactory(), tournament, *model->TournamentAndLeagueHeaderModel, UiView().HeaderPlace());
    Context().MusicController.Play(
        tournament.ViewConfig().battleOverMusicData, MusicPlayMode::OverrideIfDifferentOrContinueExisting);
}

void TournamentRewardStateController::ShowReward()
{
    const Logic::TournamentReward& reward = model->Reward;
    UiView().InstantiateArtifactUiViews(GetArtifactIcons());
    if (reward.TournamentResultRewardAmount)
        UiView().SetResultsCurrencyAwarded(*reward.TournamentResultRewardAmount);
    if (reward.RewardAmount)
        UiView().SetArtifactCurrencyAwarded(reward.ArtifactMeltdownRewardAmount, *reward.RewardAmount);
    if (model->TrophiesAmount)
        UiView().SetRankTrophiesAwarded(*model->TrophiesAmount);
}

// Returns no more icons than the view has room for.
std::vector<AssetReference> TournamentRewardStateController::GetArtifactIcons()
{
    const Config::ArtifactsCatalog& catalog = *Context().Application.Catalogs.ArtifactsCatalog;
    std::vector<AssetReference> icons;
    for (const Ref<Data::ArtifactData>& artifact :
        model->Reward.ArtifactsAvailableForReward |
            std::views::take(Views::TournamentRewardStateUiView::ArtifactSpotsCount))
    {
        if (const Config::ArtifactsCatalogEntry* entry = catalog.GetEntry(artifact->Id))
            icons.push_back(AssetFactory().Load<Config::ArtifactViewConfig>(entry->viewConfig).artifactIcon);
    }
    return icons;
}

void TournamentRewardStateController::StartIntroAnimation()
{
    UiView().SetPlacementTextVisibility(!stateArgs.SkipTournamentPlacement);
    if (stateArgs.SkipTournamentPlacement)
        UiView().PlaySkipPlacementFlow();
    else if (model->ShouldUseStandardRewardFlow())
        UiView().PlayStandardFlowAnimation();
    else
        UiView().PlaySimpleFlowAnimation();
}

// Called when the trophies have been counted. If the rank has not changed, the animation continues at once.
void TournamentRewardStateController::TryPushRankChangeState()
{
    if (const Ref<Data::RankChangeData> change = model->TryGetRankChangeToShow())
    {
        UiView().PauseMeltdownTimeline();
        PushWhenInFront(NewRankChangeState(Context(),
            {
                .RankChangeData = change,
                .DequeRankChange = false, // The change stays in the queue until the tournament is finished.
                .CloseStateAction = [this] { OnRankChangeClosed(); },
            }));
    }
    else if (model->IsRewardAvailable())
        UiView().PlayStandardFlowAnimation();
    else
        UiView().PlayTransitionOutTimeline();
}

void TournamentRewardStateController::OnRankChangeClosed()
{
    if (!model->IsRewardAvailable())
        return OnContinueButton(); // There is nothing more to show, so the player need not tap the button.

    Machine().CurrentState()->PopState(); // closes the screen with the rank change
    UiView().PlayStandardFlowAnimation();
}

// The reward is not paid here, but by the screen with the reward track.
void TournamentRewardStateController::OnContinueButton()
{
    StopListening(); // A second tap must have no effect.
    if (model->IsRewardAvailable())
        return Machine().PresentState(NewRewardTrackState(Context(), {.RewardAmount = model->Reward.RewardAmount}));

    model->FinishTournament();
    TournamentFinisher(Machine(), Context()).FinishCurrentTournament();
}

State NewTournamentRewardState(Context& context, TournamentRewardStateArgs args)
{
    return std::make_shared<TournamentRewardStateController>(std::move(args), context);
}

}
