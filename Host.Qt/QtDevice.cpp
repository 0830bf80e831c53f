#include "Host.Qt/QtDevice.h"

#include "Host/Log.h"

#include <QtCore/QUrl>
#include <QtGui/QDesktopServices>

namespace Host
{

void QtDevice::OpenLink(const std::string& address)
{
    if (!QDesktopServices::openUrl(QUrl::fromEncoded(QByteArray::fromStdString(address))))
        WriteLog(LogKind::Warning, "No program opens the link.");
}

}
