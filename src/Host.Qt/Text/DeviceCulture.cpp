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
    const auto convertPattern = [](QString pattern)
    {
        // These marks set the writing direction. In our texts, they would swap the parts of a date.
        pattern.remove(QChar(0x200E)).remove(QChar(0x200F));
        // Our patterns have `tt` where AM or PM is shown. Qt's patterns have AP there, and Taiwan's pattern has B.
        return pattern.replace("AP", "tt", Qt::CaseInsensitive).replace('B', "tt").toStdString();
    };
    const auto isBefore = [collator = QCollator(locale)](const std::string& a, const std::string& b)
    { return collator.compare(QString::fromStdString(a), QString::fromStdString(b)) < 0; };
    return {
        .decimalPoint = locale.decimalPoint().toStdString(),
        .groupSeparator = locale.groupSeparator().toStdString(),
        .shortDate = convertPattern(locale.dateFormat(QLocale::ShortFormat)),
        .shortTime = convertPattern(locale.timeFormat(QLocale::ShortFormat)),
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
    if (NameOf(locale) != name) // For an unknown name, Qt returns another locale.
        throw Base::ArgumentException("There is no culture " + name + ".");
    return ToCulture(locale);
}

}
