#include "Host.Qt/Text/DeviceCulture.h"

#include <QtCore/QCollator>
#include <QtCore/QLocale>

namespace Host
{

Base::Culture DeviceCulture()
{
    const QLocale locale;
    const auto pattern = [](QString text) { return text.replace("AP", "tt", Qt::CaseInsensitive).toStdString(); };
    const auto isBefore = [collator = QCollator(locale)](const std::string& a, const std::string& b)
    { return collator.compare(QString::fromStdString(a), QString::fromStdString(b)) < 0; };
    return {
        .decimalPoint = locale.decimalPoint().toStdString(),
        .groupSeparator = locale.groupSeparator().toStdString(),
        .shortDate = pattern(locale.dateFormat(QLocale::ShortFormat)),
        .shortTime = pattern(locale.timeFormat(QLocale::ShortFormat)),
        .isBefore = isBefore,
    };
}

}
