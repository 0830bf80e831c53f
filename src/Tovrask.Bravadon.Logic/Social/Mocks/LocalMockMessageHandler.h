#pragma once

#include "Base/Task.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/ISocialMessageHandler.h"

namespace Tovrask::Bravadon::Logic
{

class LocalMockApiHandler;

// The realtime channel of the mock backend. Of what the game sends it takes friend requests, challenges and the chat.
// Friends come and go by themselves, other news comes from developers' menus. Listeners have run when a call returns,
// but a challenge is accepted a second later.
class LocalMockMessageHandler : public ISocialMessageHandler, public TaskOwner
{
public:
    explicit LocalMockMessageHandler(LocalMockApiHandler& apiHandler);

    bool IsConnected() const override { return isConnected; }
    void SetURL(const std::string&, const std::string& = {}) override {}
    void StartConnection() override { isConnected = true; }
    void CloseConnection() override {}
    void SendMessage(const Networking::SocialMessage& message) override;

    // All but UnblockUser throw for somebody who is not in the list that they look at. The statuses are not rebuilt.
    void CreateFriendshipRequest(const std::string& socialId);
    void RemoveFriend(const std::string& socialId);
    void BlockUser(const std::string& socialId);
    void UnblockUser(const std::string& socialId);
    void AcceptFriendshipRequest(const std::string& socialId);
    void RefuseFriendshipRequest(const std::string& socialId);
    void CancelFriendshipRequest(const std::string& socialId);

    void ForceRemovedFriendNotification(std::string socialId);
    void GenerateMockIncomingRequest();
    Ref<Networking::ActiveSocialUser> GenerateRandomStatusUpdate(); // Of the friend who came or went, if there is one.
    void GenerateMockChallengeRequest(std::string socialId, int delayInSeconds);

    // News with at most a social id: Fire(MessageTypes::RefreshGuildInvites).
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
