#include "Host.Qt/Testing/TestStage.h"
#include "Host/DiskFiles.h"
#include "Tovrask.AssetBundles/BundleResources.h"
#include "Tovrask.AssetBundles/ViewTemplate.h"
#include "Tovrask.Audio/BravadonAudioSystem.h"
#include "Tovrask.Bravadon.Config/AssetKinds.h"
#include "Tovrask.Bravadon.Config/Battles/BattleCatalogs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Catalogs/ScreenStatesCatalog.h"
#include "Tovrask.Bravadon.Config/States/StartupStateConfig.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentStateConfigs.h"
#include "Tovrask.Bravadon.Controllers/Battles/SimulationController.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/ViewSystemData.h"
#include "Tovrask.Bravadon.Data/Settings/SettingsData.h"
#include "Tovrask.Bravadon.Logic/Testing/MakeArmy.h"
#include "Tovrask.Bravadon.Views/Cameras/CameraWorldView.h"
#include "Tovrask.Bravadon.Views/Texts/TextToolkit.h"
#include "Tovrask.Localization/Localizer.h"
#include "Tovrask.Timers/HeartbeatSystem.h"

#include <benchmark/benchmark.h>

#include <ctime>

namespace Tovrask::Bravadon::Controllers
{

namespace
{

// Of this thread only: other programs take their time, too.
double ProcessorMilliseconds()
{
    timespec time;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) * 1e-6;
}

// A battle of ten against ten with everything that it shows.
struct SeenBattle
{
    Host::Testing::TestStage test;
    const Host::DiskFiles packed{QCoreApplication::applicationDirPath().toStdString() + "/assets"};
    AssetBundles::BundleResources resources{test.bundles, packed, Config::AssetKinds()};
    AssetBundles::AssetLoaderFactory loaders;
    Localizer localizer{
        loaders.Load<Tovrask::Localization::TranslationsConfig>(AssetReference("settings/Translations")), "en"};
    const Views::TextToolkit textToolkit;
    const Audio::BravadonAudioSystem audio{test.frames};
    Timers::HeartbeatSystem heartbeat{test.frames};
    const Config::Catalogs& catalogs =
        *loaders.Load<Config::StartupStateConfig>(AssetReference("startup")).catalogIndex;
    Views::CameraWorldView& camera = *As<Views::CameraWorldView>(
        &loaders.Load<AssetBundles::ViewTemplate>(AssetReference("views/Cameras/WorldCamera")).Create(nullptr));
    Pooling::InstanceProvider pool;
    std::shared_ptr<SimulationController> battle;

    void Begin(int seed)
    {
        battle = nullptr;
        battle = std::make_shared<SimulationController>(
            SimulationControllerParams{
                .Catalogs = &catalogs,
                .SimulationConfig = As<const Config::SimulationControllerConfig>(
                    catalogs.ScreenStatesCatalog->GetEntry("TournamentState")->assets.at(0)),
                .GameModeSystemSpecification =
                    catalogs.GameplayModesCatalog->defaultGameplayMode->gameModeSpecificationConfig,
                .ArenaId = "ForestArena",
                .CameraWorldView = &camera,
                .GlobalInstanceProvider = &pool,
            },
            Data::QualitySettingsType::High);
        battle->SetSeed(seed);
        battle->SpawnTeamAArmy(*Logic::Testing::MakeArmy("EmpireHero",
            {"EmpireKnight", "LightKnight", "IceKnight", "LavaKnight", "EmpireBlademaster", "EmpireRanger", "IceRanger",
                "LightPriest", "IceSorcerer", "DesertRanger"},
            false));
        battle->SpawnTeamBArmy(*Logic::Testing::MakeArmy("UndeadHero",
            {"UndeadBlademaster", "DesertBlademaster", "ForestBlademaster", "ShadowAssassin", "LavaAssassin",
                "UndeadRanger", "ShadowPriest", "UndeadSorcerer", "ShadowSorcerer", "ForestPriest"},
            true));
        battle->ForceTick();
        battle->Signals().DispatchPreBattleStartTriggeredSignal();
        battle->StartBattle({});
        battle->SetBattleSimulationState();
    }

    bool IsOver() const
    {
        return battle->ViewSystemData().GetSimulationState() == Simulation::SimulationState::EndBattle;
    }
};

// Tells how long each stage of the frames takes. It comes first in each: make it before everything else.
class StageTimes
{
public:
    explicit StageTimes(Host::FrameLoop& frames)
    {
        for (size_t i = 0; i < starts.size(); ++i)
            subscriptions.push_back(
                frames.During(stages[i].first).Subscribe([this, i] { starts[i] = ProcessorMilliseconds(); }));
    }

    void AddFrame()
    {
        ++frameCount;
        for (size_t i = 0; i + 1 < starts.size(); ++i)
            sums[i] += starts[i + 1] - starts[i];
    }

    void Report(benchmark::State& state) const
    {
        for (size_t i = 0; i + 1 < starts.size(); ++i)
            state.counters[stages[i].second] = sums[i] / frameCount;
    }

private:
    static constexpr std::array<std::pair<Host::FrameStage, const char*>, 6> stages{{
        {Host::FrameStage::Updaters, "battle_ms"},
        {Host::FrameStage::Directors, "directors_ms"},
        {Host::FrameStage::Animators, "animators_ms"},
        {Host::FrameStage::Particles, "particles_ms"},
        {Host::FrameStage::Camera, "camera_ms"},
        {Host::FrameStage::Render, ""},
    }};

    std::array<double, stages.size()> starts{};
    std::array<double, stages.size()> sums{};
    int frameCount = 0;
    Subscriptions subscriptions;
};

// What the processor does in a frame of a battle, besides drawing: p95_ms is the time that only one frame of twenty
// exceeds. The stages are averages.
void Frame(benchmark::State& state)
{
    constexpr int WarmUpFrames = 60;

    SeenBattle scene;
    StageTimes stages(scene.test.frames);
    const float speed = static_cast<float>(state.range(0)) / 10;
    int seed = 0;
    std::vector<double> frames;
    for (auto _ : state)
    {
        scene.Begin(seed++);
        if (speed > 1)
            scene.battle->EnableSpeedup(speed);
        for (int frame = 0; !scene.IsOver(); ++frame)
        {
            const double start = ProcessorMilliseconds();
            scene.test.frames.Step(1.0 / 60);
            if (frame < WarmUpFrames)
                continue;

            frames.push_back(ProcessorMilliseconds() - start);
            stages.AddFrame();
        }
    }
    std::ranges::sort(frames);
    const auto percentile = [&](size_t percent) { return frames[(frames.size() - 1) * percent / 100]; };
    state.counters["median_ms"] = percentile(50);
    state.counters["p95_ms"] = percentile(95);
    state.counters["longest_ms"] = frames.back();
    stages.Report(state);
}

BENCHMARK(Frame)->Arg(10)->Arg(25)->ArgName("speed")->Unit(benchmark::kMillisecond)->Iterations(3);

}

}
