#include "LocalServer/Players/PlayerRoutes.h"

#include "Base/Guid.h"
#include "Base/Hash.h"
#include "Tovrask.Bravadon.BackendConfigs/Rewards/BackendReward.h"
#include "Tovrask.Bravadon.Logic/Restore/UserStateSender.h"
#include "Tovrask.Bravadon.Storage/DocumentFormats.h"
#include "Tovrask.Bravadon.Storage/PlayerUserDocument.h"
#include "Tovrask.Bravadon.Storage/Statistics/StatisticsDocument.h"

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

// The file is named after the id's hash, because an id such as "../x" would lead out of the folder.
template<class T>
Kept<T>& Open(std::map<std::string, Kept<T>>& opened, Host::IFiles& files, const char* folder, const std::string& id)
{
    const std::string name = folder + Sha1(id);
    return opened.try_emplace(name, files, name, Storage::BackendDocuments).first->second;
}

List<std::string> PurchasesOf(const PlayerRoutes::State& state)
{
    List<std::string> transactions;
    const auto& statistics = state.PlayerUserDocument->Statistics;
    if (!statistics || !statistics->IapStatistics)
        return transactions;

    for (const auto& purchase : statistics->IapStatistics->IapPurchases)
    {
        if (purchase && !purchase->TransactionId.empty())
            transactions.Add(purchase->TransactionId);
    }
    return transactions;
}

// Returns true if the backup has a higher earned total of a currency than the sent state, or a purchase that the sent
// state lacks. Earned totals and purchases only grow within one saved game, so the sent state is then older, or belongs
// to a new game. A currency that is missing in the sent state is ignored, because it was removed from the game.
bool HasMore(const PlayerRoutes::State& backup, const PlayerRoutes::State& sent)
{
    for (const auto& [id, value] : backup.CurrencyValues)
    {
        const auto* other = sent.CurrencyValues.TryGet(id);
        if (value && other && *other && value->CumulativeCredit > (*other)->CumulativeCredit)
            return true;
    }
    const List<std::string> known = PurchasesOf(sent);
    return std::ranges::any_of(PurchasesOf(backup), [&](const auto& purchase) { return !known.Contains(purchase); });
}

// Returns true if the player should choose between the backup and the state that the device has sent.
bool NeedsDecision(const Backup& backup, const std::string& uid, const PlayerRoutes::State& sent)
{
    return backup.State && (backup.Uid != uid || HasMore(*backup.State, sent));
}

UserStateSchemaResponse OfferBackup(const Backup& backup, const std::string& uid)
{
    const bool isOfThisDevice = backup.Uid == uid;
    UserStateSchemaResponse response;
    response.ResponseCode =
        isOfThisDevice ? BackendUserStateResponseCodes::NotAcceptable : BackendUserStateResponseCodes::Conflict;
    response.RestoreResponse = New<RestoreSchemaResponse>();
    response.RestoreResponse->PlayerUserDocument = backup.State->PlayerUserDocument;
    return response;
}

}

PlayerRoutes::PlayerRoutes(GameServer& server) : files(server.files)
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
        throw BadRequestException("The player is missing.");

    const std::string mode = request.Query("fOM"); // what to do if there is another saved game
    // In these modes, the player has already chosen one of the two saved games.
    const bool hasDecided = mode == Mode::New || mode == Mode::Master || mode == Mode::Restored;
    if (!hasDecided && mode != Mode::None && mode != Mode::Adjusted)
        throw BadRequestException("The overwrite mode is unknown.");

    const std::string restoreId = request.Query("rId"); // the same for all devices of a player, or empty
    Kept<Backup>& backup = BackupOf(request.uid, restoreId);
    if (!hasDecided && NeedsDecision(*backup, request.uid, *state))
        return Answer::Json(OfferBackup(*backup, request.uid), Storage::BackendDocuments);

    backup->Uid = request.uid;
    backup->State = state;
    backup.SaveSoon(); // The device has a saved game of its own, so writing the backup can wait.
    OnStored.Raise(request.uid, state);
    Response response;
    response.ResponseCode = BackendUserStateResponseCodes::Ok;
    const bool confirmsGift = mode == Mode::Adjusted; // The sent state contains the gift of the last response.
    UpdateGifts(request.uid, confirmsGift, response);
    return Answer::Json(response, Storage::BackendDocuments);
}

// Adds the first waiting gift to the response, or removes this gift if the request confirms it. The response to a
// confirmation never contains the next gift. Otherwise, if this response were lost, the device would repeat the
// confirmation, and the server would also remove the next gift, which never arrived.
void PlayerRoutes::UpdateGifts(const std::string& uid, bool confirmsGift, Response& response)
{
    Kept<Gifts>& kept = GiftsOf(uid);
    if (kept->Waiting.empty())
        return;

    const Ref<AdjustmentSchemaResponse> first = kept->Waiting.front();
    if (!confirmsGift)
        response.AdjustmentResponse = first;
    else if (kept->WasFirstSent)
        kept->Waiting.Remove(first);
    kept->WasFirstSent = !confirmsGift;
    kept.Save();
}

Kept<Gifts>& PlayerRoutes::GiftsOf(const std::string& uid) { return Open(gifts, files, "gifts/", uid); }

}
