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

class DrawingCheck
{
public:
    DrawingCheck(const Asset& asset, Problems& problems)
        : asset(asset),
          problems(problems),
          reader(QByteArray::fromRawData(asset.text.data(), static_cast<qsizetype>(asset.text.size())))
    {
    }

    void Run()
    {
        bool isRoot = true;
        while (!reader.atEnd())
        {
            if (reader.readNext() != QXmlStreamReader::StartElement)
                continue;
            if (isRoot)
                CheckRoot();
            isRoot = false;
            CheckElement();
        }
        if (reader.hasError())
            Fail("This is no drawing: " + reader.errorString());
        else
            CheckReferences();
    }

private:
    // A place where an element refers to another one.
    struct Reference
    {
        QString id;
        int line;
    };

    void CheckRoot()
    {
        if (reader.name() != u"svg" || !reader.attributes().hasAttribute("viewBox"))
            Fail("Expected an <svg> with a viewBox.");
    }

    void CheckElement()
    {
        if (ignoredByQt.contains(reader.name().toString()))
            Fail(
                QString("Qt ignores <%1>. Give the shape itself the outline that you want to see.").arg(reader.name()));
        for (const QXmlStreamAttribute& attribute : reader.attributes())
            CheckAttribute(attribute.name(), attribute.value().toString());
    }

    // Also collects ids and references. They are compared at the end, because an element can refer to a later one.
    void CheckAttribute(QStringView name, const QString& value)
    {
        static const QRegularExpression reference(R"(^(?:url\(#(.+)\)|#(.+))$)"); // "url(#shade)" or "#shade"
        if (name == u"id")
            ids << value;
        else if (value.startsWith('@') && !colors.contains(value))
            Fail(QString("Expected one of the colours @main, @light, @dark and @accent, not %1.").arg(value));
        else if (name == u"href" || value.startsWith("url("))
        {
            const auto match = reference.match(value);
            const QString id = match.hasCaptured(1) ? match.captured(1) : match.captured(2);
            references.push_back({id, Line()});
        }
    }

    void CheckReferences()
    {
        for (const Reference& used : references)
        {
            if (!ids.contains(used.id))
                problems.Add(
                    asset.file, used.line, "Nothing in this drawing has the id \"" + used.id.toStdString() + "\".");
        }
    }

    int Line() const { return static_cast<int>(reader.lineNumber()); }
    void Fail(const QString& text) { problems.Add(asset.file, Line(), text.toStdString()); }

    const Asset& asset;
    Problems& problems;
    QXmlStreamReader reader;
    QSet<QString> ids;
    std::vector<Reference> references;
};

}

void CheckDrawing(Asset& asset, Problems& problems) { DrawingCheck(asset, problems).Run(); }

}
