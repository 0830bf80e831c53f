#include "Tovrask.Plinthor/ErrorReporting/ExceptionHandler.h"

#include "Tovrask.Native/TraceMetadata.h"
#include "Tovrask.Plinthor/Testing/PlinthorTest.h"

namespace Tovrask::Plinthor
{

namespace
{

class ExceptionHandlerTest : public Testing::PlinthorTest
{
protected:
    ExceptionHandler handler;

    // Returns a text such as "reportNonFatalError IoException: disk full", without the stack trace.
    std::string TakeCall()
    {
        const std::string call = activity.TakeCalls();
        const size_t bracket = call.find('(');
        return call.empty() ? call
                            : call.substr(0, bracket) + " " + call.substr(bracket + 1, call.find(',') - bracket - 1);
    }
};

TEST_F(ExceptionHandlerTest, SendsReportedErrorsAsNonFatal)
{
    Report(std::make_exception_ptr(IoException("disk full")));
    EXPECT_EQ(TakeCall(), "") << "The error is sent in the next frame.";
    Step();
    EXPECT_EQ(TakeCall(), "reportNonFatalError IoException: disk full");

    Spawn(RunOnWorker([] { Report(std::make_exception_ptr(IoException("no sound"))); }));
    Step();
    EXPECT_EQ(TakeCall(), "reportNonFatalError IoException: no sound") << "Worker threads can report errors, too.";
}

TEST_F(ExceptionHandlerTest, IgnoresLogMessagesWithoutAnException)
{
    Host::WriteLog(Host::LogKind::Error, "The server is slow.");
    Step();
    EXPECT_EQ(TakeCall(), "");
}

TEST_F(ExceptionHandlerTest, SendsNothingAfterAFatalError)
{
    // An exception that is logged without Report is fatal.
    Host::LogException(std::make_exception_ptr(IoException("out of memory")));
    EXPECT_EQ(TakeCall(), "dispatchException IoException: out of memory")
        << "The game ends, so there is no next frame.";

    Host::LogException(std::make_exception_ptr(IoException("another fatal error")));
    Report(std::make_exception_ptr(IoException("disk full")));
    Step();
    EXPECT_EQ(TakeCall(), "");
}

TEST_F(ExceptionHandlerTest, SendsBreadcrumbsAndMetadataForLaterReports)
{
    Native::TraceMetadata::ReportBreadcrumb("State changed", R"({"to":"Home"})");
    EXPECT_EQ(activity.TakeCalls(), R"(reportBreadcrumb(State changed{"to":"Home"}))");

    Native::TraceMetadata::AddMetadata("CurrentScreen", "Home");
    EXPECT_EQ(activity.TakeCalls(), "addErrorReportingMetadata(Tk, CurrentScreen, Home)") << "Tk is the usual section.";

    Spawn(RunOnWorker([] { Native::TraceMetadata::ReportBreadcrumb("Battle simulated"); }));
    Step();
    EXPECT_EQ(activity.TakeCalls(), "reportBreadcrumb(Battle simulated{})")
        << "Worker threads can send breadcrumbs, too.";
}

TEST_F(ExceptionHandlerTest, SendsErrorsWithoutAnException)
{
    Native::TraceMetadata::ReportNonFatalError("Uid changed");
    EXPECT_EQ(TakeCall(), "reportNonFatalError Uid changed : {}") << "{} means that there is no further data.";
}

}

}
