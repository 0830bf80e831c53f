#include "Host.Qt/Images/Textures.h"

#include <QtGui/QImage>
#include <QtQuick/QSGTexture>

#include <map>

namespace Host
{

Texture TextureOf(QQuickWindow& window, const QImage& image, QQuickWindow::CreateTextureOptions options)
{
    static std::map<std::tuple<QQuickWindow*, qint64, int>, std::weak_ptr<QSGTexture>> known;
    const std::tuple key(&window, image.cacheKey(), options.toInt());
    std::weak_ptr<QSGTexture>& place = known[key];
    if (Texture texture = place.lock())
        return texture;

    const auto forget = [key](QSGTexture* unused)
    {
        known.erase(key);
        delete unused;
    };
    const Texture texture(window.createTextureFromImage(image, options), forget);
    place = texture;
    return texture;
}

}
