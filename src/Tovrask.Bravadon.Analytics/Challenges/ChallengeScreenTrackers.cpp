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
        const Networking::SocialUserData& other = Need(StateController().StateArgs.FriendSocialUserData);
        Schema::FriendlyChallengeSelectionScreenEnterData data;
        data.PlayerDesc = GetPlayerDescription(&other);
        data.TournamentStats = List<Ref<Schema::TournamentStatsEventData>>::New();
        for (const Logic::OfferedChallenge& offered : Logic::GetOfferedChallenges(Context().Application))
        {
            const auto standings =
                Need(Context().Application.Social).Friends.GetBattleStandings(other.SocialId, offered.Entry->id);
            const auto stats = New<Schema::TournamentStatsEventData>();
            stats->Mode = offered.Entry->id;
            stats->Score = New<Schema::FriendlyChallengeScoreEventData>();
            stats->Score->Wins = standings->WinCount;
            stats->Score->Defeats = standings->DefeatCount;
            data.TournamentStats.Add(stats);
        }
        Post("screen-friendly-tournament", "screen-enter", {.data = data});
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
                // The event describes the challenger, so it needs the profile.
                if (StateController().Model.InitiatorSocialProfileData)
                    AddRequestInvitationEvent("denied");
            });
        Observe(StateController().Model.OnConfirmRequest, [this] { AddRequestInvitationEvent("accepted"); });
        ObserveTournament();
    }

    void AddRequestInvitationEvent(const char* answer)
    {
        const Logic::FriendlyChallengeRequestStateModel& model = StateController().Model;
        Networking::SocialUserData other;
        other.SocialId = model.SocialChallengeData->InitiatorSocialId;
        other.ProfileData = model.InitiatorSocialProfileData; // The player can only accept when the profile is loaded.

        Schema::FriendlyChallengeData data;
        data.PlayerDesc = GetPlayerDescription(&other);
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
