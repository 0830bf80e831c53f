#pragma once

#include "Tovrask.Bravadon.Controllers/Characters/CharacterScreens.h"
#include "Tovrask.Bravadon.Controllers/Onboarding/HeroDetailsTutorial.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Logic/Characters/HeroDetailsStateModel.h"
#include "Tovrask.Bravadon.Views/Characters/HeroDetailsStateUiView.h"
#include "Tovrask.ScreenStack/Locker.h"

namespace Tovrask::Bravadon::Controllers
{

// Shows what a hero can do. The player may raise its level, and choose the hero that leads the army.
class HeroDetailsStateController : public StateController<Views::HeroDetailsStateUiView>
{
public:
    HeroDetailsStateController(HeroDetailsStateArgs args, Controllers::Context& context);

    Event<> OnUpgradeHintPlayed;

    // The arguments, including the flags that PresentInOpponentMode and PresentInFeatureShopMode set.
    const HeroDetailsStateArgs StateArgs;
    Logic::HeroDetailsStateModel& Model() { return *model; }

    std::optional<Data::CurrencyStatusSettings> CurrencyStatusSettings() override;

protected:
    void OnCreate() override;
    void OnDestroy() override;
    void OnBringToFront() override;
    void OnIdle() override;

private:
    void ListenToView();
    void ApplyLayout();
    void PresentAsNew();
    void PlayRarityTimeline(Views::NewHeroCardPresentationUiView& presentation);
    void EnqueueIntroDialog() const;

    void ShowHero();
    void ShowLevel();
    void ShowArtifacts();
    void ShowButtons();
    void ShowHeroes();
    void ShowHint();

    void SwitchHero(const std::string& heroId);
    void Upgrade();
    void OfferCards();
    void Select();

    void ExplainPassiveAbility();
    void ExplainTriggeredAbility();
    void ExplainArtifact(const std::string& artifactId, Host::SceneObject* picture);

    std::optional<Logic::HeroDetailsStateModel> model;
    std::optional<HeroDetailsTutorial> tutorial;
    ScreenStack::LockHandle touchLock;
    Views::NewHeroCardPresentationUiView* revealedCard = nullptr; // null until the card of a new hero has turned
    Data::HeroInfoViewData info; // the hero on the card; the card is updated later than the model's hero
};

}
