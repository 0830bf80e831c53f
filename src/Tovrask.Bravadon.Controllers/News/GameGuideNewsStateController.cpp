#include "Tovrask.Bravadon.Controllers/News/GameGuideNewsStateController.h"

#include "Tovrask.Bravadon.Config/News/NewsStateConfigs.h"
#include "Tovrask.Bravadon.Controllers/Connection/ConnectionScreens.h"
#include "Tovrask.Bravadon.Controllers/Navigation/CurrencyStatusController.h"
#include "Tovrask.Bravadon.Controllers/Tooltips/TooltipCreator.h"
#include "Tovrask.Bravadon.Data/News/NewsData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/News/NewsContentProvider.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

constexpr int FetchTimeoutSeconds = 5;

Ref<Logic::NewsMetadata> TryGetGuide(const Context& context)
{
    return context.Application.NewsContentProvider.GetNewsByTag(Logic::NewsMetadataPayload::GameGuideSlug);
}

Task<Logic::LoaderResult> FetchGuide(Context* context)
{
    co_await context->Application.NewsContentProvider.FetchAsync(FetchTimeoutSeconds);
    co_return TryGetGuide(*context) ? Logic::LoaderResult::Succeeded : Logic::LoaderResult::Failed;
}

}

GameGuideNewsStateController::GameGuideNewsStateController(StandaloneNewsStateArgs args, Controllers::Context& context)
    : BaseStandaloneNewsStateController(std::move(args), context, "GameGuideNewsState"),
      // This is decided before OnCreate, because OnCreate marks the guide as displayed.
      shouldShowIntroAnimation(
          !context.User.CurrentPlayer()->News->DisplayedStartupNews.Contains(StateArgs.ContentMetadata->Id))
{
}

void GameGuideNewsStateController::OnCloseButtonClicked()
{
    if (!shouldShowIntroAnimation)
        return BaseStandaloneNewsStateController::OnCloseButtonClicked();
    ReplaceState(NewGameGuideIntroState(Context()));
}

void GameGuideNewsStateController::OnBackButtonPressed()
{
    shouldShowIntroAnimation ? OnCloseButtonClicked() : BaseStandaloneNewsStateController::OnBackButtonPressed();
}

GameGuideIntroStateController::GameGuideIntroStateController(Controllers::Context& context)
    : StateController(context, "GameGuideIntroState", ScreenType::Transparent)
{
}

void GameGuideIntroStateController::OnCreate()
{
    StateController::OnCreate();
    Listen(UiView().OnTransitionEnd, [this] { OpenTooltip(); });
    OptionsButton().DisableNotifications(); // Other notifications would distract from the hint at this button.
    UiView().PlayTransition();
}

void GameGuideIntroStateController::OnDestroy()
{
    OptionsButton().EnableNotifications();
    StateController::OnDestroy();
}

Views::NotificationButtonUiView& GameGuideIntroStateController::OptionsButton() const
{
    return Need(Context().CurrencyStatusController).UiView().OptionsButton();
}

void GameGuideIntroStateController::OpenTooltip()
{
    // The view shows a bright copy over the real options button. The tooltip points at this copy.
    UiView().SetOptionsButton(OptionsButton());
    const AssetReference& bubble = GetStateAsset<Config::GameGuideIntroStateConfig>().tooltipUiView;
    Tooltip().PresentGameGuideIntroTooltip(
        {&UiView().OptionsButton(), UiView().TooltipSettings(), bubble}, [this] { PopState(); });
}

State NewGameGuideNewsState(Context& context)
{
    const Ref<Logic::NewsMetadata> guide = TryGetGuide(context);
    if (!guide)
        throw InvalidOperationException("There is no news with game guide tag!");
    return std::make_shared<GameGuideNewsStateController>(
        StandaloneNewsStateArgs{.ContentMetadata = guide, .ShowTitle = false}, context);
}

State NewGameGuideOrLoadingState(Context& context, ScreenStack::ScreenMachine& screenMachine)
{
    if (TryGetGuide(context))
        return NewGameGuideNewsState(context);
    return NewLoadingState(context,
        {.AsyncLoader = [&context] { return FetchGuide(&context); },
            .LoaderName = "GameGuide",
            .OnAbortRetry = [&screenMachine] { screenMachine.PopToRoot(); },
            .NextState = [&context] { return NewGameGuideNewsState(context); }});
}

State NewGameGuideIntroState(Context& context) { return std::make_shared<GameGuideIntroStateController>(context); }

}
