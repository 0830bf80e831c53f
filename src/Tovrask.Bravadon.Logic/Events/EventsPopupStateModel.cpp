#include "Tovrask.Bravadon.Logic/Events/EventsPopupStateModel.h"

#include "Base/Random.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/GameModes/GameModesSystemConfig.h"
#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyDecksData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Dungeons/DungeonEventData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmyRules.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Events/EventRules.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeagueRules.h"
#include "Tovrask.Bravadon.Logic/PlayerRepository.h"
#include "Tovrask.Bravadon.Logic/Statistics/PlayStatistics.h"
#include "Tovrask.Bravadon.Simulation/Data/BattleParams.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;

namespace
{

constexpr const char* MainDeck = "main";
constexpr const char* EventsDeck = "events";

}

bool EventsPopupStateModel::CanStartEvent() const
{
    return !Event->HasEventEnded && GetEndTime().value_or(DateTime::MaxValue()) > DateTime::UtcNow() &&
           TryGetEventData(Player().Events, Event->Guid) == Event;
}

void EventsPopupStateModel::StartEvent()
{
    PlayerUserData& player = Player();
    // Saves the army on the board first, because the event's deck is a copy of the main deck.
    SwitchToArmyDeck(player, MainDeck);
    auto& decks = player.ArmyDecksRepository->ArmyDecks;
    // If the player repeats an event, the event's deck is kept.
    if (player.Events->LastEventInProgress != Event->Guid || !decks.Contains(EventsDeck))
        decks[EventsDeck] = Clone(decks.At(MainDeck));
    SwitchToArmyDeck(player, EventsDeck);

    player.Events->EventInProgress = Event->Guid;
    player.Events->LastEventInProgress = Event->Guid;
    ++Event->NumberOfTries;
    CountPlayedEvent(player, *Event);
}

void EventsPopupStateModel::SetEventInProgress() { Event->State = EventState::InProgress; }

bool EventsPopupStateModel::ShouldShowDraftSequence() const { return TournamentType().useDraft; }

void EventsPopupStateModel::PrepareDraft() const
{
    auto& event = *As<EventData>(Event);
    // The seed is saved, so that the draft offers the same cards after a restart of the game.
    if (!event.DraftSeed)
        event.DraftSeed = Random::Range(0, std::numeric_limits<int32_t>::max());
    application.Players.SavePlayerSoon(user.CurrentPlayer());
}

Ref<TournamentParametersData> EventsPopupStateModel::GetTournamentParameters(Ref<ArmyCollectionData> draftedArmy) const
{
    const Ref<TournamentParametersData> parameters = Clone(TournamentEvent().TournamentParameters);
    parameters->EventId = Event->Guid;
    parameters->TournamentRewardId = Event->EventId;
    if (parameters->ArenaId.empty())
        parameters->ArenaId = GetLeagueArenaId();

    if (draftedArmy)
    {
        const ArmyCharacterData& hero = *draftedArmy->Heroes.front();
        parameters->CustomArmyCollection = draftedArmy;
        parameters->CustomArmyDeck = MakeDecksWithHeroOnly(hero.Id, hero.Level);
    }
    else if (TournamentType().clearFormationOnTournamentStart)
    {
        const HeroData& hero = *Player().Army->Hero;
        parameters->CustomArmyDeck = MakeDecksWithHeroOnly(hero.Id, hero.Level);
    }
    return parameters;
}

bool EventsPopupStateModel::ShowEnergy() const { return Event->EventMaximumEnergyValue > 0; }

int EventsPopupStateModel::GetEnergy() const { return ShowEnergy() ? Event->CurrentEnergyValue : 0; }

bool EventsPopupStateModel::ShouldSpendEnergy() const { return ShowEnergy() && Event->State == EventState::Active; }

bool EventsPopupStateModel::HasUserEnoughEnergy() const { return CanRepeatEvent(*Event); }

void EventsPopupStateModel::SpendEnergy()
{
    if (ShouldSpendEnergy())
        Logic::SpendEnergy(*Event);
}

std::optional<DateTime> EventsPopupStateModel::GetEnergyResetTime() const
{
    return Event->IsFullEnergy() ? std::nullopt : Event->NextEnergyResetTime;
}

std::optional<DateTime> EventsPopupStateModel::GetEndTime() const { return Logic::GetEndTime(*Event, Player()); }

std::string EventsPopupStateModel::GetWinConditionText(const std::string& winConditionKey) const
{
    if (winConditionKey.empty())
        return {};

    // The texts of the dungeon and the horde contain the highest possible reward. Other texts ignore this number.
    const auto* dungeon = dynamic_cast<const DungeonEventData*>(Event.Get());
    const auto& modes = application.Configurations.Get(&BackendConfigs::CdnItemConfigs::GameModesSystemConfig);
    const int highestReward =
        dungeon ? dungeon->MaxAmountOfTokens : modes->ZombiesApocalypseGameModeConfig->MaxRewardCap;
    return Localizer::Instance().GetText(winConditionKey, highestReward);
}

PlayerUserData& EventsPopupStateModel::Player() const { return *user.CurrentPlayer(); }

const EventData& EventsPopupStateModel::TournamentEvent() const { return *As<const EventData>(Event.Get()); }

const Config::TournamentCatalogEntry& EventsPopupStateModel::TournamentType() const
{
    return Need(
        application.Catalogs.TournamentsCatalog->GetEntry(TournamentEvent().TournamentParameters->TournamentTypeId));
}

std::string EventsPopupStateModel::GetLeagueArenaId() const
{
    if (TournamentType().tournamentArenaSelection == Config::TournamentArenaSelection::RandomiseBigArena)
        return GetRandomisedBigLeagueArenaId();

    return Need(GetActiveLeague(Player(), application.Catalogs).arena).id;
}

std::string EventsPopupStateModel::GetRandomisedBigLeagueArenaId() const
{
    std::map<int, std::vector<std::string>> idsByArea;
    for (const Config::LeagueCatalogEntry* league : application.Catalogs.LeaguesCatalog->entries)
    {
        const Simulation::BoardSpecification& board = Need(league->arena).BoardSpecification();
        idsByArea[board.Width * board.Height].push_back(league->arena->id);
    }
    const std::vector<std::string>& idsOfBiggest = idsByArea.rbegin()->second;
    return Random::Pick(idsOfBiggest);
}

}
