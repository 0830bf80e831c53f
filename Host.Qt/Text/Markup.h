#pragma once

#include "Host/Text/RichText.h"

#include <QtCore/QString>
#include <QtQuick/QQuickImageProvider>

namespace Host
{

// Text as Qt Quick's own text item takes it.
struct Markup
{
    QString text;
    int format; // QQuickText's TextFormat: the cheapest that can show it
};

// Sprites are as high as the text around them. `color` is that of the whole text, which links need.
// Links are percent-encoded.
Markup MakeMarkup(const std::vector<TextRun>& runs, float baseSize, const QString& color, double pixelsPerUnit);

// Gives the text item the sprites that the markup names.
class SpriteProvider : public QQuickImageProvider
{
public:
    static constexpr const char* Name = "sprite";

    SpriteProvider() : QQuickImageProvider(Texture) {}

    QQuickTextureFactory* requestTexture(const QString& id, QSize* size, const QSize& requestedSize) override;
};

}
