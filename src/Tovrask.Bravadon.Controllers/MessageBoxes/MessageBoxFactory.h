#pragma once

#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxStateController.h"
#include "Tovrask.Bravadon.Controllers/Screens/State.h"

namespace Tovrask::Bravadon::Data
{
enum class PurchaseNotice;
}

// Creates the game's message boxes. The caller pushes them.
//
// If a function has a parameter `onClick`, the box closes before `onClick` is called. If a function has a parameter
// `callback`, the box stays open, except if the box confirms a price. The functions escape plain names. However, a
// `nameWithFlag` is rich text and must already be escaped.
namespace Tovrask::Bravadon::Controllers::MessageBoxFactory
{

using Callback = std::function<void()>;

bool IsMessageBox(const IStateBase* state, MessageBoxType type); // false for null

// The game
State CreateExitGameMessage(Context& context);        // pauses the game
State CreateUpdateAvailableMessage(Context& context); // cannot be closed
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
State CreateNewRecruitMessage(Context& context, Host::Vector2 positionOffset = {}); // marks the message as seen

// Shops
State CreateChestInfoMessage(Context& context, Callback callback);
State CreateMysteryCardsInfoMessage(Context& context, Callback callback);
State CreatePurchaseMessage(Context& context, Data::PurchaseNotice notice);
State CreateOfferEndedMessage(Context& context); // for an offer that ends while no payment is running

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
State CreateSocialTimeUpMessage(Context& context, const std::string& nameWithFlag); // The other player has won.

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
