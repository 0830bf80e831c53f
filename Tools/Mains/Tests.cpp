#include <QGuiApplication>
#include <gtest/gtest.h>

void RegisterQmlTypes();

int main(int argumentCount, char** arguments)
{
    qputenv("QML_DISABLE_DISK_CACHE", "1"); // It would run yesterday's templates.
    if (!qEnvironmentVariableIsSet("QT_QPA_PLATFORM"))
        qputenv("QT_QPA_PLATFORM", "offscreen");

    QGuiApplication::setAttribute(Qt::AA_ShareOpenGLContexts); // for the web view
    QGuiApplication application(argumentCount, arguments);
    RegisterQmlTypes();
    testing::InitGoogleTest(&argumentCount, arguments);
    return RUN_ALL_TESTS();
}
