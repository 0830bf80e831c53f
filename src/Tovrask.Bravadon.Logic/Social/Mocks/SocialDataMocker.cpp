#include "Tovrask.Bravadon.Logic/Social/Mocks/SocialDataMocker.h"

#include "Base/Json.h"
#include "Host/BuildSettings.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Avatars/AvatarsCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/RankedMode/RanksCatalog.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Localization/CountryLocaleUtils.h"
#include "Tovrask.Bravadon.Logic/Avatars/AvatarRules.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/RandomPicks.h"
#include "Tovrask.Bravadon.Networking/Client/ApiRequest.h"

#include <unicode/unistr.h>

namespace Tovrask::Bravadon::Logic
{

using namespace Networking;

namespace
{

constexpr int StartingUsers = 30;

// The values that all invented profiles start with.
constexpr const char* CommonProfile = R"({
    "Formations": [
        {"Champions": [{"Id": "EmpireKnight", "Level": 1}, {"Id": "EmpireRanger", "Level": 2},
                       {"Id": "DesertBlademaster", "Level": 3}]},
        {"Champions": [{"Id": "UndeadRanger", "Level": 1}, {"Id": "UndeadBlademaster", "Level": 2}]},
        {"Champions": [{"Id": "ForestAssassin", "Level": 1}, {"Id": "ForestBlademaster", "Level": 2}]}
    ],
    "RanksAchievements": [
        {"SeasonId": "Season3", "HighestRank": {"RankId": "RankDiamond2", "Trophies": 2143},
         "LastRank": {"RankId": "RankDiamond3", "Trophies": 1701}},
        {"SeasonId": "Season4", "HighestRank": {"RankId": "RankMythic", "Trophies": 21400},
         "LastRank": {"RankId": "RankMythic", "Trophies": 17054}, "HighestLocalLeaderboardPosition": 14},
        {"SeasonId": "Season5", "HighestRank": {"RankId": "RankGold3", "Trophies": 214},
         "LastRank": {"RankId": "RankGold3", "Trophies": 200}}
    ],
    "GameModeStatistics": [
        {"SeasonId": "classic", "TournamentsPlayed": 5, "BattlesPlayed": 5, "BattlesWon": 3},
        {"SeasonId": "gauntlet", "TournamentsPlayed": 5, "BattlesPlayed": 5, "BattlesWon": 3}
    ],
    "GameProgress": {},
    "SeasonStatistics": {}
})";

SocialDataMocker::Users CopyOf(const SocialDataMocker::Users& users) { return {users.begin(), users.end()}; }

}

SocialDataMocker::SocialDataMocker(
    const Config::Catalogs& catalogs, const UserContext& user, std::string playerSocialId)
    : catalogs(catalogs), userContext(user), playerSocialId(std::move(playerSocialId))
{
}

// The same name must always give the same user, so the order of the random draws must not change.
SocialDataMocker::User SocialDataMocker::InventUser(
    const Config::Catalogs& catalogs, const std::string& userName, std::string socialId)
{
    static const Ref<SocialProfileData> common = ReadJson<SocialProfileData>(CommonProfile, {.memberNames = true});
    FixedPoint::Random random(HashName(userName));
    const auto pick = [&](const auto* catalog) { return DrawAny(catalog->entries, random)->id; };

    const auto user = New<SocialUserData>();
    user->SocialId = socialId.empty() ? std::to_string(random.Next(100000, 999999)) : std::move(socialId);
    user->ProfileData = Clone(common);
    SocialProfileData& profile = *user->ProfileData;
    profile.UserName = userName;
    profile.AppVersion = Host::BuildSettings::Current().version;
    profile.AvatarId = pick(catalogs.AvatarsCatalog);
    profile.FrameId = pick(catalogs.AvatarFramesCatalog);
    profile.RankId = pick(catalogs.RanksCatalog);
    profile.CountryFlag = DrawAny(Localization::CountryCodes::Countries, random);
    profile.Trophies = random.Next(0, 70000);
    profile.SeasonStatistics->TopArtifact = pick(catalogs.ArtifactsCatalog);
    profile.SeasonStatistics->TopChampion = pick(catalogs.ChampionsCatalog);
    profile.SeasonStatistics->TopLegend = pick(catalogs.HeroesCatalog);

    SocialGameProgress& progress = *profile.GameProgress;
    progress.TotalChampionsDefeated = random.Next(0, 42);
    progress.TotalVizodizDefeated = random.Next(0, 9);
    progress.UnlockedArtifacts = random.Next(0, 40);
    progress.UnlockedVizodiz = random.Next(0, 35);
    progress.UnlockedChampions = random.Next(0, 60);
    progress.MostUsedArtifact = pick(catalogs.ArtifactsCatalog);
    progress.MostUsedChampion = pick(catalogs.ChampionsCatalog);
    progress.MostUsedHero = pick(catalogs.HeroesCatalog);
    return user;
}

// Unlike std::hash, returns the same number on every device and in every version. Each user is made from this number.
// The calculation is a variant of the well-known string hash djb2. As in C, a null character ends the name.
int32_t SocialDataMocker::HashName(std::string_view name)
{
    constexpr uint32_t Start = 5381;
    constexpr uint32_t FactorOfOddPlaces = 1566083941;
    const auto units = icu::UnicodeString::fromUTF8(name);
    uint32_t hashes[] = {Start, Start}; // for the UTF-16 units at even and at odd places
    for (int32_t index = 0; index < units.length() && units[index] != 0; ++index)
        hashes[index % 2] = (hashes[index % 2] * 33) ^ units[index];
    return static_cast<int32_t>(hashes[0] + hashes[1] * FactorOfOddPlaces);
}

SocialDataMocker::User SocialDataMocker::Find(const Users& users, std::string_view socialId)
{
    const auto found = std::ranges::find_if(users, [&](const User& user) { return user->SocialId == socialId; });
    return found == users.end() ? nullptr : *found;
}

void SocialDataMocker::GenerateMockUsers()
{
    MockUsers = Users::New();
    MockFriends = Users::New();
    const auto statistics = New<FriendlyTournamentStatistics>();
    for (int index = 0; index < StartingUsers; ++index)
    {
        const User user = GenerateMockUser("USER-" + std::to_string(index)); // also adds the user to MockUsers
        MockFriends.Add(user);
        const auto standings = New<FriendlyTournamentStandings>();
        standings->WinCount = Random::Range(0, 50);
        standings->DefeatCount = Random::Range(0, 50);
        statistics->StandingsPerFriend.Add(user->SocialId, standings);
    }
    const std::string friendlyChallengeId = "BALANCED";
    BattleStatistics = {{friendlyChallengeId, statistics}};
}

SocialDataMocker::User SocialDataMocker::GenerateMockUser(const std::string& userName, std::string socialId)
{
    MockUsers.Add(InventUser(catalogs, userName, std::move(socialId)));
    return MockUsers.back();
}

SocialDataMocker::User SocialDataMocker::GenerateMockStranger()
{
    return GenerateMockUser("User" + std::to_string(Random::Range(1000, 9999)));
}

void SocialDataMocker::PatchFirstMockUserToHavePlayerData()
{
    const Data::PlayerUserData& player = Need(userContext.CurrentPlayer());
    SocialUserData& user = *MockUsers.front();
    user.SocialId = playerSocialId;
    user.ProfileData->UserName = player.User->Name;
    user.ProfileData->AvatarId = GetEquippedAvatarId(player);
    user.ProfileData->FrameId = GetEquippedAvatarFrameId(player);
    user.ProfileData->CountryFlag = player.User->FlagShortCode;
}

void SocialDataMocker::GenerateMockFriendStatus()
{
    MockFriendStatus = nullptr;
    for (const User& user : MockFriends)
    {
        const auto entry = New<FriendsListEntryData>();
        entry->User = user;
        entry->SocialActivity = New<ActiveSocialUser>();
        entry->SocialActivity->CurrentActivity =
            Random::Range(0.f, 1.f) > 0.6f ? SocialActivityType::Online : SocialActivityType::Offline;
        MockFriendStatus.Add(entry);
    }
}

void SocialDataMocker::ForceAddMockFriend(User user)
{
    MockFriends.Add(std::move(user));
    GenerateMockFriendStatus();
}

void SocialDataMocker::ForceRemoveMockFriend(const User& user)
{
    MockFriends.Remove(user);
    GenerateMockFriendStatus();
}

SocialDataMocker::User SocialDataMocker::GetProfile(const std::string& socialId) const
{
    if (const User user = Find(MockUsers, socialId))
        return user;
    throw ApiRequestException("Profile for social id " + socialId + " cannot be found.");
}

Ref<FriendsListData> SocialDataMocker::GetFriendsList() const
{
    const auto lists = New<FriendsListData>();
    lists->Friends = Users::New();
    for (const Ref<FriendsListEntryData>& entry : MockFriendStatus)
        lists->Friends.Add(entry->User);
    lists->IncomingRequests = CopyOf(IncomingRequests);
    lists->OutgoingRequests = CopyOf(OutgoingRequests);
    lists->BlockedUser = CopyOf(BlockedUsers);
    return lists;
}

SocialDataMocker::Users SocialDataMocker::SearchUser(const std::string& nameOrId)
{
    Users found;
    for (const User& user : MockUsers)
    {
        if (user->SocialId.find(nameOrId) != std::string::npos || user->Name().find(nameOrId) != std::string::npos)
            found.Add(user);
    }
    if (found.empty())
        found.Add(GenerateMockUser(nameOrId)); // The mock backend invents a user, so that every search has a result.
    return found;
}

}
