#include "LocalDevice/Desktop.h"

#include "Host/Log.h"

#include <QtCore/QProcess>
#include <QtCore/QStandardPaths>
#include <QtDBus/QDBusConnection>
#include <QtDBus/QDBusMessage>
#include <QtGui/QGuiApplication>

namespace LocalDevice
{

namespace
{

constexpr const char* EmailProgram = "xdg-email";
constexpr const char* SettingsPrograms[] = {"gnome-control-center", "systemsettings", "xfce4-settings-manager"};

}

void Desktop::ShowNotification(const std::string& text, bool playSound)
{
    const QString service = "org.freedesktop.Notifications";
    const QString body = QString::fromStdString(text).toHtmlEscaped(); // Desktops treat tags as formatting.
    const QString application = QGuiApplication::applicationName();
    const QString& title = application;
    constexpr uint ReplacesNone = 0;
    const QString noIcon;
    const QStringList noButtons;
    constexpr int UsualDuration = -1;
    auto call = QDBusMessage::createMethodCall(service, "/org/freedesktop/Notifications", service, "Notify");
    call << application << ReplacesNone << noIcon << title << body << noButtons
         << QVariantMap{{"suppress-sound", !playSound}} << UsualDuration;
    if (!QDBusConnection::sessionBus().send(call))
        Host::WriteLog(Host::LogKind::Warning, "This desktop cannot show notifications.");
}

bool Desktop::CanSendEmail() { return !QStandardPaths::findExecutable(EmailProgram).isEmpty(); }

void Desktop::SendEmail(const std::string& recipient, const std::string& subject, const std::string& body,
    const std::vector<std::string>& attachments)
{
    QStringList arguments{
        "--utf8", "--subject", QString::fromStdString(subject), "--body", QString::fromStdString(body)};
    for (const std::string& file : attachments)
        arguments << "--attach" << QString::fromStdString(file);
    arguments << "mailto:" + QString::fromStdString(recipient); // so that the recipient is never taken for an option
    if (!QProcess::startDetached(EmailProgram, arguments))
        Host::WriteLog(Host::LogKind::Warning, "There is no program for e-mail.");
}

void Desktop::OpenSettings()
{
    for (const char* program : SettingsPrograms)
    {
        if (QProcess::startDetached(program, {}))
            return;
    }
    Host::WriteLog(Host::LogKind::Warning, "No program for the desktop's settings was found.");
}

}
