#include "Host.Qt/Testing/TestStage.h"
#include "Host.Qt/World/Camera.h"

#include <benchmark/benchmark.h>

using namespace Host;

namespace
{

// A figure with six moving parts.
constexpr const char* Figure = R"(
    import Host.Qt
    import QtQuick
    WorldObject {
        SceneObject { id: body; SceneObject { id: head } SceneObject { id: weapon } }
        SceneObject { id: left }
        SceneObject { id: right }
        SceneObject { id: shield }
        FigureAnimator { states: AnimatorStates { AnimatorState { name: "Walking"; Timeline {
            PropertyTrack { target: body; property: "y"; keys: [0, 0, 0.2, -6, 0.4, 0] }
            PropertyTrack { target: body; property: "rotation"; keys: [0, -3, 0.4, 3, 0.8, -3] }
            PropertyTrack { target: head; property: "rotation"; keys: [0, 2, 0.4, -2, 0.8, 2] }
            PropertyTrack { target: weapon; property: "rotation"; keys: [0, 5, 0.4, -5, 0.8, 5] }
            PropertyTrack { target: left; property: "y"; keys: [0, 0, 0.2, -12, 0.4, 0, 0.8, 0] }
            PropertyTrack { target: right; property: "y"; keys: [0, 0, 0.4, 0, 0.6, -12, 0.8, 0] }
            PropertyTrack { target: shield; property: "rotation"; keys: [0, -2, 0.4, 2, 0.8, -2] }
        } } } }
    })";

// Measures a frame in which all figures walk and the camera places them. Nothing is drawn.
void WorldFrame(benchmark::State& state)
{
    Testing::TestStage test;
    test.Load<Camera>(
        "import Host.Qt\nimport QtQuick\n Camera { localPosition: Qt.vector3d(3.5, 17, -7.6); localAngles: "
        "Qt.vector3d(54, 0, 0) }");
    std::vector<WorldObject*> figures;
    for (int i = 0; i < state.range(0); ++i)
        figures.push_back(&test.Load<WorldObject>(Figure));

    float time = 0;
    for (auto _ : state)
    {
        time += 1.0f / 60;
        for (size_t i = 0; i < figures.size(); ++i)
            figures[i]->SetPosition({static_cast<float>(i % 7) + time * 0.01f, 0, static_cast<float>(i / 7)});
        test.frames.Step(1.0 / 60);
    }
}

BENCHMARK(WorldFrame)->Arg(20)->Arg(60)->Unit(benchmark::kMicrosecond);

}
