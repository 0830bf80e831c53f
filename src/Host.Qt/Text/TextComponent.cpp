#include "Host.Qt/Text/TextComponent.h"

#include "Host.Qt/Images/PictureNodes.h"
#include "Host.Qt/Scene/Stage.h"
#include "Host.Qt/Text/GlyphGradient.h"
#include "Host.Qt/Text/LinePicture.h"
#include "Host.Qt/Text/TextLayout.h"
#include "Host/Text/TextSettings.h"

#include <cmath>

namespace Host
{

namespace
{

constexpr int UsualSize = 32;        // in units of the stage
constexpr int LeastSize = 12;        // the smallest size to which a text shrinks
constexpr double TightSpacing = 0.8; // the spacing of two small lines that replace a larger one

// Letters are placed on whole pixels of the line's picture. In a small window, the gaps between them would be uneven,
// so the picture has more pixels than the window shows.
constexpr double LeastPixelsPerUnit = 1.5;

// Returns the share of the free space that lies before the aligned text.
double ShareBefore(Qt::Alignment alignment, Qt::AlignmentFlag middle, Qt::AlignmentFlag end)
{
    if (alignment & middle)
        return 0.5;
    return alignment & end ? 1 : 0;
}

}

struct TextComponent::Writing
{
    std::vector<TextRun> runs;
    TextLayout unwrapped;
    std::optional<TextLayout> wrapped;                // also used for a shortened text
    double scale = 1;                                 // below 1 if the text has shrunk
    std::vector<std::optional<LinePicture>> pictures; // in a long text, null for lines outside the window
    QMetaObject::Connection frameConnection;          // only used while the text is long
    std::string pressedLink;

    const TextLayout& Layout() const { return wrapped ? *wrapped : unwrapped; }
};

TextComponent::TextComponent(QQuickItem* parent) : SceneObject(parent)
{
    setFlag(ItemHasContents);
    font.setPixelSize(UsualSize);
    connect(this, &TextComponent::shapeChanged, this, &TextComponent::LayOutText);
    connect(this, &TextComponent::lookChanged, this, &TextComponent::Repaint);
}

TextComponent::~TextComponent() = default;

void TextComponent::SetQtText(const QString& newText)
{
    if (text == newText)
        return;

    text = newText;
    LayOutText();
    Q_EMIT textChanged();
    OnTextChanged.Raise();
}

void TextComponent::SetColor(QColor newColor)
{
    if (color == newColor)
        return;

    color = newColor;
    Q_EMIT lookChanged();
}

void TextComponent::SetAlignment(Qt::Alignment newAlignment)
{
    alignment = newAlignment;
    update();
}

double TextComponent::LetterSize() const { return font.pixelSize() * (writing ? writing->scale : 1); }

double TextComponent::HeightAt(double width) const
{
    if (!writing)
        return 0;
    return (wraps ? LayOut(writing->runs, font, lineSpacing, width) : writing->unwrapped).size.height();
}

QSizeF TextComponent::WrittenSize() const { return writing ? writing->Layout().size * writing->scale : QSizeF(0, 0); }

bool TextComponent::IsCutOff() const
{
    const QSizeF excess = WrittenSize() - size();
    return excess.width() > 1 || (wraps && excess.height() > 1) || (writing && writing->Layout().lacksItsEnd);
}

void TextComponent::componentComplete()
{
    writing = std::make_unique<Writing>(); // The properties are now set, so the text can be laid out.
    LayOutText();
    SceneObject::componentComplete();
}

void TextComponent::itemChange(ItemChange change, const ItemChangeData& data)
{
    SceneObject::itemChange(change, data);
    if (change == ItemVisibleHasChanged && data.boolValue)
        polish(); // While the text was hidden, its lines were not painted.

    // The pictures depend on the resolution of the stage.
    if (change == ItemSceneChange && data.window)
        resizeSubscription = Stage::Current().OnResized.Subscribe(this, &TextComponent::Repaint);
}

void TextComponent::geometryChange(const QRectF& now, const QRectF& before)
{
    SceneObject::geometryChange(now, before);
    if (!writing || now.size() == before.size())
        return;

    const bool shrinksToHeight = wraps && shrinks && heightValid();
    if (now.width() != before.width() || shrinksToHeight)
        Fit();
    update();
}

void TextComponent::mousePressEvent(QMouseEvent* event)
{
    writing->pressedLink = LinkAt(event->position());
    event->setAccepted(!writing->pressedLink.empty());
}

void TextComponent::mouseReleaseEvent(QMouseEvent* event)
{
    const std::string link = std::exchange(writing->pressedLink, {});
    if (!link.empty() && link == LinkAt(event->position()))
        Base::Guard([&] { OnLinkClicked.Raise(link); });
}

void TextComponent::updatePolish()
{
    if (!writing)
        return;

    disconnect(writing->frameConnection);
    if (IsLong() && window()) // A long text may scroll, so each frame can show other lines.
        writing->frameConnection =
            connect(window(), &QQuickWindow::afterAnimating, this, &TextComponent::PaintLinesInSight);
    PaintLinesInSight();
}

QSGNode* TextComponent::updatePaintNode(QSGNode* old, UpdatePaintNodeData*)
{
    QSGNode* const lines =
        old ? old : new QSGTransformNode; // Qt's software renderer misplaces nodes that are added to a plain node.
    auto* node = static_cast<PictureNode*>(lines->firstChild());
    for (size_t line = 0; writing && line < writing->pictures.size(); ++line)
    {
        const std::optional<LinePicture>& picture = writing->pictures[line];
        if (!picture || !picture->image)
            continue;

        const bool isNew = !node;
        if (isNew)
            node = new PictureNode(*window());
        node->Show(picture->image->Get(), Place(line, picture->area));
        if (isNew)
            lines->appendChildNode(node); // only now, because Qt reads the picture when its node is added
        node = static_cast<PictureNode*>(node->nextSibling());
    }
    while (node) // The remaining nodes belong to lines that are no longer shown.
    {
        auto* const next = static_cast<PictureNode*>(node->nextSibling());
        delete node;
        node = next;
    }
    return lines;
}

void TextComponent::LayOutText()
{
    if (!writing)
        return;

    writing->runs = ParseRichText(text.toStdString(), font.pixelSize(), *TextSettings::Default());
    writing->unwrapped = LayOut(writing->runs, font, lineSpacing);
    writing->wrapped.reset();
    Repaint();
    const bool hasLinks = std::ranges::any_of(writing->runs, [](const TextRun& run) { return !run.link.empty(); });
    setAcceptedMouseButtons(hasLinks ? Qt::LeftButton : Qt::NoButton); // Without links, taps go to the item behind.
    setImplicitWidth(writing->unwrapped.size.width());
    Fit();
}

// With `shrinks`, tries smaller letters first. If a word is too wide even in the smallest size, words may be broken. A
// single line that would be too small to read is split into two lines, or its end is cut off.
void TextComponent::Fit()
{
    const double oldScale = writing->scale;
    const bool wasWrapped = writing->wrapped.has_value();
    const double availableWidth = width() > 0 ? width() : TextLayout::Endless;
    const bool keepsWordsWhole = ChooseSize(availableWidth, /*mayBreakWords=*/false);
    if (!keepsWordsWhole && shrinks)
        ChooseSize(availableWidth, /*mayBreakWords=*/true);

    const bool isOneLine = !wraps && writing->unwrapped.lines.size() == 1;
    if (shrinks && isOneLine && LetterSize() < ReadableSize)
        SplitOrShorten(availableWidth);
    const bool isCentered = alignment & Qt::AlignHCenter;
    if (wraps && writing->wrapped && isCentered) // A short last line would look lost below centred lines.
        writing->wrapped = Balance(std::move(*writing->wrapped), writing->runs, font, lineSpacing);

    const bool mayLookDifferent = wasWrapped || writing->wrapped || writing->scale != oldScale;
    if (mayLookDifferent)
        Repaint();
    setImplicitHeight(NeededHeight());
}

// Tries only whole font sizes, so that texts can share the rendered letters. Returns whether all words stay whole.
bool TextComponent::ChooseSize(double availableWidth, bool mayBreakWords)
{
    const double fullSize = font.pixelSize();
    for (double size = fullSize;; --size)
    {
        writing->scale = size / fullSize;
        writing->wrapped.reset();
        const bool isTooWide = writing->unwrapped.size.width() * writing->scale > availableWidth;
        if (wraps && isTooWide)
            writing->wrapped = LayOut(writing->runs, font, lineSpacing, availableWidth / writing->scale);

        const bool breaksWords = writing->wrapped && writing->wrapped->breaksWords;
        const bool isTooHigh = heightValid() && WrittenSize().height() > height();
        const bool fits = wraps ? !isTooHigh : !isTooWide;
        const bool isGood = fits && (mayBreakWords || !breaksWords);
        if (isGood || !shrinks || size <= LeastSize)
            return !breaksWords;
    }
}

// Splits a line that is too small to read into two lines of whole words. If this is impossible, the line keeps its
// small letters. If the line is still too wide, its end is cut off.
void TextComponent::SplitOrShorten(double availableWidth)
{
    const double readableScale = std::min(1.0, ReadableSize / static_cast<double>(font.pixelSize()));
    TextLayout split = LayOut(writing->runs, font, TightSpacing, availableWidth / readableScale);
    const bool isTooWide = writing->unwrapped.size.width() * writing->scale > availableWidth;
    if (split.lines.size() <= 2 && !split.breaksWords)
    {
        writing->wrapped = Balance(std::move(split), writing->runs, font, TightSpacing);
        writing->scale = readableScale;
    }
    else if (isTooWide)
        writing->wrapped = Shorten(writing->runs, font, lineSpacing, availableWidth / writing->scale);
}

double TextComponent::NeededHeight() const
{
    if (!wraps) // The items below the text keep their place, even if its letters are smaller or it has two lines.
        return writing->unwrapped.size.height();
    if (!heightValid()) // Only a long word can have made the letters smaller, so they need no larger height.
        return WrittenSize().height();
    return writing->Layout().size.height();
}

void TextComponent::Repaint()
{
    if (!writing)
        return;

    writing->pictures.clear();
    polish();
}

bool TextComponent::IsLong() const { return WrittenSize().height() > Stage::LeastHeight; }

// In a long text, only the lines inside the window have pictures.
void TextComponent::PaintLinesInSight()
{
    if (!isVisible())
        return;

    const Stage& stage = Stage::Current();
    const std::vector<TextLine>& lines = writing->Layout().lines;
    const bool isLong = IsLong();
    const QRectF sight = mapRectFromItem(&stage.Root(), stage.Root().boundingRect());
    const double pixelsPerUnit = std::max(stage.PixelsPerUnit(), LeastPixelsPerUnit) * writing->scale;
    const Ink ink{.color = color,
        .colorEnd = colorEnd,
        .outlineColor = outlineColor,
        .outlineWidth = outlineWidth,
        .shadowDepth = shadowDepth,
        .glyphGradient = findChild<GlyphGradient*>(QString(), Qt::FindDirectChildrenOnly)};

    writing->pictures.resize(lines.size());
    for (size_t line = 0; line < lines.size(); ++line)
    {
        std::optional<LinePicture>& picture = writing->pictures[line];
        const QRectF place = Place(line, {QPointF(0, 0), lines[line].size});
        const bool isInSight = !isLong || (place.bottom() > sight.top() && place.top() < sight.bottom());
        const bool hasPicture = picture.has_value();
        if (isInSight == hasPicture)
            continue;

        if (isInSight)
            picture = PaintLine(lines[line], ink, pixelsPerUnit);
        else
            picture.reset();
        update();
    }
}

// Returns the distance from the top of this item to the top of the text.
double TextComponent::TextTop() const
{
    const double shareOfSpaceAbove = ShareBefore(alignment, Qt::AlignVCenter, Qt::AlignBottom);
    const double writtenHeight = WrittenSize().height();
    if (wraps)
        return (height() - writtenHeight) * shareOfSpaceAbove;

    // Fit may have made the text smaller or split the text into two lines. The middle of the text stays at the same
    // height.
    const double fullHeight = writing->unwrapped.size.height();
    const double topInFullSize = (height() - fullHeight) * shareOfSpaceAbove;
    return topInFullSize + (fullHeight - writtenHeight) / 2;
}

// Converts an area from the coordinates of a line to those of this item.
QRectF TextComponent::Place(size_t line, const QRectF& areaInLine) const
{
    const TextLine& textLine = writing->Layout().lines[line];
    const double scale = writing->scale;
    const double top = TextTop() + textLine.top * scale;
    const double shareOfSpaceAtLeft = ShareBefore(alignment, Qt::AlignHCenter, Qt::AlignRight);
    const double left = (width() - textLine.size.width() * scale) * shareOfSpaceAtLeft;
    return {QPointF(left, top) + areaInLine.topLeft() * scale, areaInLine.size() * scale};
}

std::string TextComponent::LinkAt(QPointF point) const
{
    const std::vector<TextLine>& lines = writing->Layout().lines;
    for (size_t line = 0; line < lines.size(); ++line)
    {
        for (const TextPiece& piece : lines[line].pieces)
        {
            if (!piece.link.empty() && Place(line, piece.area).contains(point))
                return piece.link;
        }
    }
    return {};
}

}
