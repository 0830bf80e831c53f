#pragma once

#include "Host.Qt/Images/ImageComponent.h"

namespace Tovrask::Bravadon::Config
{
struct RankViewConfig;
}

namespace Tovrask::Bravadon::Views
{

// A frame for things that belong to ranked play. Its pictures depend on the player's rank.
class GameModeSelectionRankedBordersUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    void SetRankedDecorationSprites(const Config::RankViewConfig* rank); // Null changes nothing.

private:
    HOST_PART(SceneObject, corners) // contains the pictures of the corners
    OPTIONAL_HOST_PART(ImageComponent, header)
    OPTIONAL_HOST_PART(ImageComponent, footer)
};

}
