#pragma once

#include <string>

class QQuickItem;

namespace Tovrask::Bravadon::Logic
{
class HeroDetailsStateModel;
}

namespace Tovrask::ScreenStack
{
class IStateBase;
}

namespace Tovrask::Bravadon::Views
{
class HeroDetailsStateUiView;
}

namespace Tovrask::Bravadon::Controllers
{

struct Context;

// Highlights the parts of a hero's details that the dialogs explain. A hand points at the next button to tap.
class HeroDetailsTutorial
{
public:
    HeroDetailsTutorial(Context& context, ScreenStack::IStateBase& screen, Views::HeroDetailsStateUiView& uiView,
        const Logic::HeroDetailsStateModel& model)
        : context(context), screen(screen), uiView(uiView), model(model)
    {
    }

    void OnShowDialog() const;
    void OnUpgraded();
    std::string TakeArtifactToExplain(); // the artifact that the hero has just unlocked, or empty
    bool ShowHint(bool mayPointAtUpgrade) const;

private:
    std::string GetUnlockedArtifact() const; // the artifact that the hero's current level unlocks, or empty
    void ShowSpotlightOn(const QQuickItem& part) const;

    Context& context;
    ScreenStack::IStateBase& screen;
    Views::HeroDetailsStateUiView& uiView;
    const Logic::HeroDetailsStateModel& model;
    std::string artifactToExplain;
};

}
