#include "Host.Qt/Text/DeviceCulture.h"

#include <QtCore/QCollator>
#include <QtCore/QLocale>

#include <set>

namespace Host
{

namespace
{

Base::Culture ToCulture(const QLocale& locale)
{
    const auto pattern = [](QString text)
    {
        // These marks set the writing direction. In our texts, they would swap the parts of a date.
        text.remove(QChar(0x200E)).remove(QChar(0x200F));
        // Taiwan's pattern has B instead of AP.
        return text.replace("AP", "tt", Qt::CaseInsensitive).replace('B', "tt").toStdString();
    };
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

std::string NameOf(const QLocale& locale) { return locale.bcp47Name().toStdString(); }

}

Base::Culture DeviceCulture() { return ToCulture(QLocale()); }

std::vector<std::string> CultureNames()
{
    std::set<std::string> names;
    for (const QLocale& locale :
        QLocale::matchingLocales(QLocale::AnyLanguage, QLocale::AnyScript, QLocale::AnyCountry))
        names.insert(NameOf(locale));
    return {names.begin(), names.end()};
}

Base::Culture CultureOf(const std::string& name)
{
    const QLocale locale(QString::fromStdString(name));
    if (NameOf(locale) != name)
        throw Base::ArgumentException("There is no culture " + name + ".");
    return ToCulture(locale);
}

}
