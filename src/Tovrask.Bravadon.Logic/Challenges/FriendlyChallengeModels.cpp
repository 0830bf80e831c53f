#include "Tovrask.Bravadon.Logic/Challenges/FriendlyChallengeModels.h"

#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Social/SocialConfig.h"
#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Challenges/FriendlyChallengeCatalog.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyDecksData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentModifierData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmyDraftStateModel.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmyRules.h"
#include "Tovrask.Bravadon.Logic/Challenges/SocialChallengeHandler.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Matchmaking/SnapshotValidators.h"
#include "Tovrask.Bravadon.Logic/RandomPicks.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/ISocialMessageHandler.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"
#include "Tovrask.Bravadon.Logic/Social/SocialProfileProvider.h"
#include "Tovrask.Bravadon.Logic/Social/SocialRules.h"
#include "Tovrask.Bravadon.Logic/Social/SocialUserDataProvider.h"
#include "Tovrask.Bravadon.Networking/Schema/BravadonSnapshotSchema.h"
#include "Tovrask.Bravadon.Simulation/Data/BattleParams.h"
#include "Tovrask.Localization/Localizer.h"

#include <set>

namespace Tovrask::Bravadon::Logic
{

using Localization::Localizer;
using Networking::SocialTournamentParams;

namespace
{

constexpr int CooldownSeconds = 120;
constexpr int TransitionalScreenSeconds = 10;
constexpr int MostChampionsOnNarrowBoard = 7;
constexpr int NarrowBoardWidth = 5;

}

std::vector<OfferedChallenge> GetOfferedChallenges(const ApplicationContext& application)
{
    std::vector<OfferedChallenge> offered;
    const auto& socialConfig = *application.Configurations.Get(&BackendConfigs::CdnItemConfigs::SocialConfig);
    for (const auto& config : socialConfig.FriendlyChallenges)
    {
        const auto* const entry = application.Catalogs.FriendlyChallengeCatalog->GetEntry(config->CreativeId);
        const List<int>& rounds = config->RoundNumberPregameSettings;
        const List<int>& champions = config->DraftedChampionsNumberPregameSettings;
        if (entry && !rounds.empty() && !champions.empty())
            offered.push_back({.Entry = entry,
                .Rounds = {rounds.begin(), rounds.end()},
                .Champions = {champions.begin(), champions.end()}});
    }
    return offered;
}

int GetSharedSeed(const SocialTournamentParams& params)
{
    return static_cast<int32_t>(static_cast<uint32_t>(params.Timestamp));
}

const Config::ArenaCatalogEntry& GetSharedArena(const SocialTournamentParams& params, const Config::Catalogs& catalogs)
{
    std::vector<const Config::ArenaCatalogEntry*> arenas = catalogs.ArenasCatalog->GetAllEntries();
    FixedPoint::Random random(GetSharedSeed(params)); // Both devices use the same seed, so they choose the same arena.
    Shuffle(arenas, random);
    const bool needsWideBoard = params.NumberOfChampions > MostChampionsOnNarrowBoard;
    for (const Config::ArenaCatalogEntry* arena : arenas)
    {
        const bool hasWideBoard = arena->BoardSpecification().Width > NarrowBoardWidth;
        if (hasWideBoard == needsWideBoard)
            return *arena;
    }
    throw InvalidOperationException(Format("No arena fits {0} champions.", params.NumberOfChampions));
}

std::optional<StaminaTournamentArgs> GetSharedStamina(const SocialTournamentParams& params,
    const Config::Catalogs& catalogs, const ApplicationConfigurations& configurations)
{
    const auto& entry = Need(catalogs.FriendlyChallengeCatalog->GetEntry(params.FriendlyChallengeId));
    if (!Need(entry.tournamentCatalogEntry).useChampionsStamina)
        return std::nullopt;
    return StaminaTournamentArgs{
        .ChampionsStaminaConfig = configurations.Get(&BackendConfigs::CdnItemConfigs::ChampionsStaminaConfig),
        .MaxNumberOfBattles = params.NumberOfRounds,
        .ArmySize = params.NumberOfChampions,
    };
}

bool IsFairArmy(
    const Networking::ArmySchema& army, const SocialTournamentParams& params, const Config::Catalogs& catalogs)
{
    const auto& challenge = Need(catalogs.FriendlyChallengeCatalog->GetEntry(params.FriendlyChallengeId));
    const Config::ArmyDraftConfig& draft = Need(challenge.armyDraftConfig);
    const Simulation::BoardSpecification& board = GetSharedArena(params, catalogs).BoardSpecification();
    std::set<std::string> champions;
    const auto fits = [&](const Ref<Networking::ChampionSchema>& champion)
    {
        return champion->Level == draft.championsLevel && *champion->PositionX < board.Width &&
               *champion->PositionY < board.Height / 2 && champions.insert(champion->Id).second;
    };
    // These tournaments give no artifacts. The army may only contain the artifact that the premium pass lends, which
    // does not change any battle.
    const auto isLent = [&](const Ref<Networking::ArtifactSchema>& artifact)
    { return Need(catalogs.ArtifactsCatalog->GetEntry(artifact->Id)).isObtainableWithBattlePass; };
    return FitsAnArena(army, catalogs) && army.Hero->Level == draft.heroesLevel &&
           std::ssize(army.Champions) <= params.NumberOfChampions && std::ranges::all_of(army.Champions, fits) &&
           std::ranges::all_of(army.Artifacts, isLent);
}

bool FriendlyChallengeSettingsStateModel::ShouldShowFriendlyChallengeTutorialTooltip() const
{
    return !user.CurrentPlayer()->Social->FriendlyChallengesTutorialTooltipShown.Contains(friendlyChallengeId);
}

void FriendlyChallengeSettingsStateModel::MarkFriendlyChallengeTutorialTooltipShown()
{
    user.CurrentPlayer()->Social->FriendlyChallengesTutorialTooltipShown.Add(friendlyChallengeId);
}

// ---- The challenger ----

FriendlyChallengeSentStateModel::FriendlyChallengeSentStateModel(const UserContext& user,
    const ApplicationContext& application, std::string friendSocialId, Ref<SocialTournamentParams> params)
    : user(user),
      application(application),
      social(Need(application.Social)),
      friendSocialId(std::move(friendSocialId)),
      params(std::move(params))
{
}

void FriendlyChallengeSentStateModel::SendFriendlyChallengeRequest()
{
    social.Challenges.CreateChallengeRequest(friendSocialId, params);
}

bool FriendlyChallengeSentStateModel::IsChallengeActive() const
{
    const auto& pending = social.Challenges.GetPendingChallengeRequest();
    if (!pending)
        return false;

    // If the friend had already challenged the player, the game has accepted the friend's challenge instead.
    const std::string& initiator = pending->InitiatorSocialId;
    return initiator == social.SocialUser.GetUserSocialId() || initiator == friendSocialId;
}

void FriendlyChallengeSentStateModel::CreateChallengeCooldownForFriend()
{
    AddFriendlyChallengeDataCooldown(*user.CurrentPlayer()->Social, friendSocialId, CooldownSeconds);
}

std::string FriendlyChallengeSentStateModel::GetTitleText() const
{
    return Localizer::Instance().GetText(
        Need(application.Catalogs.FriendlyChallengeCatalog->GetEntry(params->FriendlyChallengeId))
            .titleLocalizationKey);
}

// ---- The challenged player ----

FriendlyChallengeRequestStateModel::FriendlyChallengeRequestStateModel(
    const ApplicationContext& application, Ref<Networking::SocialChallengeData> challenge)
    : SocialChallengeData(std::move(challenge)), application(application), social(Need(application.Social))
{
}

const Config::FriendlyChallengeCatalogEntry* FriendlyChallengeRequestStateModel::GetFriendlyChallengeEntry() const
{
    const SocialTournamentParams& params = *SocialChallengeData->TournamentParams;
    for (const auto& [entry, rounds, champions] : GetOfferedChallenges(application))
    {
        if (entry->id == params.FriendlyChallengeId && std::ranges::count(rounds, params.NumberOfRounds) > 0 &&
            std::ranges::count(champions, params.NumberOfChampions) > 0)
            return entry;
    }
    return nullptr; // This game does not offer the settings that the friend has chosen.
}

std::string FriendlyChallengeRequestStateModel::GetChallengeSettings() const
{
    const SocialTournamentParams& params = *SocialChallengeData->TournamentParams;
    return Localizer::Instance().GetText(
        params.NumberOfRounds == 1 ? "social.challenge_battle.settings.one" : "social.challenge_battle.settings",
        params.NumberOfRounds, params.NumberOfChampions);
}

Task<ApiCallResult<Ref<Networking::SocialProfileData>>> FriendlyChallengeRequestStateModel::GetSocialProfileData()
{
    return social.Profile.GetSocialProfile(SocialChallengeData->InitiatorSocialId);
}

bool FriendlyChallengeRequestStateModel::IsChallengeActive() const
{
    return social.Challenges.GetPendingChallengeRequest() == SocialChallengeData;
}

void FriendlyChallengeRequestStateModel::AcceptChallengeRequest()
{
    if (!IsChallengeActive())
        return;

    social.Challenges.AcceptChallengeRequest();
    OnConfirmRequest.Raise();
}

void FriendlyChallengeRequestStateModel::DeclineChallengeRequest()
{
    if (!IsChallengeActive())
        return;

    social.Challenges.DenyChallengeRequest();
    OnDeclineRequest.Raise();
}

// ---- Both players ----

FriendlyChallengeAcceptedModel::FriendlyChallengeAcceptedModel(const ApplicationContext& application)
    : application(application), social(Need(application.Social))
{
    const auto cancel = [this]
    {
        wasCancelled = true;
        OnCancel.Raise();
    };
    subscriptions.push_back(social.Challenges.OnCancelledRequest.Subscribe(cancel));
    // If the server ends the tournament before it has started on this device, it can no longer start.
    subscriptions.push_back(social.MessageHandler.On(Networking::MessageTypes::TournamentEndNotif).Subscribe(cancel));
}

void FriendlyChallengeAcceptedModel::CancelChallenge()
{
    social.Challenges.EndPendingChallenge();
    social.Challenges.DisposeActiveTournament();
}

const Config::FriendlyChallengeCatalogEntry& FriendlyChallengeAcceptedModel::GetEntry(
    const Networking::SocialChallengeData& challenge) const
{
    return Need(
        application.Catalogs.FriendlyChallengeCatalog->GetEntry(challenge.TournamentParams->FriendlyChallengeId));
}

Ref<Data::TournamentParametersData> FriendlyChallengeAcceptedModel::GetTournamentParameters(
    const Networking::SocialChallengeData& challenge, const Ref<Data::ArmyCollectionData>& draft) const
{
    const SocialTournamentParams& params = *challenge.TournamentParams;
    const Config::TournamentCatalogEntry& type = Need(GetEntry(challenge).tournamentCatalogEntry);
    const auto parameters =
        New<Data::TournamentParametersData>(type.id, GetSharedArena(params, application.Catalogs).id);
    parameters->CustomArmyCollection = draft;
    parameters->CustomArmyDeck = MakeDecksWithHeroOnly(draft->Heroes[0]->Id, draft->Heroes[0]->Level);
    parameters->PlayAsTeamB = social.SocialUser.GetUserSocialId() != challenge.InitiatorSocialId;
    parameters->NumberOfRounds = (params.NumberOfRounds + 1) / 2; // the number of wins that decides the tournament
    parameters->UseChampionsStamina = type.useChampionsStamina;
    parameters->FocusMode = type.useFocusMode;
    parameters->IsSocial = type.IsSocial();
    parameters->Modifiers.Add(New<Data::ArmySizeLimitOverrideData>(params.NumberOfChampions));

    parameters->TournamentTimers = New<Data::TournamentTimersData>();
    parameters->TournamentTimers->NextBattleTimer = static_cast<int>(params.RoundPlacementTimerDuration / 1000);
    parameters->TournamentTimers->TransitionalScreensTimer = TransitionalScreenSeconds;
    return parameters;
}

List<Ref<Data::TournamentOpponentData>> FriendlyChallengeAcceptedModel::GetOpponent(
    const Networking::SocialProfileData& profile, const std::string& socialId, const Data::ArmyCollectionData& draft)
{
    const auto battle = New<Data::BattleData>();
    battle->NumberOfCurrentRound = 1;
    battle->Army = New<Data::ArmyData>();
    battle->Army->Hero = New<Data::HeroData>(draft.Heroes[0]->Id, draft.Heroes[0]->Level);

    const auto opponent = New<Data::TournamentOpponentData>();
    opponent->SocialId = opponent->Id = socialId;
    opponent->RankId = profile.RankId;
    opponent->AvatarId = profile.AvatarId;
    opponent->AvatarFrameId = profile.FrameId;
    opponent->User = New<Data::UserData>();
    opponent->User->Name = profile.UserName;
    opponent->User->FlagShortCode = profile.CountryFlag;
    opponent->Battles.Add(battle);
    return {opponent};
}

}
