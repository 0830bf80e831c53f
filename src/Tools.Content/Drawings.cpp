#include "Tools.Content/Drawings.h"

#include "Tools.Content/Asset.h"
#include "Tools.Content/Problems.h"

#include <QtCore/QRegularExpression>
#include <QtCore/QSet>
#include <QtCore/QXmlStreamReader>

namespace Content
{

namespace
{

const QSet<QString> ignoredByQt = {"clipPath", "mask", "filter", "pattern", "marker", "foreignObject", "symbol"};
const QSet<QString> colors = {"@main", "@light", "@dark", "@accent"}; // The game replaces these with its colours.

struct Reference
{
    QString id;
    int line;
};

}

void ReadDrawing(Asset& asset, Problems& problems)
{
    static const QRegularExpression reference(R"(^(?:url\(#(.+)\)|#(.+))$)");

    QSet<QString> ids;
    std::vector<Reference> references;
    QXmlStreamReader reader(QByteArray::fromRawData(asset.text.data(), static_cast<qsizetype>(asset.text.size())));
    const auto fail = [&](const QString& text)
    { problems.Add(asset.file, static_cast<int>(reader.lineNumber()), text.toStdString()); };

    bool isRoot = true;
    while (!reader.atEnd())
    {
        if (reader.readNext() != QXmlStreamReader::StartElement)
            continue;

        const QXmlStreamAttributes attributes = reader.attributes();
        if (std::exchange(isRoot, false) && (reader.name() != u"svg" || !attributes.hasAttribute("viewBox")))
            fail("Expected an <svg> with a viewBox.");
        if (ignoredByQt.contains(reader.name().toString()))
            fail(
                QString("Qt ignores <%1>. Give the shape itself the outline that you want to see.").arg(reader.name()));

        for (const QXmlStreamAttribute& attribute : attributes)
        {
            const QString value = attribute.value().toString();
            if (attribute.name() == u"id")
                ids << value;
            else if (value.startsWith('@') && !colors.contains(value))
                fail(QString("Expected one of the colours @main, @light, @dark and @accent, not %1.").arg(value));
            else if (attribute.name() == u"href" || value.startsWith("url("))
            {
                const auto match = reference.match(value);
                references.push_back({match.captured(1) + match.captured(2), static_cast<int>(reader.lineNumber())});
            }
        }
    }
    if (reader.hasError())
        return fail("This is no drawing: " + reader.errorString());

    for (const Reference& used : references)
    {
        if (!ids.contains(used.id))
            problems.Add(
                asset.file, used.line, "Nothing in this drawing has the id \"" + used.id.toStdString() + "\".");
    }
}

}
