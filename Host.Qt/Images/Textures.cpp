#include "Host.Qt/Images/Textures.h"

#include <QtGui/QImage>
#include <QtQuick/QSGTexture>

#include <map>

namespace Host
{

Texture TextureOf(QQuickWindow& window, const QImage& image, QQuickWindow::CreateTextureOptions options)
{
    static std::map<std::pair<QQuickWindow*, qint64>, std::weak_ptr<QSGTexture>> known;
    std::weak_ptr<QSGTexture>& place = known[{&window, image.cacheKey()}];
    if (Texture texture = place.lock())
        return texture;

    std::erase_if(known, [&](const auto& entry) { return entry.second.expired() && &entry.second != &place; });
    const Texture texture(window.createTextureFromImage(image, options));
    place = texture;
    return texture;
}

}
