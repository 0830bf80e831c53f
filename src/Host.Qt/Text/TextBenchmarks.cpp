#include "Host.Qt/Testing/TestStage.h"

#include <benchmark/benchmark.h>

namespace
{

// Makes and draws a leaderboard's texts.
void FiftyRowsOfOutlinedTexts(benchmark::State& state)
{
    Host::Testing::TestStage test;
    test.stage.Window().resize(1080, 1920);
    for (auto _ : state)
    {
        auto& list = test.Load<Host::SceneObject>(R"(
            import QtQuick
            import Host.Qt
            SceneObject {
                component Label: TextComponent { width: 230; shrinks: true; outlineColor: "black"; outlineWidth: 3 }
                Repeater {
                    model: 50
                    Item {
                        y: index * 25
                        Label { text: index + 1 }
                        Label { x: 240; text: "Player " + index * 7919 }
                        Label { x: 480; text: 90000 - index * 1237 }
                    }
                }
            })");
        QEvent draw(QEvent::UpdateRequest);
        QCoreApplication::sendEvent(&test.stage.Window(), &draw);
        list.Destroy();
        test.Step();
    }
}
BENCHMARK(FiftyRowsOfOutlinedTexts)->Unit(benchmark::kMillisecond);

}
