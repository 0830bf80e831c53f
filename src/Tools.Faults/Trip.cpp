#include "Tools.Faults/Trip.h"

#include "Base/Format.h"
#include "Tools.Wanderer/Career.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/Startup/StartupStateController.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/Statistics/StatisticsData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Faults
{

using Base::As;
using Base::At;
using Base::Format;

namespace
{

constexpr int NoFault = 0; // in place of the number of a moment
constexpr int MostMoves = 600;
constexpr uint64_t Seeds[] = {1, 2, 3}; // Another seed gives other random results.
constexpr uint64_t LastSeed = 8; // Before a difference is reported, trips with all seeds up to this one are tried.
constexpr double SecondsOfWelcome = 3; // how long to wait on the home screen, where something may open by itself
constexpr const char* Balance = "the balance of ";

// If these amounts are higher than without a fault, something was probably paid twice. That is wrong even if the player
// may earn more in other ways.
constexpr const char* Payments = "the number of payments of ";
constexpr const char* RoundRewards = "the number of rewards in the running tournament";

// Returns a name under which the amounts of different trips can be compared. Chance decides whose cards a chest holds.
// So all cards of champions have one name, and all cards of heroes have another name.
std::string RepeatableName(const Tovrask::Bravadon::Config::CurrencyCatalogEntry& currency)
{
    using Tovrask::Bravadon::Config::CurrencyType;
    if (currency.type == CurrencyType::Champion)
        return "cards of champions";
    if (currency.type == CurrencyType::Hero)
        return "cards of heroes";
    return currency.id;
}

Books ReadBooks(const PlayedGame& game)
{
    const auto& player = game.Player();
    Books books = Wandering::AchievementsOf(player);
    // The amounts of currencies are counted below, where all cards of champions have the same name.
    std::erase_if(books, [](const auto& entry) { return entry.first.find("amount of") != std::string::npos; });
    for (const auto* currency : game.Context().Application.Catalogs.CurrenciesCatalog->GetAllEntries())
    {
        const auto* owned = player.Currencies.TryGet(currency->id);
        if (!owned)
            continue;
        books["the earned amount of " + RepeatableName(*currency)] += (*owned)->CumulativeCredit;
        books["the spent amount of " + RepeatableName(*currency)] += (*owned)->CumulativeDebit;
        books[Balance + RepeatableName(*currency)] += (*owned)->Balance;
    }
    books["the number of purchases"] = std::ssize(player.Statistics->IapStatistics->IapPurchases);
    if (player.IsInTournament())
        books[RoundRewards] = player.CurrentTournament()->ObtainedRewards.size();
    return books;
}

// As soon as the player is loaded, starts to count how often each amount is paid to the player.
void StartCountingPayments(PlayedGame& game, Books& payments)
{
    const auto count = [&payments](const Tovrask::Bravadon::Logic::CurrencyChange& change)
    {
        using Tovrask::Bravadon::Logic::CurrencyChangeOperation;
        if (change.Operation == CurrencyChangeOperation::Add && change.Currency.Amount > 0)
            ++payments[Payments + std::to_string(change.Currency.Amount) + " " +
                       RepeatableName(*change.Currency.Entry)];
    };
    const auto startup = game.Scene().ScreenMachine().CurrentState();
    As<Tovrask::Bravadon::Controllers::StartupStateController>(startup)->OnPlayerLoaded.Add(
        [count](Tovrask::Bravadon::Controllers::Context& context)
        { context.Application.Banker.OnCurrencyChange.Add(count); });
}

// `mayEarn` allows the player to have more than expected, for example because the trip took several days.
bool IsWrong(const std::string& name, int64_t expected, int64_t found, bool mayEarn)
{
    if (!mayEarn)
        return found != expected;
    const bool mustNotComeTwice = name.starts_with(Payments) || name == RoundRewards;
    if (mustNotComeTwice)
        return found > expected;
    const bool mayBeLower = name.starts_with(Balance); // A player who earns more may also spend more.
    return found < expected && !mayBeLower;
}

// Describes what is missing and what is too much. Amounts that are not in `expected` may depend on chance, so they are
// not compared.
std::string Compare(const Books& expected, Books found, bool mayEarn)
{
    std::string differences;
    for (const auto& [name, amount] : expected)
    {
        if (IsWrong(name, amount, found[name], mayEarn))
            differences += Format("\n    {0}: {1} instead of {2}", name, found[name], amount);
    }
    return differences;
}

// Removes all amounts that differ in another trip without a fault, because they depend on chance.
void LeaveOutChance(Books& expected, Books other)
{
    std::erase_if(expected, [&](const auto& entry) { return other[entry.first] != entry.second; });
}

void GoHome(Traveller& traveller)
{
    while (true)
    {
        const std::string screen = traveller.WaitForScreen();
        const bool hasRestarted = traveller.RestartIfEnded(); // After a restart, `screen` is out of date.
        if (!hasRestarted && (screen == "HomeState" || screen == "TournamentState"))
            return;
        traveller.Retreat();
    }
}

// Makes a move on the first leg that is not done. Returns false if all legs are done.
bool TryMove(const Way& way, Traveller& traveller)
{
    const std::string screen = traveller.WaitForScreen();
    const auto leg = std::ranges::find_if(way.legs, [&](const Leg& leg) { return !leg.isDone(traveller); });
    if (leg == way.legs.end())
        return false;

    const auto move = leg->moves.find(screen);
    if (move == leg->moves.end())
        leg->elsewhere(traveller);
    else
        move->second(traveller);
    return true;
}

// `onScreen` is called before each move, and may cause a fault.
void Walk(const Way& way, Traveller& traveller, const std::function<void()>& onScreen)
{
    for (int moves = 0; moves < MostMoves; ++moves)
    {
        traveller.WaitForScreen();
        if (traveller.RestartIfEnded())
            continue; // The last move has ended the game.
        if (!traveller.Game().Scene().HasStarted())
        {
            traveller.GoOn(); // A message needs an answer before the player is loaded.
            continue;
        }
        onScreen();
        if (traveller.RestartIfEnded())
            continue; // The fault has ended the game.
        if (!TryMove(way, traveller))
            return;
    }
    throw StuckException("The player makes no progress. The last screen was " + traveller.Place() + ".");
}

// Returns the player's disk at the start of the way.
MemoryFiles PrepareDisk(const Way& way)
{
    Traveller traveller(Seeds[0]);
    traveller.Start({});
    GoHome(traveller);
    way.prepare(traveller);
    traveller.PassSeconds(SecondsOfWelcome); // Something may open by itself.
    GoHome(traveller);
    return traveller.Close();
}

// Closes the game and starts it again. Returns the differences between what the player owns before and afterwards.
std::string CompareAfterRestart(Traveller& traveller, bool mayEarn)
{
    const Books before = ReadBooks(traveller.Game());
    traveller.Start(traveller.Close());
    GoHome(traveller);
    return Compare(before, ReadBooks(traveller.Game()), mayEarn);
}

// Lets the fault happen in each run of the game, and counts the payments of all runs.
void Prepare(Traveller& traveller, Fault& fault, Books& payments)
{
    traveller.prepareDisk = [&traveller, &fault](MemoryFiles& files) { fault.OnStart(traveller, files); };
    traveller.prepareGame = [&traveller, &fault, &payments]
    {
        StartCountingPayments(traveller.Game(), payments);
        fault.OnGame(traveller);
    };
}

}

Trips::Trips(const Kind& kind, const Way& way) : kind(kind), way(way), disk(PrepareDisk(way))
{
    for (const uint64_t seed : Seeds)
    {
        Arrival arrival = MakeTrip(NoFault, seed);
        if (!arrival.findings.empty())
            throw Base::InvalidOperationException(
                "This route fails even without a fault. " + arrival.findings.front() + arrival.story);
        if (seed == Seeds[0])
            withoutFault = std::move(arrival);
        else // Amounts that differ with another seed depend on chance.
            LeaveOutChance(withoutFault.books, arrival.books);
    }
}

std::vector<std::string> Trips::Try(int moment) const
{
    Arrival arrival = MakeTrip(moment, Seeds[0]);
    const std::string& expectedMoment = At(withoutFault.moments, moment - 1);
    if (std::ssize(arrival.moments) < moment || arrival.moments[moment - 1] != expectedMoment)
        arrival.findings.push_back("This moment did not come, because the route was different this time.");
    if (arrival.findings.empty() && !arrival.mayLose)
    {
        const std::string differences = CompareWithExpected(arrival.books, arrival.mayEarn);
        if (!differences.empty())
            arrival.findings.push_back("The player owns too little or too much:" + differences);
    }
    for (std::string& finding : arrival.findings)
        finding += arrival.story;
    return arrival.findings;
}

// Describes the differences to the trip without a fault.
std::string Trips::CompareWithExpected(Books found, bool mayEarn) const
{
    Books expected = withoutFault.books;
    // The pay for a further tournament is no second payment for the first one.
    if (mayEarn && found[Wandering::FinishedTournaments] > expected[Wandering::FinishedTournaments])
        std::erase_if(expected, [](const auto& entry) { return entry.first.starts_with(Payments); });

    std::string differences = Compare(expected, found, mayEarn);
    // A difference may still depend on chance. More trips without a fault show which amounts do.
    for (uint64_t seed = std::size(Seeds) + 1; !differences.empty() && seed <= LastSeed; ++seed)
    {
        LeaveOutChance(expected, MakeTrip(NoFault, seed).books);
        differences = Compare(expected, found, mayEarn);
    }
    return differences;
}

Trips::Arrival Trips::MakeTrip(int moment, uint64_t seed) const
{
    Arrival arrival;
    Moments moments(moment);
    const std::unique_ptr<Fault> fault = kind.make(moments);
    arrival.mayEarn = fault->MayEarn();

    Books payments;
    std::string lastExcusedReport; // This error may be why the player gets stuck.
    Traveller traveller(seed);
    Prepare(traveller, *fault, payments);
    traveller.onReport = [&](const std::string& report)
    {
        if (moments.HasHappened() && fault->Excuses(report))
            lastExcusedReport = "\nThe game has reported: " + report;
        else
            arrival.findings.push_back("An error was reported: " + report);
    };
    try
    {
        traveller.Start(disk);
        Walk(way, traveller, [&] { fault->OnScreen(traveller); });
        moments.End(); // From now on, only the result is checked.
        GoHome(traveller);
        ReadResult(traveller, payments, arrival);
    }
    catch (const std::exception& error)
    {
        arrival.findings.push_back(Base::Describe(error));
    }
    arrival.mayLose = fault->MayLose(traveller);
    traveller.End();
    arrival.story = lastExcusedReport + fault->Story() + "\nThe last screens: " + traveller.LastPlaces();
    arrival.moments = moments.Names();
    return arrival;
}

// Reads what the player owns at the end of the trip, and checks that all of it is saved.
void Trips::ReadResult(Traveller& traveller, Books& payments, Arrival& arrival)
{
    const std::string differences = CompareAfterRestart(traveller, arrival.mayEarn);
    if (!differences.empty())
        arrival.findings.push_back("After a restart, the player owns too little or too much:" + differences);
    arrival.books = ReadBooks(traveller.Game());
    // If the fault allows the player to earn more, only the numbers of payments show whether something was paid twice.
    // After other faults, these numbers are not compared, because a killed game repeats a payment that it has not
    // saved.
    if (arrival.mayEarn)
        arrival.books.merge(payments);
}

}
