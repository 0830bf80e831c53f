#include "Host.Qt/Text/Fonts.h"

#include "Base/Errors.h"

#include <QtGui/QFont>
#include <QtGui/QFontDatabase>
#include <QtGui/QGuiApplication>

namespace Host
{

void SetTextFont(const std::string& file, const std::vector<std::string_view>& fallbackFamilies)
{
    // Qt keeps the old fallbacks until a font is registered. So each call registers the font again.
    static int registered = -1;
    if (registered >= 0)
        QFontDatabase::removeApplicationFont(registered);
    registered = QFontDatabase::addApplicationFontFromData(QByteArray::fromStdString(file));
    if (registered < 0)
        throw Base::FormatException("This is no font.");

    const QString family = QFontDatabase::applicationFontFamilies(registered).front();
    QStringList fallbacks;
    for (const std::string_view fallback : fallbackFamilies)
        fallbacks << QString::fromUtf8(fallback);
    QFont::removeSubstitutions(family);
    QFont::insertSubstitutions(family, fallbacks);

    // Fallback fonts may be thinner than the text font. With this weight, Qt makes their letters bold, too.
    QFont font(family);
    font.setWeight(QFont::Weight(QFontDatabase::weight(family, QFontDatabase::styles(family).front())));
    QGuiApplication::setFont(font);
}

}
