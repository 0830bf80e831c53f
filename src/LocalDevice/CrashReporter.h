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
    int32_t count = 1; // how often the error occurred in a row, beginning at `time`
    std::string message;
    Base::List<std::string> stackTrace;
    RECORD_TYPE
};

// What is known of one run of the game.
struct RunReport : Base::Record
{
    std::string version;
    bool hasEnded = false; // if false, the run still goes on or did not end normally
    Base::Map<std::string, std::string> metadata;
    Base::List<std::string> breadcrumbs; // what happened last
    Base::List<Base::Ref<ErrorReport>> errors;
    RECORD_TYPE
};

// Writes a report about each run of the game into the folder "Crashes", and updates the report soon after each new
// entry. So there is a report even if the game ends without an error message. Reports about runs that ended normally
// and without errors are deleted later.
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
    // Returns only after the report is written.
    void AddFatalError(const std::string& message, const std::vector<std::string>& stackTrace);

private:
    void DeleteOldReports() const;
    void AddReport(const std::string& message, const std::vector<std::string>& stackTrace, bool isFatal);
    void Store();

    Host::IFiles& files;
    const std::string file;
    RunReport run;
};

}
