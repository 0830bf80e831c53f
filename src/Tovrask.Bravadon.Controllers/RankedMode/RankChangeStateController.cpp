#include "Tovrask.Bravadon.Controllers/RankedMode/RankChangeStateController.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/RankedMode/RanksCatalog.h"
#include "Tovrask.Bravadon.Controllers/Music/MusicController.h"
#include "Tovrask.Bravadon.Controllers/RankedMode/RankedViewDataLoader.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/RankedMode/RankTexts.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Controllers
{

using Data::RankChangeType;

RankChangeStateController::RankChangeStateController(Controllers::Context& context, RankChangeStateArgs args)
    : StateController(context, "RankChangeState", ScreenType::Transparent), StateArgs(std::move(args))
{
}

void RankChangeStateController::OnCreate()
{
    StateController::OnCreate();
    model.emplace(
        Context().Application, *Context().User.CurrentPlayer(), StateArgs.RankChangeData, StateArgs.DequeRankChange);

    Views::RankChangeStateUiView& view = UiView();
    Listen(view.OnCloseButtonClicked(), &RankChangeStateController::CloseState);
    Listen(view.OnProgressBarTimelineSignal, &RankChangeStateController::OnProgressBarTimelineEnded);
    // The animation goes directly from the old rank to the new rank, so this event is raised at most once.
    Listen(view.OnRankOrTierChangeSignal, [this] { PlayBar(model->EnterNextRank()); });
    shouldModifyVolume = model->HasAtLeastOneRankUp(); // The animation for a higher rank lowers the volume.
    if (shouldModifyVolume)
        Listen(view.OnMusicVolumeChanged, [this](float volume) { Context().MusicController.SetVolume(volume); });

    const int change = model->GetTotalTrophiesChange();
    if (change == 0)
        model->EnterNextRank(); // Only the new rank is shown, and its bar does not move.
    else
        view.PlayTrophiesAnimation(change);
    ShowRanks();
    PlayBar(model->GetFirstBar());
}

void RankChangeStateController::OnDestroy()
{
    StateController::OnDestroy();
    if (shouldModifyVolume)
        Context().MusicController.SetVolume(1); // The animation has lowered the volume.
}

void RankChangeStateController::OnBackButtonPressed() { CloseState(); }

void RankChangeStateController::ShowRanks()
{
    const RankedViewDataLoader looks{Context().Application.Catalogs, AssetFactory()};
    const Config::RankCatalogEntry& from = model->GetCurrentRankCatalogEntry();
    const Config::RankCatalogEntry& to = model->GetNextRankCatalogEntry();
    const std::string newName = Logic::GetLocalizedRankName(to);

    Views::RankChangeStateUiView& view = UiView();
    view.SetPreviousRank(looks.LoadRank(from), Logic::GetLocalizedRankName(from));
    view.SetNextRank(looks.LoadRank(to), newName);
    view.SetDemotedText(Localizer::Instance().GetText("tournament.ranked.reward.demoted", newName));
    view.SetDecayTextActive(model->ChangeType == RankChangeType::Decay);
    view.SetBackgroundActive(model->ChangeType != RankChangeType::Tournament);
}

void RankChangeStateController::OnProgressBarTimelineEnded()
{
    const Data::RankChangeStep step = model->GetNextRankUpStep();
    if (step == Data::RankChangeStep::SequenceEnd)
        UiView().EnableTapToContinueOverlay();
    else
        UiView().PlayRankChange(step);
}

void RankChangeStateController::CloseState()
{
    if (StateArgs.CloseStateAction)
        StateArgs.CloseStateAction();
    else
        PopState();
}

RankedBadgeFlyInStateController::RankedBadgeFlyInStateController(
    Controllers::Context& context, SmallRankBadge smallBadge)
    : StateController(context, "RankedBadgeFlyInState", ScreenType::Transparent), smallBadge(std::move(smallBadge))
{
}

void RankedBadgeFlyInStateController::OnCreate()
{
    StateController::OnCreate();
    const Config::Catalogs& catalogs = Context().Application.Catalogs;
    Data::RankedModeData& ranked = *Context().User.CurrentPlayer()->RankedMode;
    ranked.ShowRankedBadgeAnimationOnHome = false;
    RankedViewDataLoader{catalogs, AssetFactory()}.ShowRank(
        UiView().Rank(), *catalogs.RanksCatalog->GetEntryOrFirst(ranked.ClassicRank->RankId));
    if (smallBadge)
        UiView().Rank().SetDestination(*As<Host::SceneObject>(smallBadge.Get()));
}

void RankedBadgeFlyInStateController::OnTransitionInCompleted()
{
    StateController::OnTransitionInCompleted();
    PopState();
}

State NewRankChangeState(Context& context, RankChangeStateArgs args)
{
    return std::make_shared<RankChangeStateController>(context, std::move(args));
}

}
