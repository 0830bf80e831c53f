#pragma once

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
    void OnUpgraded() const;
    bool ShowHint(bool mayPointAtUpgrade) const; // Answers whether it points at the upgrade.

private:
    bool HasJustUnlockedArtifact() const;
    void Light(const QQuickItem& part) const;

    Context& context;
    ScreenStack::IStateBase& screen;
    Views::HeroDetailsStateUiView& uiView;
    const Logic::HeroDetailsStateModel& model;
};

}
