#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenu.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenuStateController.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/LastingState.h"
#include "Tovrask.Bravadon.Controllers/Screenshots/GameScreenshotTaker.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

using ScreenshotTools::ScreenshotAspectRatio;
using ScreenshotTools::ScreenshotLanguage;
using ScreenshotTools::ScreenshotRepository;
using ScreenshotTools::ScreenshotTaker;

namespace
{

struct Pictures
{
    ScreenshotArguments arguments;
    bool areBeingTaken = false;
};

}

// Takes a picture of the screen below the menu, or a series of pictures of all screens of one kind. A series uses the
// languages and aspect ratios that are switched on.
class ScreenshotTakerMenu : public DeveloperMenu
{
public:
    using DeveloperMenu::DeveloperMenu;

    DebugRows Rows() override
    {
        using Taker = GameScreenshotTaker;
        // The prefixes distinguish languages from aspect ratios: "1_en" and "0_3:4".
        return Join(
            {
                Series("AllHeroes", &Taker::TakeHeroes),
                Series("AllChampions", &Taker::TakeChampions),
                Series("AllArtifacts", &Taker::TakeBattleRewards),
                Series("AllEvents", &Taker::TakeEvents),
                Series("AllEventPopups", &Taker::TakeEventPopups),
                Series("AllIslandsPopups", &Taker::TakeDungeonPopups),
                Series("FormationTooltip", &Taker::TakeFormationTooltips),
                Button("Take", [this] { return TakeScreenshot(/*forAllAspectRatios=*/false); }),
                Button("TakeForAllAspectRatios", [this] { return TakeScreenshot(/*forAllAspectRatios=*/true); }),
                Button("DeleteAll", [] { ScreenshotRepository::DeleteAllScreenshots(); }),
            },
            Options("1_", &ScreenshotArguments::Languages, &ScreenshotLanguage::LanguageCode),
            Options("0_", &ScreenshotArguments::AspectRatios, &ScreenshotAspectRatio::Name));
    }

private:
    Pictures& State() const { return LastingState<Pictures>(Context()); }

    // An option that is switched off and on again is used last.
    template<class Option>
    DebugRows Options(
        const std::string& prefix, std::vector<Option> ScreenshotArguments::*options, std::string Option::*name) const
    {
        const ScreenshotArguments all;
        std::vector<std::string> names;
        for (const Option& option : all.*options)
            names.push_back(prefix + option.*name);

        std::vector<Option>& selected = State().arguments.*options;
        const auto find = [&selected, prefix, name](const std::string& id)
        { return std::ranges::find(selected, id.substr(prefix.size()), name); };
        return EntryToggles(
            names, [&](const std::string& id) { return find(id) != selected.end(); },
            [&selected, find, all = all.*options, prefix, name](const std::string& id)
            {
                const auto place = find(id);
                if (place == selected.end())
                    selected.push_back(*std::ranges::find(all, id.substr(prefix.size()), name));
                else
                    selected.erase(place);
            });
    }

    using TakeAll = Task<> (GameScreenshotTaker::*)();
    DebugRow Series(std::string name, TakeAll takeAll)
    {
        return Button(std::move(name), [this, takeAll] { return TakeSeries(takeAll); });
    }

    Task<> TakeSeries(TakeAll takeAll)
    {
        const auto taker = std::make_shared<GameScreenshotTaker>(State().arguments, ScreenMachine(), Context());
        return TakePictures([taker, takeAll] { return (taker.get()->*takeAll)(); });
    }

    Task<> TakeScreenshot(bool forAllAspectRatios)
    {
        const auto taker = std::make_shared<ScreenshotTaker>();
        return TakePictures(
            [taker, forAllAspectRatios]
            {
                if (!forAllAspectRatios)
                    return taker->TakeScreenshotAsync();
                taker->AspectRatioSetter = NewAspectRatioSetter();
                return taker->TakeScreenshotAsync(ScreenshotArguments().AspectRatios);
            });
    }

    Task<> TakePictures(std::function<Task<>()> takePictures)
    {
        // Two series of pictures cannot be taken at once, because both change the screens.
        Require(!State().areBeingTaken, "Pictures are being taken already.");
        State().areBeingTaken = true;
        // If the task is cancelled, the menu may already be destroyed. So the lambda uses only the context.
        const Finally allowNextPictures(
            [&context = Context()] { LastingState<Pictures>(context).areBeingTaken = false; });
        co_await CloseMenu();
        co_await takePictures();
        Say("Pictures saved to " + ScreenshotRepository::DirectoryPath());
    }

    // The pictures must not show the menu.
    Task<> CloseMenu()
    {
        if (auto* const menu = dynamic_cast<DeveloperMenuStateController*>(ScreenMachine().CurrentState()))
            menu->PopState();
        do // At least one frame must be drawn without the menu.
            co_await NextFrame();
        while (!ScreenMachine().PendingTransitions().empty());
    }
};

DEVELOPER_MENU(ScreenshotTakerMenu)

}
