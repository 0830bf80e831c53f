#include "Host.Qt/Testing/TestStage.h"

#include <benchmark/benchmark.h>

using namespace Host;

namespace
{

// Measures how long it takes to create and destroy 100 copies of `part`. Their memory is freed after the measurement.
// The template is already compiled.
void ShowParts(benchmark::State& state, const char* part)
{
    const std::string text =
        std::string("import Host.Qt\nimport QtQuick\nSceneObject { Repeater { model: 100; ") + part + " } }";
    Testing::TestStage test;
    QQmlComponent component(&test.bundles.Engine());
    component.setData(text.c_str(), QUrl("test.qml"));
    for (auto _ : state)
    {
        LoadView<SceneObject>(component, test.stage.Root()).Destroy();
        QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
    }
}

}

BENCHMARK_CAPTURE(ShowParts, Objects, "SceneObject {}")->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(ShowParts, Texts, "TextComponent { text: 'Some text' }")->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(ShowParts, OutlinedTexts, "TextComponent { text: 'Text'; outlineColor: 'black'; outlineWidth: 4 }")
    ->Unit(benchmark::kMillisecond);
