#include "Tools.Wanderer/ButtonTour.h"

#include "Base/Format.h"
#include "Host.Qt/Scrolling/ScrollArea.h"
#include "Host.Qt/Testing/Reach.h"
#include "Tools.Wanderer/Impression.h"
#include "Tools.Wanderer/Items.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"
#include "Tovrask.Bravadon.Views/Controls/BravadonInputFieldComponent.h"
#include "Tovrask.ScreenStack/IStateBase.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

#include <QtQml/QQmlContext>
#include <QtQuick/QQuickWindow>

namespace Wandering
{

using Base::Format;
using Host::Testing::Reach;
using Tovrask::Bravadon::Game::PlayedGame;
using Tovrask::Bravadon::Views::BravadonInputFieldComponent;
using Tovrask::Bravadon::Views::ButtonComponent;

namespace
{

constexpr double FrameSeconds = 0.2;
constexpr double SecondsToRest = 0.4;   // After this time, a new screen stands still.
constexpr double SecondsToWatch = 1;    // Things that change by themselves do so within this time.
constexpr double SecondsOfEffect = 0.8; // longer than the animation of a pressed button
constexpr int MostStepsInVain = 30;     // After so many steps without a new button, the tour ends.

// A button or the Back key.
struct Control
{
    std::string name;
    std::optional<QPoint> point = {}; // null for the Back key
    double secondsOfThought = 0;      // see Reach::SecondsOfThought
};

// Returns true for a tab whose page is already shown. A tap on such a tab need not do anything.
bool IsChosen(const QQuickItem& button)
{
    const QQuickItem* item = &button;
    while (item && !item->property("isChosen").toBool())
        item = item->parentItem();
    return item != nullptr;
}

// Returns null if the area is not the touch area of a button, or if the button need not react.
ButtonComponent* TryGetButton(const QQuickItem& area)
{
    auto* const button = qobject_cast<ButtonComponent*>(area.parentItem());
    if (!button || !button->IsEnabled() || IsChosen(*button))
        return nullptr;
    const bool isRefused = button->property("pressedAudio") == "audio/interface/Refused"; // for example a locked page
    return isRefused ? nullptr : button;
}

// Returns the button's screen, template, ids and text. The screen is left out for the bars, which all screens share,
// and the text for the rows of a list. For example: "SettingsState: SettingsState.qml column.privacy".
std::string NameOf(ButtonComponent& button, const std::string& screen)
{
    const bool isInBar = !FindAround<Tovrask::ScreenStack::IStateUiView>(&button);
    const bool isInList = FindAround<Host::ScrollArea>(&button);
    const std::string file = qmlContext(&button)->baseUrl().fileName().toStdString();
    const std::string label = isInList ? "" : LabelOf(button);
    return Format("{0}{1} {2}{3}", isInBar ? "" : screen + ": ", file, IdsOf(button), label.empty() ? "" : " " + label);
}

std::vector<Control> FindControls(PlayedGame& game)
{
    const std::string& screen = game.Machine().CurrentState()->Id();
    std::vector<Control> controls = {{.name = screen + ": the Back key"}};
    game.test.LayOut();
    const Reach reach(game.test.stage.Root());
    for (const Reach::Target& target : reach.Targets())
    {
        ButtonComponent* const button = TryGetButton(*target.item);
        const std::optional<QPoint> point = button ? reach.TryFindPoint(*button) : std::nullopt;
        if (point)
            controls.push_back(
                {.name = NameOf(*button, screen), .point = point, .secondsOfThought = reach.SecondsOfThought(*point)});
    }
    return controls;
}

// Some buttons need a text, for example to search for it.
void FillTextFields(const PlayedGame& game)
{
    for (auto* const field : game.FindAll<BravadonInputFieldComponent>())
    {
        if (field->GetInputFieldText().empty())
            field->SetText("Mira");
    }
}

// Waits until a player can press something. Returns the things that change although nobody touches them.
std::set<const void*> FindRestlessThings(PlayedGame& game)
{
    game.Pass(SecondsToRest, FrameSeconds);
    const Impression earlier(game);
    game.Pass(SecondsToWatch, FrameSeconds);
    game.WaitUntilReady();
    return earlier.DifferencesTo(Impression(game));
}

// Returns the timelines that play now, except those of buttons, because each button moves when it is pressed.
std::set<const Host::Director*> PlayingTimelines(const PlayedGame& game)
{
    std::set<const Host::Director*> playing;
    for (Host::Director* const timeline : game.FindAll<Host::Director>())
    {
        if (timeline->IsPlaying() && !FindAround<ButtonComponent>(timeline))
            playing.insert(timeline);
    }
    return playing;
}

void Press(PlayedGame& game, const Control& control)
{
    if (!control.point)
        return game.test.ReleaseKey(Qt::Key_Back);

    game.Pass(control.secondsOfThought, FrameSeconds);
    game.test.Press(*control.point);
    game.test.Release(*control.point);
}

// Presses the control. Returns false if a player notices no effect: no timeline begins, and afterwards everything looks
// the same, except for the things in `restless`.
bool TryPress(PlayedGame& game, const Control& control, const std::set<const void*>& restless)
{
    // Otherwise, nothing would change if the button copies the same text again.
    static_cast<Host::Testing::FakeDevice&>(*game.test.platform.device).copiedText.clear();

    const Impression before(game);
    const std::set<const Host::Director*> timelines = PlayingTimelines(game);
    Press(game, control);
    const bool startsTimeline = !std::ranges::includes(timelines, PlayingTimelines(game));
    game.Pass(SecondsOfEffect, FrameSeconds);
    game.WaitUntilReady(); // Some effects need an answer of the server.
    return startsTimeline || !std::ranges::includes(restless, before.DifferencesTo(Impression(game)));
}

// Returns a control that was not pressed yet, or one that leads to such a control.
const Control& ChooseNext(Experience& experience, const std::string& screen, const std::vector<Control>& available)
{
    std::vector<Offer> offers;
    for (const Control& control : available)
        offers.push_back({.name = control.name});
    const std::vector<double> weights = experience.Weigh(screen, offers, Mood::Curious);
    return available[std::ranges::max_element(weights) - weights.begin()];
}

}

void ButtonTour::PressEverything(PlayedGame& game)
{
    for (int stepsInVain = 0; stepsInVain < MostStepsInVain; ++stepsInVain)
    {
        FillTextFields(game);
        const std::set<const void*> restless = FindRestlessThings(game);
        const std::string screen = game.Machine().CurrentState()->Id();
        const std::vector<Control> available = FindControls(game);
        const Control& control = ChooseNext(experience, screen, available);
        if (!hadEffect.contains(control.name))
            stepsInVain = 0;

        hadEffect[control.name] |= TryPress(game, control, restless);
        experience.Learn(screen, control.name, /*nextPlace=*/game.Machine().CurrentState()->Id(), /*gain=*/0);
    }
}

bool ButtonTour::TryPressNew(PlayedGame& game)
{
    FillTextFields(game);
    const std::set<const void*> restless = FindRestlessThings(game);
    const std::vector<Control> controls = FindControls(game);
    const auto isNew = [this](const Control& control) { return !hadEffect.contains(control.name); };
    const auto control = std::ranges::find_if(controls, isNew);
    if (control == controls.end())
        return false;

    hadEffect[control->name] = TryPress(game, *control, restless);
    return true;
}

std::vector<std::string> ButtonTour::WithoutEffect() const
{
    std::vector<std::string> names;
    for (const auto& [name, hasEffect] : hadEffect)
    {
        if (!hasEffect)
            names.push_back(name);
    }
    return names;
}

}
