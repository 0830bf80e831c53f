#include "Host.Qt/Images/Pictures.h"

#include "Base/Errors.h"

#include <QtCore/QCache>
#include <QtCore/QFile>
#include <QtCore/QRegularExpression>
#include <QtCore/QXmlStreamReader>
#include <QtGui/QImageReader>
#include <QtGui/QPainter>
#include <QtSvg/QSvgRenderer>

namespace Host
{

namespace
{

QCache<PictureRequest, QImage>& LoadedPictures()
{
    constexpr qsizetype LargestSize = 64 << 20; // bytes
    static QCache<PictureRequest, QImage> pictures(LargestSize);
    return pictures;
}

[[noreturn]] void Fail(const QString& path, const QString& why)
{
    throw Base::IoException("The picture " + path.toStdString() + " cannot be shown: " + why.toStdString());
}

// Replaces names in the drawing, such as "@main", by the requested colours.
QByteArray InsertColors(const PictureRequest& request, const QString& drawing)
{
    static const QRegularExpression name("@([a-z]+)");
    QString result;
    qsizetype end = 0;
    for (const QRegularExpressionMatch& found : name.globalMatch(drawing))
    {
        const QColor color = request.colors.value(found.captured(1));
        if (!color.isValid())
            Fail(request.path, "it needs the colour " + found.captured(1));

        result += drawing.mid(end, found.capturedStart() - end) + color.name();
        end = found.capturedEnd();
    }
    return (result + drawing.mid(end)).toUtf8();
}

QImage RenderDrawing(const PictureRequest& request, const QByteArray& file)
{
    QSvgRenderer renderer(InsertColors(request, QString::fromUtf8(file)));
    if (!renderer.isValid())
        Fail(request.path, "it is no drawing");

    QImage image(request.pixels, QImage::Format_ARGB32_Premultiplied);
    image.fill(Qt::transparent);
    QPainter painter(&image);
    renderer.render(&painter);
    return WithoutPainter(image); // Otherwise the cache would also keep the painter's buffers.
}

QImage ReadImage(const PictureRequest& request, const QByteArray& file)
{
    const QImage image = QImage::fromData(file);
    if (image.isNull())
        Fail(request.path, "it is no picture");
    return image.convertToFormat(QImage::Format_ARGB32_Premultiplied);
}

// Multiplies two premultiplied pixels, including their opacity.
QRgb Product(QRgb a, QRgb b)
{
    return qRgba(
        qRed(a) * qRed(b) / 255, qGreen(a) * qGreen(b) / 255, qBlue(a) * qBlue(b) / 255, qAlpha(a) * qAlpha(b) / 255);
}

bool IsDrawing(const QString& path) { return path.endsWith(".svg"); }

QSizeF DrawingSize(const QString& path)
{
    // The first tag usually has a view box: "x y width height". Then the rest of the drawing need not be read.
    QXmlStreamReader reader(ReadPictureFile(path));
    reader.readNextStartElement();
    const QString viewBox = reader.attributes().value("viewBox").toString().replace(',', ' ').simplified();
    const QStringList numbers = viewBox.split(' ');
    if (numbers.size() == 4)
        return {numbers[2].toDouble(), numbers[3].toDouble()};
    return QSvgRenderer(path).viewBoxF().size();
}

}

size_t qHash(const PictureRequest& request, size_t seed)
{
    seed = qHashMulti(seed, request.path, request.pixels.width(), request.pixels.height(), request.tint.rgba(),
        request.tintEnd.rgba(), request.tintDirection, request.isMirrored, request.silhouette.rgba());
    for (const QColor& color : request.colors)
        seed = qHashMulti(seed, color.rgba());
    return seed;
}

PictureRequest WithoutSilhouette(PictureRequest request)
{
    request.silhouette = QColor();
    return request;
}

QImage LoadPicture(const PictureRequest& request)
{
    if (const QImage* loaded = LoadedPictures().object(request))
        return *loaded;

    const QImage image = request.silhouette.isValid()
                             ? MakeSilhouette(LoadPicture(WithoutSilhouette(request)), request.silhouette)
                             : MakePicture(request, ReadPictureFile(request.path));
    KeepPicture(request, image);
    return image;
}

QSizeF PictureSize(const QString& path)
{
    static QHash<QString, QSizeF> sizes;
    QSizeF& size = sizes[path];
    if (size.isEmpty())
        size = IsDrawing(path) ? DrawingSize(path) : QImageReader(path).size();
    if (size.isEmpty())
        Fail(path, "it is no picture");
    return size;
}

bool IsPictureLoaded(const PictureRequest& request) { return LoadedPictures().contains(request); }

QByteArray ReadPictureFile(const QString& path)
{
    constexpr qsizetype LargestSize = 4 << 20; // bytes
    // Files are cached, because Qt needs long to search all bundles.
    static QCache<QString, QByteArray> cache(LargestSize);
    if (const QByteArray* content = cache.object(path))
        return *content;

    QFile file(path);
    if (!file.open(QIODevice::ReadOnly))
        return {}; // MakePicture throws for an empty file.

    const QByteArray content = file.readAll();
    cache.insert(path, new QByteArray(content), content.size());
    return content;
}

QImage MakePicture(const PictureRequest& request, const QByteArray& file)
{
    if (file.isEmpty())
        Fail(request.path, "it is missing");

    QImage image = IsDrawing(request.path) ? RenderDrawing(request, file) : ReadImage(request, file);
    if (request.tint != Qt::white || request.tintEnd.isValid())
        image = MakeTinted(std::move(image), request.tint, request.tintEnd, request.tintDirection);
    return request.isMirrored ? image.mirrored(/*horizontal=*/true, /*vertical=*/false) : image;
}

QImage MakeSilhouette(QImage picture, QColor color)
{
    QPainter painter(&picture);
    painter.setCompositionMode(QPainter::CompositionMode_SourceIn);
    painter.fillRect(picture.rect(), color);
    return WithoutPainter(picture); // Otherwise the cache would also keep the painter's buffers.
}

QImage MakeTinted(QImage picture, QColor tint, QColor tintEnd, Qt::Orientation direction)
{
    QLinearGradient colors(
        picture.rect().topLeft(), direction == Qt::Vertical ? picture.rect().bottomLeft() : picture.rect().topRight());
    colors.setColorAt(0, tint);
    colors.setColorAt(1, tintEnd.isValid() ? tintEnd : tint);
    QImage factors(picture.size(), picture.format());
    factors.fill(Qt::transparent);
    QPainter(&factors).fillRect(factors.rect(), colors);

    // QPainter's own mode for this, CompositionMode_Multiply, would also fill the transparent parts with the tint.
    for (int y = 0; y < picture.height(); ++y)
    {
        auto* pixel = reinterpret_cast<QRgb*>(picture.scanLine(y));
        const auto* factor = reinterpret_cast<const QRgb*>(factors.constScanLine(y));
        for (const QRgb* end = pixel + picture.width(); pixel < end; ++pixel, ++factor)
            *pixel = Product(*pixel, *factor);
    }
    return picture;
}

void KeepPicture(const PictureRequest& request, const QImage& image)
{
    LoadedPictures().insert(request, new QImage(image), image.sizeInBytes());
}

}
