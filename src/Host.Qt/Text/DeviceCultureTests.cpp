#include "Host.Qt/Text/DeviceCulture.h"

#include "Base/Format.h"
#include "Base/Time.h"

#include <QtCore/QLocale>
#include <gtest/gtest.h>

#include <regex>

TEST(DeviceCulture, WritesNumbersAndDatesAsTheRegionOfTheDevice)
{
    const Base::DateTime christmas(2026, 12, 24, 18, 5, 0);
    const std::pair<const char*, const char*> cases[] = {
        {"en_US", "1,234.5 12/24/26 6:05 PM"},
        {"de_DE", "1.234,5 24.12.26 18:05"},
        {"ru_RU", "1\u00A0234,5 24.12.2026 18:05"},
        {"fr_FR", "1\u202F234,5 24/12/2026 18:05"},
        {"ar_EG", "1\u066C234\u066B5 24/12/2026 6:05 PM"},
        {"zh_TW", "1,234.5 2026/12/24 PM6:05"},
    };
    for (const auto& [region, expected] : cases)
    {
        QLocale::setDefault(QLocale(region));
        const std::string text = Base::FormatAll(Host::DeviceCulture(), "{0:N1} {1:d} {1:t}", {1234.5, christmas});
        const std::regex narrowSpace("\u202F(?=PM)"); // written by newer versions of Qt
        EXPECT_EQ(std::regex_replace(text, narrowSpace, " "), expected) << region;
    }
    QLocale::setDefault(QLocale::system());
}
