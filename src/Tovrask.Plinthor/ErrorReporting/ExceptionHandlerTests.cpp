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
    std::optional<ExceptionHandler> handler{std::in_place};

    // Returns a text such as "reportNonFatalError IoException: disk full", without the stack trace.
    std::string TakeCall()
    {
        const std::string call = activity.TakeCalls();
        const size_t bracket = call.find('(');
        return call.empty() ? call
                            : call.substr(0, bracket) + " " + call.substr(bracket + 1, call.find(',') - bracket - 1);
    }
};

TEST_F(ExceptionHandlerTest, TellsErrorsThatWereSurvivedFromTheOneThatWasNot)
{
    Guard([] { throw IoException("disk full"); });
    EXPECT_EQ(TakeCall(), "");
    Step();
    EXPECT_EQ(TakeCall(), "reportNonFatalError IoException: disk full");

    Spawn(RunOnWorker([] { Report(std::make_exception_ptr(IoException("no sound"))); }));
    Step();
    Step();
    EXPECT_EQ(TakeCall(), "reportNonFatalError IoException: no sound");

    Host::WriteLog(Host::LogKind::Error, "nobody reports this");
    Step();
    EXPECT_EQ(TakeCall(), "");

    Host::LogException(std::make_exception_ptr(IoException("the end")));
    EXPECT_EQ(TakeCall(), "dispatchException IoException: the end") << "The exception is sent at once.";
    Host::LogException(std::make_exception_ptr(IoException("after the end")));
    Step();
    EXPECT_EQ(TakeCall(), "");
}

TEST_F(ExceptionHandlerTest, ReportsCarryWhatHappenedBefore)
{
    Native::TraceMetadata::ReportBreadcrumb("State changed", R"({"to":"Home"})");
    Native::TraceMetadata::AddMetadata("CurrentScreen", "Home");
    EXPECT_EQ(activity.TakeCalls(),
        R"(reportBreadcrumb(State changed{"to":"Home"}) addErrorReportingMetadata(Tk, CurrentScreen, Home))");

    Spawn(RunOnWorker([] { Native::TraceMetadata::ReportBreadcrumb("Battle simulated"); }));
    Step();
    Step();
    EXPECT_EQ(activity.TakeCalls(), "reportBreadcrumb(Battle simulated{})");

    Native::TraceMetadata::ReportNonFatalError("Uid changed");
    EXPECT_EQ(TakeCall(), "reportNonFatalError Uid changed : {}");
}

}

}
