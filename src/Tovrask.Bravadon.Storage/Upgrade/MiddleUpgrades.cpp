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

// The unlockable "events" was split into three. Their league rewards count as already taken.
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

void MoveIncursionEvent(PlayerUserDocument& document, const UpgradeSources&)
{
    if (!document.Events)
        return;

    constexpr std::string_view IncursionCreativeId = "SwordArmy";
    List<Ref<EventDocument>>& events = document.Events->Events;
    for (const auto& event : Present(events))
        if (event->EventCreativeId == IncursionCreativeId)
        {
            events.Remove(event);
            document.Events->LimitedTimeModeEvents.Add(event);
            return;
        }
}

std::vector<Ref<EventDocument>> AllEvents(const PlayerUserDocument& document)
{
    if (!document.Events)
        return {};

    std::vector<Ref<EventDocument>> events = Present(document.Events->Events);
    for (const auto& event : Present(document.Events->LimitedTimeModeEvents))
        events.push_back(event);
    return events;
}

// Events had no dates and ended with the next daily reset. Despite its name, LastDailyRewardResetTime is that reset.
void SetDatesOfEvents(PlayerUserDocument& document, const UpgradeSources&)
{
    const std::optional<DateTime>& end = document.LastDailyRewardResetTime;
    for (const auto& event : AllEvents(document))
    {
        event->StartDate = end ? std::optional(*end - TimeSpan::FromDays(1)) : std::nullopt;
        event->EndDate = end;
    }
}

void RemoveUpcomingEvents(PlayerUserDocument& document, const UpgradeSources&)
{
    if (document.Events)
        document.Events->Events.RemoveIf(
            [](const auto& event) { return event && event->State == Data::EventState::Upcoming; });
}

// During an event, ArmyDecks contained the event's decks, and BenchedArmyDeck the player's own. At other times, it was
// the other way round.
void MoveArmyDecks(PlayerUserDocument& document, const UpgradeSources&)
{
    const Ref<ArmyDeckDocument> benched = document.Events ? document.Events->BenchedArmyDeck : nullptr;
    const bool isInEvent = benched && !document.Events->EventInProgress.empty();
    const Ref<ArmyDeckDocument>& ofPlayer = isInEvent ? benched : document.ArmyDecks;
    const Ref<ArmyDeckDocument>& ofEvents = isInEvent ? document.ArmyDecks : benched;
    if (!ofPlayer)
        return;

    document.ArmyDecksRepository = New<ArmyDecksDocument>();
    document.ArmyDecksRepository->SelectedId = isInEvent && ofEvents ? "events" : "main";
    document.ArmyDecksRepository->ArmyDecks["main"] = Clone(ofPlayer);
    if (ofEvents)
        document.ArmyDecksRepository->ArmyDecks["events"] = Clone(ofEvents);

    if (!document.Army)
        return;

    for (const auto [id, deck] : document.ArmyDecksRepository->ArmyDecks)
        for (const auto& army : Present(deck->Decks))
            army->Hero = Clone(document.Army->Hero);
}

// ---- 1.3.1 ----

void GiveArmyAHero(PlayerUserDocument& document, const UpgradeSources&)
{
    if (!document.Army || document.Army->Hero)
        return;

    for (const auto [id, hero] : document.UnlockedHeroLevels)
        // Takes the first hero with the highest level.
        if (hero && (!document.Army->Hero || hero->Level > document.Army->Hero->Level))
        {
            document.Army->Hero = New<HeroDocument>();
            document.Army->Hero->Id = id;
            document.Army->Hero->Level = hero->Level;
        }
}

// ---- 1.3.4 ----

// An event is new until its opponents have been chosen. After that, the event keeps its arena.
void ClearArenasOfNewEvents(PlayerUserDocument& document, const UpgradeSources&)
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

void SumUpVaultTransactions(PlayerUserDocument& document, const UpgradeSources& sources)
{
    if (!document.Vault || !document.Vault->TransactionQueue)
        return;

    auto sums = New<VaultNotProcessedCurrenciesDocument>();
    for (auto* sum : {&sums->SoftCurrency, &sums->PremiumCurrency, &sums->Champions, &sums->Heroes})
        *sum = New<VaultNotProcessedCurrencyEntryDocument>();

    const Config::CurrenciesCatalog& currencies = Need(sources.catalogs.CurrenciesCatalog);
    for (const auto& transaction : Present(document.Vault->TransactionQueue))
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
        {"1.3.1", {GiveArmyAHero}},
        {"1.3.4", {ClearArenasOfNewEvents}},
        {"1.4.0", {SumUpVaultTransactions}},
        {"1.4.3", {SetLimitsOfLeague, UnlockRankedMode}},
    };
}

}
