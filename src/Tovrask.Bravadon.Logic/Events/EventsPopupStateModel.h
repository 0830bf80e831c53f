#pragma once

namespace Tovrask::Bravadon::Config
{
struct TournamentCatalogEntry;
}

namespace Tovrask::Bravadon::Data
{
struct ArmyCollectionData;
struct EventBaseData;
struct EventData;
struct PlayerUserData;
struct TournamentParametersData;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;
class UserContext;

// Starts one event.
class EventsPopupStateModel
{
public:
    EventsPopupStateModel(
        const ApplicationContext& application, const UserContext& user, Ref<Data::EventBaseData> event)
        : Event(std::move(event)), application(application), user(user)
    {
    }

    const Ref<Data::EventBaseData> Event;

    bool CanStartEvent() const; // true if the event has not ended, and the player still has it
    void StartEvent();          // Events have an army of their own, which begins as a copy of the main one.
    void SetEventInProgress();

    bool ShouldShowDraftSequence() const;
    void PrepareDraft() const; // Until a battle was fought, the draft offers the same choices, even after a restart.
    Ref<Data::TournamentParametersData> GetTournamentParameters(
        Ref<Data::ArmyCollectionData> draftedArmy = nullptr) const;

    bool ShowEnergy() const;
    int GetEnergy() const;
    bool ShouldSpendEnergy() const; // false if the event is only continued
    bool HasUserEnoughEnergy() const;
    void SpendEnergy();
    std::optional<DateTime> GetEnergyResetTime() const; // Null while the energy is full.

    std::optional<DateTime> GetEndTime() const;
    std::string GetWinConditionText(const std::string& winConditionKey) const;

private:
    Data::PlayerUserData& Player() const;
    const Data::EventData& TournamentEvent() const;
    const Config::TournamentCatalogEntry& TournamentType() const;
    std::string GetLeagueArenaId() const;
    std::string GetRandomisedBigLeagueArenaId() const;

    const ApplicationContext& application;
    const UserContext& user;
};

}
