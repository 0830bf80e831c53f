#pragma once

#include "Base/Task.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/ISocialMessageHandler.h"

namespace Tovrask::Bravadon::Logic
{

class LocalMockApiHandler;

// The realtime channel of the mock backend. It handles friend requests, challenges and chat messages, and ignores
// everything else that the game sends. Every ten seconds, a friend goes online or offline. Other messages are sent from
// the developer menus. The listeners are called immediately, but a challenge is accepted only after one second.
class LocalMockMessageHandler : public ISocialMessageHandler, public TaskOwner
{
public:
    explicit LocalMockMessageHandler(LocalMockApiHandler& apiHandler);

    bool IsConnected() const override { return isConnected; }
    void SetURL(const std::string&, const std::string& = {}) override {}
    void StartConnection() override { isConnected = true; }
    void CloseConnection() override {}
    void SendMessage(const Networking::SocialMessage& message) override;

    // All these functions except UnblockUser throw if they cannot find the user, for example if RemoveFriend gets a
    // user who is not in MockFriends. The functions do not update MockFriendStatus.
    void CreateFriendshipRequest(const std::string& socialId);
    void RemoveFriend(const std::string& socialId);
    void BlockUser(const std::string& socialId);
    void UnblockUser(const std::string& socialId);
    void AcceptFriendshipRequest(const std::string& socialId);
    void RefuseFriendshipRequest(const std::string& socialId);
    void CancelFriendshipRequest(const std::string& socialId);

    void ForceRemovedFriendNotification(std::string socialId);
    void GenerateMockIncomingRequest();
    Ref<Networking::ActiveSocialUser> GenerateRandomStatusUpdate(); // the friend whose status has changed, or null
    void GenerateMockChallengeRequest(std::string socialId, int delayInSeconds);

    // Sends the game a message without data, for example Fire(MessageTypes::RefreshGuildInvites). Messages about a user
    // also need the user's social id.
    void Fire(Networking::MessageTypes type, std::string aboutSocialId = {});
    void FireOnReceivedChallengeRequest(const Networking::SocialChallengeData& challenge);
    void FireTournamentStartEvent(Ref<Networking::SocialTournamentParams> tournamentParams);

private:
    void SendTextMessage(const std::string& socialId, const std::string& data);
    Task<> RandomizeStatusUpdates();
    Task<> ChallengeLater(std::string socialId, int delayInSeconds);
    Task<> AcceptChallengeLater(Ref<Networking::SocialTournamentParams> tournamentParams);

    LocalMockApiHandler& apiHandler;
    bool isConnected = false;
};

}
