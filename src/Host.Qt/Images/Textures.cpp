#include "Host.Qt/Images/Textures.h"

#include <QtGui/QImage>
#include <QtQuick/QSGTexture>

#include <map>

namespace Host
{

Texture TextureOf(QQuickWindow& window, const QImage& image, QQuickWindow::CreateTextureOptions options)
{
    // The map does not keep the textures alive. When no item uses a texture anymore, the texture leaves the map.
    static std::map<std::tuple<QQuickWindow*, qint64, int>, std::weak_ptr<QSGTexture>> textures;
    const std::tuple key(&window, image.cacheKey(), options.toInt());
    std::weak_ptr<QSGTexture>& entry = textures[key];
    if (Texture shared = entry.lock())
        return shared;

    const auto removeAndDelete = [key](QSGTexture* unused)
    {
        textures.erase(key);
        delete unused;
    };
    const Texture texture(window.createTextureFromImage(image, options), removeAndDelete);
    entry = texture;
    return texture;
}

}
