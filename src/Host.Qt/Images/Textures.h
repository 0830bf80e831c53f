#pragma once

#include <QtQuick/QQuickWindow>

#include <memory>

class QImage;
class QSGTexture;

namespace Host
{

using Texture = std::shared_ptr<QSGTexture>;

// Items with the same picture share its texture. Call this only on the render thread.
Texture TextureOf(QQuickWindow& window, const QImage& image,
    QQuickWindow::CreateTextureOptions options = QQuickWindow::TextureCanUseAtlas);

}
