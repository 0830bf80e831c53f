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
struct UserStateSchemaResponse;
}

namespace Tovrask::Bravadon::Storage
{
struct PlayerUserDocument;
}

namespace Tovrask::Bravadon::Logic
{

struct ManagerFactory;

// Mirrors the player to the backend, one request at a time, after saving. The answer may bring a gift, or offer another
// game that the backend holds; then nothing is sent until the player has decided.
class UserStateHandler : public TaskOwner
{
public:
    static constexpr TimeSpan UserRestoreCooldown = TimeSpan::FromSeconds(30 * 60);

    UserStateHandler(UserContext& user, ApplicationContext& application, const Native::NativeFactory& native,
        ManagerFactory& managers);
    ~UserStateHandler();

    bool SimulateRestore = false; // A file answers in the backend's place. Nothing sets it.

    Event<> OnRestoreDecided; // The backend was told. Whatever it knew of the player's friends may be different now.

    bool IsSenderActive() const { return isSending; }

    Task<bool> SendUserDataAsync(); // True when an answer came.
    void SendUserData() { Spawn(SendUserDataAsync()); }
    bool TrySendUserData();       // Not within the cooldown after the last answer or failure.
    void SendScheduledUserData(); // When it was asked for.

    bool IsRestoreAvailable() const { return restoredPlayer != nullptr; }
    bool IsRestoreRemote() const { return isRestoreRemote; } // The offered game was played on another device.
    const Ref<Data::PlayerUserData>& RestoredPlayer() const { return restoredPlayer; }
    void AcceptRestoredUserData();
    void SendUserDataIgnoreUserRestore(); // Declines it.

    Ref<Data::PlayerUserData> GenerateRestoredPlayer(
        Storage::PlayerUserDocument& document) const; // Null without a hero.

    // For the skipped tutorial and for developers.
    void OfferRestoredPlayer(Ref<Data::PlayerUserData> player);
    void ApplyUserData(Ref<Data::PlayerUserData> player); // Replaces the current one. An offer stays.

private:
    Task<bool> TrySend();
    Task<Ref<Networking::UserStateSchemaResponse>> StartRequest() const;
    void HandleSenderResponse(const Networking::UserStateSchemaResponse& response, std::string_view sentMode);
    void HandleAccepted(const Networking::UserStateSchemaResponse& response, std::string_view sentMode);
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

    // Both are told again and again until the backend confirms them.
    const char* decision = nullptr; // about the last offer
    bool isAdjustmentAccepted = false;
};

}
