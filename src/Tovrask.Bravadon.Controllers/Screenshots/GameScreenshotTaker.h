#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/State.h"
#include "Tovrask.ScreenshotTools/ScreenshotTaker.h"

#include <functional>

namespace Tovrask::ScreenStack
{
class ScreenMachine;
}

namespace Tovrask::Bravadon::Data
{
struct ChampionPanelData;
}

namespace Tovrask::Bravadon::Logic
{
class ICharacterScreenshotModel;
}

namespace Tovrask::Bravadon::Controllers
{

class TournamentStateController;

std::shared_ptr<ScreenshotTools::IAspectRatioSetter> NewAspectRatioSetter(); // Simulates a device of the chosen shape.

// The languages and screen shapes of a series of pictures. By default, these are all supported languages and the shapes
// of all simulated devices.
struct ScreenshotArguments
{
    ScreenshotArguments();

    std::vector<ScreenshotTools::ScreenshotLanguage> Languages;
    std::vector<ScreenshotTools::ScreenshotAspectRatio> AspectRatios;
};

// Shows screens of one kind, one after the other, and takes their pictures in each language and shape. TakeHeroes and
// TakeChampions change the player permanently: the player then has all heroes or all champions, at least at level 15.
class GameScreenshotTaker : public TaskOwner
{
public:
    GameScreenshotTaker(
        ScreenshotArguments arguments, ScreenStack::ScreenMachine& screenMachine, Controllers::Context& context);

    Task<> TakeHeroes();
    Task<> TakeChampions();
    Task<> TakeBattleRewards(); // only works on the board of a tournament
    Task<> TakeEvents();
    Task<> TakeEventPopups();
    Task<> TakeDungeonPopups();
    Task<> TakeFormationTooltips(); // does nothing outside the board of a tournament

private:
    using NewScreen = std::function<State()>;

    Task<> TakeCharacters(std::shared_ptr<Logic::ICharacterScreenshotModel> model,
        std::function<State(const std::string& id, int level)> newScreen);
    Task<> TakeInAllLanguages(NewScreen newScreen, std::string fileNamePrefix);
    Task<> ShowAndTake(State screen, std::string fileNamePrefix);
    // Returns false if this board is not open any more.
    Task<bool> TryTakeFormationTooltip(
        TournamentStateController* board, ScreenshotTools::ScreenshotAspectRatio aspectRatio);
    Task<> WaitForScreens();
    std::vector<Data::ChampionPanelData> GetChampions() const;
    TournamentStateController* FindBoard() const; // null if the board is not open

    const ScreenshotArguments arguments;
    ScreenStack::ScreenMachine& screenMachine;
    Controllers::Context& context;
    ScreenshotTools::ScreenshotTaker screenshotTaker;
};

}
