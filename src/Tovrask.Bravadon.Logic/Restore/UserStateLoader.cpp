#include "Tovrask.Bravadon.Logic/Restore/UserStateLoader.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/RankedMode/RankedModeData.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassGenerator.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassRules.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Resetters/TimedResetter.h"
#include "Tovrask.Bravadon.Logic/Restore/UserStateHandler.h"
#include "Tovrask.Bravadon.Networking/Schema/UserStateSchema.h"
#include "Tovrask.Bravadon.Storage/DocumentFormats.h"
#include "Tovrask.Bravadon.Storage/PlayerUserDocument.h"

namespace Tovrask::Bravadon::Logic
{

using Data::PlayerUserData;

namespace
{

void ResetTimers(const UserContext& preparedUser)
{
    WeeklyTimerResetter(preparedUser).Reset();
    DailyTimerResetter(preparedUser).Reset();
    GuildDailyTournamentsResetter(preparedUser).Reset();
}

void RenewBattlePass(const UserContext& preparedUser, ApplicationContext& application)
{
    PlayerUserData& player = *preparedUser.CurrentPlayer();
    if (!player.BattlePass)
        return;

    player.BattlePass = nullptr; // If the pass is missing, the next function removes its points.
    TryRemoveExpiredBattlePass(player, Need(application.Catalogs.CurrenciesCatalog->battlePointsCurrency));
    Banker banker(preparedUser);
    TryActivateNewBattlePass(player, application, banker);
}

Ref<PlayerUserData> PreparePlayer(
    std::string_view userStateJson, const UserStateHandler& handler, ApplicationContext& application)
{
    const auto state = ReadJson<Networking::RestoreSchemaResponse>(userStateJson, Storage::BackendDocuments);
    const Ref<PlayerUserData> player = handler.GenerateRestoredPlayer(*state->PlayerUserDocument);
    if (!player)
        throw FormatException("The player has no hero.");

    // A separate context, so that the functions below do not change the player who is being replaced.
    UserContext preparedUser;
    preparedUser.SetCurrentPlayer(player);
    ResetTimers(preparedUser);
    RenewBattlePass(preparedUser, application);
    player->RankedMode = New<Data::RankedModeData>();
    return player;
}

}

void LoadUserState(std::string_view userStateJson, UserStateHandler& handler, ApplicationContext& application,
    const std::function<void(PlayerUserData&)>& onBeforeSave)
{
    try
    {
        const Ref<PlayerUserData> player = PreparePlayer(userStateJson, handler, application);
        if (onBeforeSave)
            onBeforeSave(*player);
        handler.ApplyUserData(player);
    }
    catch (const Exception& error)
    {
        throw Exception("Cannot replace user state: " + error.Message(), std::current_exception());
    }
}

void RestoreUserState(std::string_view userStateJson, UserStateHandler& handler, ApplicationContext& application,
    bool forceOverride, const std::function<void(PlayerUserData&)>& onBeforeOffer)
{
    try
    {
        const Ref<PlayerUserData> player = PreparePlayer(userStateJson, handler, application);
        if (onBeforeOffer)
            onBeforeOffer(*player);
        handler.OfferRestoredPlayer(player);
        // Despite its name, `forceOverride` means that the restore screen asks the player first.
        if (!forceOverride)
            handler.AcceptRestoredUserData();
    }
    catch (const Exception& error)
    {
        throw Exception("Cannot restore debug player: " + error.Message(), std::current_exception());
    }
}

}
