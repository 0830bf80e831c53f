#pragma once

#include <QtCore/QMap>
#include <QtGui/QColor>
#include <QtGui/QImage>

namespace Host
{

// Drawings name their colours in part: "@main", "@dark". One file then serves in every colour.
using ArtColors = QMap<QString, QColor>;

struct PictureRequest
{
    QString path; // the full one, from Bundle::Find
    QSize pixels; // Drawings are rendered in this size, others keep their own.
    ArtColors colors{};
    QColor tint = Qt::white; // Every pixel is multiplied by it.
    QColor tintEnd{};        // When it is set, the tint goes over into this colour, from the top or from the left.
    Qt::Orientation tintDirection = Qt::Vertical;
    bool isMirrored = false; // left to right
    QColor silhouette{};     // When it is set, only the shape is left, in this colour.

    friend bool operator==(const PictureRequest&, const PictureRequest&) = default;
};
size_t qHash(const PictureRequest& request, size_t seed);

// Pictures stay in memory for some time, so that a size and colour is rendered once. Throw IoException when there is no
// such picture.
QImage LoadPicture(const PictureRequest& request);
QSizeF PictureSize(const QString& path); // as drawn, in units of the stage

// For whoever keeps what QPainter has painted: Qt leaves the painter's buffers with the image, and for a letter they
// take more memory than its pixels.
inline QImage WithoutPainter(const QImage& painted) { return painted.copy(); }

// The steps of LoadPicture. Only what begins with "Make" may be called on other threads.
bool IsPictureLoaded(const PictureRequest& request);
QByteArray ReadPictureFile(const QString& path); // empty when there is none
QImage MakePicture(const PictureRequest& request, const QByteArray& file);
QImage MakeSilhouette(QImage picture, QColor color);
QImage MakeTinted(QImage picture, QColor tint, QColor tintEnd = {}, Qt::Orientation direction = Qt::Vertical);
void KeepPicture(const PictureRequest& request, const QImage& image);

}
