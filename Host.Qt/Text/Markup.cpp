#include "Host.Qt/Text/Markup.h"

#include "Base/Errors.h"
#include "Host.Qt/Bundles/Bundles.h"
#include "Host.Qt/Images/Pictures.h"

namespace Host
{

namespace
{

constexpr float SpriteHeight = 1.2f; // of the size of the text

// The text item would join spaces and forget line ends.
QString Escape(const std::string& text)
{
    QString escaped = QString::fromStdString(text).toHtmlEscaped();
    return escaped.replace("  ", " &nbsp;").replace("\n", "<br>");
}

QString Sprite(const TextRun& run, float baseSize, double pixelsPerUnit)
{
    QString tag;
    Base::Guard(
        [&]
        {
            const QString path = Bundle::Find(QString::fromStdString(run.sprite));
            const double height = (run.size > 0 ? run.size : baseSize) * SpriteHeight;
            const QSizeF size = PictureSize(path).scaled(height * 100, height, Qt::KeepAspectRatio);
            const QSize pixels = (size * pixelsPerUnit).toSize();
            tag = QString("<img src=\"image://%1/%2/%3%4\" width=\"%5\" height=\"%6\" align=\"middle\">")
                      .arg(SpriteProvider::Name)
                      .arg(pixels.width())
                      .arg(pixels.height())
                      .arg(path.mid(1))
                      .arg(qRound(size.width()))
                      .arg(qRound(size.height()));
        });
    return tag;
}

}

Markup MakeMarkup(const std::vector<TextRun>& runs, float baseSize, const QString& color, double pixelsPerUnit)
{
    const bool isPlain = runs.empty() || (runs.size() == 1 && runs.front().HasSameLook(TextRun()));
    if (isPlain)
        return {runs.empty() ? QString() : QString::fromStdString(runs.front().text), Qt::PlainText};

    const bool hasSizes = std::ranges::any_of(runs, [](const TextRun& run) { return run.size > 0; });
    QString all;
    for (const TextRun& run : runs)
    {
        QString text = run.sprite.empty() ? Escape(run.text) : Sprite(run, baseSize, pixelsPerUnit);
        const auto wrap = [&](const QString& tag, const QString& attributes = {})
        { text = "<" + tag + attributes + ">" + text + "</" + tag + ">"; };
        if (run.isBold)
            wrap("b");
        if (run.isItalic)
            wrap("i");
        if (run.isUnderlined)
            wrap("u");
        if (!run.color.empty() || !run.link.empty())
            wrap("font",
                " color=\"" + (run.color.empty() ? color : QString::fromStdString(run.color).toHtmlEscaped()) + "\"");
        if (run.size > 0)
            wrap("span", QString(" style=\"font-size:%1px\"").arg(run.size));
        if (!run.link.empty())
            wrap("a", " href=\"" + QUrl::toPercentEncoding(QString::fromStdString(run.link)) + "\"");
        all += text;
    }
    constexpr int StyledText = 4;
    return {all, hasSizes ? Qt::RichText : StyledText};
}

// "30/36/<sum of the bundle>/sprites/text/gem.svg"
QImage SpriteProvider::requestImage(const QString& id, QSize* size, const QSize&)
{
    QImage image;
    Base::Guard(
        [&]
        {
            const QSize pixels(id.section('/', 0, 0).toInt(), id.section('/', 1, 1).toInt());
            image = LoadPicture({":/" + id.section('/', 2), pixels, {}});
        });
    *size = image.size();
    return image;
}

}
