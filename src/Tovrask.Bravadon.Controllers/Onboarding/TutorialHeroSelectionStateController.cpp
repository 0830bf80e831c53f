#include "Tovrask.Bravadon.Controllers/Onboarding/TutorialHeroSelectionStateController.h"

#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Onboarding/PrologueConfig.h"
#include "Tovrask.Bravadon.Config/Onboarding/TutorialHeroSelectionStateConfig.h"
#include "Tovrask.Bravadon.Controllers/Onboarding/OnboardingScreens.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentScreens.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Onboarding/TutorialHeroSelectionStateModel.h"
#include "Tovrask.Localization/Localizer.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

TutorialHeroSelectionStateController::TutorialHeroSelectionStateController(Controllers::Context& context)
    : StateController(context, "TutorialHeroSelectionState", ScreenType::Opaque)
{
    DbgButtonName = "SKIP TUTORIAL";
}

void TutorialHeroSelectionStateController::OnCreate()
{
    StateController::OnCreate();
    // The game uses this quality until the frame rate has been measured.
    Logic::TutorialHeroSelectionStateModel(Context().User, Context().Application).SetDefaultQualitySettings();
    ShowHero(1);
    ShowHero(2);
    Listen(UiView().OnHeroButtonClicked, &TutorialHeroSelectionStateController::ChooseHero);
    Listen(UiView().OnSceneTransitionCompleted,
        [this]
        {
            StopListening(); // From now on, no other hero can be chosen.
            Machine().PresentState(NewTournamentState(Context()));
            heroSelectedAnimationLock.Unlock();
        });
}

void TutorialHeroSelectionStateController::OnDestroy()
{
    StateController::OnDestroy();
    heroSelectedAnimationLock.Unlock();
}

const Config::HeroCatalogEntry& TutorialHeroSelectionStateController::GetHero(int number) const
{
    const auto& config = GetStateAsset<Config::TutorialHeroSelectionStateConfig>();
    return Need(number == 1 ? config.heroChoiceOne : config.heroChoiceTwo);
}

void TutorialHeroSelectionStateController::ShowHero(int number)
{
    const Config::HeroCatalogEntry& hero = GetHero(number);
    UiView().Choice(number).ShowHero(hero.id, Localizer::Instance().GetText(hero.heroNameKey));
}

void TutorialHeroSelectionStateController::ChooseHero(int number)
{
    heroSelectedAnimationLock = Machine().TouchLocker.Lock(); // until OnSceneTransitionCompleted
    const Config::HeroCatalogEntry& hero = GetHero(number);
    OnHeroSelection.Raise(&hero);
    Logic::TutorialHeroSelectionStateModel(Context().User, Context().Application).InitializeTutorial(hero);
}

State NewTutorialState(Context& context)
{
    const Config::PrologueConfig& prologue = context.Application.Configurations.PrologueConfig;
    if (prologue.showHeroSelection)
        return std::make_shared<TutorialHeroSelectionStateController>(context);

    Logic::TutorialHeroSelectionStateModel(context.User, context.Application)
        .InitializeTutorial(Need(prologue.startingHero));
    return NewTournamentState(context);
}

}
