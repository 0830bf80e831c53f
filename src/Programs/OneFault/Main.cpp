/*
 * Tries faults on routes through the game and ends with exit code 1 if there is a finding. The
 * same program plays two roles: started by hand, it hands the work to TryMoments, which starts it
 * again with `--share` for parts of the moments. Such a child reports through its standard output,
 * which the parent reads line by line.
 */
#include "Base/Errors.h"
#include "Programs/OneFault/TryMoments.h"
#include "Programs/Options.h"
#include "Tools.Faults/Trip.h"
#include "Tools.Wanderer/CrashWatch.h"
#include "Tools.Wanderer/RepeatableRun.h"

#include <QtCore/QCommandLineParser>
#include <QtCore/QThread>
#include <QtGui/QGuiApplication>

#include <cstdio>

void RegisterQmlTypes();

namespace
{

QString Describe(const std::vector<Faults::Kind>& kinds)
{
    QString text = "Plays short routes through the game again and again, each time with one fault. In the end, the "
                   "player must be on the home screen and have lost nothing.\n\nThe kinds of faults:";
    // The negative width pads the name on the right to 12 characters, so the descriptions line up.
    for (const Faults::Kind& kind : kinds)
        text += QString("\n  %1 %2").arg(kind.name, -12).arg(kind.about);
    return text;
}

int Run(const QCommandLineParser& options)
{
    if (options.isSet("kinds"))
    {
        for (const Faults::Kind& kind : Faults::AllKinds())
            std::puts(kind.name);
        return 0;
    }
    // The lower limits matter later: `every` is a divisor, and without a job no moment would be
    // tried. A `first` above `every` wraps around: with `--every 5`, 7 chooses the same moments as
    // 2.
    const MomentOptions wanted{
        .kind = options.value("kind").toStdString(),
        .way = options.value("way").toStdString(),
        .moment = ReadNumber(options, "moment"),
        .jobs = std::max(1, ReadNumber(options, "jobs")),
        .lists = options.isSet("list"),
        .every = std::max(1, ReadNumber(options, "every")),
        .first = std::max(1, ReadNumber(options, "first")),
    };
    if (options.isSet("share")) // TryMoments has started this process for a part of the moments.
    {
        // For example, "3,8" tries the moments 3, 11, 19 and so on, up to the last one.
        const QStringList firstAndStep = options.value("share").split(',');
        TryShare(wanted, firstAndStep.value(0).toInt(), firstAndStep.value(1).toInt());
        // Ends with 0 even after findings, because the parent counts the printed lines and does
        // not look at the exit code.
        return 0;
    }
    // With `--list` nothing is tried, so the result is 0.
    const int findings = TryMoments(wanted);
    return findings == 0 ? 0 : 1;
}

}

int main(int argumentCount, char** arguments)
{
    Wandering::PrepareRepeatableRun();
    QGuiApplication application(argumentCount, arguments);
    RegisterQmlTypes();
    // In a child, this text has no mark at its start, so the parent collects it and adds it to the
    // finding about the unexpected end.
    Wandering::WatchForCrashes([](const std::string& failure) { std::puts(failure.c_str()); });
    QCommandLineParser parser;
    parser.setApplicationDescription(Describe(Faults::AllKinds()));
    parser.addHelpOption();
    QCommandLineOption share("share", {}, "first,step"); // the moments that a child process tries
    share.setFlags(QCommandLineOption::HiddenFromHelp);
    parser.addOption(share);
    parser.addOptions({
        {"kinds", "Only lists the kinds."},
        {"kind", "Tries only this kind of fault.", "name"},
        {"way", "Plays only this route of src/Tools.Faults/Ways.cpp.", "name"},
        {"moment", "Tries only the moment with this number.", "N", "0"},
        {"list", "Only lists the moments at which a fault can happen."},
        {"every", "Tries only every N-th moment.", "N", "1"},
        {"first", "With --every: a number from 1 to N. Each tries other moments.", "N", "1"},
        {"jobs", "How many processes share the moments.", "count", QString::number(QThread::idealThreadCount())},
    });
    try
    {
        ProcessOptions(parser, application);
        return Run(parser);
    }
    catch (const std::exception& error)
    {
        std::puts(Base::Describe(error).c_str());
        return 1;
    }
}
