/*
 * Runs the registered benchmarks under Qt without a screen and turns the outcome into an exit
 * code. The code is 0 if at least one benchmark ran and none failed, 1 if one failed or none
 * matched, and 2 for an unknown argument.
 */
#include <QGuiApplication>
#include <benchmark/benchmark.h>

#include <memory>

void RegisterQmlTypes();

namespace
{

// The usual report. It also remembers whether a benchmark has failed.
class Reporter : public benchmark::BenchmarkReporter
{
public:
    bool hasFailed = false;

    bool ReportContext(const Context& context) override { return usual->ReportContext(context); }

    void ReportRuns(const std::vector<Run>& runs) override
    {
        // The flag only ever goes from false to true, so a later report without errors cannot hide
        // an earlier failure.
        for (const Run& run : runs)
            hasFailed |= run.error_occurred;
        usual->ReportRuns(runs);
    }

    void Finalize() override { usual->Finalize(); }

private:
    const std::unique_ptr<BenchmarkReporter> usual{benchmark::CreateDefaultDisplayReporter()};
};

// Qt prepares every frame as with a graphics card, but nothing is drawn.
void ChooseRenderer()
{
    // Qt reads these variables when it starts, so they must be set before the application object
    // exists.
    qputenv("QT_QPA_PLATFORM", "offscreen");
    qputenv("QT_QUICK_BACKEND", "rhi");
    qputenv("QSG_RHI_BACKEND", "null");
    qputenv("QSG_RENDER_LOOP", "basic");
}

}

int main(int argumentCount, char** arguments)
{
    ChooseRenderer();
    QGuiApplication application(argumentCount, arguments);
    RegisterQmlTypes();
    benchmark::Initialize(&argumentCount, arguments);
    if (benchmark::ReportUnrecognizedArguments(argumentCount, arguments))
        return 2;

    Reporter reporter;
    return benchmark::RunSpecifiedBenchmarks(&reporter) > 0 && !reporter.hasFailed ? 0 : 1;
}
