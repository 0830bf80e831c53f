#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"

#include "Base/Random.h"
#include "Host.Qt/Testing/FakeWebView.h"
#include "Host.Qt/Testing/Reach.h"
#include "Host/BuildSettings.h"
#include "LocalDevice/Surroundings.h"
#include "LocalServer/Configuration/ConfigurationRoutes.h"
#include "LocalServer/GameServer.h"
#include "LocalServer/News/NewsRoutes.h"
#include "LocalServer/Testing/DirectHttp.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.Config/AssetKinds.h"
#include "Tovrask.Bravadon.Controllers/Navigation/NavigationController.h"
#include "Tovrask.Bravadon.Controllers/Startup/StartupStateController.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/TokenShop/TokenShopData.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Testing/PlayedPrologue.h"
#include "Tovrask.Bravadon.Views/Battles/BattleStateUiView.h"
#include "Tovrask.Bravadon.Views/Controls/BravadonInputFieldComponent.h"
#include "Tovrask.Bravadon.Views/Home/HomeStateUiView.h"
#include "Tovrask.Bravadon.Views/Tournaments/TournamentStateUiView.h"
#include "Tovrask.Plinthor/ErrorReporting/ExceptionHandler.h"

namespace Tovrask::Bravadon::Game
{

using Host::Testing::MemoryFiles;
using LocalServer::Testing::DirectHttp;

namespace
{

constexpr double FrameSeconds = 0.1; // duration of each frame while waiting
constexpr int FramesOfWaiting = 2000;
constexpr int FramesBeforeTap = 300;
constexpr int FramesBeforeRest = 50; // A limit is needed because battles never come to rest.

const DateTime FirstDate(2030, 1, 15, 12, 0, 0, DateTimeKind::Utc);
constexpr const char* ClockFile = "clock"; // contains the milliseconds since FirstDate; written even to a full disk

int64_t ReadClock(const MemoryFiles& files) { return std::atoll(files.TryRead(ClockFile).value_or("").c_str()); }

void AddActiveObjects(QQuickItem& item, std::vector<Host::ISceneObject*>& all)
{
    if (auto* object = qobject_cast<Host::SceneObject*>(&item))
    {
        if (!object->IsActiveInHierarchy())
            return;
        all.push_back(object);
    }
    for (QQuickItem* child : item.childItems())
        AddActiveObjects(*child, all);
}

// Reports an error if a button takes currency but is not marked as costly. Only a costly button protects players from
// accidental taps.
void ReportPayment(const Logic::CurrencyChange& change)
{
    const std::string& id = change.Currency.Id();
    if (change.Operation == Logic::CurrencyChangeOperation::Subtract && change.Currency.Amount > 0 &&
        (id == "PremiumCurrency" || id == "SoftCurrency" || id == "TokenCurrency"))
        Report(std::make_exception_ptr(
            InvalidOperationException("A button took " + id + ", but is not marked as costly.")));
}

template<class View>
View& WaitForView(PlayedGame& game)
{
    game.WaitUntil([&] { return game.IsReady() && game.Find<View>(); }, NameOf(typeid(View)));
    return *game.Find<View>();
}

}

struct PlayedGame::Run
{
    ~Run()
    {
        EndGame();
        DateTime::SetClock({});
    }

    void EndGame()
    {
        scene.reset();
        exceptionHandler.reset();
        surroundings.reset();
    }

    std::atomic<int64_t> milliseconds = 0; // atomic, because worker threads read the date, too
    double secondsCounted = 0;             // the frame time up to which `milliseconds` has been counted
    Subscription frames;
    bool wantsToQuit = false;

    std::optional<LocalServer::GameServer> ownServer;
    LocalServer::GameServer* server = nullptr;
    std::optional<LocalDevice::Surroundings> surroundings;
    std::optional<Plinthor::ExceptionHandler> exceptionHandler;
    std::optional<MainScene> scene;
};

PlayedGame::PlayedGame(const MemoryFiles& filesOfEarlierRun, const PlayOptions& options)
    : test(std::make_unique<DirectHttp>()),
      packed(QCoreApplication::applicationDirPath().toStdString() + "/assets"),
      resources(test.bundles, packed, Config::AssetKinds()),
      run(std::make_unique<Run>())
{
    test.SetDrawing(options.draws);
    test.Resize(options.windowSize);
    Files() = filesOfEarlierRun;
    Host::BuildSettings::SetCurrent(Host::BuildSettings::FromJson(packed.Read(Host::BuildSettings::FileName)));

    run->milliseconds = ReadClock(Files());
    run->secondsCounted = test.frames.Current().realTime;
    DateTime::SetClock([this] { return FirstDate + TimeSpan::FromMilliseconds(run->milliseconds); });
    Random::SetSeed(options.seed + run->milliseconds); // A later run must not create the same random ids again.
    run->frames = test.frames.During(Host::FrameStage::Input)
                      .Subscribe(
                          [this](const Host::Frame& frame)
                          {
                              // Waits for worker threads, so that their results always arrive in this frame.
                              Details::WaitForWorkers();
                              const double seconds = std::round((frame.realTime - run->secondsCounted) * 1000) / 1000;
                              run->secondsCounted += seconds;
                              PassTime(TimeSpan::FromSeconds(seconds));
                          });

    run->server =
        options.server ? options.server : &run->ownServer.emplace(Files(), LocalServer::GameServer::PackedContent);
    Server().Feature<LocalServer::NewsRoutes>().hasNews = options.hasPopups;
    Server().Feature<LocalServer::ConfigurationRoutes>().configuration->ApplicationConfiguration->RateThisAppOverride =
        options.hasPopups;
    Http().Connect(Server());
    Host::WebViewComponent::SetFactory([] { return std::make_unique<Host::Testing::FakeWebView>("tkReady true"); });
    run->surroundings.emplace(test.platform, Server().address, options.link);
    run->surroundings->Device().Add("applicationQuit", [this] { run->wantsToQuit = true; });
    run->exceptionHandler.emplace();
    run->scene.emplace(test.platform, "en");
    run->scene->ShowFirstScreen(options.replay);
    if (!options.hasPopups)
    {
        As<Controllers::StartupStateController>(run->scene->ScreenMachine().CurrentState())
            ->OnPlayerLoaded.Add([](Controllers::Context& context)
                { context.User.CurrentPlayer()->TokenShopData->WasTokenRefreshedPopupShown = true; });
    }
    if (!options.playsPrologue)
    {
        As<Controllers::StartupStateController>(run->scene->ScreenMachine().CurrentState())
            ->OnPlayerLoaded.Add([](Controllers::Context& context)
                { Logic::FinishPrologue(context.Application, *context.User.CurrentPlayer()); });
    }
}

PlayedGame::~PlayedGame()
{
    run->EndGame(); // The game needs its clock until it has ended.
}

MainScene& PlayedGame::Scene() const { return run->scene.value(); }

ScreenStack::ScreenMachine& PlayedGame::Machine() const { return Scene().ScreenMachine(); }

Controllers::Context& PlayedGame::Context() const { return Scene().Context(); }

Data::PlayerUserData& PlayedGame::Player() const { return *Context().User.CurrentPlayer(); }

LocalServer::GameServer& PlayedGame::Server() const { return *run->server; }

DirectHttp& PlayedGame::Http() const { return static_cast<DirectHttp&>(*test.platform.http); }

bool PlayedGame::Shows(std::string_view text) const
{
    return std::ranges::any_of(
        FindAll<Host::TextComponent>(), [text](const auto* label) { return label->Text() == text; });
}

void PlayedGame::Step(double seconds) { test.StepFor(seconds); }

void PlayedGame::Pass(double seconds, double frameSeconds)
{
    for (int frame = 0; frame < seconds / frameSeconds; frame++)
        Step(frameSeconds);
}

void PlayedGame::PassTime(TimeSpan time)
{
    run->milliseconds += std::llround(time.TotalMilliseconds());
    Files().files[ClockFile] = std::to_string(run->milliseconds);
}

void PlayedGame::PassTime(MemoryFiles& files, TimeSpan time)
{
    files.files[ClockFile] = std::to_string(ReadClock(files) + std::llround(time.TotalMilliseconds()));
}

bool PlayedGame::IsReady() const { return Machine().PendingTransitions().empty() && !test.input.IsTouchLocked(); }

// Runs one frame first, so that the last action can take effect.
void PlayedGame::WaitUntil(const std::function<bool()>& isDone, std::string_view what)
{
    test.Step();
    for (int frame = 0; !isDone(); frame++)
    {
        if (frame == FramesOfWaiting)
            throw TimeoutException(
                "Timeout while waiting for " + std::string(what) + ". Screens: " + Machine().Stack().GetDescription());
        Step(FrameSeconds);
    }
    test.LayOut();
}

void PlayedGame::WaitUntilReady()
{
    WaitUntil([this] { return IsReady(); }, "a screen that is ready");
}

void PlayedGame::WaitUntilAtRest()
{
    const auto isUnderWay = [](const Host::Director* timeline)
    {
        return timeline->IsPlaying() && timeline->endMode != Host::Director::Loop &&
               timeline->Time() < timeline->Duration();
    };
    WaitUntilReady();
    for (int frame = 0; frame < FramesBeforeRest && std::ranges::any_of(FindAll<Host::Director>(), isUnderWay); frame++)
        Step(FrameSeconds);
    WaitUntilReady();
}

Views::HomeStateUiView& PlayedGame::WaitForHome() { return WaitForView<Views::HomeStateUiView>(*this); }

Views::TournamentStateUiView& PlayedGame::WaitForBoard() { return WaitForView<Views::TournamentStateUiView>(*this); }

Views::BattleStateUiView& PlayedGame::WaitForBattle() { return WaitForView<Views::BattleStateUiView>(*this); }

std::string PlayedGame::Screen()
{
    const auto top = [this] { return Machine().CurrentState(); };
    WaitUntil([&] { return IsReady() && top() && top()->Id() != "StartupState"; }, "a screen");
    return top()->Id();
}

void PlayedGame::WaitForScreen(std::string_view id)
{
    WaitUntil([&] { return IsReady() && Machine().CurrentState() && Machine().CurrentState()->Id() == id; }, id);
}

void PlayedGame::Tap(const std::string& text)
{
    TapAt(FindOneOf(
        [&]
        {
            std::vector<const QQuickItem*> buttons;
            for (Views::ButtonComponent* button : FindAll<Views::ButtonComponent>())
            {
                if (button->Find<Host::TextComponent>() && button->Text() == text)
                    buttons.insert(buttons.begin(), button);
            }
            return buttons;
        },
        "a button \"" + text + "\""));
}

void PlayedGame::Tap(const QQuickItem& item) { TapAt(WaitForPoint(item)); }

void PlayedGame::TapAt(QPoint point)
{
    Subscription payments;
    if (Scene().HasStarted() && Host::Testing::Reach(test.stage.Root()).SecondsOfThought(point) == 0)
        payments = Context().Application.Banker.OnCurrencyChange.Subscribe(&ReportPayment);
    test.Press(point);
    test.Release(point);
}

QPoint PlayedGame::WaitForPoint(const QQuickItem& item)
{
    const QPointer<const QQuickItem> living = &item;
    return FindOneOf(
        [&] { return living ? std::vector{living.get()} : std::vector<const QQuickItem*>(); }, NameOf(typeid(item)));
}

void PlayedGame::Tap(const QObject& view, const char* part)
{
    const auto* item = qobject_cast<QQuickItem*>(view.property(part).value<QObject*>());
    if (!item)
        throw ArgumentException(NameOf(typeid(view)) + " has no part " + part + ".");
    Tap(*item);
}

void PlayedGame::Type(const QString& text)
{
    WaitUntilReady();
    Host::ISceneObject& screen = Machine().CurrentState()->BaseUiView()->Transform();
    Tap(Need(screen.Find<Views::BravadonInputFieldComponent>()));
    QQuickItem& field = Need(screen.Find<QQuickItem>()->window()->activeFocusItem());
    QMetaObject::invokeMethod(&field, "selectAll");
    QInputMethodEvent typing;
    typing.setCommitString(text);
    QCoreApplication::sendEvent(&field, &typing);
}

void PlayedGame::PressBack()
{
    WaitUntilReady();
    test.ReleaseKey(Qt::Key_Back);
    test.Step();
}

void PlayedGame::StartTournament()
{
    WaitForHome();
    Tap("Battle");
    WaitForBoard();
}

void PlayedGame::StartBattle()
{
    WaitForBoard();
    TapBattle();
    WaitForBattle();
}

void PlayedGame::TapBattle()
{
    const auto& bar = Context().NavigationController->UiView();
    WaitUntil([&] { return bar.IsButtonInteractable(Data::NavigationButtonType::Battle); }, "the battle's button");
    Tap("Battle");
}

void PlayedGame::Push(std::shared_ptr<ScreenStack::IStateBase> (*newScreen)(Controllers::Context&))
{
    Machine().CurrentState()->PushState(newScreen(Scene().Context()));
}

void PlayedGame::Present(std::shared_ptr<ScreenStack::IStateBase> (*newScreen)(Controllers::Context&))
{
    Machine().PresentState(newScreen(Scene().Context()));
}

MemoryFiles& PlayedGame::Files() const { return static_cast<MemoryFiles&>(*test.platform.files); }

bool PlayedGame::WantsToQuit() const { return run->wantsToQuit; }

MemoryFiles PlayedGame::Close()
{
    test.platform.events.Close();
    run->EndGame();
    Files().TryRefusedAgain();
    return Files();
}

std::vector<Host::ISceneObject*> PlayedGame::ActiveObjects() const
{
    std::vector<Host::ISceneObject*> all;
    AddActiveObjects(test.stage.Root(), all);
    return all;
}

QPoint PlayedGame::FindOneOf(const std::function<std::vector<const QQuickItem*>()>& findItems, const std::string& name)
{
    bool hasThought = false;
    for (int frame = 0; frame < FramesBeforeTap; frame++, Step(FrameSeconds))
    {
        if (!IsReady())
            continue;

        test.LayOut();
        const Host::Testing::Reach reach(test.stage.Root());
        for (const QQuickItem* item : findItems())
        {
            const std::optional<QPoint> point = reach.TryFindPoint(*item);
            if (!point)
                continue;
            const double thought = reach.SecondsOfThought(*point);
            if (thought > 0 && !std::exchange(hasThought, true))
            {
                Pass(thought);
                break;
            }
            return *point;
        }
    }
    throw TimeoutException(
        "No finger can reach " + name +
        ": it is missing, covered or outside of the window. Screens: " + Machine().Stack().GetDescription());
}

}
