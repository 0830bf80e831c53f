#include "Host.Qt/Text/Markup.h"

#include "Base/Errors.h"
#include "Host.Qt/Bundles/Bundles.h"
#include "Host.Qt/Images/Pictures.h"

#include <QtQuick/QQuickWindow>

namespace Host
{

namespace
{

constexpr float SpriteHeight = 1.2f; // of the size of the text

// The text item draws a sprite as large as the picture says it is. This one has more pixels than that.
class TextSprite : public QQuickTextureFactory
{
public:
    QImage picture;
    QSize size;

    QSGTexture* createTexture(QQuickWindow* window) const override { return window->createTextureFromImage(picture); }
    QSize textureSize() const override { return size; }
    int textureByteCount() const override { return static_cast<int>(picture.sizeInBytes()); }
    QImage image() const override { return picture; }
};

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
            tag = QString("<img src=\"image://%1/%2/%3/%4/%5%6\" width=\"%2\" height=\"%3\" align=\"middle\">")
                      .arg(SpriteProvider::Name)
                      .arg(qRound(size.width()))
                      .arg(qRound(size.height()))
                      .arg(pixels.width())
                      .arg(pixels.height())
                      .arg(path.mid(1));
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

// "20/24/30/36/<sum of the bundle>/sprites/text/gem.svg": its size in the text and in pixels
QQuickTextureFactory* SpriteProvider::requestTexture(const QString& id, QSize* size, const QSize&)
{
    const auto sizeAt = [&](int section)
    { return QSize(id.section('/', section, section).toInt(), id.section('/', section + 1, section + 1).toInt()); };
    auto sprite = std::make_unique<TextSprite>();
    sprite->size = *size = sizeAt(0);
    Base::Guard([&] { sprite->picture = LoadPicture({":/" + id.section('/', 4), sizeAt(2), {}}); });
    return sprite.release();
}

}
