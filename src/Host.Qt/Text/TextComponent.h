#pragma once

#include "Base/Event.h"
#include "Host.Qt/Scene/SceneObject.h"

#include <QtGui/QColor>
#include <QtGui/QFont>

namespace Host
{

// Shows a text with the game's own tags (Host/Text/RichText.h). Each line is one picture, with its outline. The
// implicit width is the width of the text before it wraps or shrinks.
class TextComponent : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString text READ QtText WRITE SetQtText NOTIFY textChanged)
    Q_PROPERTY(QFont font MEMBER font NOTIFY shapeChanged)
    Q_PROPERTY(qreal lineSpacing MEMBER lineSpacing NOTIFY shapeChanged) // 1 is the font's own spacing.
    Q_PROPERTY(bool wraps MEMBER wraps NOTIFY shapeChanged)              // Long lines continue in the next one.
    // makes the letters smaller if the text is too wide; with `wraps`, if it is too high or a word does not fit
    Q_PROPERTY(bool shrinks MEMBER shrinks NOTIFY shapeChanged)
    Q_PROPERTY(QColor color READ Color WRITE SetColor NOTIFY lookChanged)
    Q_PROPERTY(QColor colorEnd MEMBER colorEnd NOTIFY lookChanged)         // if set, the lower colour of a gradient
    Q_PROPERTY(QColor outlineColor MEMBER outlineColor NOTIFY lookChanged) // There is no outline unless it is set.
    Q_PROPERTY(qreal outlineWidth MEMBER outlineWidth NOTIFY lookChanged)
    Q_PROPERTY(qreal shadowDepth MEMBER shadowDepth NOTIFY lookChanged)   // extra outline width below the letters
    Q_PROPERTY(Qt::Alignment alignment READ Alignment WRITE SetAlignment) // for example Qt.AlignRight | Qt.AlignVCenter

public:
    static constexpr int ReadableSize = 18; // the smallest font size that phones use on their own screens

    explicit TextComponent(QQuickItem* parent = nullptr);
    ~TextComponent() override;

    Base::Event<> OnTextChanged;
    Base::Event<std::string> OnLinkClicked; // with the id in the link's tag

    std::string Text() const { return text.toStdString(); }
    void SetText(const std::string& newText) { SetQtText(QString::fromStdString(newText)); }

    QColor Color() const { return color; }
    void SetColor(QColor newColor);

    Qt::Alignment Alignment() const { return alignment; }
    void SetAlignment(Qt::Alignment newAlignment);

    double HeightAt(double width) const; // the height that the text needs at this width
    QSizeF WrittenSize() const;          // the text's size after it has wrapped and shrunk
    double LetterSize() const;           // the font size after the text has shrunk
    bool IsCutOff() const; // The end is missing, or the text is wider than the item (or higher, if it wraps).

Q_SIGNALS:
    void textChanged();
    void shapeChanged();
    void lookChanged();

protected:
    void componentComplete() override;
    void itemChange(ItemChange change, const ItemChangeData& data) override;
    void geometryChange(const QRectF& now, const QRectF& before) override;
    void mousePressEvent(QMouseEvent* event) override;
    void mouseReleaseEvent(QMouseEvent* event) override;
    void updatePolish() override;
    QSGNode* updatePaintNode(QSGNode* old, UpdatePaintNodeData*) override;

private:
    struct Writing;

    const QString& QtText() const { return text; }
    void SetQtText(const QString& newText);

    void LayOutText();
    void Fit();
    bool ChooseSize(double availableWidth, bool mayBreakWords);
    void SplitOrShorten(double availableWidth);
    double NeededHeight() const;
    void Repaint();
    bool IsLong() const; // true if the text may be higher than the window
    void PaintLinesInSight();
    double TextTop() const;
    QRectF Place(size_t line, const QRectF& areaInLine) const;
    std::string LinkAt(QPointF point) const;

    QString text;
    QFont font;
    qreal lineSpacing = 1;
    bool wraps = false;
    bool shrinks = false;
    QColor color = Qt::white;
    QColor colorEnd;
    QColor outlineColor;
    qreal outlineWidth = 1;
    qreal shadowDepth = 0;
    Qt::Alignment alignment;

    std::unique_ptr<Writing> writing; // Null until the template is complete.
    Base::Subscription resizeSubscription;
};

}
