#include "Tovrask.Bravadon.Views/Guilds/GuildCrestUiView.h"

#include "Base/Errors.h"
#include "Host.Qt/Bundles/Bundles.h"
#include "Host.Qt/Images/PictureNodes.h"
#include "Host.Qt/Images/PictureWorkers.h"
#include "Host.Qt/Scene/Stage.h"
#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

#include <QtGui/QPainter>

namespace Tovrask::Bravadon::Views
{

namespace
{

// the indices of PatternColors
enum PatternColor : size_t
{
    TopBackground,
    BottomBackground,
    TopFigure,
    BottomFigure,
    PatternColorCount
};

// Returns a request for each picture that is needed for the field: the pattern in two pairs of colours, and the mask,
// if there is one. All pictures are drawn in the size of the field.
std::vector<Host::PictureRequest> PartsOf(const Data::GuildCrestUiViewData& crest, QSize pixels)
{
    if (!crest.Pattern.RuntimeKeyIsValid() || crest.PatternColors.size() != PatternColorCount || pixels.isEmpty())
        return {};

    const auto part = [&](const AssetReference& sprite, Host::ArtColors colors) -> Host::PictureRequest
    {
        return {.path = Host::Bundle::Find(QString::fromStdString(sprite.RuntimeKey() + ".svg")),
            .pixels = pixels,
            .colors = std::move(colors)};
    };
    const auto pattern = [&](PatternColor background, PatternColor figure)
    {
        return part(crest.Pattern,
            {{"main", ToQt(crest.PatternColors[background])}, {"light", ToQt(crest.PatternColors[figure])}});
    };
    // From the top of the crest to its bottom, the first picture fades into the second one.
    std::vector parts{pattern(TopBackground, TopFigure), pattern(BottomBackground, BottomFigure)};
    if (crest.Mask.RuntimeKeyIsValid())
        parts.push_back(part(crest.Mask, {}));
    return parts;
}

}

GuildCrestFieldUiView::GuildCrestFieldUiView(QQuickItem* parent) : SceneObject(parent) { setFlag(ItemHasContents); }

void GuildCrestFieldUiView::Show(const Data::GuildCrestUiViewData& changed)
{
    crest = changed;
    polish();
}

void GuildCrestFieldUiView::itemChange(ItemChange change, const ItemChangeData& data)
{
    SceneObject::itemChange(change, data);
    if (change == ItemSceneChange && data.window)
        resized = Host::Stage::Current().OnResized.Subscribe([this] { polish(); });
}

void GuildCrestFieldUiView::geometryChange(const QRectF& now, const QRectF& before)
{
    SceneObject::geometryChange(now, before);
    if (now.size() != before.size())
        polish();
}

void GuildCrestFieldUiView::updatePolish()
{
    Base::Guard(
        [this]
        {
            auto wanted = PartsOf(crest, (size() * Host::Stage::Current().PixelsPerUnit()).toSize());
            if (parts == wanted)
                return;

            parts = std::move(wanted);
            // Other threads draw all parts. OrderPart waits for them, and then puts them together.
            for (const Host::PictureRequest& part : parts)
                Host::Stage::Current().Pictures().Prepare(part);
            OrderPart(/*index=*/0);
        });
}

// Puts the parts together as soon as other threads have drawn this part and all following parts.
void GuildCrestFieldUiView::OrderPart(size_t index)
{
    if (index == parts.size())
        return Base::Guard([this] { PutTogether(); });

    Host::Stage::Current().Pictures().Order(parts[index], *this,
        [this, index, ordered = parts]
        {
            if (parts == ordered)
                OrderPart(index + 1);
        });
}

void GuildCrestFieldUiView::PutTogether()
{
    picture = {};
    update();
    if (parts.empty())
        return;

    QImage whole = Host::LoadPicture(parts[0]);
    const QRect area = whole.rect();
    QLinearGradient fade(area.topLeft(), area.bottomLeft());
    fade.setStops({{0, Qt::white}, {1, Qt::transparent}});

    // The first picture fades downwards into the second one. Then the mask cuts out the shape of the crest.
    QPainter painter(&whole);
    painter.setCompositionMode(QPainter::CompositionMode_DestinationIn);
    painter.fillRect(area, fade);
    painter.setCompositionMode(QPainter::CompositionMode_DestinationOver);
    painter.drawImage(area, Host::LoadPicture(parts[1]));
    painter.setCompositionMode(QPainter::CompositionMode_DestinationIn);
    if (parts.size() > 2) // true if the frame has a mask
        painter.drawImage(area, Host::LoadPicture(parts[2]));
    painter.end();
    picture = Host::WithoutPainter(whole);
}

QSGNode* GuildCrestFieldUiView::updatePaintNode(QSGNode* old, UpdatePaintNodeData*)
{
    if (picture.isNull())
    {
        delete old;
        return nullptr;
    }

    auto* const node = old ? static_cast<Host::PictureNode*>(old) : new Host::PictureNode(*window());
    node->Show(picture, boundingRect());
    return node;
}

void GuildCrestUiView::Setup(const Data::GuildCrestUiViewData& data, bool disableIfNull)
{
    if (disableIfNull)
        shown = {}; // Without this step, parts that the data lacks would stay.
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
