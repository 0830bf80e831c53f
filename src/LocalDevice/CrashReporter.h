#pragma once

#include "Base/Record.h"

namespace Host
{
class IFiles;
}

namespace LocalDevice
{

struct ErrorReport : Base::Record
{
    Base::DateTime time;
    bool isFatal = false;
    int32_t count = 1; // so often in a row, beginning at that time
    std::string message;
    Base::List<std::string> stackTrace;
    RECORD_TYPE
};

// What is known of one run of the game.
struct RunReport : Base::Record
{
    std::string version;
    bool hasEnded = false; // Else it runs, or has broken off.
    Base::Map<std::string, std::string> metadata;
    Base::List<std::string> breadcrumbs; // what happened last
    Base::List<Base::Ref<ErrorReport>> errors;
    RECORD_TYPE
};

// Keeps a file for each run in the folder "Crashes", written soon after each change: even when the game ends without a
// word, it tells what led there. Files of runs without faults go.
class CrashReporter
{
public:
    static constexpr size_t MostRuns = 20;
    static constexpr size_t MostBreadcrumbs = 50;
    static constexpr size_t MostErrors = 20;

    CrashReporter(Host::IFiles& files, std::string version);
    ~CrashReporter();

    void AddBreadcrumb(const std::string& text);
    void AddMetadata(const std::string& section, const std::string& key, const std::string& value);
    void AddError(const std::string& message, const std::vector<std::string>& stackTrace);
    void AddFatalError(
        const std::string& message, const std::vector<std::string>& stackTrace); // Stored when it returns.

private:
    void Tidy() const;
    void Add(const std::string& message, const std::vector<std::string>& stackTrace, bool isFatal);
    void Store();

    Host::IFiles& files;
    const std::string file;
    RunReport run;
};

}
