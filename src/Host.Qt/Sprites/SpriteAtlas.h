#pragma once

#include <QtCore/QStringList>
#include <QtGui/QFont>
#include <QtGui/QImage>

#include <memory>
#include <vector>

namespace Host
{

// The pictures and letters of a sprite layer side by side in one image.
struct SpriteAtlas
{
    struct Request
    {
        QStringList sources;
        QString glyphs;
        QFont font;
        double pixelsPerUnit = 1;

        friend bool operator==(const Request&, const Request&) = default;
    };

    // Layers with equal requests share one atlas. Pictures that cannot be loaded are reported and left empty.
    static std::shared_ptr<const SpriteAtlas> Make(const Request& request);

    QImage image;
    std::vector<QRect> frames;   // the sources in their order, then the letters
    std::vector<qreal> advances; // distances from a letter to the next, relative to the height of its frame
};

}
