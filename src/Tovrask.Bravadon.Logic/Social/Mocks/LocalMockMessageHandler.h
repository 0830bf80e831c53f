#pragma once

#include "Base/Task.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/ISocialMessageHandler.h"

namespace Tovrask::Bravadon::Logic
{

class LocalMockApiHandler;

// The realtime channel of the mock backend. It handles friend requests, challenges and chat messages, and ignores
// everything else that the game sends. Friends come and go by themselves. Other messages are sent from the developer
// menus. The functions call the listeners before they return, but a challenge is accepted one second later.
class LocalMockMessageHandler : public ISocialMessageHandler, public TaskOwner
{
public:
    explicit LocalMockMessageHandler(LocalMockApiHandler& apiHandler);

    bool IsConnected() const override { return isConnected; }
    void SetURL(const std::string&, const std::string& = {}) override {}
    void StartConnection() override { isConnected = true; }
    void CloseConnection() override {}
    void SendMessage(const Networking::SocialMessage& message) override;

    // Except UnblockUser, these functions throw if the user is not in the list that they use, such as MockFriends for
    // RemoveFriend. They do not update MockFriendStatus.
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

    // Sends the game a message that contains no data except perhaps a social id, for example
    // Fire(MessageTypes::RefreshGuildInvites).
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
