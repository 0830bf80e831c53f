#include "LocalServer/Players/PlayerRoutes.h"

#include "Base/Guid.h"
#include "Base/Hash.h"
#include "Tovrask.Bravadon.BackendConfigs/Rewards/BackendReward.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Logic/Restore/UserStateSender.h"
#include "Tovrask.Bravadon.Storage/DocumentFormats.h"
#include "Tovrask.Bravadon.Storage/PlayerUserDocument.h"

namespace LocalServer
{

using namespace Base;
using namespace Tovrask::Bravadon;
using namespace Tovrask::Bravadon::Networking;
namespace Mode = Logic::ForceOverwriteMode;

RECORD(Backup, Record, FIELD(Uid), FIELD(State))
RECORD(Gifts, Record, FIELD(Waiting), FIELD(WasFirstSent))

namespace
{

// An id could lead out of the folder, its hash cannot.
template<class T>
Kept<T>& Open(std::map<std::string, Kept<T>>& opened, Host::IFiles& files, const char* folder, const std::string& id)
{
    const std::string name = folder + Sha1(id);
    return opened.try_emplace(name, files, name, Storage::BackendDocuments).first->second;
}

}

PlayerRoutes::PlayerRoutes(GameServer& server)
    : files(server.files), prestigeId(server.Catalogs().CurrenciesCatalog->prestigePointsEntry->backendId)
{
    server.routes.Post(GamePath + "v3/users", std::bind_front(&PlayerRoutes::Store, this));
}

Kept<Backup>& PlayerRoutes::BackupOf(const std::string& uid, const std::string& restoreId)
{
    return restoreId.empty() ? Open(backups, files, "players/", uid) : Open(backups, files, "accounts/", restoreId);
}

void PlayerRoutes::SendGift(const std::string& uid, List<Ref<BackendConfigs::BackendRewardConfig>> rewards)
{
    const auto gift = New<AdjustmentSchemaResponse>();
    gift->AdjustmentId = NewGuid();
    gift->Rewards = std::move(rewards);
    Kept<Gifts>& kept = GiftsOf(uid);
    kept->Waiting.Add(gift);
    kept.Save();
}

Answer PlayerRoutes::Store(const Request& request)
{
    const Ref<State> state = request.Read<State>(Storage::BackendDocuments);
    if (!state->PlayerUserDocument)
        throw FormatException("The player is missing.");

    const std::string mode = request.Query("fOM");
    const bool hasDecided = mode == Mode::New || mode == Mode::Master || mode == Mode::Restored;
    if (!hasDecided && mode != Mode::None && mode != Mode::Adjusted)
        throw FormatException("The overwrite mode is unknown.");

    Response response;
    Kept<Backup>& backup = BackupOf(request.uid, request.Query("rId"));
    const bool isOfThisDevice = backup->Uid == request.uid;
    if (backup->State && !hasDecided && (!isOfThisDevice || ProgressOf(*backup->State) > ProgressOf(*state)))
    {
        response.ResponseCode =
            isOfThisDevice ? BackendUserStateResponseCodes::NotAcceptable : BackendUserStateResponseCodes::Conflict;
        response.RestoreResponse = New<RestoreSchemaResponse>();
        response.RestoreResponse->PlayerUserDocument = backup->State->PlayerUserDocument;
        return Answer::Json(response, Storage::BackendDocuments);
    }

    backup->Uid = request.uid;
    backup->State = state;
    backup.Save();
    OnStored.Raise(request.uid, state);
    response.ResponseCode = BackendUserStateResponseCodes::Ok;
    PassGifts(request.uid, mode == Mode::Adjusted, response);
    return Answer::Json(response, Storage::BackendDocuments);
}

// All prestige that was ever won: in one game it never falls.
int64_t PlayerRoutes::ProgressOf(const State& state) const
{
    const Ref<CurrencyValueSchema>* prestige = state.CurrencyValues.TryGet(prestigeId);
    return prestige && *prestige ? (*prestige)->CumulativeCredit : 0;
}

// The answer to a receipt brings no new gift: were it lost, the repeated receipt would count for that one too.
void PlayerRoutes::PassGifts(const std::string& uid, bool hasArrived, Response& response)
{
    Kept<Gifts>& kept = GiftsOf(uid);
    if (kept->Waiting.empty())
        return;

    const Ref<AdjustmentSchemaResponse> first = kept->Waiting.front();
    if (!hasArrived)
        response.AdjustmentResponse = first;
    else if (kept->WasFirstSent)
        kept->Waiting.Remove(first);
    kept->WasFirstSent = !hasArrived;
    kept.Save();
}

Kept<Gifts>& PlayerRoutes::GiftsOf(const std::string& uid) { return Open(gifts, files, "gifts/", uid); }

}
