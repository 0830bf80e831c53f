#include <QGuiApplication>
#include <benchmark/benchmark.h>

void RegisterQmlTypes();

int main(int argumentCount, char** arguments)
{
    QGuiApplication application(argumentCount, arguments);
    RegisterQmlTypes();
    benchmark::Initialize(&argumentCount, arguments);
    if (benchmark::ReportUnrecognizedArguments(argumentCount, arguments))
        return 2;

    return benchmark::RunSpecifiedBenchmarks() > 0 ? 0 : 1;
}
