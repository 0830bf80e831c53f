#pragma once

#include "Host.Qt/Testing/TestStage.h"
#include "Host.Qt/Text/TextComponent.h"
#include "Host/BuildSettings.h"
#include "Host/DiskFiles.h"
#include "LocalDevice/Surroundings.h"
#include "Tovrask.AssetBundles/BundleResources.h"
#include "Tovrask.Bravadon.Config/AssetKinds.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Game/MainScene.h"
#include "Tovrask.Bravadon.Views/Battles/BattleStateUiView.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Home/HomeStateUiView.h"
#include "Tovrask.Bravadon.Views/Tournaments/TournamentStateUiView.h"
#include "Tovrask.Plinthor/ErrorReporting/ExceptionHandler.h"

#include <ranges>

namespace Tovrask::Bravadon::Game
{

// The whole game, played with real fingers on a stage without a display. Its server cannot be reached, but the device
// may know a remote configuration.
class PlayedGame
{
public:
    explicit PlayedGame(const Host::Testing::MemoryFiles& filesOfEarlierRun = {},
        const Ref<Simulation::ReplayStorage::Replay>& replay = nullptr)
    {
        Files() = filesOfEarlierRun;
        Host::BuildSettings::SetCurrent(Host::BuildSettings::FromJson(packed.Read(Host::BuildSettings::FileName)));
        surroundings.emplace(test.platform, "", "");
        exceptionHandler.emplace();
        scene.emplace(test.platform, "en");
        scene->ShowFirstScreen(replay);
    }

    Host::Testing::TestStage test;
    const Host::DiskFiles packed{QCoreApplication::applicationDirPath().toStdString() + "/assets"};
    AssetBundles::BundleResources resources{test.bundles, packed, Config::AssetKinds()};
    std::string remoteConfiguration;

    MainScene& Scene() { return *scene; }

    template<class T>
    T* Find() const // Null while it is not there.
    {
        const std::vector<T*> all = FindAll<T>();
        return all.empty() ? nullptr : all.front();
    }

    template<class T>
    std::vector<T*> FindAll() const
    {
        std::vector<T*> all;
        AddAll(test.stage.Root(), all);
        return all;
    }

    // Runs the game until there is such a view.
    template<class T>
    T& WaitFor()
    {
        for (int frame = 0; frame < 2000 && !Find<T>(); frame++)
            Step(0.1);
        test.Step();
        return Need(Find<T>());
    }

    // From home to the board of a tournament's first battle.
    void StartTournament()
    {
        WaitFor<Views::HomeStateUiView>();
        test.Step(90); // Buttons count when it has entered.
        Tap("Battle");
        WaitFor<Views::TournamentStateUiView>();
    }

    // Starts the battle whose board is shown.
    void StartBattle()
    {
        WaitFor<Views::TournamentStateUiView>();
        test.Step(90); // Buttons count when it has entered.
        Tap("Battle");
        WaitFor<Views::BattleStateUiView>();
    }

    const Data::PlayerUserData& Player() const { return *scene->Context().User.CurrentPlayer(); }

    // Leaves whatever is shown.
    void Present(std::shared_ptr<ScreenStack::IStateBase> (*newScreen)(Controllers::Context&))
    {
        scene->ScreenMachine().PresentState(newScreen(scene->Context()));
    }

    void Step(double seconds)
    {
        auto& http = static_cast<Host::Testing::FakeHttp&>(*test.platform.http);
        for (const auto& request : std::exchange(http.requests, {}))
        {
            const bool isKnown = !remoteConfiguration.empty() && request.url.ends_with("/configuration");
            request.answer.SetResult({.status = isKnown ? 200 : 503, .body = remoteConfiguration});
        }
        test.frames.Step(seconds);
    }

    // The uppermost button with this text.
    void Tap(const std::string& text)
    {
        const auto buttons = FindAll<Views::ButtonComponent>();
        for (Views::ButtonComponent* button : std::ranges::reverse_view(buttons))
        {
            if (button->Find<Host::TextComponent>() && button->Text() == text)
                return test.Tap(*button);
        }
        throw ArgumentException("There is no button \"" + text + "\".");
    }

    // What the device stores. Whoever goes on from a copy of it has killed the game.
    Host::Testing::MemoryFiles& Files() { return static_cast<Host::Testing::MemoryFiles&>(*test.platform.files); }

    // Ends the game as closing its window does, and answers what it leaves on the device.
    Host::Testing::MemoryFiles Close()
    {
        test.platform.events.Close();
        scene.reset();
        exceptionHandler.reset();
        surroundings.reset();
        return Files();
    }

private:
    template<class T>
    static void AddAll(QQuickItem& item, std::vector<T*>& all)
    {
        if (T* found = dynamic_cast<T*>(&item); found && found->IsActiveInHierarchy())
            all.push_back(found);
        for (QQuickItem* child : item.childItems())
            AddAll(*child, all);
    }

    std::optional<LocalDevice::Surroundings> surroundings;
    std::optional<Plinthor::ExceptionHandler> exceptionHandler;
    std::optional<MainScene> scene;
};

}
