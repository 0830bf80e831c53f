#include "Tovrask.Bravadon.Controllers/Screenshots/GameScreenshotTaker.h"

#include "Host.Qt/Scene/SimulatedSafeArea.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Dungeons/DungeonIslandsCatalog.h"
#include "Tovrask.Bravadon.Controllers/Characters/CharacterScreens.h"
#include "Tovrask.Bravadon.Controllers/Dungeons/DungeonScreens.h"
#include "Tovrask.Bravadon.Controllers/Events/EventsScreens.h"
#include "Tovrask.Bravadon.Controllers/Rewards/RewardScreens.h"
#include "Tovrask.Bravadon.Controllers/Screenshots/StagedEvents.h"
#include "Tovrask.Bravadon.Controllers/Tooltips/TooltipCreator.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/ArmyPlacementController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentStateController.h"
#include "Tovrask.Bravadon.Data/Dungeons/DungeonEventData.h"
#include "Tovrask.Bravadon.Data/Events/EventsData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentModifierData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/Screenshots/ScreenshotModels.h"
#include "Tovrask.Localization/LanguageCodes.h"
#include "Tovrask.Localization/Localizer.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

using Host::SimulatedSafeArea;
using ScreenshotTools::ScreenshotAspectRatio;
using ScreenshotTools::ScreenshotLanguage;

namespace
{

constexpr int HighestLevel = 15;
const TimeSpan LongestEntrance = TimeSpan::FromSeconds(30);
// the wait before a screenshot, until all rewards and figures have appeared
const TimeSpan TimeToComeToRest = TimeSpan::FromSeconds(1.5);

class AspectRatioSetter : public ScreenshotTools::IAspectRatioSetter
{
public:
    std::optional<ScreenshotAspectRatio> GetCurrentAspectRatio() const override
    {
        const SimulatedSafeArea* current = SimulatedSafeArea::Current();
        return current ? std::optional(ScreenshotAspectRatio(current->RatioX, current->RatioY)) : std::nullopt;
    }

    void SetCurrentAspectRatio(const std::optional<ScreenshotAspectRatio>& aspectRatio) override
    {
        // The simulated device is static, because the device may still be in use after this object is destroyed.
        static std::optional<SimulatedSafeArea> device;
        SimulatedSafeArea::SetCurrent(nullptr); // The old device must not be in use when it is destroyed.
        device.reset();
        if (!aspectRatio)
            return;

        device.emplace(aspectRatio->X, aspectRatio->Y);
        SimulatedSafeArea::SetCurrent(&*device);
    }
};

class LanguageSetter : public ScreenshotTools::ILanguageSetter
{
public:
    ScreenshotLanguage GetCurrentLanguage() const override { return {Localizer::Instance().Language()}; }
    void SetCurrentLanguage(const ScreenshotLanguage& language) override
    {
        Localizer::Instance().ChangeLanguage(language.LanguageCode);
    }
};

// Turns off saving, because the screenshots need temporary changes to the player's data. Returns a function that turns
// saving on again.
std::function<void()> SuspendSaving(const Ref<Data::PlayerUserData>& player)
{
    return [player, wasTemporary = std::exchange(player->IsTemporary, true)] { player->IsTemporary = wasTemporary; };
}

// Replaces the player's events with a copy, which can be changed for the screenshots and is never saved. Returns a
// function that restores the real events.
std::function<void()> ReplaceEventsWithCopy(const Ref<Data::PlayerUserData>& player)
{
    const auto resumeSaving = SuspendSaving(player);
    const auto realEvents = player->Events;
    player->Events = Clone(realEvents);
    return [player, realEvents, resumeSaving]
    {
        player->Events = realEvents;
        resumeSaving();
    };
}

// Returns a function that restores the current language.
std::function<void()> RememberLanguage(const std::shared_ptr<ScreenshotTools::ILanguageSetter>& setter)
{
    return [setter, before = setter->GetCurrentLanguage()] { Guard([&] { setter->SetCurrentLanguage(before); }); };
}

}

std::shared_ptr<ScreenshotTools::IAspectRatioSetter> NewAspectRatioSetter()
{
    return std::make_shared<AspectRatioSetter>();
}

ScreenshotArguments::ScreenshotArguments()
{
    for (const std::string_view code : Localization::LanguageCodes::Supported)
        Languages.push_back({std::string(code)});
    for (const SimulatedSafeArea& device : SimulatedSafeArea::All())
        AspectRatios.emplace_back(device.RatioX, device.RatioY);
}

GameScreenshotTaker::GameScreenshotTaker(
    ScreenshotArguments arguments, ScreenStack::ScreenMachine& screenMachine, Controllers::Context& context)
    : arguments(std::move(arguments)), screenMachine(screenMachine), context(context)
{
    screenshotTaker.AspectRatioSetter = NewAspectRatioSetter();
    screenshotTaker.LanguageSetter = std::make_shared<LanguageSetter>();
}

Task<> GameScreenshotTaker::TakeHeroes()
{
    co_await TakeCharacters(
        Logic::NewHeroScreenshotModel(*context.User.CurrentPlayer(), *context.Application.Catalogs.HeroesCatalog),
        [this](const std::string& id, int /*level*/)
        { return NewHeroDetailsState(context, {.HeroId = id, .CanPlayEnterAnimation = false}); });
}

Task<> GameScreenshotTaker::TakeChampions()
{
    co_await TakeCharacters(Logic::NewChampionScreenshotModel(
                                *context.User.CurrentPlayer(), *context.Application.Catalogs.ChampionsCatalog),
        [this](const std::string& id, int level)
        {
            ChampionDetailsStateArgs args{
                .ChampionId = id,
                .ChampionLevel = level,
                .Champions = GetChampions(),
                .CanUpgradeChampion = true,
                .UseButtonEnabled = true,
            };
            return NewChampionDetailsState(context, std::move(args));
        });
}

Task<> GameScreenshotTaker::TakeCharacters(std::shared_ptr<Logic::ICharacterScreenshotModel> model,
    std::function<State(const std::string& id, int level)> newScreen)
{
    const Ref<Data::PlayerUserData> player = context.User.CurrentPlayer(); // the player that the model changes
    for (const std::string& id : model->AllCharacters())
    {
        model->ObtainCharacter(id);
        for (int level = model->GetCharacterLevel(id); level <= HighestLevel; ++level)
        {
            model->SetCharacterLevel(id, level);
            const NewScreen showLevel = [&newScreen, id, level] { return newScreen(id, level); };
            co_await TakeInAllLanguages(showLevel, Format("{0}-level{1:D2}", id, level));
            if (context.User.CurrentPlayer() != player)
                throw InvalidOperationException("No more pictures are taken, because another player was loaded.");
        }
    }
}

Task<> GameScreenshotTaker::TakeBattleRewards()
{
    if (!FindBoard())
        throw NotSupportedException("You can only take screenshots of battle rewards inside the tournament");

    const Finally resumeSaving(SuspendSaving(context.User.CurrentPlayer()));
    const Logic::ArtifactBattleRewardScreenshotModel model(
        context.User.CurrentPlayer()->Army, *context.Application.Catalogs.ArtifactsCatalog);
    // If a reward screen cannot open, its locked rewards are still unused. They must not appear after the next battle.
    const Finally clearLockedRewards([] { Data::LockedRewardData::Rewards.clear(); });
    for (const Logic::RewardGroup& group : model.RewardGroups)
    {
        const NewScreen newScreen = [this, &group]
        {
            const TournamentStateController& board = Need(FindBoard()); // throws if the player has left the board
            Data::LockedRewardData::Rewards = group.Rewards; // The next reward screen offers exactly these rewards.
            return NewBattleRewardState(context,
                {
                    .SimulationController = board.SimulationController(),
                    .PlayerSynergies = &board.ArmyPlacement().PlayerSynergies(),
                    .PlayerArtifacts = &board.ArmyPlacement().PlayerArtifacts(),
                    .OnRewardClaimed = [] {}, // Nothing is claimed.
                });
        };
        co_await TakeInAllLanguages(newScreen, "artifacts-" + group.RewardIdsAsString());
    }
}

Task<> GameScreenshotTaker::TakeEvents()
{
    const Ref<Data::PlayerUserData> player = context.User.CurrentPlayer();
    const Finally restoreEvents(ReplaceEventsWithCopy(player));
    using enum Data::EventState;
    for (const Data::EventState state : std::array{Upcoming, Active, Completed, InProgress})
    {
        for (const Ref<Data::EventData>& event : player->Events->DailyEvents)
            StageEvent(*event, state, *player);
        co_await TakeInAllLanguages([this] { return NewEventsState(context); }, Format("{0}Event", NameOfValue(state)));
    }
}

Task<> GameScreenshotTaker::TakeEventPopups()
{
    for (const Ref<Data::EventData>& event : NewStagedEvents(context))
    {
        const auto& modifiers = event->TournamentParameters->Modifiers; // Staged events have at most one modifier.
        const std::string modifier = modifiers.empty() ? "" : modifiers[0]->Id;
        const std::string fileNamePrefix =
            Format("{0}EventPopup{1}{2}", event->EventCreativeId, NameOfValue(event->State), modifier);
        const NewScreen newScreen = [this, event]
        { return NewEventsPopupState(context, {.SelectedEventData = event}); };
        co_await TakeInAllLanguages(newScreen, fileNamePrefix);
    }
}

Task<> GameScreenshotTaker::TakeDungeonPopups()
{
    const Ref<Data::PlayerUserData> player = context.User.CurrentPlayer();
    const Finally restoreEvents(ReplaceEventsWithCopy(player));
    player->Events->DungeonEvent = New<Data::DungeonEventData>(); // The popup cannot be opened without a dungeon.
    player->Events->DungeonEvent->Map = New<Data::DungeonMapData>();
    for (const Config::DungeonIslandCatalogEntry* island : context.Application.Catalogs.DungeonIslandsCatalog->entries)
    {
        const Ref<Data::DungeonNodeData> node = NewStagedNode(*island);
        const NewScreen newScreen = [this, node]
        {
            return NewDungeonBattlePopupState(context,
                {.DungeonNodeData = node, .BattleDataParameters = node->TournamentParameters, .Playable = true});
        };
        co_await TakeInAllLanguages(newScreen, "DungeonBattlePopup" + island->id);
    }
}

Task<> GameScreenshotTaker::TakeFormationTooltips()
{
    TournamentStateController* const board = FindBoard();
    if (!board)
        co_return; // Only the board shows formations.

    const Finally restoreLanguage(RememberLanguage(screenshotTaker.LanguageSetter));
    const Finally resetAspectRatio([setter = screenshotTaker.AspectRatioSetter] { setter->SetCurrentAspectRatio({}); });
    for (const ScreenshotLanguage& language : arguments.Languages)
    {
        screenshotTaker.LanguageSetter->SetCurrentLanguage(language);
        for (const ScreenshotAspectRatio& aspectRatio : arguments.AspectRatios)
        {
            const bool isTaken = co_await TryTakeFormationTooltip(board, aspectRatio);
            if (!isTaken)
                co_return; // The player has left the board.
        }
    }
    screenMachine.PopToRoot(); // closes the last tooltip; the board is the root
}

Task<bool> GameScreenshotTaker::TryTakeFormationTooltip(
    TournamentStateController* board, ScreenshotAspectRatio aspectRatio)
{
    screenMachine.PopToRoot(); // closes the previous tooltip
    co_await WaitForScreens();
    screenshotTaker.AspectRatioSetter->SetCurrentAspectRatio(aspectRatio);
    co_await NextFrame();
    if (FindBoard() != board)
        co_return false;

    const auto& view = board->UiView();
    TooltipCreator(context, screenMachine, *board)
        .PresentFormationsTooltip({&view.DecksUiView(), view.FormationsTooltipSettings()});
    co_await WaitForScreens();
    co_await screenshotTaker.TakeScreenshotAsync();
    co_return true;
}

Task<> GameScreenshotTaker::TakeInAllLanguages(NewScreen newScreen, std::string fileNamePrefix)
{
    const Finally restoreLanguage(RememberLanguage(screenshotTaker.LanguageSetter));
    for (const ScreenshotLanguage& language : arguments.Languages)
    {
        screenshotTaker.LanguageSetter->SetCurrentLanguage(language);
        co_await ShowAndTake(newScreen(), fileNamePrefix);
    }
}

Task<> GameScreenshotTaker::ShowAndTake(State screen, std::string fileNamePrefix)
{
    const TaskSource<> opening;
    const TaskSource<> closing;
    screen->OnTransitionInComplete.Add([opening] { opening.SetResult(); });
    screen->OnDestroyed.Add(
        [opening, closing]
        {
            opening.Cancel(); // If the screen closes before it has opened, the wait below ends with an exception.
            closing.SetResult();
        });
    if (auto* const controller = dynamic_cast<StateControllerBase*>(screen.get()))
        controller->HideDbgButton = true;

    co_await WaitForScreens();
    Need(screenMachine.CurrentState()).PushState(screen);
    co_await WithTimeout(opening.GetTask(), LongestEntrance);
    co_await Delay(TimeToComeToRest);
    co_await screenshotTaker.TakeScreenshotAsync(arguments.AspectRatios, fileNamePrefix);
    if (screenMachine.Stack().Contains(screen.get())) // The player may have closed the screen.
    {
        screen->PopState();
        co_await closing.GetTask();
    }
    co_await NextFrame(); // The screen machine releases the closed screen in the next frame.
}

Task<> GameScreenshotTaker::WaitForScreens()
{
    do
        co_await NextFrame();
    while (!screenMachine.PendingTransitions().empty());
}

// Returns the champions that the details screen can page through.
std::vector<Data::ChampionPanelData> GameScreenshotTaker::GetChampions() const
{
    const TournamentStateController* const board = FindBoard();
    return board ? board->ArmyPlacement().ChampionPanel().Champions() : std::vector<Data::ChampionPanelData>();
}

TournamentStateController* GameScreenshotTaker::FindBoard() const
{
    return dynamic_cast<TournamentStateController*>(screenMachine.RootState());
}

}
