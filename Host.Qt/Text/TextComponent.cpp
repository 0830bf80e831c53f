#include "Host.Qt/Text/TextComponent.h"

#include "Host.Qt/Scene/Stage.h"
#include "Host.Qt/Text/Markup.h"
#include "Host/Text/TextSettings.h"

#include <QtQml/QQmlComponent>
#include <QtQml/QQmlEngine>

#include <cmath>

namespace Host
{

namespace
{

constexpr int UsualSize = 32;    // in units of the stage
constexpr int OutlineCopies = 8; // Around the text; Qt itself draws only the thinnest line.

// Makes Qt's own text items.
QQmlComponent& WriterTemplate(QQmlEngine& engine)
{
    static QPointer<QQmlComponent> component; // It goes with its engine.
    if (!component || component->engine() != &engine)
    {
        component = new QQmlComponent(&engine, &engine);
        component->setData("import QtQuick\nText {}", QUrl("text.qml"));
    }
    return *component;
}

}

TextComponent::TextComponent(QQuickItem* parent) : SceneObject(parent)
{
    font.setPixelSize(UsualSize);
    connect(this, &TextComponent::lookChanged, this, &TextComponent::Write);
}

void TextComponent::SetQtText(const QString& changed)
{
    if (text == changed)
        return;

    text = changed;
    Write();
    OnTextChanged.Raise();
}

void TextComponent::SetColor(QColor changed)
{
    color = changed;
    Q_EMIT lookChanged();
}

void TextComponent::SetAlignment(Qt::Alignment changed)
{
    alignment = changed;
    Q_EMIT lookChanged();
}

double TextComponent::HeightAt(double width)
{
    if (!writer)
        return 0;

    const QSignalBlocker blocker(writer); // Else it gets its own width back at once.
    writer->setWidth(width);
    const double height = writer->implicitHeight();
    writer->setWidth(this->width());
    return height;
}

void TextComponent::componentComplete()
{
    canWrite = true;
    Write();
    connect(writer, &QQuickItem::implicitWidthChanged, this, &TextComponent::FitWriters);
    connect(writer, &QQuickItem::implicitHeightChanged, this, &TextComponent::FitWriters);
    connect(writer, SIGNAL(linkActivated(QString)), this, SLOT(ClickLink(QString)));
    SceneObject::componentComplete();
}

void TextComponent::geometryChange(const QRectF& now, const QRectF& before)
{
    SceneObject::geometryChange(now, before);
    if (shrinks && now.width() != before.width() && text.contains('<'))
        Write(); // Sprites do not shrink by themselves.
    else if (now.size() != before.size())
        FitWriters();
}

void TextComponent::FitWriters()
{
    if (!writer)
        return;

    setImplicitSize(writer->implicitWidth(), writer->implicitHeight());
    Fit(*writer);
    for (QQuickItem* copy : outline)
        Fit(*copy);
}

// Giving it a size, even its own, makes it arrange its text anew.
void TextComponent::Fit(QQuickItem& item) const
{
    if (item.size() != size())
        item.setSize(size());
}

void TextComponent::ClickLink(const QString& link)
{
    Base::Guard([&] { OnLinkClicked.Raise(QUrl::fromPercentEncoding(link.toUtf8()).toStdString()); });
}

void TextComponent::Write()
{
    if (!canWrite)
        return;

    const auto parse = [this] { return ParseRichText(text.toStdString(), font.pixelSize(), *TextSettings::Default()); };
    std::vector<TextRun> runs = parse();
    WriteTo(writer, runs, color);

    const QFont wantedFont = font;
    const Base::Finally restoreFont([&] { font = wantedFont; });
    const bool hasSprites = std::ranges::any_of(runs, [](const TextRun& run) { return !run.sprite.empty(); });
    if (shrinks && hasSprites && width() > 0 && writer->implicitWidth() > width())
    {
        font.setPixelSize(std::max(1, static_cast<int>(font.pixelSize() * width() / writer->implicitWidth())));
        runs = parse();
        WriteTo(writer, runs, color);
    }

    const size_t copies = outlineColor.isValid() && outlineWidth > 1 ? OutlineCopies : 0;
    for (; outline.size() > copies; outline.pop_back())
        delete outline.back();
    outline.resize(copies);
    for (TextRun& run : runs)
        run.color.clear();
    for (size_t i = 0; i < copies; ++i)
    {
        const double angle = 2 * M_PI * i / copies;
        WriteTo(outline[i], runs, outlineColor);
        outline[i]->setPosition(QPointF(std::cos(angle), std::sin(angle)) * (outlineWidth - 1));
        outline[i]->setZ(-1);
    }
    FitWriters();
}

// Makes the item when there is none. A new one arranges its text once, when it knows everything.
void TextComponent::WriteTo(QQuickItem*& item, const std::vector<TextRun>& runs, const QColor& itsColor)
{
    enum // as Qt's text item numbers them
    {
        Outline = 1,
        WordWrap = 1,
        HorizontalFit = 1
    };
    const Markup markup = MakeMarkup(runs, font.pixelSize(), itsColor.name(), Stage::Current().PixelsPerUnit());
    QQmlEngine& engine = Base::Need(qmlEngine(this));
    const bool isNew = !item;
    if (isNew)
    {
        item = qobject_cast<QQuickItem*>(WriterTemplate(engine).beginCreate(engine.rootContext()));
        item->setParent(this);
        item->setParentItem(this);
    }
    item->setProperty("font", font); // Before the text, whose sprites take their room by it.
    item->setProperty("textFormat", markup.format);
    item->setProperty("text", markup.text);
    item->setProperty("color", itsColor);
    item->setProperty("style", outlineColor.isValid() ? Outline : 0);
    item->setProperty("styleColor", outlineColor);
    item->setProperty("horizontalAlignment", static_cast<int>(alignment & Qt::AlignHorizontal_Mask));
    item->setProperty("verticalAlignment", static_cast<int>(alignment & Qt::AlignVertical_Mask));
    item->setProperty("wrapMode", wraps ? WordWrap : 0);
    item->setProperty("fontSizeMode", shrinks ? HorizontalFit : 0);
    if (isNew)
        WriterTemplate(engine).completeCreate();
}

}
