#include "Tovrask.Bravadon.Logic/Tournaments/TournamentHandler.h"

#include "Base/Guid.h"
#include "Base/Random.h"
#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyDecksData.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleDamageDetailsData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Events/EventsData.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Quests/GameTaskData.h"
#include "Tovrask.Bravadon.Data/Rewards/HubReward.h"
#include "Tovrask.Bravadon.Data/Rewards/ObtainedRewardData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmyRules.h"
#include "Tovrask.Bravadon.Logic/Armies/OpponentsArmyAdjuster.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Events/EventRules.h"
#include "Tovrask.Bravadon.Logic/PlayerRepository.h"
#include "Tovrask.Bravadon.Logic/Quests/QuestRules.h"
#include "Tovrask.Bravadon.Logic/Statistics/PlayStatistics.h"
#include "Tovrask.Bravadon.Logic/Tournaments/OpponentFinders.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentConfig.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRules.h"
#include "Tovrask.Bravadon.Simulation/Data/BattleParams.h"
#include "Tovrask.Bravadon.Simulation/Data/GameModeSpecification.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;

namespace
{

constexpr const char* MainDeck = "main";
constexpr const char* EventsDeck = "events";

// Battles with lent champions cost the stamina of these champions, not of the player's own.
Map<std::string, Ref<CharacterStaminaData>> GetLentStamina(const TournamentParametersData& parameters)
{
    if (!parameters.CustomArmyCollection)
        throw ArgumentException("Only custom army collection supports stamina in a tournament.", "tournament");

    Map<std::string, Ref<CharacterStaminaData>> stamina;
    for (const Ref<ArmyCharacterData>& champion : parameters.CustomArmyCollection->Champions)
    {
        if (!champion->StaminaData)
            throw ArgumentException("Custom collection is missing stamina data.", "tournament");
        stamina.Add(champion->Id, champion->StaminaData);
    }
    return stamina;
}

void HealHeroes(PlayerUserData& player, const Config::HeroesCatalog& heroes)
{
    if (player.Army->Hero)
    {
        player.Army->Hero->HealthRatio = 1;
        // Only the player's hero has fought before. The opponents are new.
        player.Army->Hero->HealthLostInLastBattle = 0;
    }
    for (const Ref<TournamentOpponentData>& opponent : player.CurrentTournament()->Opponents)
        for (const Ref<BattleData>& battle : opponent->Battles)
            if (battle->Army && battle->Army->Hero)
                battle->Army->Hero->HealthRatio = 1;
    SetAllHeroMaxHealths(player, heroes);
}

// Places the champions on random tiles of the player's half.
void PlaceAtRandom(ArmyData& army, const Simulation::BoardSpecification& board)
{
    std::vector<ChampionPositionData> free;
    for (int x = 0; x < board.Width; x++)
        for (int y = 0; y < board.Height / 2; y++)
            free.emplace_back(x, y);
    for (const Ref<PlacedChampionData>& champion : army.Champions)
    {
        const int drawn = Random::Range(0, static_cast<int>(free.size()));
        champion->Position = New<ChampionPositionData>(At(free, drawn));
        free.erase(free.begin() + drawn);
    }
}

// Called after a battle, so that the event's next tournament draws new cards. Players who leave before a battle get the
// same cards again.
void EndDraft(const PlayerUserData& player, const std::string& eventId)
{
    if (auto* event = dynamic_cast<EventData*>(TryGetEventData(player.Events, eventId).Get()))
    {
        event->DraftSeed.reset();
        event->DraftRerolls = 0;
    }
}

bool IsZombieApocalypse(const EventBaseData& event, const TournamentConfig& config)
{
    const auto* plainEvent = dynamic_cast<const EventData*>(&event);
    const bool isTournamentOfEvent = plainEvent && plainEvent->TournamentParameters &&
                                     plainEvent->TournamentParameters->TournamentTypeId == config.CatalogEntry.id;
    return isTournamentOfEvent && config.IsSingleBattle() &&
           config.GameModeSystemSpecificationConfig().Kind() == Simulation::GameModeKind::ZombieHorde;
}

// A zombie apocalypse is completed after every result. DungeonStateModel completes dungeons.
void CompleteEventIfDue(PlayerUserData& player, const TournamentConfig& config, bool wasTournamentWon)
{
    const Ref<EventBaseData> event = GetEventInProgress(player.Events);
    if (!event || !IsInEventTournament(player) || IsInDungeonEventTournament(player))
        return;

    if (wasTournamentWon || IsZombieApocalypse(*event, config))
        CompleteEventWithVictory(player, *event);
}

// Removes the artifacts that the player got in the finished tournament.
void RemoveArtifacts(PlayerUserData& player, const TournamentData& finished, const Config::Catalogs& catalogs)
{
    const auto* type = catalogs.TournamentsCatalog->GetEntry(finished.Parameters->TournamentTypeId);
    if (!type || type->clearArtifacts) // An update of the game may have removed the type.
        player.Army->Artifacts.Clear();
    // The board of another tournament must not show the new artifacts of this tournament.
    std::erase_if(player.HubRewardQueue,
        [](const auto& reward) { return dynamic_cast<const HubArtifactReward*>(reward.get()) != nullptr; });
    // The next tournament gives a free artifact again. A paused tournament does not, because its army still has
    // the free artifact.
    if (player.BattlePass)
        player.BattlePass->FreeRerollArtifactClaimed = false;
}

// After a daily event is completed, the player's data is sent to the server once.
void SendUserDataAfterDailyEvents(PlayerUserData& player)
{
    if (!player.Events)
        return;

    for (const Ref<EventData>& event : player.Events->DailyEvents)
    {
        if (!event->Completed() || event->WasUserStateSent)
            continue;

        event->WasUserStateSent = true;
        player.ScheduleSendingUserData();
    }
}

}

PlayerUserData& TournamentHandler::Player() const { return *user.CurrentPlayer(); }

TournamentData& TournamentHandler::CurrentTournament() const { return *Player().CurrentTournament(); }

void TournamentHandler::CreateAndSetTournament(
    List<Ref<TournamentOpponentData>> opponents, Ref<TournamentParametersData> parameters)
{
    const auto tournament = New<TournamentData>(NewGuid(), std::move(parameters));
    tournament->Opponents = std::move(opponents);
    if (tournament->Parameters->UseChampionsStamina)
        tournament->ChampionsStamina = GetLentStamina(*tournament->Parameters);

    const Ref<TournamentData> former = Player().CurrentTournament();
    if (former)
        former->State = TournamentState::Paused;
    SelectArmyDeck(*tournament, former != nullptr);
    Player().Tournaments.Add(tournament);
    if (tournament->Parameters->Modifiers.empty())
        return;

    const auto& arena = Need(catalogs.ArenasCatalog->GetEntry(tournament->Parameters->ArenaId));
    OpponentsArmyAdjuster::ReplaceChampionsBlockedByArmyModifiers(tournament->Opponents, *tournament->Parameters,
        catalogs, arena.BoardSpecification(), Player().League->ActiveLeagueId);
}

// A tournament has its own deck if it starts during another tournament, or if it lends an army.
void TournamentHandler::SelectArmyDeck(const TournamentData& tournament, bool isInsideAnother)
{
    const TournamentParametersData& parameters = *tournament.Parameters;
    auto& decks = Player().ArmyDecksRepository->ArmyDecks;
    const bool hasOpponentsArmy = configurationProvider.GetConfig(tournament)->CatalogEntry.useOpponentsFormation;
    const bool needsOwnDeck =
        !parameters.CustomArmyDeckId.empty() || isInsideAnother || parameters.CustomArmyDeck || hasOpponentsArmy;
    if (!needsOwnDeck)
        return;

    // This call stores the current army in the selected deck, because this deck may be copied below. The selection does
    // not change yet.
    SwitchToArmyDeck(Player(), Player().ArmyDecksRepository->SelectedId);
    const std::string& id = parameters.CustomArmyDeckId.empty() ? tournament.Id : parameters.CustomArmyDeckId;
    if (!decks.Contains(id))
        decks[id] = parameters.CustomArmyDeck ? parameters.CustomArmyDeck : Clone(decks.At(MainDeck));
    decks[id]->IsCustomCollection = hasOpponentsArmy || parameters.CustomArmyCollection;
    SwitchToArmyDeck(Player(), id);
}

void TournamentHandler::StartTournament(const TournamentConfig& config)
{
    PlayerUserData& player = Player();
    TournamentData& tournament = CurrentTournament();
    CountStartedTournament(player, config.CatalogEntry, tournament);
    if (player.Events)
        player.Events->ShowEventsNotificationOnHome = true; // shown on the home screen after this tournament
    HealHeroes(player, *catalogs.HeroesCatalog);
    if (config.CatalogEntry.clearArtifacts)
        player.Army->Artifacts.Clear();

    // FindOpponent chooses the opponent for the round after NumberOfCurrentRound, which is still 0.
    tournament.CurrentOpponent = config.GetOpponentFinder()->FindOpponent();
    tournament.NumberOfCurrentRound = 1;
    tournament.NumberOfCurrentBattle = 1;
    TakeOpponentFormationIfNeeded(config);
    SetTournamentStep(TournamentStep::PreBattle, config);
}

// In some tournaments, both sides fight with the same army.
void TournamentHandler::TakeOpponentFormationIfNeeded(const TournamentConfig& config)
{
    PlayerUserData& player = Player();
    const TournamentData& tournament = CurrentTournament();
    if (!config.CatalogEntry.useOpponentsFormation || !tournament.CurrentOpponent)
        return;

    const Ref<BattleData> battle = GetBattleForRound(*tournament.CurrentOpponent, tournament.NumberOfCurrentRound);
    if (!battle || DoArmyContainSameChampionsAs(*player.Army, *battle->Army))
        return; // The player already has this army, and may have moved its champions.

    const Ref<ArmyData> army = Clone(battle->Army);
    PlaceAtRandom(*army, Need(catalogs.ArenasCatalog->GetEntry(tournament.Parameters->ArenaId)).BoardSpecification());
    army->Hero->HealthRatio = player.Army->Hero->HealthRatio;
    player.Army = army;
}

void TournamentHandler::SetTournamentStep(TournamentStep step, const TournamentConfig& config)
{
    CurrentTournament().Step = step;
    if (step == TournamentStep::PostBattle)
        OnPostBattleStep();
    if (step == TournamentStep::Finish)
        OnFinishStep(config);

    players.SavePlayerSoon(user.CurrentPlayer());
}

void TournamentHandler::OnPostBattleStep()
{
    PlayerUserData& player = Player();
    for (const Ref<PlacedChampionData>& champion : player.Army->Champions)
        GetOrCreate(player.ChampionStatistics[champion->Id]).NumberOfBattles++;
    if (player.Army->Hero)
        GetOrCreate(player.HeroStatistics[player.Army->Hero->Id]).NumberOfBattles++;
}

void TournamentHandler::OnFinishStep(const TournamentConfig& config)
{
    PlayerUserData& player = Player();
    const bool wasWon = DidPlayerWinTournament(CurrentTournament());
    if (player.Onboarding->IsInitialTutorialDone())
        AddCurrentTournamentStatistics(player);
    if (!config.IsSingleBattle()) // Quests do not count a single battle as a tournament.
        for (const Ref<GameTaskData>& quest : GetAllActiveQuests(player))
            quest->OnEndTournament(wasWon);

    CompleteEventIfDue(player, config, wasWon);
    SendUserDataAfterDailyEvents(player);
    if (wasWon && config.CatalogEntry.IsOfGuilds())
        CountWonGuildTournament(player);
}

void TournamentHandler::AddBattleStatisticsData(Ref<BattleStatisticsData> battle)
{
    CurrentTournament().Battles.Add(std::move(battle));
}

void TournamentHandler::FindNextOpponent(const TournamentConfig& config)
{
    TournamentData& tournament = CurrentTournament();
    tournament.PreviousOpponent = tournament.CurrentOpponent;
    tournament.CurrentOpponent = Player().IsEliminated() ? nullptr : config.GetOpponentFinder()->FindOpponent();
}

// The round ends even if an error occurs in a quest or in the statistics. Otherwise, the error would occur again after
// each restart.
void TournamentHandler::AdvanceTournamentRound(const TournamentConfig& config)
{
    PlayerUserData& player = Player();
    TournamentData& tournament = CurrentTournament();
    EndDraft(player, tournament.Parameters->EventId);
    tournament.NumberOfCurrentRound = config.GetNextRoundNumber();
    tournament.NumberOfCurrentBattle++;
    if (tournament.LastBattleDamageDetails)
    {
        const TournamentPlayerData playerData = GetTournamentPlayerData(player);
        for (const Ref<GameTaskData>& quest : GetAllActiveQuests(player))
            Guard([&]
                { quest->OnEndBattle(playerData, *catalogs.ChampionsCatalog, *tournament.LastBattleDamageDetails); });
        Guard([&] { CountBattle(player, config.CatalogEntry, tournament); });
    }
    SetTournamentStep(TournamentStep::PostBattle, config);
    // The next army comes last, because the quests and statistics above count the champions that have fought.
    Guard([&] { TakeOpponentFormationIfNeeded(config); });
}

void TournamentHandler::AddObtainedReward(Ref<ObtainedRewardData> reward)
{
    if (const Ref<TournamentData> tournament = Player().CurrentTournament())
        tournament->ObtainedRewards.Add(std::move(reward));
}

void TournamentHandler::FinishTournament(const Ref<TournamentData>& tournament)
{
    PlayerUserData& player = Player();
    const bool wasCurrent = player.CurrentTournament() == tournament;
    tournament->LastBattleDamageDetails = nullptr;
    player.Tournaments.Remove(tournament);
    if (wasCurrent)
    {
        RemoveArtifacts(player, *tournament, catalogs);
        RestoreArmyDeck(*tournament);
    }
    player.ArmyDecksRepository->ArmyDecks.Remove(tournament->Id);
}

void TournamentHandler::RestoreArmyDeck(const TournamentData& finished)
{
    PlayerUserData& player = Player();
    const auto& decks = player.ArmyDecksRepository->ArmyDecks;
    if (!decks.Contains(finished.Id) && finished.Parameters->CustomArmyDeckId.empty())
        return; // The tournament had no deck of its own, so the right deck is still selected.

    const bool isInEvent = player.Events && !player.Events->EventInProgress.empty();
    std::string deckId = isInEvent && decks.Contains(EventsDeck) ? EventsDeck : MainDeck;
    if (const Ref<TournamentData> paused = player.CurrentTournament()) // The paused tournament may have its own deck.
    {
        if (!paused->Parameters->CustomArmyDeckId.empty())
            deckId = paused->Parameters->CustomArmyDeckId;
        else if (decks.Contains(paused->Id))
            deckId = paused->Id;
    }
    SwitchToArmyDeck(player, deckId);
}

void TournamentHandler::ForfeitTournament(const Ref<TournamentData>& tournament)
{
    CountForfeitedTournament(Player(), *tournament);
    FinishTournament(tournament);
}

void TournamentHandler::FinishAllTournaments()
{
    while (const Ref<TournamentData> newest = Player().CurrentTournament())
        FinishTournament(newest);
}

}
