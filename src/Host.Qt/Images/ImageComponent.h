#pragma once

#include "Base/Event.h"
#include "Host.Qt/Images/Pictures.h"
#include "Host.Qt/Scene/SceneObject.h"

namespace Host
{

// Shows a picture from any open bundle. Another thread renders drawings, in the size that they cover on the screen.
// This may take some frames. Until then, the previous picture stays.
class ImageComponent : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString source READ Source WRITE SetSource)     // for example "sprites/scenery/Tree.svg"
    Q_PROPERTY(QVariantMap colors READ Colors WRITE SetColors) // the colours for names in the drawing: ({main: "red"})
    Q_PROPERTY(QColor tint READ Tint WRITE SetTint)
    Q_PROPERTY(QColor tintEnd MEMBER tintEnd NOTIFY lookChanged) // The tint becomes a gradient to this colour.
    Q_PROPERTY(Qt::Orientation tintDirection MEMBER tintDirection NOTIFY lookChanged) // direction of the gradient
    Q_PROPERTY(QColor overlay READ Overlay WRITE SetOverlay)                          // covers the picture's shape
    Q_PROPERTY(qreal fillAmount READ FillAmount WRITE SetFillAmount)
    Q_PROPERTY(Side fillFrom MEMBER fillFrom NOTIFY lookChanged)
    Q_PROPERTY(qreal border MEMBER border NOTIFY lookChanged)        // the width of the edges that are not stretched
    Q_PROPERTY(bool keepsShape MEMBER keepsShape NOTIFY lookChanged) // If false, the picture fills the item.
    Q_PROPERTY(bool isMirrored MEMBER isMirrored NOTIFY lookChanged)
    Q_PROPERTY(
        int maxPixels MEMBER maxPixels NOTIFY lookChanged) // Large, soft drawings can be rendered small and stretched.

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
    void SetSource(const QString& newSource);

    void SetColors(ArtColors newColors);

    QColor Tint() const { return tint; }
    void SetTint(QColor newTint);

    // A change of the overlay's opacity is cheap, because the shape is made only once for each colour.
    QColor Overlay() const { return overlay; }
    void SetOverlay(QColor newOverlay);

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

    QRectF Area() const; // the place of the whole picture
    double PixelsPerUnit() const;
    void OrderOverlay(const PictureRequest& request, double scale);
    void ShowPicture(const PictureRequest& request, double scale);
    QRectF FilledPart() const; // the visible part, as fractions of the picture
    QSGNode* PaintPlain(QSGNode* old, const QRectF& place, const QRectF& filled);
    QSGNode* PaintFramed(QSGNode* old, const QRectF& place);
    void PaintOverlay(QSGNode& picture, const QRectF& place, const QRectF& filled);

    QString source;
    QString path; // the path where `source` was found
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
    int maxPixels = 0; // limit for the longer side; 0 means no limit

    PictureRequest wanted;
    QImage image;        // Null while there is nothing to show.
    QImage overlayImage; // the picture's shape in the colour of the overlay
    QRgb overlayImageColor = 0;
    double imageScale = 1; // the image's pixels per unit
    Base::Subscription resizeSubscription;
};

}
