#pragma once

#include "Base/Event.h"
#include "Host.Qt/Images/Pictures.h"
#include "Host.Qt/Scene/SceneObject.h"

namespace Host
{

// Shows a picture from any open bundle. A drawing is rendered in the pixels that it covers, by another thread;
// until it is ready, which may take some frames, the picture before it stays.
class ImageComponent : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString source READ Source WRITE SetSource)     // "sprites/Gem.svg"; empty shows nothing
    Q_PROPERTY(QVariantMap colors READ Colors WRITE SetColors) // of a drawing that names them: ({main: "red"})
    Q_PROPERTY(QColor tint READ Tint WRITE SetTint)
    Q_PROPERTY(QColor tintEnd MEMBER tintEnd NOTIFY lookChanged) // The tint becomes a gradient to this colour.
    Q_PROPERTY(Qt::Orientation tintDirection MEMBER tintDirection NOTIFY lookChanged) // of that gradient
    Q_PROPERTY(QColor overlay READ Overlay WRITE SetOverlay)                          // covers the picture's shape
    Q_PROPERTY(qreal fillAmount READ FillAmount WRITE SetFillAmount)
    Q_PROPERTY(Side fillFrom MEMBER fillFrom NOTIFY lookChanged)
    Q_PROPERTY(qreal border MEMBER border NOTIFY lookChanged)        // This much at the edges is not stretched.
    Q_PROPERTY(bool keepsShape MEMBER keepsShape NOTIFY lookChanged) // Else the picture fills the item.
    Q_PROPERTY(bool isMirrored MEMBER isMirrored NOTIFY lookChanged)
    Q_PROPERTY(
        int maxPixels MEMBER maxPixels NOTIFY lookChanged) // A large, soft drawing is rendered small and stretched.

public:
    enum Side
    {
        Left,
        Right,
        Top,
        Bottom
    };
    Q_ENUM(Side)

    explicit ImageComponent(QQuickItem* parent = nullptr);

    const QString& Source() const { return source; }
    void SetSource(const QString& changed);

    void SetColors(ArtColors changed);

    QColor Tint() const { return tint; }
    void SetTint(QColor changed);

    // Fading it is cheap: the shape is made once for each colour.
    QColor Overlay() const { return overlay; }
    void SetOverlay(QColor changed);

    double FillAmount() const { return fillAmount; }
    void SetFillAmount(double amount); // 0 to 1

Q_SIGNALS:
    void lookChanged();

protected:
    void itemChange(ItemChange change, const ItemChangeData& data) override;
    void geometryChange(const QRectF& now, const QRectF& before) override;
    void updatePolish() override;
    QSGNode* updatePaintNode(QSGNode* old, UpdatePaintNodeData*) override;

private:
    QVariantMap Colors() const;
    void SetColors(const QVariantMap& named);

    QRectF Area() const; // of the whole picture
    double PixelsPerUnit() const;
    void Show(const PictureRequest& request, double scale);
    QRectF FilledPart() const; // of the unit square
    QSGNode* PaintPlain(QSGNode* old, const QRectF& place, const QRectF& filled);
    QSGNode* PaintFramed(QSGNode* old, const QRectF& place);
    void PaintOverlay(QSGNode& picture, const QRectF& place, const QRectF& filled);

    QString source;
    QString path; // where it was found
    ArtColors colors;
    QColor tint = Qt::white;
    QColor tintEnd;
    Qt::Orientation tintDirection = Qt::Vertical;
    QColor overlay = Qt::transparent;
    qreal border = 0;
    qreal fillAmount = 1;
    Side fillFrom = Left;
    bool keepsShape = false;
    bool isMirrored = false;
    int maxPixels = 0; // along its longer side; 0: no limit

    PictureRequest wanted;
    QImage image; // Null while there is nothing to show.
    QImage overlayImage;
    double imageScale = 1; // its pixels for each unit
    Base::Subscription resized;
};

}
