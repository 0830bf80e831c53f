#include "Base/Errors.h"
#include "Base/Format.h"
#include "Base/FrameTime.h"
#include "Base/Random.h"
#include "Base/TestTimeZone.h"
#include "Host.Qt/Text/DeviceCulture.h"

#include <QFont>
#include <QGuiApplication>
#include <QHashSeed>
#include <gtest/gtest.h>

void RegisterQmlTypes();

namespace
{

// Gives each test the same start, whichever tests ran before.
class SameStart : public testing::EmptyTestEventListener
{
    void OnTestStart(const testing::TestInfo&) override
    {
        // An earlier test may have changed these values.
        Base::TestTimeZone::Set(zone.constData());
        Base::Culture::SetCurrent(Host::DeviceCulture());
        Base::Random::SetSeed(1);
        Base::FrameTime::limit = Base::FrameTime::Endless; // Otherwise, tests need more frames on a busy machine.
        QGuiApplication::setFont(font);
        // Some tests replace this reporter, because they expect reports.
        Base::SetReporter([](const std::exception_ptr& error)
            { ADD_FAILURE() << "An error was reported: " << Base::Describe(error); });
    }

    // UTC instead of the machine's time zone, unless TZ is set
    const QByteArray zone = qEnvironmentVariableIsSet("TZ") ? qgetenv("TZ") : "UTC";
    const QFont font = QGuiApplication::font();
};

}

int main(int argumentCount, char** arguments)
{
    qputenv("QML_DISABLE_DISK_CACHE", "1"); // as in the game
    if (!qEnvironmentVariableIsSet("QT_QPA_PLATFORM"))
        qputenv("QT_QPA_PLATFORM", "offscreen");

    QHashSeed::setDeterministicGlobalSeed(); // Hash tables have the same order in each run.

    QGuiApplication::setAttribute(Qt::AA_ShareOpenGLContexts); // for the web view
    QGuiApplication application(argumentCount, arguments);
    RegisterQmlTypes();
    testing::InitGoogleTest(&argumentCount, arguments);
    testing::UnitTest::GetInstance()->listeners().Append(new SameStart); // GoogleTest deletes it.
    return RUN_ALL_TESTS();
}
