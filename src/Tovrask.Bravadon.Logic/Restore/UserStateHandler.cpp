#include "Tovrask.Bravadon.Logic/Restore/UserStateHandler.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Logic/Adjustments/Adjuster.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/GuardOnce.h"
#include "Tovrask.Bravadon.Logic/PlayerCreation.h"
#include "Tovrask.Bravadon.Logic/PlayerRepository.h"
#include "Tovrask.Bravadon.Logic/Profile/PlayerRules.h"
#include "Tovrask.Bravadon.Logic/Purchasing/PurchasedGoods.h"
#include "Tovrask.Bravadon.Logic/Restore/UserStateSender.h"
#include "Tovrask.Bravadon.Logic/Startup/ManagerFactory.h"
#include "Tovrask.Bravadon.Logic/Startup/RetiredContent.h"
#include "Tovrask.Bravadon.Logic/Startup/StartupLoading.h"
#include "Tovrask.Bravadon.Storage/PlayerUserDocument.h"
#include "Tovrask.Native/NativeFactory.h"
#include "Tovrask.Native/TraceMetadata.h"
#include "Tovrask.Nimbrel/NimbrelContext.h"

namespace Tovrask::Bravadon::Logic
{

using Data::PlayerUserData;
using Networking::UserStateSchemaResponse;

namespace
{

bool HasHero(const PlayerUserData& player) { return player.Army && player.Army->Hero; }

}

UserStateHandler::UserStateHandler(
    UserContext& user, ApplicationContext& application, const Native::NativeFactory& native, ManagerFactory& managers)
    : user(user), application(application), native(native), managers(managers), adjuster(user, application)
{
}

UserStateHandler::~UserStateHandler() { EndTasks(); }

Task<bool> UserStateHandler::SendUserDataAsync() { co_return !IsRestoreAvailable() && co_await TrySend(); }

bool UserStateHandler::TrySendUserData()
{
    const DateTime now = DateTime::UtcNow();
    if (lastSendTime && *lastSendTime <= now && now - *lastSendTime < UserRestoreCooldown) // Clocks may be set back.
        return false;

    SendUserData();
    return true;
}

void UserStateHandler::SendScheduledUserData()
{
    if (user.CurrentPlayer()->IsUserDataScheduled)
        SendUserData();
}

void UserStateHandler::AcceptRestoredUserData()
{
    if (!IsRestoreAvailable())
        throw InvalidOperationException("Can't accept a restored state if there is no state to restore!");

    decision = ForceOverwriteMode::Restored;
    ReplacePlayer(std::exchange(restoredPlayer, nullptr));
    Spawn(TrySend());
}

void UserStateHandler::SendUserDataIgnoreUserRestore()
{
    DeclineOffer();
    Spawn(TrySend());
}

Ref<PlayerUserData> UserStateHandler::GenerateRestoredPlayer(Storage::PlayerUserDocument& document) const
{
    const Ref<PlayerUserData> player = LoadPlayer(document);
    return HasHero(*player) ? player : nullptr;
}

Ref<PlayerUserData> UserStateHandler::LoadPlayer(Storage::PlayerUserDocument& document) const
{
    const Ref<PlayerUserData> player = PlayerRepository::ToPlayer(
        document, CreateDefaultPlayer(application, managers, native), application.Catalogs, managers.Preferences);
    SetPlayerData(*player, application.Catalogs);
    RemoveRetiredContent(*player, application.Catalogs);
    return player;
}

void UserStateHandler::OfferRestoredPlayer(Ref<PlayerUserData> player) { restoredPlayer = std::move(player); }

void UserStateHandler::ApplyUserData(Ref<PlayerUserData> player)
{
    ReplacePlayer(player);
    SendUserData();
}

Task<bool> UserStateHandler::TrySend()
{
    if (isSending || user.CurrentPlayer()->IsTemporary)
        co_return false;

    const std::string_view mode = GetForceOverwriteMode();
    const bool sendsDecision = decision != nullptr; // The response may clear the decision.
    Ref<UserStateSchemaResponse> response;
    { // Sending ends with this block, because handling the response may send again.
        isSending = true;
        const Finally release(
            [this]
            {
                isSending = false;
                lastSendTime = DateTime::UtcNow();
            });
        SaveBeforeSending(mode);
        response = co_await StartRequest(mode);
    }
    if (!response)
        co_return false;

    HandleSenderResponse(*response, mode);
    if (sendsDecision)
        OnRestoreDecided.Raise();
    co_return true;
}

void UserStateHandler::SaveBeforeSending(std::string_view mode)
{
    PlayerUserData& player = *user.CurrentPlayer();
    player.IsUserDataScheduled = false;
    UpdateActiveDay(*player.AppUsage);
    // If the device's storage is full, the data is still sent. The backend's copy is then even more important.
    application.Players.TrySavePlayer(player);
    // In this mode, the request confirms that the player has received the backend's gift. The backend will then not
    // send the gift again, so the saved gift must survive a power cut.
    if (mode == ForceOverwriteMode::Adjusted)
        GuardOnce([&] { application.Players.SecurePlayer(); });
}

Task<Ref<UserStateSchemaResponse>> UserStateHandler::StartRequest(std::string_view mode) const
{
    if (SimulateRestore)
        return SimulateUserStateAnswerAsync();

    const Plinthor::GameCenterPlayerIdProvider account(
        managers.GameCenterManager, Nimbrel::NimbrelContext::Instance().RestorePlugin);
    return SendUserStateAsync(GetClientInfo(),
        ToUserState(*user.CurrentPlayer(), *application.Catalogs.CurrenciesCatalog), std::string(mode),
        account.UniquePlayerId());
}

void UserStateHandler::HandleSenderResponse(const UserStateSchemaResponse& response, std::string_view sentMode)
{
    if (!response.ResponseCode)
        return Native::TraceMetadata::ReportNonFatalError("HandleSenderResponse -- Cannot handle null response code");

    using enum Networking::BackendUserStateResponseCodes;
    switch (*response.ResponseCode)
    {
    case Ok:
        return HandleAccepted(response, sentMode);
    case BadRequest:
    case Forbidden: // The backend has refused the request, and offers no saved game.
        return;
    case NotAcceptable:
        return HandleOffer(response, /*isFromOtherDevice=*/false);
    case Conflict:
        return HandleOffer(response, /*isFromOtherDevice=*/true);
    }
    throw ArgumentOutOfRangeException(
        "ResponseCode", Format("Unknown response code {0}", static_cast<int>(*response.ResponseCode)));
}

void UserStateHandler::HandleAccepted(const UserStateSchemaResponse& response, std::string_view sentMode)
{
    isRestoreRemote = false;
    const bool wasDecisionSent = decision && sentMode == decision;
    if (wasDecisionSent) // A newer decision must still be sent.
        decision = nullptr;
    if (sentMode == ForceOverwriteMode::Restored)
        native.Application.UserStateRestored();
    if (sentMode == ForceOverwriteMode::Adjusted)
        mustConfirmAdjustment = false;
    if (response.HasAdjustments())
        ApplyAdjustment(*response.AdjustmentResponse, sentMode);
}

void UserStateHandler::ApplyAdjustment(
    const Networking::AdjustmentSchemaResponse& adjustment, std::string_view sentMode)
{
    bool wasGranted = false;
    GuardOnce([&] { wasGranted = adjuster.ParseAdjustments(adjustment); });
    // Also confirms an adjustment that was refused, or that an earlier run has already applied. Otherwise, the backend
    // would send the adjustment again and again.
    mustConfirmAdjustment = Adjuster::WasIdParsedBefore(adjustment.AdjustmentId);
    if (!wasGranted)
        return;

    native.Application.AdjustmentChanged();
    // The next request confirms this adjustment. It is sent at once, unless the last request was already such a
    // confirmation.
    if (sentMode != ForceOverwriteMode::Adjusted)
        Spawn(TrySend());
}

// The backend offers a saved game, which the player can accept or decline.
void UserStateHandler::HandleOffer(const UserStateSchemaResponse& response, bool isFromOtherDevice)
{
    decision = nullptr; // A decision about an earlier offer does not count for this offer.
    isRestoreRemote = isFromOtherDevice;
    if (!response.RestoreResponse || !response.RestoreResponse->PlayerUserDocument)
        return;

    // If this version of the game cannot load the saved game, the player gets no offer. The backend keeps the saved
    // game until the player decides.
    GuardOnce(
        [&]
        {
            restoredPlayer = LoadPlayer(*response.RestoreResponse->PlayerUserDocument);
            if (!HasHero(*restoredPlayer)) // With this saved game, the prologue would begin again.
                DeclineOffer();
        });
}

const char* UserStateHandler::GetForceOverwriteMode() const
{
    if (decision)
        return decision;

    return mustConfirmAdjustment ? ForceOverwriteMode::Adjusted : ForceOverwriteMode::None;
}

void UserStateHandler::DeclineOffer()
{
    const Ref<PlayerUserData> declined = std::exchange(restoredPlayer, nullptr);
    if (!declined)
        return;

    // Both modes replace the declined game on the backend. Master is for a game from another device.
    decision = isRestoreRemote ? ForceOverwriteMode::Master : ForceOverwriteMode::New;
    Guard([&] { TakeOverPurchases(*declined, *user.CurrentPlayer(), application); });
    application.Players.SavePlayerSoon(user.CurrentPlayer());
}

void UserStateHandler::ReplacePlayer(const Ref<PlayerUserData>& player)
{
    UpdateActiveDay(*player->AppUsage);
    player->AppUsage->ActiveDaysSinceRestore = 0; // The day of the restore does not count.
    const Ref<PlayerUserData> replacedPlayer = user.CurrentPlayer();
    Guard([&] { user.SetCurrentPlayer(player); }); // If a listener fails, the player must still be saved.
    Guard([&] { TakeOverPurchases(*replacedPlayer, *player, application); });
    application.Players.SavePlayerSoon(player);
}

}
