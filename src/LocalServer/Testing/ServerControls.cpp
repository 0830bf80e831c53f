/*
 * Lets a test act on a running GameServer directly, in the role of an operator or of other
 * players. The functions change the server's features in place, without a request from the game.
 * Tests name a player by the uid of the device, and SocialIdOf translates it for friendships,
 * challenges and guilds. The functions that begin with Until change nothing: they return a time
 * span for the test to pass.
 */
#include "LocalServer/Testing/ServerControls.h"

#include "Base/RecordValues.h"
#include "LocalServer/Configuration/ConfigurationRoutes.h"
#include "LocalServer/Guilds/GuildRegister.h"
#include "LocalServer/Players/InventedPlayers.h"
#include "LocalServer/Players/PlayerRoutes.h"
#include "LocalServer/Social/Challenges.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendJson.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Rewards/BackendReward.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/States/StartupStateConfig.h"
#include "Tovrask.Bravadon.Logic/Resetters/ResetCalculators.h"
#include "Tovrask.Bravadon.Logic/Restore/UserStateSender.h"

namespace LocalServer::Testing
{

using namespace Base;
using namespace Tovrask::Bravadon;
using namespace Tovrask::Bravadon::BackendConfigs;

namespace
{

// Returns the server's live status, not a copy, so a change holds for the next reader of the
// configuration.
ServerStatusBackendConfig& StatusOf(GameServer& server)
{
    return *server.Feature<ConfigurationRoutes>().configuration->ServerStatus;
}

const std::string& SocialIdOf(GameServer& server, const std::string& uid)
{
    return server.Feature<People>().AccountOfDevice(uid).User->SocialId;
}

// Chooses players that the server has generated, and passes them to `introduce`. They become friends of this player, or
// send friend requests. Friends, and players who have already sent a request, are not chosen again. About half of the
// chosen players are in a guild.
std::vector<std::string> Introduce(GameServer& server, const std::string& uid, int count,
    void (Friendships::*introduce)(const std::string&, const std::string&))
{
    const Wire::SocialUserData& player = *server.Feature<People>().AccountOfDevice(uid).User;
    const std::vector<InventedPlayer>& all = server.Feature<InventedPlayers>().all;
    std::vector<std::string> strangers;
    // Runs until enough players are found. If the generated players run out first, `at` throws
    // std::out_of_range.
    for (size_t number = 0; std::ssize(strangers) < count; ++number)
    {
        // The places are 300, 1, 302, 3 and so on. One series has even places and the other odd
        // ones, so nobody is chosen twice in a call.
        const std::string& stranger = all.at(number % 2 == 0 ? 300 + number : number).socialId;
        if (player.SocialData->Friends.Contains(stranger) || player.SocialData->IncomingRequests.Contains(stranger))
            continue;
        (server.Feature<Friendships>().*introduce)(stranger, player.SocialId);
        strangers.push_back(stranger);
    }
    // Saving and telling come once, after the loop, so the player's game gets a single message for
    // all the new people.
    server.Feature<People>().Save();
    server.Feature<People>().Tell(player.SocialId, Wire::MessageTypes::RefreshFriends);
    return strangers;
}

DateTime Today() { return DateTime::UtcNow().Date(); }
// The extra second puts the clock past the moment and not exactly on it. At 23:59:50, UntilNextDay
// gives 11 seconds.
TimeSpan Until(DateTime moment) { return moment.AddSeconds(1) - DateTime::UtcNow(); }

}

// The end is an announcement in Unix milliseconds. No timer is set here; EndMaintenance resets
// both values.
void StartMaintenance(GameServer& server, TimeSpan announcedDuration)
{
    StatusOf(server).ServerStatus = BackendServerStatus::Maintenance;
    StatusOf(server).MaintenanceEnd = (DateTime::UtcNow() + announcedDuration).UnixMilliseconds();
}

void EndMaintenance(GameServer& server)
{
    StatusOf(server).ServerStatus = BackendServerStatus::Ok;
    StatusOf(server).MaintenanceEnd = 0;
}

void RequireUpdate(GameServer& server, bool isRequired) { StatusOf(server).RequiresUpdate = isRequired; }

// Publishes the game's built-in tables where the server has none of its own. It walks through the
// members of CdnItemConfigs by their description, so a new table needs no change here.
void PublishAllTables(GameServer& server)
{
    // Holds the built-in tables while the loop below reads them through plain pointers.
    const Ref<CdnItemConfigs> builtIn = server.Authored<Config::StartupStateConfig>("startup").GetDefaultConfigs();
    const auto& own = server.Authored<CdnItemConfigs>("server/Tables");
    Details::ForEachMember(builtIn->GetRecordTable(),
        [&](const RecordMember& member)
        {
            const void* table = Details::PlaceOf(member, builtIn.Get());
            // Both places come from the same member of the same class. A table is skipped if the
            // game has none, or if the server has its own version.
            if (!Details::IsNull(*member.type, table) && Details::IsNull(*member.type, Details::PlaceOf(member, &own)))
                server.Feature<ConfigurationRoutes>().PublishItem(
                    std::string(member.key), Details::WriteJson(*member.type, table, BackendJson));
        });
}

void SendGift(GameServer& server, const std::string& uid, const std::vector<GiftedGoods>& goods)
{
    List<Ref<BackendRewardConfig>> rewards;
    for (const GiftedGoods& good : goods)
    {
        const auto reward = New<BackendRewardConfig>();
        reward->RewardType = good.type;
        reward->Id = good.id;
        reward->Amount = good.amount;
        rewards.Add(reward);
    }
    server.Feature<PlayerRoutes>().SendGift(uid, rewards);
}

// Turns `player` into the backup stored for this uid. Each currency gets the largest possible sum,
// so no other saved game can seem further ahead.
void OfferRestore(GameServer& server, const std::string& uid, const Data::PlayerUserData& player, bool isRemote)
{
    const Config::Catalogs& catalogs = server.Catalogs();
    // This is the stored backup itself, so the changes below reach the disk with Save.
    Kept<Backup>& backup = server.Feature<PlayerRoutes>().BackupOf(uid);
    // A uid that differs from the player's own makes the backup look as if it came from elsewhere.
    backup->Uid = isRemote ? "another device" : uid;
    backup->State = Logic::ToUserState(player, *catalogs.CurrenciesCatalog);
    for (const auto [id, currency] : backup->State->CurrencyValues)
        // The server compares these sums to see which game has progressed further. Nothing else reads them.
        currency->CumulativeCredit = INT64_MAX;
    backup.Save();
}

std::vector<std::string> MakeFriends(GameServer& server, const std::string& uid, int count)
{
    return Introduce(server, uid, count, &Friendships::Befriend);
}

// Introduce passes the stranger first and this player second, so the requests come from the
// strangers.
std::vector<std::string> SendFriendRequests(GameServer& server, const std::string& uid, int count)
{
    return Introduce(server, uid, count, &Friendships::Ask);
}

std::vector<std::string> FriendsOf(GameServer& server, const std::string& uid)
{
    std::vector<std::string> ids;
    for (const auto& [id, data] : server.Feature<People>().AccountOfDevice(uid).User->SocialData->Friends)
        ids.push_back(id);
    return ids;
}

// `friendId` is a social id already, such as one returned by MakeFriends, while `uid` still has to
// be translated.
void ChallengePlayer(GameServer& server, const std::string& uid, const std::string& friendId, int rounds)
{
    const auto rules = New<Wire::SocialTournamentParams>();
    rules->FriendlyChallengeId = "BalancedFriendlyChallenge";
    rules->NumberOfRounds = rounds;
    rules->NumberOfChampions = 5;
    server.Feature<Challenges>().Challenge(friendId, SocialIdOf(server, uid), rules);
}

void PutIntoGuild(GameServer& server, const std::string& uid, const std::string& guildId)
{
    GuildRegister& guilds = server.Feature<GuildRegister>();
    // The guild must exist, because Admit works on the guild that TryGet finds.
    guilds.Admit(Need(guilds.TryGet(guildId)), SocialIdOf(server, uid));
}

bool IsInGuild(GameServer& server, const std::string& uid)
{
    return server.Feature<GuildRegister>().GuildOf(SocialIdOf(server, uid)) != nullptr;
}

void SendOutOfGuild(GameServer& server, const std::string& uid)
{
    GuildRegister& guilds = server.Feature<GuildRegister>();
    const std::string& player = SocialIdOf(server, uid);
    StoredGuild* guild = guilds.GuildOf(player);
    // Nothing happens to a player without a guild, or to one who may kick others. The null check
    // has to come first, because May gets the guild itself.
    if (guild && !GuildRegister::May(*guild, player, GuildRegister::Permission::Kick))
        guilds.Dismiss(*guild, player, Wire::StatusType::Kicked);
}

TimeSpan UntilNextGuildWeek() { return Until(GuildWeek::Current().End()); }

TimeSpan UntilNextGuildSeason() { return Until(GuildWeek::Current().LastOfSeason().End()); }

TimeSpan UntilNextDay() { return Until(Today().AddDays(1)); }

// The search begins tomorrow. On a Monday, the result is therefore the Monday a week later and not
// today.
TimeSpan UntilNextWeek() { return Until(Logic::GetNextWeekday(Today().AddDays(1), DayOfWeek::Monday)); }

// Goes to the first of this month before adding a month: on the 17th, 1 - 17 takes off 16 days.
// Starting from January 31 would otherwise meet a month without that day.
TimeSpan UntilNextSeason() { return Until(Today().AddDays(1 - Today().Day()).AddMonths(1)); }

}
