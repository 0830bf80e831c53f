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

// Returns one request for each picture of the field. The first two pictures show the pattern in different colours. The
// third picture is the mask, if the frame has a mask.
std::vector<Host::PictureRequest> GetPictureRequests(const Data::GuildCrestUiViewData& crest, QSize pixels)
{
    if (!crest.Pattern.RuntimeKeyIsValid() || crest.PatternColors.size() != PatternColorCount || pixels.isEmpty())
        return {}; // The field stays empty.

    const auto request = [&](const AssetReference& sprite, Host::ArtColors colors) -> Host::PictureRequest
    {
        return {.path = Host::Bundle::Find(QString::fromStdString(sprite.RuntimeKey() + ".svg")),
            .pixels = pixels,
            .colors = std::move(colors)};
    };
    const auto pattern = [&](PatternColor background, PatternColor figure)
    {
        // The drawings call the colour of the background "main", and the colour of the figure "light".
        return request(crest.Pattern,
            {{"main", ToQt(crest.PatternColors[background])}, {"light", ToQt(crest.PatternColors[figure])}});
    };
    // From the top of the crest to its bottom, the first picture fades into the second one.
    std::vector requests{pattern(TopBackground, TopFigure), pattern(BottomBackground, BottomFigure)};
    if (crest.Mask.RuntimeKeyIsValid())
        requests.push_back(request(crest.Mask, /*colors=*/{}));
    return requests;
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
    // If the window is resized, the field needs pictures with more or fewer pixels.
    if (change == ItemSceneChange && data.window)
        resizeSubscription = Host::Stage::Current().OnResized.Subscribe([this] { polish(); });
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
            auto newRequests = GetPictureRequests(crest, (size() * Host::Stage::Current().PixelsPerUnit()).toSize());
            if (requests == newRequests)
                return;

            requests = std::move(newRequests);
            // Other threads draw all pictures at the same time. AwaitPicture waits for one picture after the other.
            for (const Host::PictureRequest& request : requests)
                Host::Stage::Current().Pictures().Prepare(request);
            AwaitPicture(/*index=*/0);
        });
}

// Waits until other threads have drawn this picture and all following pictures. Then composes the field from them.
void GuildCrestFieldUiView::AwaitPicture(size_t index)
{
    if (index == requests.size())
        return Base::Guard([this] { ComposeField(); });

    Host::Stage::Current().Pictures().Order(requests[index], *this,
        [this, index, awaited = requests]
        {
            if (requests == awaited) // Otherwise the crest or its size has changed, and other pictures are awaited.
                AwaitPicture(index + 1);
        });
}

void GuildCrestFieldUiView::ComposeField()
{
    field = {};
    update();
    if (requests.empty())
        return;

    QImage whole = Host::LoadPicture(requests[0]);
    const QRect area = whole.rect();
    QLinearGradient fade(area.topLeft(), area.bottomLeft());
    fade.setStops({{0, Qt::white}, {1, Qt::transparent}});

    // The first picture fades downwards into the second one.
    QPainter painter(&whole);
    painter.setCompositionMode(QPainter::CompositionMode_DestinationIn);
    painter.fillRect(area, fade);
    painter.setCompositionMode(QPainter::CompositionMode_DestinationOver);
    painter.drawImage(area, Host::LoadPicture(requests[1]));
    if (requests.size() > 2) // The frame has a mask, which cuts out the shape of the crest.
    {
        painter.setCompositionMode(QPainter::CompositionMode_DestinationIn);
        painter.drawImage(area, Host::LoadPicture(requests[2]));
    }
    painter.end();
    field = Host::WithoutPainter(whole); // Otherwise the image would also keep the painter's buffers.
}

QSGNode* GuildCrestFieldUiView::updatePaintNode(QSGNode* old, UpdatePaintNodeData*)
{
    if (field.isNull())
    {
        delete old;
        return nullptr;
    }

    auto* const node = old ? static_cast<Host::PictureNode*>(old) : new Host::PictureNode(*window());
    node->Show(field, boundingRect());
    return node;
}

void GuildCrestUiView::Setup(const Data::GuildCrestUiViewData& data, bool disableIfNull)
{
    if (disableIfNull)
        shown = {}; // removes the parts that `data` does not contain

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
