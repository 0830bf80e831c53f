#pragma once

#include "Base/Record.h"
#include "Base/Task.h"
#include "Tovrask.Bravadon.Logic/Adjustments/PlayerUserAdjuster.h"

namespace Tovrask::Native
{
class NativeFactory;
}

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Networking
{
struct AdjustmentSchemaResponse;
struct UserStateSchemaResponse;
}

namespace Tovrask::Bravadon::Storage
{
struct PlayerUserDocument;
}

namespace Tovrask::Bravadon::Logic
{

struct ManagerFactory;

// Saves the player and then sends a copy to the backend, one request at a time. The answer may contain a gift. It may
// also offer another saved game. In that case, nothing is sent until the player has decided.
class UserStateHandler : public TaskOwner
{
public:
    static constexpr TimeSpan UserRestoreCooldown = TimeSpan::FromSeconds(30 * 60);

    UserStateHandler(UserContext& user, ApplicationContext& application, const Native::NativeFactory& native,
        ManagerFactory& managers);
    ~UserStateHandler();

    bool SimulateRestore = false; // If true, a file replaces the backend's answer. No code sets this.

    // Raised after the backend got the player's decision about a saved game. The backend's data about the player's
    // friends may then have changed.
    Event<> OnRestoreDecided;

    bool IsSenderActive() const { return isSending; }

    Task<bool> SendUserDataAsync(); // true if the backend has answered
    void SendUserData() { Spawn(SendUserDataAsync()); }
    bool TrySendUserData();       // Does nothing within the cooldown after the last answer or failure.
    void SendScheduledUserData(); // Does nothing unless sending was requested before.

    bool IsRestoreAvailable() const { return restoredPlayer != nullptr; }
    bool IsRestoreRemote() const { return isRestoreRemote; } // The offered game was played on another device.
    const Ref<Data::PlayerUserData>& RestoredPlayer() const { return restoredPlayer; }
    void AcceptRestoredUserData();
    void SendUserDataIgnoreUserRestore(); // declines the restored game

    Ref<Data::PlayerUserData> GenerateRestoredPlayer(
        Storage::PlayerUserDocument& document) const; // null if the document has no hero

    // Only used for development.
    void OfferRestoredPlayer(Ref<Data::PlayerUserData> player);
    // Replaces the current player when the tutorial is skipped. If the server has offered a saved game, the player can
    // still restore that game.
    void ApplyUserData(Ref<Data::PlayerUserData> player);

private:
    Task<bool> TrySend();
    void SaveBeforeSending(std::string_view mode);
    Task<Ref<Networking::UserStateSchemaResponse>> StartRequest(std::string_view mode) const;
    void HandleSenderResponse(const Networking::UserStateSchemaResponse& response, std::string_view sentMode);
    void HandleAccepted(const Networking::UserStateSchemaResponse& response, std::string_view sentMode);
    void ApplyAdjustment(const Networking::AdjustmentSchemaResponse& adjustment, std::string_view sentMode);
    Ref<Data::PlayerUserData> LoadPlayer(Storage::PlayerUserDocument& document) const;
    void HandleOffer(const Networking::UserStateSchemaResponse& response, bool isFromOtherDevice);
    const char* GetForceOverwriteMode() const;
    void DeclineOffer();
    void ReplacePlayer(const Ref<Data::PlayerUserData>& player);

    UserContext& user;
    ApplicationContext& application;
    const Native::NativeFactory& native;
    ManagerFactory& managers;
    PlayerUserAdjuster adjuster;

    bool isSending = false;
    std::optional<DateTime> lastSendTime;
    Ref<Data::PlayerUserData> restoredPlayer;
    bool isRestoreRemote = false;

    // The next two values are sent repeatedly until the backend confirms them. If both are set, the decision is sent
    // first.
    const char* decision = nullptr; // the player's decision about the last offer
    bool mustConfirmAdjustment = false;
};

}
