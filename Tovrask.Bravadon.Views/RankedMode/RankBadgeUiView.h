#pragma once

#include "Host.Qt/Images/ImageComponent.h"
#include "Host.Qt/Scene/Parts.h"
#include "Host.Qt/Text/TextComponent.h"

namespace Tovrask::Bravadon::Config
{
struct RankViewConfig;
}

namespace Tovrask::Bravadon::Views
{

class RankBadgeUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QColor glowColor MEMBER glowColor NOTIFY rankChanged)

public:
    void SetRank(const Config::RankViewConfig& rank);

Q_SIGNALS:
    void rankChanged();

private:
    HOST_PART(ImageComponent, rankBadgeImage)
    QColor glowColor = Qt::white;
};

// A badge above the name of its rank.
class RankPanelUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    void SetData(const Config::RankViewConfig& rank, const std::string& localizedRankName);

private:
    VIEW_PART(RankBadgeUiView, badge)
    HOST_PART(TextComponent, rankText)
};

}
