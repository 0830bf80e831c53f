#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Leagues/UnlockablesCatalog.h"
#include "Tovrask.Bravadon.Data/Events/EventsData.h"
#include "Tovrask.Bravadon.Data/Vault/VaultData.h"
#include "Tovrask.Bravadon.Storage/Upgrade/PlayerDocumentUpgraders.h"

#include <array>

namespace Tovrask::Bravadon::Storage
{

namespace
{

// ---- 1.3.0 ----

// Players can now have several tournaments. Each tournament saves its own event and the damage of its last battle.
void MoveCurrentTournament(PlayerUserDocument& document, const UpgradeSources&)
{
    const Ref<TournamentDocument>& tournament = document.CurrentTournament;
    if (!tournament)
        return;

    if (document.Events && !document.Events->EventInProgress.empty() && tournament->Parameters)
        tournament->Parameters->EventId = document.Events->EventInProgress;
    if (document.LastBattleDamageDetails)
        tournament->LastBattleDamageDetails = document.LastBattleDamageDetails;
    document.Tournaments = {tournament};
}

// The unlockable "events" was split into three. The hashes mark the new unlockables as received, so that the player's
// league does not give them again.
void SplitEventsUnlockable(PlayerUserDocument& document, const UpgradeSources&)
{
    // Each hash is the SHA-1 of the league, the reward and its amount, for example "ForestLeagueadventures1".
    constexpr std::pair<const char*, const char*> UnlockablesWithRewardHash[] = {
        {"daily-challenge", "c92e7a8d33cfce9faf15c19a758023182a89893a"},
        {"adventures", "9dcf18fd088b25e5c3bf9a2b8d1c558c0239054b"},
        {"limited-time-modes", "9e91329f67c0609b4f7cb5a2921f32f462274bd1"},
    };
    if (!document.UnlockedUnlockablesIdList.Remove("events"))
        return;

    for (const auto& [id, hash] : UnlockablesWithRewardHash)
    {
        document.UnlockedUnlockablesIdList.Add(id);
        if (document.LeagueDocument)
            document.LeagueDocument->ObtainedHashRewards.Add(hash);
    }
}

// The incursion event is now a limited-time mode. Before, it was one of the daily events.
void MoveIncursionEvent(PlayerUserDocument& document, const UpgradeSources&)
{
    if (!document.Events)
        return;

    constexpr std::string_view IncursionCreativeId = "SwordArmy";
    const auto events = WithoutNulls(document.Events->Events);
    const auto incursion = std::ranges::find(events, IncursionCreativeId, &EventDocument::EventCreativeId);
    if (incursion == events.end())
        return;

    document.Events->Events.Remove(*incursion);
    document.Events->LimitedTimeModeEvents.Add(*incursion);
}

std::vector<Ref<EventDocument>> AllEvents(const PlayerUserDocument& document)
{
    if (!document.Events)
        return {};

    std::vector<Ref<EventDocument>> events = WithoutNulls(document.Events->Events);
    for (const auto& event : WithoutNulls(document.Events->LimitedTimeModeEvents))
        events.push_back(event);
    return events;
}

// Old versions did not save dates of events. Each event took place between two daily resets.
void SetDatesOfEvents(PlayerUserDocument& document, const UpgradeSources&)
{
    // Despite its name, LastDailyRewardResetTime is the time of the next reset.
    std::optional<DateTime> nextReset = document.LastDailyRewardResetTime;
    if (nextReset == DateTime::MinValue())
        nextReset.reset(); // Saves of earlier versions may contain MinValue instead of null.
    for (const auto& event : AllEvents(document))
    {
        event->StartDate = nextReset ? std::optional(*nextReset - TimeSpan::FromDays(1)) : std::nullopt;
        event->EndDate = nextReset;
    }
}

// Daily events are now active from the beginning. An upcoming daily event would never start.
void RemoveUpcomingEvents(PlayerUserDocument& document, const UpgradeSources&)
{
    if (document.Events)
        document.Events->Events.RemoveIf(
            [](const auto& event) { return event && event->State == Data::EventState::Upcoming; });
}

void SetHeroOfAllArmies(ArmyDecksDocument& decks, const Ref<HeroDocument>& hero)
{
    for (const auto [id, deck] : decks.ArmyDecks)
        for (const auto& army : WithoutNulls(deck->Decks))
            army->Hero = Clone(hero);
}

// The decks of the player and of events are now saved under names. Before, ArmyDecks contained the decks in use, and
// BenchedArmyDeck contained the other decks. During an event, the event's decks were in use.
void MoveArmyDecks(PlayerUserDocument& document, const UpgradeSources&)
{
    const Ref<ArmyDeckDocument> benchedDecks = document.Events ? document.Events->BenchedArmyDeck : nullptr;
    const bool isInEvent = benchedDecks && !document.Events->EventInProgress.empty();
    const Ref<ArmyDeckDocument>& mainDecks = isInEvent ? benchedDecks : document.ArmyDecks;
    const Ref<ArmyDeckDocument>& eventDecks = isInEvent ? document.ArmyDecks : benchedDecks;
    if (!mainDecks)
        return;

    document.ArmyDecksRepository = New<ArmyDecksDocument>();
    document.ArmyDecksRepository->SelectedId = isInEvent && eventDecks ? "events" : "main";
    document.ArmyDecksRepository->ArmyDecks["main"] = Clone(mainDecks);
    if (eventDecks)
        document.ArmyDecksRepository->ArmyDecks["events"] = Clone(eventDecks);

    if (document.Army) // All decks begin with the current hero.
        SetHeroOfAllArmies(*document.ArmyDecksRepository, document.Army->Hero);
}

// ---- 1.3.1 ----

// An army without a hero gets the unlocked hero with the highest level. If several heroes have this level, the first of
// them is taken.
void AddMissingHero(PlayerUserDocument& document, const UpgradeSources&)
{
    if (!document.Army || document.Army->Hero)
        return;

    Ref<HeroDocument> best;
    for (const auto [id, hero] : document.UnlockedHeroLevels)
        if (hero && (!best || hero->Level > best->Level))
        {
            best = New<HeroDocument>();
            best->Id = id;
            best->Level = hero->Level;
        }
    document.Army->Hero = best;
}

// ---- 1.3.4 ----

// The arena is now chosen when the player starts the event. Only events with their own opponents keep their arena,
// because these opponents already stand on its board.
void ClearArenasOfEvents(PlayerUserDocument& document, const UpgradeSources&)
{
    for (const auto& event : AllEvents(document))
        if (!event->Opponents && event->TournamentParameters)
            event->TournamentParameters->ArenaId.clear();
}

// ---- 1.4.0 ----

void AddTransaction(const VaultTransactionDocument& transaction, VaultNotProcessedCurrencyEntryDocument& sums)
{
    const bool isGain = transaction.Operation == Data::VaultTransactionType::Gain;
    int& sum = isGain ? sums.GainedAmount : sums.SpentAmount;
    sum = static_cast<int>(std::clamp<int64_t>(int64_t(sum) + transaction.Amount, INT32_MIN, INT32_MAX));
}

// The vault now saves only sums. Before, it saved each transaction.
void SumUpVaultTransactions(PlayerUserDocument& document, const UpgradeSources& sources)
{
    if (!document.Vault || !document.Vault->TransactionQueue)
        return;

    auto sums = New<VaultNotProcessedCurrenciesDocument>();
    sums->SoftCurrency = New<VaultNotProcessedCurrencyEntryDocument>();
    sums->PremiumCurrency = New<VaultNotProcessedCurrencyEntryDocument>();
    sums->Champions = New<VaultNotProcessedCurrencyEntryDocument>();
    sums->Heroes = New<VaultNotProcessedCurrencyEntryDocument>();

    const Config::CurrenciesCatalog& currencies = Need(sources.catalogs.CurrenciesCatalog);
    for (const auto& transaction : WithoutNulls(document.Vault->TransactionQueue))
    {
        const Config::CurrencyCatalogEntry* currency = currencies.GetEntry(transaction->CurrencyId);
        if (!currency)
            continue;

        if (currency == currencies.softCurrency)
            AddTransaction(*transaction, *sums->SoftCurrency);
        if (currency == currencies.premiumCurrency)
            AddTransaction(*transaction, *sums->PremiumCurrency);
        if (currency->type == Config::CurrencyType::Champion)
            AddTransaction(*transaction, *sums->Champions);
        if (currency->type == Config::CurrencyType::Hero)
            AddTransaction(*transaction, *sums->Heroes);
    }
    document.Vault->NotProcessedCurrenciesData = sums;
}

// ---- 1.4.3 ----

// The limits of the player's league are now saved. Players of old versions get the limits that the leagues had then.
void SetLimitsOfLeague(PlayerUserDocument& document, const UpgradeSources&)
{
    struct LeagueRange
    {
        std::string_view LeagueId;
        int MinimumPrestigePoints;
        int MaximumPrestigePoints;
    };
    constexpr LeagueRange OldLeagues[] = {
        {"EmpireLeague", 0, 49},
        {"UndeadLeague", 50, 249},
        {"ForestLeague", 250, 999},
        {"LightLeague", 1000, 1999},
        {"LavaLeague", 2000, 4499},
        {"IceLeague", 4500, 9999},
        {"ShadowLeague", 10000, 13999},
        {"AmazonLeague", 14000, 17999},
    };
    if (!document.LeagueDocument)
        return;

    for (const LeagueRange& range : OldLeagues)
        if (range.LeagueId == document.LeagueDocument->ActiveLeagueId)
        {
            document.LeagueDocument->LeagueStartPrestigePoints = range.MinimumPrestigePoints;
            document.LeagueDocument->LeagueEndPrestigePoints = range.MaximumPrestigePoints;
        }
}

void UnlockRankedMode(PlayerUserDocument& document, const UpgradeSources& sources)
{
    constexpr int NeededPrestigePoints = 500;
    const CurrencyValueDocument* prestige = FindPrestigePoints(document, sources.catalogs);
    if (!prestige || prestige->Balance < NeededPrestigePoints)
        return;

    const std::string& id = Need(Need(sources.catalogs.UnlockablesCatalog).rankedMode).id;
    if (!document.UnlockedUnlockablesIdList.Contains(id))
        document.UnlockedUnlockablesIdList.Add(id);
}

}

CurrencyValueDocument* FindPrestigePoints(PlayerUserDocument& document, const Config::Catalogs& catalogs)
{
    const auto* found = document.Currencies.TryGet(Need(Need(catalogs.CurrenciesCatalog).prestigePointsEntry).id);
    return found ? found->Get() : nullptr;
}

std::vector<StorageUpgradeEntry> GetMiddleUpgrades()
{
    return {
        {"1.3.0", {MoveCurrentTournament, SplitEventsUnlockable, MoveIncursionEvent, SetDatesOfEvents,
                      RemoveUpcomingEvents, MoveArmyDecks}},
        {"1.3.1", {AddMissingHero}},
        {"1.3.4", {ClearArenasOfEvents}},
        {"1.4.0", {SumUpVaultTransactions}},
        {"1.4.3", {SetLimitsOfLeague, UnlockRankedMode}},
    };
}

}
