#include "Tools.Faults/Traveller.h"

#include "Base/Format.h"
#include "Host.Qt/Testing/Reach.h"
#include "Tools.Wanderer/Items.h"
#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxFactory.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Game/Testing/Beginner.h"
#include "Tovrask.Bravadon.Views/Rewards/BattleRewardStateUiView.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

#include <QtCore/QMetaEnum>

#include <algorithm>
#include <map>

namespace Faults
{

using namespace Tovrask::Bravadon;
using Base::Format;
using Views::ButtonComponent;

namespace
{

// This point stands for the back key in a list of points that the player can touch.
constexpr QPoint BackKey(-1, -1);
constexpr double SecondsAfterMove = 0.5;
constexpr size_t KeptPlaces = 20;
const std::set<std::string> NeedsSkill = { // These screens need more than one tap, or exactly the right one.
    "TournamentState", "TournamentLeaderboardState", "BattleRewardState", "DungeonState"};
// Looks of buttons, or parts of their names in the templates. The best choice comes first.
const std::vector<std::string> ButtonsToGoOn = {"Yellow", "Green", "close", "Close"};
const std::vector<std::string> ButtonsToRetreat = {"close", "Close", "back", "battleFace"};

constexpr int MostTries = 150; // for each place and battle; high, because several requests may time out

std::string LookOf(const ButtonComponent& button)
{
    return QMetaEnum::fromType<ButtonComponent::Look>().valueToKey(button.property("look").toInt());
}

// Returns the index of the first preference that fits the button, or the number of preferences if none fits.
size_t FindPreference(const ButtonComponent& button, const std::vector<std::string>& preferences)
{
    const std::string name = LookOf(button) + " " + Wandering::IdsOf(button);
    const auto fits = [&](const std::string& part) { return name.find(part) != name.npos; };
    return std::ranges::find_if(preferences, fits) - preferences.begin();
}

// Returns all texts on the cards, which show what the player can choose.
std::string ReadOffer(const Views::BattleRewardStateUiView& view)
{
    std::string offer;
    for (auto* card : view.RewardCards())
    {
        for (const auto* text : card->FindAll<Host::TextComponent>())
            offer += text->Text() + ", ";
    }
    return offer;
}

}

// ---- The runs of the game ----

void Traveller::Start(MemoryFiles disk)
{
    End();
    killedDisk.reset();
    tries.clear();
    // The game's random numbers depend on the time of its start. If two runs started at the same time, they would
    // create the same random ids.
    PlayedGame::PassTime(disk, Base::TimeSpan::FromSeconds(1));
    prepareDisk(disk);
    try
    {
        game.emplace(disk, Game::PlayOptions{.seed = seed});
    }
    catch (const std::exception& error)
    {
        throw StuckException("The game cannot start: " + Base::Describe(error));
    }
    prepareGame();
}

MemoryFiles Traveller::Close()
{
    MemoryFiles disk;
    disk.files = game->Close().files; // without the settings of the fault, which prepareDisk sets again
    TakeReports();
    game.reset();
    return disk;
}

void Traveller::End()
{
    if (!game)
        return;
    if (!killedDisk)
    {
        Close();
        return;
    }
    // A killed game ends without closing.
    TakeReports(); // Reports that are left would fail the test when the game is destroyed.
    game.reset();
}

// Passes on the errors that the game has reported. Errors of a killed game are ignored.
void Traveller::TakeReports()
{
    for (std::string report = game->TakeReport(); !report.empty(); report = game->TakeReport())
    {
        if (!killedDisk)
            onReport(report);
    }
}

void Traveller::Kill(const MemoryFiles& disk)
{
    if (!killedDisk)
        killedDisk.emplace().files = disk.files;
}

bool Traveller::RestartIfEnded()
{
    if (killedDisk)
        Start(*killedDisk);
    else if (game->WantsToQuit())
        Start(Close());
    else
        return false;
    return true;
}

bool Traveller::CanBeCovered() const
{
    return game->Scene().HasStarted() && game->Machine().PendingTransitions().empty();
}

void Traveller::Cover()
{
    if (CanBeCovered())
        game->Push(&Controllers::MessageBoxFactory::CreateFriendLimitReachedMessage);
}

// ---- Where the player is ----

std::string Traveller::WaitForScreen()
{
    const auto& machine = game->Scene().ScreenMachine();
    const auto isShown = [&]
    { return game->IsReady() && machine.CurrentState() && machine.CurrentState()->Id() != "StartupState"; };
    try
    {
        game->WaitUntil(isShown);
    }
    catch (const Base::TimeoutException&)
    {
        throw StuckException(
            (game->IsReady() ? "No other screen opens after " : "Touch stays locked in ") + Place() + ".");
    }
    NotePlace();
    const std::string screen = machine.CurrentState()->Id();
    seen.insert(screen);
    return screen;
}

void Traveller::NotePlace()
{
    if (places.empty() || places.back() != Place())
        places.push_back(Place());
    if (places.size() > KeptPlaces)
        places.pop_front();
}

int Traveller::Battle() const
{
    const bool isFighting = game->Scene().HasStarted() && Player().IsInTournament();
    return isFighting ? Player().CurrentTournament()->NumberOfCurrentBattle : 0;
}

std::string Traveller::LastPlaces() const
{
    std::string all;
    for (const std::string& place : places)
        all += (all.empty() ? "" : ", ") + place;
    return all;
}

std::string Traveller::Place() const
{
    const auto& screens = game->Scene().ScreenMachine().Stack().States();
    if (screens.empty())
        return "nothing";
    std::string place = screens.back()->Id();
    if (screens.size() >= 2)
        place += " above " + screens[screens.size() - 2]->Id();
    return place;
}

// ---- What the player does ----

void Traveller::Sleep(Base::TimeSpan time)
{
    MemoryFiles disk = Close();
    if (killedDisk) // A killed game does not write anything more, so the files that Close has written do not count.
        disk.files = killedDisk->files;
    PlayedGame::PassTime(disk, time);
    Start(std::move(disk));
}

void Traveller::TapText(const std::string& text)
{
    game->test.LayOut();
    const Host::Testing::Reach reach(game->test.stage.Root());
    for (ButtonComponent* button : game->FindAll<ButtonComponent>())
    {
        const std::optional<QPoint> point = reach.TryFindPoint(*button);
        // Text() throws for a button without a text.
        if (point && button->Find<Host::TextComponent>() && button->Text() == text)
            return Touch(*point);
    }
    // If there is no such button yet, the player tries again with the next move.
}

void Traveller::TapPart(const char* name)
{
    game->test.LayOut();
    const auto& view = dynamic_cast<const QQuickItem&>(game->Machine().CurrentState()->BaseUiView()->Transform());
    const auto* button = view.property(name).value<ButtonComponent*>();
    const std::optional<QPoint> point =
        button ? Host::Testing::Reach(game->test.stage.Root()).TryFindPoint(*button) : std::nullopt;
    if (point)
        Touch(*point);
    // If there is no such button yet, the player tries again with the next move.
}

void Traveller::GoOn()
{
    const std::string screen = WaitForScreen();
    if (screen == "ChampionDetailsState" || screen == "LeaguesMapState")
        return Retreat(); // On these screens, the next step is only a paid upgrade or one more reward.

    const int earlierTries = CountTry();
    // Something may block the move of a beginner, so every third try taps any button.
    const bool actsAsBeginner = NeedsSkill.contains(screen) && earlierTries % 3 != 2;
    if (screen == "BattleState" || screen == "MatchmakingState")
        PassSeconds(5); // These screens continue by themselves.
    else if (actsAsBeginner)
        ActAsBeginner();
    else
        TryAny(earlierTries, ButtonsToGoOn, /*usesBars=*/false);
}

void Traveller::Retreat()
{
    WaitForScreen();
    TryAny(CountTry(), ButtonsToRetreat, /*usesBars=*/true);
}

// Returns the number of earlier tries at this place.
int Traveller::CountTry()
{
    const int earlierTries = tries[{Place(), Battle()}]++;
    if (earlierTries == MostTries)
        throw StuckException("The player cannot leave " + Place() + ".");
    return earlierTries;
}

void Traveller::Touch(QPoint point)
{
    // A button that costs something ignores taps until the player has seen it for a moment.
    const double secondsOfThought = Host::Testing::Reach(game->test.stage.Root()).SecondsOfThought(point);
    if (secondsOfThought > 0)
        PassSeconds(secondsOfThought);
    game->test.Press(point);
    game->test.Release(point);
    PassSeconds(SecondsAfterMove);
}

void Traveller::ActAsBeginner()
{
    if (WaitForScreen() == "BattleRewardState")
        CompareOffers();
    try
    {
        Game::Beginner(*game).Act();
    }
    catch (const Base::Exception&)
    {
        // Something blocks this move. A later try taps any button.
    }
}

// Checks that the offered rewards stay the same, however often the game is restarted.
void Traveller::CompareOffers()
{
    game->WaitUntilAtRest(); // waits until all cards have been dealt
    const auto* view = game->Find<Views::BattleRewardStateUiView>();
    if (!view || view->RewardCards().empty() || killedDisk) // The player does not see the cards of a killed game.
        return;

    const std::string offer = ReadOffer(*view);
    const auto& tournament = *Player().CurrentTournament();
    const std::string round = tournament.Id + " " + std::to_string(tournament.NumberOfCurrentBattle);
    if (!firstOffers.contains(round))
        firstOffers[round] = offer;
    const std::string& firstOffer = firstOffers.at(round);
    if (offer != firstOffer)
        throw StuckException("The offered rewards must stay the same. First they were " + firstOffer + "then " + offer +
                             "after a restart.");
}

// Makes the move with this number. See FindTouches for the order of the moves.
void Traveller::TryAny(int number, const std::vector<std::string>& preferences, bool usesBars)
{
    const std::vector<QPoint> touches = FindTouches(preferences, usesBars);
    const QPoint touch = touches[number % touches.size()];
    if (touch != BackKey)
        return Touch(touch);
    game->test.ReleaseKey(Qt::Key_Back);
    PassSeconds(SecondsAfterMove);
}

// Returns where the player can touch the screen. The list begins with the preferred buttons, in the order of
// `preferences`. A point near the bottom, the back key and the other buttons follow. Without `usesBars`, only buttons
// of the top screen itself are returned.
std::vector<QPoint> Traveller::FindTouches(const std::vector<std::string>& preferences, bool usesBars)
{
    game->test.LayOut();
    const Host::Testing::Reach reach(game->test.stage.Root());
    const auto& view =
        dynamic_cast<const QQuickItem&>(game->Scene().ScreenMachine().CurrentState()->BaseUiView()->Transform());
    const QSize stage = game->test.stage.Root().size().toSize();
    const QPoint nearBottom(stage.width() / 2, stage.height() - 70);
    std::multimap<size_t, QPoint> preferredPoints; // by the index of the preference
    std::vector<QPoint> otherPoints = {nearBottom, BackKey};
    for (const ButtonComponent* button : game->FindAll<ButtonComponent>())
    {
        const std::optional<QPoint> point = reach.TryFindPoint(*button);
        const bool isOnBar = !view.isAncestorOf(button);
        if (!point || !button->IsEnabled() || (isOnBar && !usesBars))
            continue;
        const size_t preference = FindPreference(*button, preferences);
        if (preference < preferences.size())
            preferredPoints.emplace(preference, *point);
        else
            otherPoints.push_back(*point);
    }

    std::vector<QPoint> points;
    for (const auto& [preference, point] : preferredPoints)
        points.push_back(point);
    points.insert(points.end(), otherPoints.begin(), otherPoints.end());
    return points;
}

}
