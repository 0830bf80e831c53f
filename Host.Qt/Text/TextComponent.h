#pragma once

#include "Base/Event.h"
#include "Host.Qt/Scene/SceneObject.h"

#include <QtGui/QColor>
#include <QtGui/QFont>

namespace Host
{

struct TextRun;

// Shows a text with the game's own tags (Host/Text/RichText.h).
class TextComponent : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString text READ QtText WRITE SetQtText)
    Q_PROPERTY(QFont font MEMBER font NOTIFY lookChanged)
    Q_PROPERTY(QColor color READ Color WRITE SetColor)
    Q_PROPERTY(QColor outlineColor MEMBER outlineColor NOTIFY lookChanged) // There is no outline unless it is set.
    Q_PROPERTY(qreal outlineWidth MEMBER outlineWidth NOTIFY lookChanged)
    Q_PROPERTY(Qt::Alignment alignment READ Alignment WRITE SetAlignment) // Qt.AlignRight | Qt.AlignVCenter
    Q_PROPERTY(bool wraps MEMBER wraps NOTIFY lookChanged)                // Long lines go on in the next one.
    Q_PROPERTY(bool shrinks MEMBER shrinks NOTIFY lookChanged)            // Long lines are written smaller.

public:
    explicit TextComponent(QQuickItem* parent = nullptr);

    Base::Event<> OnTextChanged;
    Base::Event<std::string> OnLinkClicked; // with the id in the link's tag

    std::string Text() const { return text.toStdString(); }
    void SetText(const std::string& changed) { SetQtText(QString::fromStdString(changed)); }

    QColor Color() const { return color; }
    void SetColor(QColor changed);

    Qt::Alignment Alignment() const { return alignment; }
    void SetAlignment(Qt::Alignment changed);

    double HeightAt(double width); // that the text needs when it is this wide

Q_SIGNALS:
    void lookChanged();

protected:
    void componentComplete() override;
    void geometryChange(const QRectF& now, const QRectF& before) override;

private Q_SLOTS:
    void ClickLink(const QString& link);

private:
    const QString& QtText() const { return text; }
    void SetQtText(const QString& changed);

    void Write();
    void WriteTo(QQuickItem*& item, const std::vector<TextRun>& runs, const QColor& itsColor);
    void Fit(QQuickItem& item) const;
    void FitWriters();

    QString text;
    QFont font;
    QColor color = Qt::white;
    QColor outlineColor;
    qreal outlineWidth = 1;
    Qt::Alignment alignment;
    bool wraps = false;
    bool shrinks = false;

    bool canWrite = false;            // The template is complete.
    QQuickItem* writer = nullptr;     // Qt's own text item
    std::vector<QQuickItem*> outline; // copies behind it
};

}
