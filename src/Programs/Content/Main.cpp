/*
 * Turns the command line into settings, has the content checked and packed, and prints what was
 * found to the error stream. The build sees the result as the exit code: 0 if there are no
 * problems, otherwise 1.
 */
#include "Base/Errors.h"
#include "Tools.Content/Pack.h"
#include "Tools.Content/Problems.h"

#include <QtCore/QCommandLineParser>
#include <QtCore/QCoreApplication>

#include <cstdio>

// Run by the build: checks the content and packs it for the game.
int main(int argumentCount, char** arguments)
try
{
    QCoreApplication application(argumentCount, arguments);
    QCommandLineParser parser;
    // Each of these takes a value. An option that is left out gives an empty path.
    for (const char* name : {"content", "made", "templates", "settings", "types", "output", "work"})
        parser.addOption({name, "", "path"});
    // This one is a switch: it takes no value, and only its presence counts.
    parser.addOption({"lenient-lint", ""});
    parser.process(application);
    const auto path = [&](const char* name) { return parser.value(name).toStdString(); };

    Content::Problems problems;
    const Content::PackSettings settings{
        .content = path("content"),
        .madeSoundsFolder = path("made"),
        .templates = path("templates"),
        .buildSettingsFile = path("settings"),
        .types = path("types"),
        .hasLenientLint = parser.isSet("lenient-lint"),
        .output = path("output"),
        .workFolder = path("work"),
    };
    Content::PackContent(settings, problems);
    for (const std::string& warning : problems.Warnings())
        std::fprintf(stderr, "%s\n", warning.c_str());
    for (const std::string& problem : problems.All())
        std::fprintf(stderr, "%s\n", problem.c_str());
    return problems.IsEmpty() ? 0 : 1;
}
catch (const std::exception& error)
{
    // An exception ends the run before the lists are printed, so this line is then the only
    // message from here.
    std::fprintf(stderr, "error: %s\n", Base::Describe(error).c_str());
    return 1;
}
