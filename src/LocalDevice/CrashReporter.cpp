#include "LocalDevice/CrashReporter.h"

#include "Base/Json.h"
#include "Host/Files.h"
#include "Host/Log.h"

namespace LocalDevice
{

using namespace Base;

RECORD(ErrorReport, Record, FIELD(time), FIELD(isFatal), FIELD(count), FIELD(message), FIELD(stackTrace))
RECORD(RunReport, Record, FIELD(version), FIELD(hasEnded), FIELD(metadata), FIELD(breadcrumbs), FIELD(errors))

namespace
{

const std::string Folder = "Crashes";

bool HasFault(const std::string& json)
{
    try
    {
        const auto run = ReadJson<RunReport>(json);
        return !run || !run->hasEnded || !run->errors.empty();
    }
    catch (const FormatException&)
    {
        return true; // A damaged report is kept, because a person may still be able to read it.
    }
}

// An old report that cannot be read or deleted must not stop the start of the game. For example, the report may belong
// to another user account of the computer.
template<class Work>
void TryTo(Work work)
{
    try
    {
        work();
    }
    catch (const IoException& error)
    {
        Host::WriteLog(Host::LogKind::Warning, "An old crash report cannot be read or deleted. " + error.Message());
    }
}

// Adds the value at the end of the list. If the list is then longer than `most`, the oldest value is removed.
template<class T>
void AddWithLimit(List<T>& list, T value, size_t most)
{
    list.Add(std::move(value));
    if (list.size() > most)
        list.RemoveAt(0);
}

}

CrashReporter::CrashReporter(Host::IFiles& files, std::string version)
    : files(files), file(Folder + "/" + DateTime::UtcNow().ToText("yyyy-MM-dd'T'HH.mm.ss") + ".json")
{
    run.version = std::move(version);
    DeleteOldReports();
    Store();
}

CrashReporter::~CrashReporter()
{
    run.hasEnded = true;
    Store();
}

// Deletes the reports of runs without an error, and then the oldest of the other reports.
void CrashReporter::DeleteOldReports() const
{
    std::vector<std::string> names;
    TryTo([&] { names = files.List(Folder); });
    std::vector<std::string> faulty;
    for (const std::string& name : names)
    {
        TryTo(
            [&]
            {
                if (HasFault(files.Read(Folder + "/" + name)))
                    faulty.push_back(name);
                else
                    files.Delete(Folder + "/" + name);
            });
    }
    // The oldest reports come first. This run adds its own report, so one report fewer than MostRuns is kept.
    for (size_t i = 0; i + MostRuns <= faulty.size(); ++i)
        TryTo([&] { files.Delete(Folder + "/" + faulty[i]); });
}

void CrashReporter::AddBreadcrumb(const std::string& text)
{
    AddWithLimit(run.breadcrumbs, DateTime::UtcNow().ToText("HH:mm:ss ") + text, MostBreadcrumbs);
    Store();
}

void CrashReporter::AddMetadata(const std::string& section, const std::string& key, const std::string& value)
{
    run.metadata[section + "." + key] = value;
    Store();
}

void CrashReporter::AddError(const std::string& message, const std::vector<std::string>& stackTrace)
{
    AddReport(message, stackTrace, /*isFatal=*/false);
    Store();
}

void CrashReporter::AddFatalError(const std::string& message, const std::vector<std::string>& stackTrace)
{
    AddReport(message, stackTrace, /*isFatal=*/true);
    files.Write(file, WriteJson(&run));
}

void CrashReporter::AddReport(const std::string& message, const std::vector<std::string>& stackTrace, bool isFatal)
{
    // An error that occurs in every frame must not push the earlier errors out of the list. A fatal error always gets
    // its own report, because this report shows how the game ended.
    if (!isFatal && !run.errors.empty() && run.errors.back()->message == message)
    {
        ++run.errors.back()->count;
        return;
    }

    const auto error = New<ErrorReport>();
    error->time = DateTime::UtcNow();
    error->isFatal = isFatal;
    error->message = message;
    for (const std::string& line : stackTrace)
        error->stackTrace.Add(line);
    AddWithLimit(run.errors, error, MostErrors);
}

void CrashReporter::Store() { files.WriteInBackground(file, WriteJson(&run), Host::Survives::Kill); }

}
