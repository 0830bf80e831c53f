#include "Tovrask.Bravadon.Views/Guilds/GuildCrestUiView.h"

#include "Host.Qt/Bundles/Bundles.h"
#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

#include <QtGui/QPainter>

namespace Tovrask::Bravadon::Views
{

namespace
{

constexpr QRect FieldRect(0, 0, 192, 192); // The frame hides its edge, so it may be stretched.
constexpr size_t PatternColorCount = 4;

QImage Draw(const AssetReference& sprite, Host::ArtColors colors = {})
{
    const QString path = Host::Bundle::Find(QString::fromStdString(sprite.RuntimeKey() + ".svg"));
    return Host::LoadPicture({.path = path, .pixels = FieldRect.size(), .colors = std::move(colors)});
}

QImage DrawPattern(const AssetReference& pattern, const std::vector<Host::Color>& colors)
{
    const auto drawIn = [&](size_t field, size_t figure) {
        return Draw(pattern, {{"main", ToQt(colors[field])}, {"light", ToQt(colors[figure])}});
    };
    QLinearGradient fade(FieldRect.topLeft(), FieldRect.bottomLeft());
    fade.setStops({{0, Qt::white}, {1, Qt::transparent}});

    QImage picture = drawIn(0, 2);
    QPainter painter(&picture);
    painter.setCompositionMode(QPainter::CompositionMode_DestinationIn);
    painter.fillRect(FieldRect, fade);
    painter.setCompositionMode(QPainter::CompositionMode_DestinationOver);
    painter.drawImage(FieldRect, drawIn(1, 3));
    painter.end();
    return picture;
}

}

GuildCrestFieldUiView::GuildCrestFieldUiView(QQuickItem* parent) : QQuickPaintedItem(parent)
{
    setTextureSize(FieldRect.size());
}

void GuildCrestFieldUiView::Show(const Data::GuildCrestUiViewData& crest)
{
    picture = {};
    if (crest.Pattern.RuntimeKeyIsValid() && crest.PatternColors.size() == PatternColorCount)
        picture = DrawPattern(crest.Pattern, crest.PatternColors);
    if (!picture.isNull() && crest.Mask.RuntimeKeyIsValid())
    {
        QPainter painter(&picture);
        painter.setCompositionMode(QPainter::CompositionMode_DestinationIn);
        painter.drawImage(FieldRect, Draw(crest.Mask));
    }
    update();
}

void GuildCrestFieldUiView::paint(QPainter* painter)
{
    painter->setRenderHint(QPainter::SmoothPixmapTransform);
    painter->drawImage(boundingRect(), picture);
}

void GuildCrestUiView::Setup(const Data::GuildCrestUiViewData& data, bool disableIfNull)
{
    if (disableIfNull)
        shown = {};
    if (data.Pattern.RuntimeKeyIsValid())
    {
        shown.PatternId = data.PatternId;
        shown.Pattern = data.Pattern;
    }
    if (!data.PatternColors.empty())
        shown.PatternColors = data.PatternColors;
    if (data.Frame.RuntimeKeyIsValid())
    {
        shown.FrameId = data.FrameId;
        shown.Frame = data.Frame;
        shown.Mask = data.Mask;
    }
    if (data.Icon.RuntimeKeyIsValid())
    {
        shown.IconId = data.IconId;
        shown.Icon = data.Icon;
    }

    field->Show(shown);
    ShowSprite(*frame, shown.Frame);
    ShowSprite(*icon, shown.Icon);
}

}
