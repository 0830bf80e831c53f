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

// The saved player on this device. SaveRecovery touches it, too.
class PlayerRepository
{
public:
    PlayerRepository();

    bool IsNewPlayer() const { return !players.HasKey(Player); }

    // The saved player, brought to this version of the app; what it lacks comes from the new one. Nobody was saved:
    // the new one itself. When this throws, the save is still there, and must not be replaced by a new player.
    Ref<Data::PlayerUserData> GetPlayer(const Ref<Data::PlayerUserData>& newPlayer, const Config::Catalogs& catalogs,
        const Plinthor::Preferences& preferences) const;

    // Brings a document of any version to this one. A tournament or event that is broken ends, and the rest stays.
    static Ref<Data::PlayerUserData> ToPlayer(Storage::PlayerUserDocument& document,
        const Ref<Data::PlayerUserData>& newPlayer, const Config::Catalogs& catalogs,
        const Plinthor::Preferences& preferences);

    // Throws a StorageException when the device cannot store it. Then the last save is still there.
    void SavePlayer(const Data::PlayerUserData& player);
    bool TrySavePlayer(const Data::PlayerUserData& player); // Reports the error instead: the game can go on.

    // Returns when a power cut cannot take back the last save. Comes before anybody forgets what the player was owed.
    void SecurePlayer() const;

    // Once whatever happens now is over, so that it is stored as a whole or not at all. Reports an error.
    void SavePlayerSoon(Ref<Data::PlayerUserData> player);
    void SaveWhoWaits(); // Now: there may be no next frame.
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
    Ref<Data::PlayerUserData> waiting; // to be saved soon; null: nobody
    Timer soon;
};

// Saves the player whenever the app loses the focus: it may not come back. Without focus it goes on, until it pauses.
class AutomaticPlayerSaver : public ApplicationEvents::IApplicationEventsListener
{
public:
    AutomaticPlayerSaver(PlayerRepository& players, Ref<Data::PlayerUserData> player,
        ApplicationEvents::ApplicationEventsDispatcher& dispatcher);
    ~AutomaticPlayerSaver() override;

    void ChangePlayerUserData(Ref<Data::PlayerUserData> newPlayer) { player = std::move(newPlayer); }

    void OnApplicationLoseFocus() override;
    void OnApplicationPause() override { players.SaveWhoWaits(); }

private:
    PlayerRepository& players;
    Ref<Data::PlayerUserData> player; // Null: nobody to save.
    ApplicationEvents::ApplicationEventsDispatcher& dispatcher;
};

}
