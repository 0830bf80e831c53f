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

// Lights up what the dialogs in a hero's details speak of, and points at what to do next.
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
    std::string TakeArtifactToExplain();         // The hero has just been allowed to carry it. Empty for none.
    bool ShowHint(bool mayPointAtUpgrade) const; // Answers whether it points at the upgrade.

private:
    std::string GetUnlockedArtifact() const; // By the level that the hero has now; empty for none.
    void Light(const QQuickItem& part) const;

    Context& context;
    ScreenStack::IStateBase& screen;
    Views::HeroDetailsStateUiView& uiView;
    const Logic::HeroDetailsStateModel& model;
    std::string artifactToExplain;
};

}
