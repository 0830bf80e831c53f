#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenuFactory.h"

#include "Base/Format.h"
#include "Host/Log.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Catalogs/ScreenStatesCatalog.h"
#include "Tovrask.Bravadon.Config/Settings/GameConfig.h"
#include "Tovrask.Bravadon.Config/Settings/SettingsStateConfig.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenuStateController.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/Economy/FeaturedItem.h"
#include "Tovrask.Bravadon.Controllers/Onboarding/IntroCinematicStateController.h"
#include "Tovrask.Bravadon.Controllers/Onboarding/TutorialHeroSelectionStateController.h"
#include "Tovrask.Bravadon.Controllers/Screenshots/GameScreenshotTaker.h"
#include "Tovrask.Bravadon.Controllers/TokenShop/TokenShopStateController.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.ScreenStack/ScreenStackLogger.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

const Config::DeveloperConfig& FindDeveloperConfig(const Config::Catalogs& catalogs)
{
    const auto& screen = Need(catalogs.ScreenStatesCatalog->GetEntry("DeveloperMenuState"));
    return Need(As<const Config::DeveloperMenuStateConfig>(screen.assets.at(0))->developerConfig);
}

void LogLine(const std::string& line) { Host::WriteLog(Host::LogKind::Log, line); }

// Logs a line such as "SoftCurrency +53 = 553".
void LogPayment(const Logic::CurrencyChange& change, const Data::PlayerUserData& player)
{
    const char sign = change.Operation == Logic::CurrencyChangeOperation::Add ? '+' : '-';
    const std::string& id = change.Currency.Id();
    LogLine(Format("{0} {1}{2} = {3}", id, sign, change.Currency.Amount, Logic::GetCurrencyBalance(player, id)));
}

void ReopenWithNextFeaturedItem(TokenShopStateController& shop, const DeveloperMenuArgs& args)
{
    // ShowNextFeaturedItem throws if the shop has no featured item. The shop then opens again without a change.
    Guard([&] { ShowNextFeaturedItem(args.Context.Application); });
    const State newShop = NewTokenShopState(args.Context, shop.StateArgs);
    const bool canBeReplaced = &shop != args.ScreenMachine.RootState();
    if (canBeReplaced)
        shop.ReplaceState(newShop);
    else
        args.ScreenMachine.PresentState(newShop);
}

}

DeveloperMenuFactory::DeveloperMenuFactory(Context& context, ScreenStack::ScreenMachine& screenMachine)
    : args{context, screenMachine, FindDeveloperConfig(context.Application.Catalogs)},
      screenshotKeys(NewAspectRatioSetter())
{
    screenshotKeys.AspectRatios.emplace_back(90, 195); // the format of many phones
    ScreenStack::ScreenStackLogger::Register(LogLine);
    subscriptions.push_back(context.Application.Banker.OnCurrencyChange.Subscribe(
        [&context](const Logic::CurrencyChange& change) { LogPayment(change, *context.User.CurrentPlayer()); }));
    subscriptions.push_back(screenMachine.StackDelegates.Subscribe(this));
    subscriptions.push_back(
        debugMenus.OnFailed.Subscribe([&context](const std::exception_ptr& error) { ShowError(context, error); }));
}

DeveloperMenuFactory::~DeveloperMenuFactory()
{
    ScreenStack::ScreenStackLogger::Register(/*newListener=*/{});
    if (dbgCanvas)
        dbgCanvas->Destroy();
}

void DeveloperMenuFactory::OnCurrentStateWillChange(const ScreenStack::StateStack&, IStateBase* newState)
{
    if (!newState || screens.contains(newState))
        return;

    Screen& screen = screens[newState];
    screen.created = newState->OnCreated.Subscribe(this, &DeveloperMenuFactory::AfterStateCreated);
    screen.destroyed = newState->OnDestroyed.Subscribe(this, &DeveloperMenuFactory::AfterStateDestroyed);
}

void DeveloperMenuFactory::OnCurrentStateDidChange(const ScreenStack::StateStack&, IStateBase* newState)
{
    UpdateDebugCanvasStatus(newState);
}

// Creates each menu separately. If one fails, the others still appear.
void DeveloperMenuFactory::AfterStateCreated(IStateBase& state)
{
    const bool isDeveloperMenu = dynamic_cast<DeveloperMenuStateController*>(&state);
    for (const DeveloperMenuKind& kind : DeveloperMenuKinds())
    {
        // A menu without a screen of its own is created with the developer's screen.
        const bool belongsToState = kind.Screen ? *kind.Screen == typeid(state) : isDeveloperMenu;
        if (!belongsToState)
            continue;

        Guard(
            [&]
            {
                const auto menu = kind.Create(args, state);
                screens.at(&state).menus.push_back(menu);
                debugMenus.Add(menu);
            });
    }
}

void DeveloperMenuFactory::AfterStateDestroyed(IStateBase& state)
{
    const auto screen = screens.extract(&state);
    for (const auto& menu : screen.mapped().menus)
        debugMenus.Remove(menu);
}

void DeveloperMenuFactory::InstantiateDbgCanvas()
{
    const auto create = [this](const AssetReference& view, Host::ISceneObject* parent) -> Host::ISceneObject&
    { return assets.Load<AssetBundles::ViewTemplate>(view).Create(parent); };
    const Config::DeveloperConfig& config = args.DeveloperConfig;

    dbgCanvas = As<Views::DebugCanvasUiView>(&create(config.dbgCanvasPrefab, /*parent=*/nullptr));
    Host::SceneObject& safeArea = dbgCanvas->SafeArea();
    dbgButton = As<Views::DeveloperMenuButtonComponent>(&create(config.dbgEntryPointPrefab, &safeArea));
    subscriptions.push_back(dbgButton->OnClicked.Subscribe(this, &DeveloperMenuFactory::OnDebugClicked));
    create(config.dbgFpsPrefab, &safeArea);
    create(config.dbgProfilerStatsOverlayPrefab, &safeArea).SetActive(false);
}

void DeveloperMenuFactory::UpdateDebugCanvasStatus(IStateBase* state)
{
    constexpr int AboveScreen = 100;

    const auto* const screen = dynamic_cast<const StateControllerBase*>(state);
    if (!screen || !screen->BaseUiView())
        return;
    if (!dbgCanvas)
        InstantiateDbgCanvas();

    dbgCanvas->SetActive(!screen->HideDbgButton);
    // While a session is being recorded, the button only stops the recording.
    dbgButton->SetButtonLabel(RecordedSession::Stop ? "STOP" : screen->DbgButtonName);
    dbgCanvas->SetSortingOrder(screen->BaseUiView()->Canvas().SortingOrder() + AboveScreen);
}

// On some screens, the button is a shortcut. On all others, it opens the developer's screen.
void DeveloperMenuFactory::OnDebugClicked()
{
    IStateBase& current = Need(args.ScreenMachine.CurrentState());
    if (RecordedSession::Stop)
    {
        const std::function<void()> stopRecording = std::exchange(RecordedSession::Stop, nullptr);
        stopRecording();
        return UpdateDebugCanvasStatus(args.ScreenMachine.CurrentState()); // The button gets its usual text again.
    }
    if (auto* const cinematic = dynamic_cast<IntroCinematicStateController*>(&current))
        return cinematic->Skip();

    if (dynamic_cast<TutorialHeroSelectionStateController*>(&current))
    {
        Logic::DebugUserStateLoader(args.Context.Application, args.DeveloperConfig).SetStateAfterTutorial();
        return ContinueAsCurrentPlayer(args.Context, args.ScreenMachine);
    }
    if (auto* const shop = dynamic_cast<TokenShopStateController*>(&current))
        return ReopenWithNextFeaturedItem(*shop, args);

    current.PushState(std::make_shared<DeveloperMenuStateController>(args.Context));
}

}
