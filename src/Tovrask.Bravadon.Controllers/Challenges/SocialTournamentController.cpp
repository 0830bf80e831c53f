#include "Tovrask.Bravadon.Controllers/Challenges/SocialTournamentController.h"

#include "Tovrask.Bravadon.Config/Tournaments/TournamentStateConfigs.h"
#include "Tovrask.Bravadon.Controllers/Battles/SimulationController.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxFactory.h"
#include "Tovrask.Bravadon.Controllers/Profile/PlayerFlags.h"
#include "Tovrask.Bravadon.Controllers/Social/SocialScreens.h"
#include "Tovrask.Bravadon.Controllers/Toasts/PopupNotificationsController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentBoard.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentFinisher.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Social/SocialData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Logic/Armies/IChampionPositioner.h"
#include "Tovrask.Bravadon.Logic/Challenges/SocialTournamentModel.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/ISocialMessageHandler.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentStateModel.h"
#include "Tovrask.Bravadon.Views/Tournaments/TournamentHeaderUiView.h"
#include "Tovrask.Bravadon.Views/Tournaments/TournamentStateUiView.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Controllers
{

using Data::TournamentCancelReason;
using Tovrask::Localization::Localizer;

namespace
{

constexpr auto ReconnectionTime = TimeSpan::FromSeconds(60);
constexpr float StaminaHintSeconds = 4;

}

SocialTournamentController::SocialTournamentController(const TournamentBoard& board, const SimulationController& battle)
    : board(board), battle(battle), model(Need(board.Model.SocialTournamentModel)), waiter(board.Machine)
{
    Logic::SocialTournamentHandler& handler = model.GetTournamentHandler();
    const auto endEarly = [this] { EndEarly(GetReasonOfState()); };
    subscriptions.push_back(handler.OnOpponentForfeit(endEarly));
    subscriptions.push_back(handler.OnOpponentDisconnection(endEarly));
    subscriptions.push_back(handler.OnTournamentError(endEarly));
    subscriptions.push_back(handler.OnDisconnection.Subscribe([this] { Spawn(TryReconnection()); }));
    subscriptions.push_back(board.Model.ChampionPositioner->OnChampionAdded.Subscribe(
        this, &SocialTournamentController::DisplayHintIfNeeded));
}

void SocialTournamentController::SynchronizeRound()
{
    PushWaitingScreen(&Logic::TournamentStateModel::SynchronizeRoundAsync);
}

void SocialTournamentController::SynchronizeArmies()
{
    PushWaitingScreen(&Logic::TournamentStateModel::SynchronizeArmiesAsync);
}

// The clock and the button of the header stay above the waiting screen.
void SocialTournamentController::PushWaitingScreen(Synchronization synchronization)
{
    Views::TournamentHeaderUiView* const header = &board.UiView.TournamentHeaderUiView();
    const SynchronizationAutoOpenParams params{
        .Loading =
            {
                .AsyncLoader = [this, synchronization] { return RunSynchronizationTask(synchronization); },
                .LoaderName = "SocialTournament",
                .LoadingText = Localizer::Instance().GetText(board.Config.waitingForOpponentLocalizationKey),
                .UsePopToRoot = true, // The player may have opened the popup about a forfeit above the waiting screen.
            },
        .OnShow = [header](IStateBase& screen)
        { header->SetOverlayOrder(Need(screen.BaseUiView()).Canvas().SortingOrder() + 1); },
        .OnClose = [header](IStateBase&) { header->RemoveOverlayOrder(); },
    };
    PushSynchronizationState(board.Context, board.Machine, params);
}

// Tries again after a lost connection. If the tournament ends early, this task waits until the board closes. A result
// would close the message about the end of the tournament.
Task<Logic::LoaderResult> SocialTournamentController::RunSynchronizationTask(Synchronization synchronization)
{
    while (!co_await TrySynchronize(synchronization))
    {
        co_await NextFrame(); // Without this wait, an error that repeats at once would block the game.
        while (isEnding || !model.IsConnected())
            co_await NextFrame();
    }
    co_return Logic::LoaderResult::Succeeded;
}

// Returns false if the connection is lost or the tournament is ending.
Task<bool> SocialTournamentController::TrySynchronize(Synchronization synchronization)
{
    try
    {
        co_await (board.Model.*synchronization)();
        co_return !isEnding;
    }
    catch (const Logic::SocialDisconnectException&)
    {
        Spawn(TryReconnection());
    }
    catch (const Logic::SocialTournamentEndedException&)
    {
        EndEarly(GetReasonOfState());
    }
    catch (const Logic::SocialTournamentInvalidStateException&)
    {
        EndEarly(GetReasonOfState());
    }
    co_return false;
}

// Shows a screen until the connection is restored. If this takes too long, the tournament ends.
Task<> SocialTournamentController::TryReconnection()
{
    if (isEnding || isReconnecting || model.IsConnected())
        co_return;

    isReconnecting = true;
    waiter.WhenAtRest(
        [this]
        {
            if (!model.IsConnected())
                Need(board.Machine.CurrentState()).PushState(NewSocialDisconnectState(board.Context));
        });
    co_await NextFrame(); // Waits, because the channel is still raising its event for the lost connection.
    if (!model.IsConnected())
        board.Context.Application.Social->MessageHandler.StartConnection(); // tries again until it succeeds
    co_await WaitForConnection();
    isReconnecting = false;
    if (!model.IsConnected())
        EndEarly(TournamentCancelReason::Disconnected);
}

// Returns when the connection is restored, or after ReconnectionTime.
Task<> SocialTournamentController::WaitForConnection()
{
    const DateTime end = DateTime::UtcNow() + ReconnectionTime;
    while (!model.IsConnected() && DateTime::UtcNow() < end)
        co_await NextFrame();
}

// Returns false if the tournament is already ending.
bool SocialTournamentController::TryStartEnding()
{
    if (isEnding)
        return false;

    isEnding = true;
    board.Model.BattleStarted = true; // Otherwise, the clock could still start a battle.
    return true;
}

void SocialTournamentController::EndEarly(TournamentCancelReason reason)
{
    if (!TryStartEnding())
        return;

    const bool hasOpponentLeft =
        reason == TournamentCancelReason::OpponentForfeit || reason == TournamentCancelReason::OpponentDisconnected;
    if (hasOpponentLeft && board.IsOnTop())
        battle.PlayBattleOpponentOutTimeline();
    waiter.Show(CreateMessage(reason),
        [this, reason]
        {
            // Without this call, the friend would keep waiting if the tournament is still running.
            model.GetTournamentHandler().ForfeitTournament();
            OnTournamentFinish.Raise(reason);
            TournamentFinisher(board.Machine, board.Context).FinishCurrentTournament();
        });
}

void SocialTournamentController::LoseByTime()
{
    if (!TryStartEnding())
        return;

    // The player may be away from the device. So the friend is informed before the message is closed.
    model.GetTournamentHandler().ForfeitTournament();
    waiter.Show(MessageBoxFactory::CreateSocialTimeUpMessage(board.Context, OpponentName()),
        [this]
        {
            OnTournamentFinish.Raise(TournamentCancelReason::Forfeit);
            TournamentFinisher(board.Machine, board.Context).ForfeitCurrentTournament();
        });
}

TournamentCancelReason SocialTournamentController::GetReasonOfState() const
{
    switch (model.State())
    {
    case Logic::SocialTournamentState::OpponentForfeit:
        return TournamentCancelReason::OpponentForfeit;
    case Logic::SocialTournamentState::OpponentDisconnect:
        return TournamentCancelReason::OpponentDisconnected;
    default:
        return TournamentCancelReason::ServerError;
    }
}

State SocialTournamentController::CreateMessage(TournamentCancelReason reason) const
{
    const std::string name = OpponentName();
    switch (reason)
    {
    case TournamentCancelReason::Disconnected:
        return MessageBoxFactory::CreatePlayerSocialTournamentDisconnectedMessage(board.Context, /*onClick=*/{});
    case TournamentCancelReason::OpponentDisconnected:
        return MessageBoxFactory::CreateUserSocialTournamentDisconnectedMessage(board.Context, name, /*onClick=*/{});
    case TournamentCancelReason::OpponentForfeit:
        return MessageBoxFactory::CreateSocialOpponentForfeitMessage(board.Context, name, /*onClick=*/{});
    default:
        return MessageBoxFactory::CreateCriticalErrorMessage(board.Context, /*onClick=*/{});
    }
}

std::string SocialTournamentController::OpponentName() const
{
    const Data::UserData& other = *board.Model.Enemy.User;
    return FlagsOf(board.Context).TryGetNicknameWithFlag(other.Name, other.FlagShortCode);
}

// ---- Stamina hint ----

// Shows a notification that closes by itself, because the player has little time and is about to touch the next card.
void SocialTournamentController::DisplayHintIfNeeded(const Logic::ChampionPlacedEventArgs& placed)
{
    bool& wasShown = board.Model.CurrentPlayer()->Social->StaminaTutorialInFirstSocialTournamentShown;
    const bool isOnlyMoved = placed.SourcePosition != nullptr; // The champion was already on the board.
    if (wasShown || isOnlyMoved || !board.Model.IsStaminaTournament())
        return;

    wasShown = true;
    Need(board.Context.PopupNotificationsController)
        .EnqueueMessage(Localizer::Instance().GetText("social.stamina_hint"), StaminaHintSeconds);
}

}
