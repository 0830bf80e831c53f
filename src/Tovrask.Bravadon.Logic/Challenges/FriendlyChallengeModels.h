#pragma once

#include "Base/Event.h"
#include "Tovrask.Bravadon.Data/Social/FriendViewData.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/ApiCallResult.h"
#include "Tovrask.Bravadon.Networking/Social/SocialSchema.h"

namespace Tovrask::Bravadon::Config
{
struct ArenaCatalogEntry;
struct Catalogs;
struct FriendlyChallengeCatalogEntry;
}

namespace Tovrask::Bravadon::Data
{
struct ArmyCollectionData;
struct TournamentOpponentData;
struct TournamentParametersData;
}

namespace Tovrask::Bravadon::Networking
{
struct ArmySchema;
}

namespace Tovrask::Bravadon::Logic
{

class ApplicationConfigurations;
struct ApplicationContext;
class SocialContext;
struct StaminaTournamentArgs;
class UserContext;

// A kind of challenge that the backend offers and this version of the game supports.
struct OfferedChallenge
{
    const Config::FriendlyChallengeCatalogEntry* Entry;
    std::vector<int> Rounds; // Neither list is empty.
    std::vector<int> Champions;
};

std::vector<OfferedChallenge> GetOfferedChallenges(const ApplicationContext& application);

// These functions return the same result on both devices.
int GetSharedSeed(const Networking::SocialTournamentParams& params);
const Config::ArenaCatalogEntry& GetSharedArena(
    const Networking::SocialTournamentParams& params, const Config::Catalogs& catalogs);
std::optional<StaminaTournamentArgs> GetSharedStamina(const Networking::SocialTournamentParams& params,
    const Config::Catalogs& catalogs, const ApplicationConfigurations& configurations); // empty if stamina is not used

// Returns whether an unmodified game could have sent this army. The army is not compared with the draft, because
// another version of the game may offer other champions in the draft.
bool IsFairArmy(const Networking::ArmySchema& army, const Networking::SocialTournamentParams& params,
    const Config::Catalogs& catalogs);

class FriendlyChallengeSettingsStateModel
{
public:
    FriendlyChallengeSettingsStateModel(const UserContext& user, std::string friendlyChallengeId)
        : user(user), friendlyChallengeId(std::move(friendlyChallengeId))
    {
    }

    bool ShouldShowFriendlyChallengeTutorialTooltip() const; // true once for each kind of challenge
    void MarkFriendlyChallengeTutorialTooltipShown();

private:
    const UserContext& user;
    const std::string friendlyChallengeId;
};

class FriendlyChallengeSentStateModel
{
public:
    FriendlyChallengeSentStateModel(const UserContext& user, const ApplicationContext& application,
        std::string friendSocialId, Ref<Networking::SocialTournamentParams> params);

    void SendFriendlyChallengeRequest();
    bool IsChallengeActive() const;
    void CreateChallengeCooldownForFriend(); // Call this when the friend has declined the challenge.
    std::string GetTitleText() const;

private:
    const UserContext& user;
    const ApplicationContext& application;
    SocialContext& social;
    const std::string friendSocialId;
    const Ref<Networking::SocialTournamentParams> params;
};

class FriendlyChallengeRequestStateModel
{
public:
    FriendlyChallengeRequestStateModel(
        const ApplicationContext& application, Ref<Networking::SocialChallengeData> challenge);

    const Ref<Networking::SocialChallengeData> SocialChallengeData;
    Ref<Networking::SocialProfileData> InitiatorSocialProfileData; // Null until it is loaded.

    Event<> OnConfirmRequest;
    Event<> OnDeclineRequest;

    // Returns null if this game does not offer the kind of challenge, the number of rounds or the number of champions
    // that the friend has chosen.
    const Config::FriendlyChallengeCatalogEntry* GetFriendlyChallengeEntry() const;
    std::string GetChallengeSettings() const;
    Task<ApiCallResult<Ref<Networking::SocialProfileData>>> GetSocialProfileData(); // the challenger's profile

    bool IsChallengeActive() const;
    void AcceptChallengeRequest();
    void DeclineChallengeRequest();

private:
    const ApplicationContext& application;
    SocialContext& social;
};

// Creates the tournament of an accepted challenge. Both devices must create the same tournament.
class FriendlyChallengeAcceptedModel
{
public:
    explicit FriendlyChallengeAcceptedModel(const ApplicationContext& application);

    Event<> OnCancel; // raised when the friend or the server cancels the challenge

    bool CanStartTournament() const { return !wasCancelled; }
    void CancelChallenge(); // Also ends the challenge's tournament.

    const Config::FriendlyChallengeCatalogEntry& GetEntry(const Networking::SocialChallengeData& challenge) const;
    Ref<Data::TournamentParametersData> GetTournamentParameters(
        const Networking::SocialChallengeData& challenge, const Ref<Data::ArmyCollectionData>& draft) const;

    // Until the first army arrives, the friend is shown with the first hero of the draft.
    static List<Ref<Data::TournamentOpponentData>> GetOpponent(const Networking::SocialProfileData& profile,
        const std::string& socialId, const Data::ArmyCollectionData& draft);

private:
    const ApplicationContext& application;
    SocialContext& social;
    bool wasCancelled = false;
    Subscriptions subscriptions;
};

}
