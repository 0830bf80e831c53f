#include "LocalServer/Social/Friendships.h"

#include "LocalServer/Players/InventedPlayers.h"

namespace LocalServer
{

using namespace Base;
using namespace Wire;

namespace
{

constexpr int64_t Minute = 60'000;
constexpr int64_t TimeToAnswer = 4'000;
constexpr int64_t TimeWithNewFriend = 15 * Minute;
constexpr double SkillOfLoners = 0.08; // Invented people with less skill refuse requests.

constexpr int PrestigeToBeNoticed = 250;
constexpr int64_t TimeToFirstAdmirer = 10 * Minute;
constexpr int64_t TimeBetweenAdmirers = 8 * 60 * Minute;
constexpr size_t FriendsWhoAreEnough = 12;

}

Friendships::Friendships(GameServer& server) : people(server.Feature<People>())
{
    using enum MessageTypes;
    Listen(FriendRequest, &Friendships::Ask);
    Listen(FriendAccept, &Friendships::Accept);
    Listen(FriendCancel, &Friendships::CancelRequest);
    Listen(FriendDeny, &Friendships::DenyRequest);
    Listen(FriendRemove, &Friendships::Unfriend);
    Listen(FriendBlock, &Friendships::Block);
    Listen(FriendUnblock, &Friendships::Unblock);

    const auto subscribe = [this](auto& event, auto method) { subscriptions.push_back(event.Subscribe(this, method)); };
    subscribe(people.On(SettingsRequestsAllow), &Friendships::AllowRequests);
    subscribe(people.On(SettingsRequestsBlock), &Friendships::DisableRequests);
    subscribe(people.OnWent, &Friendships::ForgetSentStatuses);
    subscribe(people.OnSecond, &Friendships::LetInventedPeopleAct);
    subscribe(people.OnSecond, &Friendships::SendStatuses);

    people.Get("friends", std::bind_front(&Friendships::Lists, this));
}

// Applies the change for each message of this type. Both devices then get the new lists.
void Friendships::Listen(MessageTypes type, Change change)
{
    subscriptions.push_back(people.On(type).Subscribe(
        [this, change](const Speech& speech)
        {
            if (speech.other == speech.speaker || !people.Exists(speech.other))
                return people.Refuse(speech.speaker, ErrorMessageType::UserNotFound);
            (this->*change)(speech.speaker, speech.other);
            Publish(speech.speaker, speech.other);
        }));
}

void Friendships::AllowRequests(const Speech& speech) { SetRequestsDisabled(speech.speaker, /*areDisabled=*/false); }

void Friendships::DisableRequests(const Speech& speech) { SetRequestsDisabled(speech.speaker, /*areDisabled=*/true); }

void Friendships::SetRequestsDisabled(const std::string& player, bool areDisabled)
{
    people.TryGetAccount(player)->User->Settings->DisableFriendRequests = areDisabled;
    people.Save();
}

void Friendships::Ask(const std::string& asker, const std::string& asked)
{
    if (AreFriends(asker, asked) || Has(asker, &SocialData::OutgoingRequests, asked))
        return; // A second request would change nothing.
    if (!HasRoom(asker))
        return people.Refuse(asker, ErrorMessageType::FriendRequestInvalid);
    if (Has(asker, &SocialData::IncomingRequests, asked)) // Both players have asked each other.
        return Befriend(asked, asker);

    const Account* account = people.TryGetAccount(asked);
    const bool acceptsNoRequests = account && account->User->Settings->DisableFriendRequests;
    if (acceptsNoRequests || Has(asked, &SocialData::BlockedUsers, asker))
        return people.Refuse(asker, ErrorMessageType::FriendRequestInvalid);

    Add(asker, &SocialData::OutgoingRequests, asked);
    Add(asked, &SocialData::IncomingRequests, asker);
    people.Tell(asked, MessageTypes::FriendRequestNotif, asker);
}

void Friendships::Befriend(const std::string& asker, const std::string& asked)
{
    DropRequest(asker, asked);
    // Players who ask for a friendship no longer want to block the new friend.
    Remove(asker, &SocialData::BlockedUsers, asked);
    Add(asker, &SocialData::Friends, asked);
    Add(asked, &SocialData::Friends, asker);
    people.Tell(asker, MessageTypes::FriendAcceptNotif, asked);
}

bool Friendships::AreFriends(const std::string& player, const std::string& other) const
{
    return Has(player, &SocialData::Friends, other) || Has(other, &SocialData::Friends, player);
}

bool Friendships::Has(const std::string& owner, Relation relation, const std::string& other) const
{
    const Account* account = people.TryGetAccount(owner);
    return account && ((*account->User->SocialData).*relation).Contains(other);
}

// Adds the other player to one of the owner's lists. Invented people have no lists.
void Friendships::Add(const std::string& owner, Relation relation, const std::string& other)
{
    if (const Account* account = people.TryGetAccount(owner))
    {
        const auto entry = New<FriendData>();
        entry->SocialId = other;
        entry->DateCreated = Now();
        ((*account->User->SocialData).*relation)[other] = entry;
    }
}

bool Friendships::Remove(const std::string& owner, Relation relation, const std::string& other)
{
    const Account* account = people.TryGetAccount(owner);
    return account && ((*account->User->SocialData).*relation).Remove(other);
}

bool Friendships::HasRoom(const std::string& socialId) const
{
    const Account* account = people.TryGetAccount(socialId);
    if (!account)
        return true; // Invented people have no lists, and so no limit.

    const SocialData& relations = *account->User->SocialData;
    return relations.Friends.size() + relations.OutgoingRequests.size() < People::FriendSlots;
}

void Friendships::Accept(const std::string& player, const std::string& asker)
{
    if (Has(player, &SocialData::IncomingRequests, asker) && HasRoom(player))
        Befriend(asker, player);
}

void Friendships::CancelRequest(const std::string& player, const std::string& asked)
{
    if (DropRequest(player, asked))
        people.Tell(asked, MessageTypes::FriendRequestCancelNotif, player);
}

void Friendships::DenyRequest(const std::string& player, const std::string& asker)
{
    if (DropRequest(asker, player))
        people.Tell(asker, MessageTypes::FriendDenyNotif, player);
}

bool Friendships::DropRequest(const std::string& asker, const std::string& asked)
{
    const bool wasSent = Remove(asker, &SocialData::OutgoingRequests, asked);
    return Remove(asked, &SocialData::IncomingRequests, asker) || wasSent;
}

void Friendships::Unfriend(const std::string& player, const std::string& other)
{
    Remove(player, &SocialData::Friends, other);
    if (Remove(other, &SocialData::Friends, player))
        people.Tell(other, MessageTypes::FriendRemoveNotif, player);
}

void Friendships::Block(const std::string& player, const std::string& other)
{
    Unfriend(player, other);
    DropRequest(player, other);
    DropRequest(other, player);
    Add(player, &SocialData::BlockedUsers, other);
}

void Friendships::Unblock(const std::string& player, const std::string& other)
{
    Remove(player, &SocialData::BlockedUsers, other);
}

// Tells both devices to request their lists again, even if nothing has changed. A device that has just sent a message
// may have requested its lists before the message arrived here. It then has the old lists.
void Friendships::Publish(const std::string& player, const std::string& other)
{
    people.Save();
    people.Tell(player, MessageTypes::RefreshFriends);
    people.Tell(other, MessageTypes::RefreshFriends);
}

Answer Friendships::Lists(const Request& request) const
{
    const std::string& socialId = request.uid; // Routes with a SocialSignature get the social id as `uid`.
    const SocialData& relations = *people.TryGetAccount(socialId)->User->SocialData;
    FriendsListData lists;
    lists.Friends = ProfilesOf(people, relations.Friends);
    lists.IncomingRequests = ProfilesOf(people, relations.IncomingRequests);
    lists.OutgoingRequests = ProfilesOf(people, relations.OutgoingRequests);
    lists.BlockedUser = ProfilesOf(people, relations.BlockedUsers);
    return Answer::Json(lists);
}

void Friendships::LetInventedPeopleAct(const std::string& player)
{
    if (!TryAnswerRequest(player))
        SendAdmirer(player);
}

// Lets one invented player answer the player's friend request. Returns false if there is nothing to answer.
bool Friendships::TryAnswerRequest(const std::string& player)
{
    for (const auto& [socialId, request] : people.TryGetAccount(player)->User->SocialData->OutgoingRequests)
    {
        const InventedPlayer* asked = people.TryGetInvented(socialId);
        if (!asked || !HasPassed(TimeToAnswer, request->DateCreated))
            continue;

        if (asked->skill >= SkillOfLoners)
            Befriend(player, asked->socialId);
        else
            DenyRequest(asked->socialId, player);
        Publish(player, asked->socialId);
        return true; // The list has changed, so the loop cannot continue.
    }
    return false;
}

// From time to time, an invented player sends a friend request to the player.
void Friendships::SendAdmirer(const std::string& player)
{
    Account& account = *people.TryGetAccount(player);
    if (account.User->ProfileData->PrestigePoints < PrestigeToBeNoticed)
        return;
    // If the pause is longer than TimeBetweenAdmirers, the clock was wrong, and the pause is ignored.
    const int64_t pause = account.NextAdmirer - Now();
    if (pause > 0 && pause <= TimeBetweenAdmirers)
        return;

    const bool isFirstCall = account.NextAdmirer == 0; // The first call for a player only sets the time.
    account.NextAdmirer = Now() + (isFirstCall ? TimeToFirstAdmirer : TimeBetweenAdmirers);
    const SocialData& relations = *account.User->SocialData;
    const bool needsFriends = relations.Friends.size() + relations.IncomingRequests.size() < FriendsWhoAreEnough;
    const InventedPlayer* admirer = people.DrawInvented();
    if (admirer && !isFirstCall && needsFriends && !relations.OutgoingRequests.Contains(admirer->socialId))
        Ask(admirer->socialId, player);
    people.Save();
}

void Friendships::SendStatuses(const std::string& player)
{
    SocialMessage message(MessageTypes::FriendOnlineStatus);
    for (const auto& [socialId, friendship] : people.TryGetAccount(player)->User->SocialData->Friends)
    {
        message.Statuses.Add(people.StatusOf(socialId));
        // A new invented friend stays online for some time, ready for a challenge.
        if (people.TryGetInvented(socialId) && !HasPassed(TimeWithNewFriend, friendship->DateCreated))
            message.Statuses.back()->CurrentActivity = SocialActivityType::Online;
    }
    if (message.Statuses.empty())
        return;

    const std::string statuses = WriteJson(message.Statuses);
    if (sentStatuses[player] == statuses)
        return;

    sentStatuses[player] = statuses;
    people.Tell(player, message);
}

// Called when the player's connection has closed. A device that connects again gets the statuses again.
void Friendships::ForgetSentStatuses(const std::string& player) { sentStatuses.erase(player); }

}
