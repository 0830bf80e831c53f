#pragma once

#include "Tovrask.Bravadon.Controllers/News/NewsStateController.h"
#include "Tovrask.Bravadon.Views/Controls/NotificationButtonUiView.h"
#include "Tovrask.Bravadon.Views/News/GameGuideIntroStateUiView.h"

namespace Tovrask::Bravadon::Controllers
{

class GameGuideNewsStateController : public BaseStandaloneNewsStateController
{
public:
    GameGuideNewsStateController(StandaloneNewsStateArgs args, Controllers::Context& context);

protected:
    void OnCloseButtonClicked() override;
    void OnBackButtonPressed() override;

private:
    const bool shouldShowIntroAnimation; // true if the player reads the guide for the first time
};

// Points at the options button, because the options menu contains the guide.
class GameGuideIntroStateController : public StateController<Views::GameGuideIntroStateUiView>
{
public:
    explicit GameGuideIntroStateController(Controllers::Context& context);

protected:
    void OnCreate() override;
    void OnDestroy() override;
    void OnBackButtonPressed() override {}

private:
    Views::NotificationButtonUiView& OptionsButton() const;
    void OpenTooltip();
};

}
