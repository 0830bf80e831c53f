#include "LocalServer/Social/People.h"

#include "Base/Hash.h"
#include "Base/Random.h"
#include "Host/BuildSettings.h"
#include "Host/Text/ForeignText.h"
#include "LocalServer/Configuration/ConfigurationRoutes.h"
#include "LocalServer/Guilds/GuildRegister.h"
#include "LocalServer/Line.h"
#include "LocalServer/Players/InventedPlayers.h"
#include "LocalServer/Players/PlayerRoutes.h"
#include "LocalServer/RankedMode/Ladder.h"
#include "LocalServer/ServerTables.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Social/SocialDataBackendConfig.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Avatars/AvatarsCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Config/PowerLevel/PowerLevelConfigs.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentBalancingConfiguration.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeagueIntermediateMilestonesList.h"
#include "Tovrask.Bravadon.Logic/Mappers/ChampionMapper.h"
#include "Tovrask.Bravadon.Logic/RandomPicks.h"
#include "Tovrask.Bravadon.Logic/Social/Mocks/GuildsDataMocker.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/SocialMessageHandler.h"
#include "Tovrask.Bravadon.Logic/Texts/SearchedTexts.h"
#include "Tovrask.Bravadon.Storage/PlayerUserDocument.h"

#include <ranges>

namespace LocalServer
{

using namespace Base;
using namespace Tovrask::Bravadon;
using namespace Wire;

RECORD(Account, Record, FIELD(Uid), FIELD(User), FIELD(LastOnline), FIELD(NextAdmirer), FIELD(NextStashClaim), FIELD(NextQuestClaim), FIELD(GuildDay), FIELD(GuildTournaments), FIELD(LastGuildTournament), FIELD(GuildSearchDay))
RECORD(Accounts, Record, FIELD(BySocialId))

namespace
{

const std::string SocialPath = "/{key}/rest/social/{socialId}/";
constexpr size_t MostSearchResults = 20;
constexpr size_t MostProfilesAtOnce = 100;
constexpr int64_t VisitMilliseconds = 20 * 60'000;
constexpr size_t LongestFrame = 32'000; // in bytes; an army needs far less
constexpr size_t LongestActivity = 100;

// the statistics of invented players
constexpr uint32_t PercentOfVisits = 45; // how often a player is online
constexpr int FewestTournaments = 8;
constexpr int TournamentsToFinishTheGame = 630;
constexpr int ClassicTournamentsPerGauntlet = 4;
constexpr int TournamentsASeason = 60;
constexpr int BattlesATournament = 8;
constexpr int ChampionsDefeatedPerTournament = 31;
constexpr int HeroesDefeatedPerTournament = 2;

// Returns a number from 0 to 99 that looks random, but is always the same for this player and visit.
uint32_t PercentFor(const InventedPlayer& player, int64_t visit)
{
    const uint32_t mixed = static_cast<uint32_t>(visit * 31 + player.number * 7919) * 2654435761u;
    return (mixed >> 16) % 100;
}

// Invented people are online for nearly half of the day. They come for visits of twenty minutes.
Ref<ActiveSocialUser> InventStatus(const InventedPlayer& player)
{
    const auto isOnline = [&](int64_t visit) { return PercentFor(player, visit) < PercentOfVisits; };
    // Without the offset, all players would come and go at the same time.
    const int64_t offset = player.number * 61'000LL % VisitMilliseconds;
    int64_t visit = (Now() + offset) / VisitMilliseconds;

    const auto status = New<ActiveSocialUser>(); // online by default
    if (isOnline(visit))
        return status;

    while (!isOnline(visit - 1)) // finds the last visit
        --visit;
    status->CurrentActivity = SocialActivityType::Offline;
    status->LastOnline = DateTime::FromUnixMilliseconds(visit * VisitMilliseconds - offset);
    return status;
}

template<class Document>
std::string EquippedOf(const List<Ref<Document>>& owned)
{
    const auto found = std::ranges::find_if(owned, [](const Ref<Document>& item) { return item && item->IsEquipped; });
    return found == owned.end() ? "" : (*found)->Id;
}

// Anyone can find out a social id and sign requests with it. So the addresses that a device requests also contain this
// key, which can be computed only from the device's uid.
std::string KeyOf(const std::string& uid) { return Sha256("social " + uid); }

bool IsAnswer(MessageTypes type)
{
    return type == MessageTypes::ChallengeRequestAccept || type == MessageTypes::ChallengeRequestDeny;
}

}

People::People(GameServer& server) : server(server), accounts(server.files, "social")
{
    subscriptions.push_back(
        server.Feature<ConfigurationRoutes>().OnAsked.Subscribe(this, &People::UpdateConfiguration));
    subscriptions.push_back(server.Feature<PlayerRoutes>().OnStored.Subscribe(
        [this](const std::string& uid, const Ref<UserStateSchemaRequest>& state) { UpdateProfile(uid, *state); }));

    Get("data", std::bind_front(&People::OwnData, this));
    Get("search/{text}", std::bind_front(&People::Search, this));
    Get("profile/{id}", std::bind_front(&People::Profile, this));
    Get("profile", std::bind_front(&People::Profiles, this));
    server.routes.Post(GamePath + "v1/social/inviteAccepted", std::bind_front(&People::AcceptInvitation, this));
    server.routes.Socket("/{key}/ws/social/{socialId}", std::bind_front(&People::Connect, this), SocialSignature());

    On(MessageTypes::Ping).Add([this](const Speech& speech) { Tell(speech.speaker, MessageTypes::Pong); });
    On(MessageTypes::ActivityUpdate).Add(std::bind_front(&People::SetActivity, this));
}

People::~People()
{
    for (auto& [socialId, connection] : connections)
    {
        // Otherwise, Close would call Disconnect, which erases the connection during this loop.
        connection.subscriptions.clear();
        connection.line->Close();
    }
}

void People::Get(const std::string& path, Routes::Service service)
{
    server.routes.Get(SocialPath + path, std::move(service), SocialSignature());
}

void People::Post(const std::string& path, Routes::Service service)
{
    server.routes.Post(SocialPath + path, std::move(service), SocialSignature());
}

// The time in the signature is not checked, because a device's clock may be wrong. A check would also protect nothing:
// anyone who has the game can create a signature with any time.
Signature People::SocialSignature()
{
    return [this](const Request& request)
    {
        const std::string socialId = request.Parameter("socialId");
        const std::string signature =
            Logic::SocialClientSignatureBuilder().GetSignatureHash(socialId, request.Query("t"));
        const Account* account = TryGetAccount(socialId);
        const bool isOwner = account && request.Parameter("key") == KeyOf(account->Uid);
        return isOwner && request.Query("s") == signature ? std::optional(socialId) : std::nullopt;
    };
}

// ---- Accounts and profiles ----

// The social ids of real players have seven digits, those of invented people have six.
Account& People::AccountOfDevice(const std::string& uid)
{
    for (const auto& [socialId, account] : accounts->BySocialId)
        if (account->Uid == uid)
            return *account;

    // The number comes from the uid. If the accounts are lost, the device gets the same social id again.
    int number = 1'000'000 + std::stoi(Sha1(uid).substr(0, 7), /*pos=*/nullptr, /*base=*/16) % 8'000'000;
    while (TryGetAccount(std::to_string(number)))
        ++number;
    const auto account = New<Account>();
    account->Uid = uid;
    account->User->SocialId = std::to_string(number);
    accounts->BySocialId.Add(account->User->SocialId, account);
    Save();
    return *account;
}

Account* People::TryGetAccount(std::string_view socialId)
{
    const Ref<Account>* account = accounts->BySocialId.TryGet(socialId);
    return account ? account->Get() : nullptr;
}

const InventedPlayer* People::TryGetInvented(const std::string& socialId)
{
    if (invented.empty()) // The first call fills the map.
        for (const InventedPlayer& player : server.Feature<InventedPlayers>().all)
            invented.emplace(player.socialId, &player);
    const auto found = invented.find(socialId);
    return found == invented.end() ? nullptr : found->second;
}

const InventedPlayer* People::DrawInvented()
{
    const std::vector<InventedPlayer>& all = server.Feature<InventedPlayers>().all;
    return all.empty() ? nullptr : &Random::Pick(all);
}

Ref<SocialUserData> People::ProfileOf(const std::string& socialId)
{
    Ref<SocialUserData> user;
    if (const Account* account = TryGetAccount(socialId))
        user = Describe(*account);
    else if (const InventedPlayer* player = TryGetInvented(socialId))
        user = Invent(*player);
    else
        return nullptr;

    user->SocialId = socialId;
    if (user->ProfileData->AppVersion.empty()) // No backup with a version has arrived yet.
        user->ProfileData->AppVersion = Host::BuildSettings::Current().version;
    user->ProfileData->RankId = server.Feature<Ladder>().RankOf(user->Trophies());
    if (const StoredGuild* guild = server.Feature<GuildRegister>().GuildOf(socialId))
        user->SocialData->GuildInfo = Logic::ToShortInfo(*guild->Info->BaseInfo);
    return user;
}

Ref<SocialUserData> People::Describe(const Account& account) const
{
    const auto user = New<SocialUserData>();
    user->ProfileData = Clone(account.User->ProfileData);
    user->ProfileData->Trophies = server.Feature<Ladder>().TrophiesOf(account.Uid);
    // Until the player's first backup arrives, the avatar is unknown. The first avatar of the catalog is used then,
    // because the game hides search results without an avatar.
    if (user->AvatarId().empty())
    {
        user->ProfileData->AvatarId = server.Catalogs().AvatarsCatalog->entries.front()->id;
        user->ProfileData->FrameId = server.Catalogs().AvatarFramesCatalog->entries.front()->id;
    }
    return user;
}

namespace
{

std::vector<std::string> GetUnlockedLeagues(int prestigePoints, GameServer& server)
{
    const Logic::LeagueIntermediateMilestonesList milestones(server.Feature<ServerTables>());
    std::vector<std::string> leagues;
    for (const Config::LeagueCatalogEntry* league : server.Catalogs().LeaguesCatalog->entries)
        if (milestones.GetPrestigePointsToUnlockLeague(league->id) <= prestigePoints)
            leagues.push_back(league->id);
    return leagues;
}

// Fills the player's formations with random champions. Their levels are usual for the player's prestige.
void InventFormations(SocialProfileData& profile, const std::vector<const Config::ChampionCatalogEntry*>& champions,
    const ServerTables& tables, Tovrask::FixedPoint::Random& random)
{
    const auto balancing = tables.TournamentBalancingConfig();
    const Logic::LeagueIntermediateMilestonesList milestones(tables);
    const auto size = static_cast<size_t>(milestones.GetArmySize(profile.PrestigePoints));
    const float powerPerChampion = balancing->GetExpectedPowerLevel(profile.PrestigePoints) / static_cast<float>(size);
    for (const Ref<SocialArmyData>& formation : profile.Formations)
    {
        formation->Champions.Clear();
        for (const Config::ChampionCatalogEntry* champion : Logic::TakeRandomElements(champions, size, random))
        {
            const float level = powerPerChampion / balancing->powerLevelConfig->GetRarityWeight(*champion);
            const auto placed = New<SocialPlacedChampionData>();
            placed->Id = champion->id;
            placed->Level = Logic::GetClampedLevel(static_cast<int>(level));
            formation->Champions.Add(placed);
        }
    }
}

// Counts what the player's leagues have unlocked, and chooses random armies and favorites from it.
void InventCollection(SocialProfileData& profile, int seed, GameServer& server)
{
    const Config::Catalogs& catalogs = server.Catalogs();
    const std::vector<std::string> leagues = GetUnlockedLeagues(profile.PrestigePoints, server);
    const auto champions = catalogs.ChampionsCatalog->GetAllByUnlockLeagueIds(leagues);
    const auto heroes = catalogs.HeroesCatalog->GetAllByUnlockLeagueIds(leagues);
    const auto artifacts = catalogs.ArtifactsCatalog->GetAllByUnlockLeagueIds(leagues);
    profile.GameProgress->UnlockedChampions = static_cast<int>(champions.size());
    profile.GameProgress->UnlockedVizodiz = static_cast<int>(heroes.size());
    profile.GameProgress->UnlockedArtifacts = static_cast<int>(artifacts.size());

    Tovrask::FixedPoint::Random random(seed);
    InventFormations(profile, champions, server.Feature<ServerTables>(), random);
    profile.SeasonStatistics->TopChampion = profile.Formations.front()->Champions.front()->Id;
    profile.SeasonStatistics->TopLegend = Logic::DrawAny(heroes, random)->id;
    profile.SeasonStatistics->TopArtifact = Logic::DrawAny(artifacts, random)->id;
}

// Fills in the past seasons of a mock profile. New players have fewer past seasons, or none.
void InventPastSeasons(SocialProfileData& profile, const InventedPlayer& player, int tournaments, const Ladder& ladder)
{
    const int seasonsPlayed = tournaments / TournamentsASeason;
    while (std::ssize(profile.RanksAchievements) > seasonsPlayed)
        profile.RanksAchievements.RemoveAt(0);

    RankedSeason season = RankedSeason::Current();
    for (const Ref<SocialRanksAchievements>& past : profile.RanksAchievements | std::views::reverse) // the latest first
    {
        season.number = std::max(1, season.number - 1); // There is no season before the first one.
        past->SeasonId = season.Id();
        past->LastRank->Trophies = player.Trophies(season);
        past->LastRank->RankId = ladder.RankOf(past->LastRank->Trophies);
        past->HighestRank = past->LastRank;
        past->HighestLocalLeaderboardPosition = 0;
    }
}

}

// Returns a mock profile with the values that leaderboards and opponents also show for this player. The other numbers
// fit the player's skill.
Ref<SocialUserData> People::Invent(const InventedPlayer& player) const
{
    const Ref<SocialUserData> user =
        Logic::SocialDataMocker::InventUser(server.Catalogs(), player.name, player.socialId);
    SocialProfileData& profile = *user->ProfileData;
    profile.CountryFlag = player.flag;
    profile.AvatarId = player.avatarId;
    profile.FrameId = player.frameId;
    profile.Trophies = player.Trophies(RankedSeason::Current());
    profile.PrestigePoints = player.PrestigePoints();
    InventCollection(profile, /*seed=*/player.number, server);

    const int tournaments = static_cast<int>(FewestTournaments + TournamentsToFinishTheGame * player.Progress());
    for (const Ref<SocialGameModeStatistics>& mode : profile.GameModeStatistics)
    {
        const bool isClassic = mode->SeasonId == "classic"; // SeasonId contains the mode here.
        mode->TournamentsPlayed = isClassic ? tournaments : tournaments / ClassicTournamentsPerGauntlet;
        mode->BattlesPlayed = mode->TournamentsPlayed * BattlesATournament;
        mode->WinRatePercent = static_cast<int>(player.WinRate());
        mode->BattlesWon = mode->BattlesPlayed * mode->WinRatePercent / 100;
    }
    profile.GameProgress->TotalChampionsDefeated = tournaments * ChampionsDefeatedPerTournament;
    profile.GameProgress->TotalVizodizDefeated = tournaments * HeroesDefeatedPerTournament;
    InventPastSeasons(profile, player, tournaments, server.Feature<Ladder>());
    return user;
}

Ref<ActiveSocialUser> People::StatusOf(const std::string& socialId)
{
    Ref<ActiveSocialUser> status = New<ActiveSocialUser>(); // online by default
    if (IsConnected(socialId))
        status->SocialActivityData = connections.at(socialId).activity;
    else if (const Account* account = TryGetAccount(socialId))
    {
        status->CurrentActivity = SocialActivityType::Offline;
        status->LastOnline = DateTime::FromUnixMilliseconds(account->LastOnline);
    }
    else if (const InventedPlayer* player = TryGetInvented(socialId))
        status = InventStatus(*player);
    else // The file with the accounts was lost, but a guild still contains the player.
        status->CurrentActivity = SocialActivityType::Offline;
    status->SocialId = socialId;
    return status;
}

// Called before a device gets the configuration. Fills the part that is different for each device.
void People::UpdateConfiguration(const std::string& uid)
{
    const auto social = New<BackendConfigs::SocialDataBackendConfig>();
    social->SocialId = AccountOfDevice(uid).User->SocialId;
    social->ShareInviteUrl =
        "https://www.fennickworks.com/bravadon/invite?sid=" + social->SocialId + "&rid=" + social->SocialId;
    social->MaxFriendsSlots = FriendSlots;
    social->SocialRestUrls = {server.address + "/" + KeyOf(uid)};
    social->SocialWebSocketUrls = {server.socketAddress + "/" + KeyOf(uid)};
    social->Guilds = GuildRegister::Permissions();
    server.Feature<ConfigurationRoutes>().configuration->SocialDataConfiguration = social;
}

void People::UpdateProfile(const std::string& uid, const UserStateSchemaRequest& state)
{
    const Storage::PlayerUserDocument& player = *state.PlayerUserDocument;
    SocialUserData& user = *AccountOfDevice(uid).User;
    const auto profile = New<SocialProfileData>();
    const auto shorten = [](const std::string& text) { return Host::ToOneLine(text, Host::LongestName); };
    profile->UserName = player.User ? shorten(player.User->Name) : "";
    profile->CountryFlag = player.User ? shorten(player.User->FlagShortCode) : "";
    profile->AvatarId = shorten(EquippedOf(player.UnlockedAvatars));
    profile->FrameId = shorten(EquippedOf(player.UnlockedAvatarFrames));
    profile->AppVersion = shorten(player.LastAppVersion); // Only similar versions can play together.
    const auto* prestige =
        state.CurrencyValues.TryGet(server.Catalogs().CurrenciesCatalog->prestigePointsEntry->backendId);
    profile->PrestigePoints = prestige && *prestige ? static_cast<int>((*prestige)->Balance) : 0;
    profile->GameProgress = New<SocialGameProgress>();
    profile->GameProgress->UnlockedChampions = static_cast<int>(player.Champions.size());
    profile->GameProgress->UnlockedVizodiz = static_cast<int>(player.Heroes.size());
    const bool hasChanged = WriteJson(profile) != WriteJson(user.ProfileData);
    if (!hasChanged)
        return;

    user.ProfileData = profile;
    Save();
    Tell(user.SocialId, MessageTypes::RefreshProfile);
}

// Returns the player's public profile, and also the settings and the lists of friends, which only this player may see.
Answer People::OwnData(const Request& request)
{
    const std::string& socialId = request.uid; // Routes with a SocialSignature get the social id as `uid`.
    const SocialUserData& stored = *TryGetAccount(socialId)->User;
    const Ref<SocialUserData> user = ProfileOf(socialId);
    user->Settings = stored.Settings;
    const Ref<ShortGuildInfo> guild = user->SocialData->GuildInfo; // The stored data contains no guild.
    user->SocialData = Clone(stored.SocialData);
    user->SocialData->GuildInfo = guild;
    return Answer::Json(*user);
}

Answer People::Profile(const Request& request)
{
    const Ref<SocialUserData> profile = ProfileOf(request.Parameter("id"));
    return profile ? Answer::Json(*profile) : Answer{.status = 404};
}

Answer People::Profiles(const Request& request)
{
    std::vector<std::string> socialIds;
    for (const std::string& socialId : request.AllQueries("sI"))
        if (socialIds.size() < MostProfilesAtOnce && std::ranges::count(socialIds, socialId) == 0)
            socialIds.push_back(socialId);
    return Answer::Json(ProfilesOf(*this, socialIds));
}

// Finds players by the whole id or by a part of the name, ignoring case. Real players come first.
Answer People::Search(const Request& request)
{
    const std::string text = request.Parameter("text");
    std::vector<std::string> found;
    const auto consider = [&](const std::string& socialId, const std::string& name)
    {
        if (found.size() < MostSearchResults && socialId != request.uid &&
            (socialId == text || Logic::ContainsInAnyCase(name, text)))
            found.push_back(socialId);
    };
    for (const auto& [socialId, account] : accounts->BySocialId)
        consider(socialId, account->User->Name());
    for (const InventedPlayer& player : server.Feature<InventedPlayers>().all)
        consider(player.socialId, player.name);
    return Answer::Json(ProfilesOf(*this, found));
}

// Counts a new player for the inviter. Each new player counts only once.
Answer People::AcceptInvitation(const Request& request)
{
    const auto link = request.Read<AcknowledgeInviteLinkSchema>();
    const std::string guest = AccountOfDevice(request.uid).User->SocialId;
    for (const auto& [socialId, account] : accounts->BySocialId)
        if (account->User->SocialData->InvitedUserIds.Contains(guest))
            return {.status = 409}; // This player has already been counted.

    const Account* inviter = TryGetAccount(link->InviterUserId);
    if (!inviter || link->InviterUserId == guest || !link->FreshInstall)
        return {.status = 406}; // No other player has the inviter's id, or the guest is not a new player.

    const auto invitation = New<FriendData>();
    invitation->SocialId = guest;
    invitation->DateCreated = Now();
    inviter->User->SocialData->InvitedUserIds[guest] = invitation;
    Save();
    Tell(link->InviterUserId, MessageTypes::RefreshProfile);
    return {};
}

List<Ref<SocialUserData>> ProfilesOf(People& people, const std::vector<std::string>& socialIds)
{
    auto profiles = List<Ref<SocialUserData>>::New();
    for (const std::string& socialId : socialIds)
        if (const Ref<SocialUserData> profile = people.ProfileOf(socialId))
            profiles.Add(profile);
    return profiles;
}

// ---- Connections ----

void People::Tell(const std::string& socialId, const SocialMessage& message) const
{
    if (IsConnected(socialId))
        connections.at(socialId).line->OnSaid.Raise(WriteJson(&message, BackendConfigs::BackendJson));
}

void People::Tell(const std::string& socialId, MessageTypes type, const std::string& about) const
{
    Tell(socialId, SocialMessage(type, about));
}

void People::Refuse(const std::string& socialId, ErrorMessageType error, MessageTypes type) const
{
    SocialMessage message(type);
    message.ClientMessageNotification = New<ClientMessageNotification>();
    message.ClientMessageNotification->Message = NameOfValue(error);
    Tell(socialId, message);
}

void People::Connect(const std::string& socialId, std::shared_ptr<Line> line)
{
    if (IsConnected(socialId))
    {
        Refuse(socialId, ErrorMessageType::UserConnectedFromDifferentDevice);
        Disconnect(socialId);
    }
    Connection& connection = connections[socialId];
    connection.subscriptions.push_back(line->OnHeard.Subscribe(std::bind_front(&People::Hear, this, socialId)));
    connection.subscriptions.push_back(line->OnClosed.Subscribe([=, this] { Disconnect(socialId); }));
    connection.line = std::move(line);
    TryGetAccount(socialId)->LastOnline = Now(); // The server may stop before the player disconnects.
    Save();
    Tick(); // Raises OnSecond at once, and again every second. The first call sends the statuses of friends.
    OnCame.Raise(socialId);
}

// Takes a copy of the id, because the caller's id may belong to the connection that is erased here.
void People::Disconnect(std::string socialId)
{
    const std::shared_ptr<Line> line = connections.at(socialId).line;
    connections.erase(socialId); // This also ends the subscriptions. Otherwise, Close would call this function again.
    line->Close();
    TryGetAccount(socialId)->LastOnline = Now();
    Save();
    OnWent.Raise(socialId);
}

void People::Hear(const std::string& socialId, const std::string& frame)
{
    const Ref<SocialMessage> message = frame.size() <= LongestFrame ? Logic::TryParseFrame(frame) : nullptr;
    if (!message || !message->Type)
        return Refuse(socialId, ErrorMessageType::InvalidRequestParameters);

    Speech speech{.speaker = message->FromSocialId, .other = message->ToSocialId, .message = message};
    // An answer to a challenge names the challenger as the sender, although the other player has sent it.
    if (IsAnswer(*message->Type))
        std::swap(speech.speaker, speech.other);
    if (speech.speaker != socialId)
        return Refuse(socialId, ErrorMessageType::InvalidSignature);
    On(*message->Type).Raise(speech);
}

void People::SetActivity(const Speech& speech)
{
    const Ref<SocialActivityData>& activity = speech.message->SocialActivityData;
    // A long activity is dropped, because all friends would receive it.
    const bool isShort =
        activity && activity->TournamentType.size() + activity->OtherActivity.size() <= LongestActivity;
    connections.at(speech.speaker).activity = isShort ? activity : nullptr;
}

std::vector<std::string> People::Connected() const
{
    const auto ids = std::views::keys(connections);
    return {ids.begin(), ids.end()};
}

void People::Tick()
{
    if (connections.empty())
        return;

    tick = MainLoop::After(TimeSpan::FromSeconds(1), [this] { Tick(); });
    for (const std::string& socialId : Connected()) // a copy, because a listener may change the connections
        OnSecond.Raise(socialId);
}

}
