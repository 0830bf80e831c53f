#pragma once

#include "Base/Event.h"
#include "LocalServer/GameServer.h"
#include "LocalServer/Kept.h"
#include "Tovrask.Bravadon.Networking/Schema/UserStateSchema.h"

namespace LocalServer
{

// The last stored state of a player, either for an account at the game services or for a device without one.
struct Backup : Base::Record
{
    std::string Uid; // uid of the device that sent the state
    Base::Ref<Tovrask::Bravadon::Networking::UserStateSchemaRequest> State;

    RECORD_TYPE
};

// The gifts for a device, which are sent one after the other.
struct Gifts : Base::Record
{
    Base::List<Base::Ref<Tovrask::Bravadon::Networking::AdjustmentSchemaResponse>> Waiting;
    bool WasFirstSent = false;

    RECORD_TYPE
};

// Keeps a copy of each player. Usually, a device replaces the copy with its own state. If the copy comes from another
// device of the same account, or has more progress or purchases than the new state, the server offers it to the player.
// In that case, the copy is replaced only after the player has decided.
class PlayerRoutes
{
public:
    using State = Tovrask::Bravadon::Networking::UserStateSchemaRequest;

    explicit PlayerRoutes(GameServer& server);

    Base::Event<std::string, Base::Ref<State>> OnStored; // with the uid of the device

    Kept<Backup>& BackupOf(const std::string& uid, const std::string& restoreId = {});
    void SendGift(
        const std::string& uid, Base::List<Base::Ref<Tovrask::Bravadon::BackendConfigs::BackendRewardConfig>> rewards);

private:
    using Response = Tovrask::Bravadon::Networking::UserStateSchemaResponse;

    Answer Store(const Request& request);
    void UpdateGifts(const std::string& uid, bool confirmsGift, Response& response);
    Kept<Gifts>& GiftsOf(const std::string& uid);

    Host::IFiles& files;
    std::map<std::string, Kept<Backup>> backups; // by file name
    std::map<std::string, Kept<Gifts>> gifts;    // by file name
};

}
