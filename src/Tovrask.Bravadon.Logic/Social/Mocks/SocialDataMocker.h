#pragma once

#include "Tovrask.Bravadon.Networking/Social/SocialSchema.h"

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
}

namespace Tovrask::Bravadon::Logic
{

class UserContext;

// The users of the mock backend. All lists share one record for each user.
class SocialDataMocker
{
public:
    using User = Ref<Networking::SocialUserData>;
    using Users = List<User>;

    SocialDataMocker(const Config::Catalogs& catalogs, const UserContext& user, std::string playerSocialId);

    Users MockUsers; // The player comes first.
    Users MockFriends;
    Users BlockedUsers;
    Users IncomingRequests;
    Users OutgoingRequests;
    // The friends at the last call of GenerateMockFriendStatus, with their current online status.
    List<Ref<Networking::FriendsListEntryData>> MockFriendStatus;
    Map<std::string, Ref<Networking::FriendlyTournamentStatistics>> BattleStatistics;

    // The same name gives the same user, in every run and on every device.
    static User InventUser(const Config::Catalogs& catalogs, const std::string& userName, std::string socialId = {});
    static int32_t HashName(std::string_view name);
    static User Find(const Users& users, std::string_view socialId); // the first match, or null

    void GenerateMockUsers(); // Makes thirty friends.
    User GenerateMockUser(const std::string& userName, std::string socialId = {});
    User GenerateMockStranger();
    void GenerateMockOutgoingRequest() { OutgoingRequests.Add(GenerateMockStranger()); }
    void PatchFirstMockUserToHavePlayerData();
    void GenerateMockFriendStatus();

    void ForceAddMockFriend(User user);
    void ForceRemoveMockFriend(const User& user);
    void ForceAddMockBlockedUser(User user) { BlockedUsers.Add(std::move(user)); }
    const User& GetSocialUserDataForCurrentUser() const { return MockUsers.front(); }

    User GetProfile(const std::string& socialId) const; // throws for an unknown id
    Ref<Networking::FriendsListData> GetFriendsList() const;
    Users SearchUser(const std::string& nameOrId); // creates a user if none is found

private:
    const Config::Catalogs& catalogs;
    const UserContext& userContext;
    const std::string playerSocialId;
};

}
