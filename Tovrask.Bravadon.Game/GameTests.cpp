#include "Host.Qt/Testing/TestStage.h"
#include "Host/BuildSettings.h"
#include "Host/DiskFiles.h"
#include "LocalDevice/Surroundings.h"
#include "Tovrask.AssetBundles/BundleResources.h"
#include "Tovrask.Bravadon.Config/AssetKinds.h"
#include "Tovrask.Bravadon.Config/Battles/AllSpecificationsProvider.h"
#include "Tovrask.Bravadon.Config/States/StartupStateConfig.h"
#include "Tovrask.Bravadon.Controllers/Battles/PreparedBattle.h"
#include "Tovrask.Bravadon.Game/MainScene.h"
#include "Tovrask.Bravadon.Simulation.Balancing/ReplayPlayer.h"
#include "Tovrask.Bravadon.Views/Battles/BattleOverStateUiView.h"
#include "Tovrask.Bravadon.Views/Battles/BattleStateUiView.h"
#include "Tovrask.Bravadon.Views/MessageBoxes/MessageBoxStateUiView.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Game
{

namespace
{

// The whole game, played with real fingers on a stage without a display. Its server cannot be reached.
class GameTest : public testing::Test
{
protected:
    GameTest()
    {
        Host::BuildSettings::SetCurrent(Host::BuildSettings::FromJson(packed.Read(Host::BuildSettings::FileName)));
        surroundings.emplace(test.platform, "");
        scene.emplace(test.platform, "en");
        scene->ShowFirstScreen();
    }

    // Null while it is not there.
    template<class T>
    static T* Find(QQuickItem& item)
    {
        if (T* found = dynamic_cast<T*>(&item); found && found->IsActiveInHierarchy())
            return found;
        for (QQuickItem* child : item.childItems())
        {
            if (T* found = Find<T>(*child))
                return found;
        }
        return nullptr;
    }

    template<class T>
    T* Find() const
    {
        return Find<T>(test.stage.Root());
    }

    // Runs the game until there is such a view.
    template<class T>
    T& WaitFor()
    {
        for (int frame = 0; frame < 2000 && !Find<T>(); frame++)
        {
            RefuseRequests();
            test.frames.Step(0.1);
        }
        test.Step();
        return Need(Find<T>());
    }

    void RefuseRequests()
    {
        auto& http = static_cast<Host::Testing::FakeHttp&>(*test.platform.http);
        for (const auto& request : std::exchange(http.requests, {}))
            request.answer.SetResult({.status = 503});
    }

    void Tap(const std::string& text)
    {
        for (Views::ButtonComponent* button : Buttons(test.stage.Root()))
        {
            if (button->Text() == text)
                return test.Tap(*button);
        }
        FAIL() << "There is no button \"" << text << "\".";
    }

    static std::vector<Views::ButtonComponent*> Buttons(QQuickItem& item)
    {
        std::vector<Views::ButtonComponent*> all;
        if (const auto button = dynamic_cast<Views::ButtonComponent*>(&item); button && button->IsActiveInHierarchy())
            all.push_back(button);
        for (QQuickItem* child : item.childItems())
            std::ranges::copy(Buttons(*child), std::back_inserter(all));
        return all;
    }

    // The end of a prepared battle as the simulation alone finds it.
    std::string ExpectedResult(int number)
    {
        const auto& startup = *resources.LoadAsset<Config::StartupStateConfig>(AssetReference("startup"));
        const Simulation::AllSpecifications specifications =
            Config::GetAllSpecifications(*startup.catalogIndex, *startup.battleSpecificationConfig);
        Simulation::ReplayPlayer player(
            Controllers::PreparedBattle::MakeArmies(specifications, number), specifications);
        player.PlayBattleSimulation(300);
        const auto* winner = player.BattleSimulation.SimulationSystemData.GameModeStatus->WinningTeam;
        return winner == player.TeamA ? "Opponent defeated" : winner ? "Your opponent won" : "Draw";
    }

    Host::Testing::TestStage test;
    const Host::DiskFiles packed{QCoreApplication::applicationDirPath().toStdString() + "/assets"};
    AssetBundles::BundleResources resources{test.bundles, packed, Config::AssetKinds()};
    std::optional<LocalDevice::Surroundings> surroundings;
    std::optional<MainScene> scene;
};

TEST_F(GameTest, BattlesEndAsTheirSimulationsDoAndFollowEachOther)
{
    for (int number = 0; number < 3; number++)
    {
        WaitFor<Views::BattleStateUiView>();
        Tap("×2.5");
        auto& result = WaitFor<Views::BattleOverStateUiView>();
        Tap("Continue"); // shows everything at once
        EXPECT_EQ(result.BriefStatistics(), ExpectedResult(number)) << number;
        Tap("Continue");
    }
}

TEST_F(GameTest, AsksBeforeItQuitsAndWaitsForTheAnswer)
{
    WaitFor<Views::BattleStateUiView>();
    test.ReleaseKey(Qt::Key_Back);
    WaitFor<Views::MessageBoxStateUiView>();
    EXPECT_EQ(test.frames.Scale().Effective(), 0);

    Tap("Stay");
    test.Step(3);
    EXPECT_EQ(Find<Views::MessageBoxStateUiView>(), nullptr);
    EXPECT_GT(test.frames.Scale().Effective(), 0);
}

}

}
