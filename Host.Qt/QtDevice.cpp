#include "Host.Qt/QtDevice.h"

#include "Host/Log.h"

#include <QtCore/QUrl>
#include <QtGui/QDesktopServices>
#include <QtNetwork/QNetworkInformation>

namespace Host
{

QtDevice::QtDevice() { QNetworkInformation::loadBackendByFeatures(QNetworkInformation::Feature::Reachability); }

bool QtDevice::IsNetworkReachable() const
{
    const QNetworkInformation* network = QNetworkInformation::instance(); // Null where Qt cannot tell.
    return !network || network->reachability() != QNetworkInformation::Reachability::Disconnected;
}

void QtDevice::OpenLink(const std::string& address)
{
    if (!QDesktopServices::openUrl(QUrl::fromEncoded(QByteArray::fromStdString(address))))
        WriteLog(LogKind::Warning, "No program opens the link.");
}

}
