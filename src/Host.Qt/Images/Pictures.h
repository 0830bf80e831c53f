#pragma once

#include <QtCore/QMap>
#include <QtGui/QColor>
#include <QtGui/QImage>

namespace Host
{

// Colours for names that drawings use, such as "@main" or "@dark". So one file can be shown in any colour.
using ArtColors = QMap<QString, QColor>;

struct PictureRequest
{
    QString path; // the full path, from Bundle::Find
    QSize pixels; // Drawings are rendered in this size. Other pictures keep their own size.
    ArtColors colors{};
    QColor tint = Qt::white; // Every pixel is multiplied by the tint.
    QColor tintEnd{};        // If set, the tint is a gradient that ends in this colour, at the bottom or at the right.
    Qt::Orientation tintDirection = Qt::Vertical;
    bool isMirrored = false; // swaps left and right
    QColor silhouette{};     // If set, the whole shape of the picture gets this colour.

    friend bool operator==(const PictureRequest&, const PictureRequest&) = default;
};
size_t qHash(const PictureRequest& request, size_t seed);
PictureRequest WithoutSilhouette(PictureRequest request);

// Recent pictures are cached in each size and colour, so they need not be rendered again. Both functions throw
// IoException if there is no such picture.
QImage LoadPicture(const PictureRequest& request);
QSizeF PictureSize(const QString& path); // the picture's own size, in units of the stage

// Returns a copy without the painter's buffers. Keep this copy instead of an image that QPainter has painted. For the
// image of a single letter, these buffers take more memory than the pixels.
inline QImage WithoutPainter(const QImage& painted) { return painted.copy(); }

// The steps of LoadPicture. Only the functions that begin with "Make" may be called on other threads.
bool IsPictureLoaded(const PictureRequest& request);
QByteArray ReadPictureFile(const QString& path); // empty if there is no such file
QImage MakePicture(const PictureRequest& request, const QByteArray& file);
QImage MakeSilhouette(QImage picture, QColor color);
QImage MakeTinted(QImage picture, QColor tint, QColor tintEnd = {}, Qt::Orientation direction = Qt::Vertical);
void KeepPicture(const PictureRequest& request, const QImage& image);

}
