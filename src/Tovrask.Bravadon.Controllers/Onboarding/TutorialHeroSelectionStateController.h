#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Views/Onboarding/TutorialHeroSelectionStateUiView.h"
#include "Tovrask.ScreenStack/Locker.h"

namespace Tovrask::Bravadon::Config
{
struct HeroCatalogEntry;
}

namespace Tovrask::Bravadon::Controllers
{

class TutorialHeroSelectionStateController : public StateController<Views::TutorialHeroSelectionStateUiView>
{
public:
    explicit TutorialHeroSelectionStateController(Controllers::Context& context);

    Event<const Config::HeroCatalogEntry*> OnHeroSelection;

protected:
    void OnCreate() override;
    void OnDestroy() override;

private:
    const Config::HeroCatalogEntry& GetHero(int number) const;
    void ShowHero(int number);
    void ChooseHero(int number);

    ScreenStack::LockHandle heroSelectedAnimationLock;
};

}
