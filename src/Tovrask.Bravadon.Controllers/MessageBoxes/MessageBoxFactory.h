#pragma once

#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxStateController.h"
#include "Tovrask.Bravadon.Controllers/Screens/State.h"

namespace Tovrask::Bravadon::Data
{
enum class PurchaseNotice;
}

// Makes the game's message boxes. Whoever asks for one pushes it.
//
// A box is still open when its `callback` runs, except where a price is confirmed; it has closed before an `onClick`.
// Plain names are escaped here. A name with a flag is markup, and was escaped when it got the flag.
namespace Tovrask::Bravadon::Controllers::MessageBoxFactory
{

using Callback = std::function<void()>;

bool IsMessageBox(const IStateBase* state, MessageBoxType type); // Null is none.

// The game
State CreateExitGameMessage(Context& context);        // The game waits meanwhile.
State CreateUpdateAvailableMessage(Context& context); // It cannot be left.
State CreateServerMaintenanceMessage(Context& context);
State CreateAcceptRestoreAreYouSureMessage(
    Context& context, Callback callback, std::optional<DateTime> restoredPlayerLastDayActive);
State CreateDenyRestoreAreYouSureMessage(
    Context& context, Callback callback, std::optional<DateTime> restoredPlayerLastDayActive);
State CreateNotificationAuthorizationInNativeSettingsMessage(Context& context);
State CreateAdjusterVisibilityMessage(Context& context);
State CreateDiagnosticMessage(
    Context& context, MessageBoxType type, std::string header, std::string message); // for developers

// Tournaments and progress
State CreateCancelTournamentMessage(Context& context, std::string headerKey, std::string messageKey, Callback callback);
State CreateResumeTournamentMessage(Context& context);
State CreateSeasonEndedMessage(Context& context);
State CreateNewRecruitMessage(Context& context, Host::Vector2 positionOffset = {}); // The player counts as told.

// Shops
State CreateChestInfoMessage(Context& context, Callback callback);
State CreateMysteryCardsInfoMessage(Context& context, Callback callback);
State CreatePurchaseMessage(Context& context, Data::PurchaseNotice notice);
State CreateOfferEndedMessage(Context& context); // while nobody pays

// Friends
State CreateFriendLimitReachedMessage(Context& context);
State CreateFriendReferralSuccessfulMessage(Context& context, const std::string& newFriendNickname);
State CreateFriendMismatchVersionMessage(Context& context);
State CreatePlayerIsBusyMessage(Context& context, const std::string& username);
State CreateFriendlyChallengeDeclinedMessage(Context& context);
State CreateFriendlyChallengeDisconnectMessage(Context& context);
State CreateCriticalErrorMessage(Context& context, Callback onClick);
State CreatePlayerSocialTournamentDisconnectedMessage(Context& context, Callback onClick);
State CreateUserSocialTournamentDisconnectedMessage(
    Context& context, const std::string& nameWithFlag, Callback onClick);
State CreateSocialOpponentForfeitMessage(Context& context, const std::string& nameWithFlag, Callback onClick);
State CreateSocialTimeUpMessage(Context& context, const std::string& nameWithFlag); // The other has won by it.

// Guilds
State CreateKickedFromGuildMessage(Context& context);
State OpenKickPlayerFromGuildConfirmationMessage(Context& context, const std::string& name, Callback callback);
State CreateRejectGuildJoinRequestsMessage(Context& context, Callback callback);
State CreateRejectGuildJoinRequestMessage(Context& context, const std::string& nameWithFlag, Callback callback);
State OpenPayForGuildCreationConfirmationMessage(
    Context& context, const std::string& costText, const std::string& costCurrency, Callback callback);
State OpenPayForGuildEditingConfirmationMessage(
    Context& context, const std::string& costText, const std::string& costCurrency, Callback callback);
State CreateCancelPendingRequestMessage(Context& context, Callback callback);

}
