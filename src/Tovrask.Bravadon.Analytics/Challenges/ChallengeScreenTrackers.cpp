#include "Tovrask.Bravadon.Analytics/Schema/SocialRecords.h"
#include "Tovrask.Bravadon.Analytics/Screens/ScreenTrackerTable.h"
#include "Tovrask.Bravadon.Analytics/Tournaments/TournamentTracker.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Challenges/FriendlyChallengeCatalog.h"
#include "Tovrask.Bravadon.Controllers/Challenges/ChallengePopupControllers.h"
#include "Tovrask.Bravadon.Controllers/Challenges/ChallengeSetupControllers.h"
#include "Tovrask.Bravadon.Logic/Friends/SocialFriendsProvider.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"

namespace Tovrask::Bravadon::Analytics
{

namespace
{

class FriendlyChallengeSelectionScreenTracker
    : public ScreenTracker<Controllers::FriendlyChallengeSelectionStateController>
{
    using ScreenTracker::ScreenTracker;

    void AfterCreated() override
    {
        const Networking::SocialUserData& invitedFriend = Need(StateController().StateArgs.FriendSocialUserData);
        Schema::FriendlyChallengeSelectionScreenEnterData data;
        data.PlayerDesc = GetPlayerDescription(&invitedFriend);
        data.TournamentStats = List<Ref<Schema::TournamentStatsEventData>>::New();
        for (const Logic::OfferedChallenge& challenge : Logic::GetOfferedChallenges(Context().Application))
            data.TournamentStats.Add(GetStats(invitedFriend.SocialId, challenge.Entry->id));
        Post("screen-friendly-tournament", "screen-enter", {.data = data});
    }

    Ref<Schema::TournamentStatsEventData> GetStats(const std::string& friendId, const std::string& challengeId) const
    {
        const auto standings = Need(Context().Application.Social).Friends.GetBattleStandings(friendId, challengeId);
        const auto stats = New<Schema::TournamentStatsEventData>();
        stats->Mode = challengeId;
        stats->Score = New<Schema::FriendlyChallengeScoreEventData>();
        stats->Score->Wins = standings->WinCount;
        stats->Score->Defeats = standings->DefeatCount;
        return stats;
    }
};

// Tracks a screen that shows a challenge, which the player has sent or received.
template<class TController>
class ChallengeScreenTracker : public ScreenTracker<TController>
{
protected:
    using ScreenTracker<TController>::ScreenTracker;

    void ObserveTournament()
    {
        this->Observe(this->StateController().FriendlyChallengeAcceptedHandler->OnEnterTournament,
            [this](const std::string& tournamentTypeId)
            { AddEnterTournamentEvent(this->Context(), TournamentKind::Social, tournamentTypeId); });
    }

    // Completes `data` with the settings of the challenge, and sends the event.
    void AddChallengeEvent(const char* eventId, const Networking::SocialTournamentParams& params,
        Schema::FriendlyChallengeData& data, const std::optional<std::string>& answer = std::nullopt)
    {
        data.ModeDesc = New<Schema::SocialTournamentSettingsData>();
        data.ModeDesc->Rounds = params.NumberOfRounds;
        data.ModeDesc->Champions = params.NumberOfChampions;
        const auto* entry =
            this->Context().Application.Catalogs.FriendlyChallengeCatalog->GetEntry(params.FriendlyChallengeId);
        Post("friendly-tournament", eventId,
            {.p1 = entry ? std::optional(entry->analyticsId) : std::nullopt, .p2 = answer, .data = data});
    }
};

class FriendlyChallengeSentScreenTracker
    : public ChallengeScreenTracker<Controllers::FriendlyChallengeSentStateController>
{
    using ChallengeScreenTracker::ChallengeScreenTracker;

    void AfterCreated() override
    {
        Controllers::FriendlyChallengeSentStateController& controller = StateController();
        Observe(controller.OnCancelFriendlyChallenge, [this] { AddRequestEvent("request-cancel"); });
        Observe(controller.OnDeniedRequest, [this] { AddRequestDeniedEvent("denied"); });
        Observe(controller.FriendlyChallengeAcceptedHandler->OnError, [this] { AddRequestDeniedEvent("error"); });
        Observe(controller.FriendlyChallengeAcceptedHandler->OnDisconnection,
            [this] { AddRequestDeniedEvent("disconnect"); });
        ObserveTournament();
        AddRequestEvent("request-sent");
    }

    void AddRequestEvent(const char* eventId)
    {
        Schema::FriendlyChallengeData data;
        AddRequestEvent(eventId, data);
    }

    void AddRequestDeniedEvent(const char* reason)
    {
        Schema::FriendlyChallengeDeniedData data;
        data.Reason = reason;
        AddRequestEvent("request-denied", data);
    }

    void AddRequestEvent(const char* eventId, Schema::FriendlyChallengeData& data)
    {
        data.PlayerDesc = GetPlayerDescription(StateController().StateArgs.FriendSocialUserData.Get());
        AddChallengeEvent(eventId, *StateController().StateArgs.TournamentParams, data);
    }
};

class FriendlyChallengeRequestScreenTracker
    : public ChallengeScreenTracker<Controllers::FriendlyChallengeRequestStateController>
{
    using ChallengeScreenTracker::ChallengeScreenTracker;

    void AfterCreated() override
    {
        Observe(StateController().Model.OnDeclineRequest,
            [this]
            {
                // The event contains the profile of the challenger. The player can decline before it is loaded.
                if (StateController().Model.InitiatorSocialProfileData)
                    AddRequestInvitationEvent("denied");
            });
        // The player can accept only after the profile of the challenger is loaded.
        Observe(StateController().Model.OnConfirmRequest, [this] { AddRequestInvitationEvent("accepted"); });
        ObserveTournament();
    }

    void AddRequestInvitationEvent(const char* answer)
    {
        const Logic::FriendlyChallengeRequestStateModel& model = StateController().Model;
        Networking::SocialUserData challenger;
        challenger.SocialId = model.SocialChallengeData->InitiatorSocialId;
        challenger.ProfileData = model.InitiatorSocialProfileData;

        Schema::FriendlyChallengeData data;
        data.PlayerDesc = GetPlayerDescription(&challenger);
        AddChallengeEvent("request-invitation", *model.SocialChallengeData->TournamentParams, data, answer);
    }
};

}

void AddChallengeTrackers(ScreenTrackerTable& table)
{
    table.Add<FriendlyChallengeSelectionScreenTracker>();
    table.Add<FriendlyChallengeSentScreenTracker>();
    table.Add<FriendlyChallengeRequestScreenTracker>();
}

}
