#pragma once

#include "Base/Event.h"
#include "Base/MainLoop.h"
#include "Tovrask.ApplicationEvents/IApplicationEventsListener.h"
#include "Tovrask.Bravadon.Storage/StorageCollection.h"

namespace Tovrask::ApplicationEvents
{
class ApplicationEventsDispatcher;
}

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
}

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Plinthor
{
class Preferences;
}

namespace Tovrask::Bravadon::Storage
{
struct PlayerUserDocument;
}

namespace Tovrask::Bravadon::Logic
{

// Loads and saves the player on this device. SaveRecovery accesses the same save.
class PlayerRepository
{
public:
    PlayerRepository();

    bool IsNewPlayer() const { return !players.HasKey(Player); }

    // Returns the saved player, upgraded to this version of the app. Missing objects and lists are taken from
    // `newPlayer`. If there is no save, `newPlayer` itself is returned. If this throws, the save still exists and must
    // not be replaced by a new player.
    Ref<Data::PlayerUserData> GetPlayer(const Ref<Data::PlayerUserData>& newPlayer, const Config::Catalogs& catalogs,
        const Plinthor::Preferences& preferences) const;

    // Converts a document that was written by this version of the app or an older one. Throws if it was written by a
    // newer version. A broken tournament or event ends, and the rest is kept.
    static Ref<Data::PlayerUserData> ToPlayer(Storage::PlayerUserDocument& document,
        const Ref<Data::PlayerUserData>& newPlayer, const Config::Catalogs& catalogs,
        const Plinthor::Preferences& preferences);

    // Does nothing for a temporary player. Throws a StorageException if the device cannot store the player. The last
    // save then still exists.
    void SavePlayer(const Data::PlayerUserData& player);
    bool TrySavePlayer(const Data::PlayerUserData& player); // Reports errors instead of throwing.

    // Returns as soon as the last save would survive a power cut. Call this before a store or a server deletes its own
    // record of what the player must get.
    void SecurePlayer() const;

    // Saves the player in the next frame, when everything that happens now is over. So a change is stored completely or
    // not at all. Errors are reported.
    void SavePlayerSoon(Ref<Data::PlayerUserData> player);
    // If SavePlayerSoon has not saved the player yet, saves now, because there may be no next frame.
    void SaveWaitingPlayer();
    Event<> OnSaveFailed;
    Event<> OnSaved;

    // The save as JSON.
    std::optional<std::string> GetLiteral() const { return players.EditorGetLiteral(Player); }
    void SetLiteral(std::string_view json);
    static Ref<Data::PlayerUserData> ReadLiteral(std::string_view json, const Ref<Data::PlayerUserData>& newPlayer,
        const Config::Catalogs& catalogs, const Plinthor::Preferences& preferences);

private:
    static constexpr std::string_view Player = "Player1";

    Storage::StorageCollection players;
    Ref<Data::PlayerUserData> waitingPlayer; // the player to save soon, or null
    Timer soon;
};

// Saves the player when the app loses the focus, because the app may not come back. The game can continue without the
// focus. If SavePlayerSoon is then called, the player is saved at the latest when the app pauses.
class AutomaticPlayerSaver : public ApplicationEvents::IApplicationEventsListener
{
public:
    AutomaticPlayerSaver(PlayerRepository& players, Ref<Data::PlayerUserData> player,
        ApplicationEvents::ApplicationEventsDispatcher& dispatcher);
    ~AutomaticPlayerSaver() override;

    void ChangePlayerUserData(Ref<Data::PlayerUserData> newPlayer) { player = std::move(newPlayer); }

    void OnApplicationLoseFocus() override;
    void OnApplicationPause() override { players.SaveWaitingPlayer(); }

private:
    PlayerRepository& players;
    Ref<Data::PlayerUserData> player; // null if there is nobody to save
    ApplicationEvents::ApplicationEventsDispatcher& dispatcher;
};

}
