#pragma once

#include "Host.Qt/Images/ImageComponent.h"
#include "Host.Qt/Scene/Parts.h"
#include "Host.Qt/Text/TextComponent.h"
#include "Host/Scene/Color.h"
#include "Tovrask.AssetBundles/AssetReference.h"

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
    void SetRank(const AssetReference& badge, Host::Color glow);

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
