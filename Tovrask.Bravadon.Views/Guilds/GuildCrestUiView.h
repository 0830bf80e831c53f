#pragma once

#include "Host.Qt/Images/ImageComponent.h"
#include "Tovrask.Bravadon.Data/Guilds/GuildCellViewData.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"

#include <QtQuick/QQuickPaintedItem>

namespace Tovrask::Bravadon::Views
{

// The coloured inside of a crest: its pattern, cut to the shape of its frame.
class GuildCrestFieldUiView : public QQuickPaintedItem
{
    Q_OBJECT
    QML_ELEMENT

public:
    explicit GuildCrestFieldUiView(QQuickItem* parent = nullptr);

    void Show(const Data::GuildCrestUiViewData& crest);
    void paint(QPainter* painter) override;

private:
    QImage picture;
};

// GuildCrest.qml gives it its look.
class GuildCrestUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    const Data::GuildCrestUiViewData& Crest() const { return shown; }

    // Parts that the data lacks stay as they are, or else are taken away.
    void Setup(const Data::GuildCrestUiViewData& data, bool disableIfNull = false);

private:
    VIEW_PART(GuildCrestFieldUiView, field)
    HOST_PART(ImageComponent, frame)
    HOST_PART(ImageComponent, icon)
    Data::GuildCrestUiViewData shown;
};

}
