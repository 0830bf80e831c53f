#pragma once

#include "Base/Event.h"
#include "Host.Qt/Images/ImageComponent.h"
#include "Tovrask.Bravadon.Data/Guilds/GuildCellViewData.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"

namespace Tovrask::Bravadon::Views
{

// The coloured inside of a crest: its pattern, cut to the shape of its frame. The pictures of the pattern and the shape
// are drawn in other threads.
class GuildCrestFieldUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    explicit GuildCrestFieldUiView(QQuickItem* parent = nullptr);

    void Show(const Data::GuildCrestUiViewData& changed);

protected:
    void itemChange(ItemChange change, const ItemChangeData& data) override;
    void geometryChange(const QRectF& now, const QRectF& before) override;
    void updatePolish() override;
    QSGNode* updatePaintNode(QSGNode* old, UpdatePaintNodeData*) override;

private:
    void AwaitPicture(size_t index);
    void ComposeField();

    Data::GuildCrestUiViewData crest;
    // The pattern in the colours for its top, the pattern in the colours for its bottom, and the frame's mask.
    std::vector<Host::PictureRequest> requests;
    QImage field;
    Base::Subscription resizeSubscription;
};

// GuildCrest.qml defines the look of this view.
class GuildCrestUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    const Data::GuildCrestUiViewData& Crest() const { return shown; }

    // If the data lacks a part, the current part stays. If `disableIfNull` is true, the part disappears instead.
    void Setup(const Data::GuildCrestUiViewData& data, bool disableIfNull = false);

private:
    VIEW_PART(GuildCrestFieldUiView, field)
    HOST_PART(ImageComponent, frame)
    HOST_PART(ImageComponent, icon)
    Data::GuildCrestUiViewData shown;
};

}
