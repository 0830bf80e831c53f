#include "Tovrask.Bravadon.Views/RankedMode/RankBadgeUiView.h"

#include "Tovrask.Bravadon.Config/RankedMode/RankViewConfig.h"
#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Views
{

void RankBadgeUiView::SetRank(const Config::RankViewConfig& rank)
{
    SetRank(rank.iconRankWithOutline, rank.GlowColor());
}

void RankBadgeUiView::SetRank(const AssetReference& badge, Host::Color glow)
{
    ShowSprite(*rankBadgeImage, badge);
    glowColor = ToQt(glow);
    Q_EMIT rankChanged();
}

void RankPanelUiView::SetData(const Config::RankViewConfig& rank, const std::string& localizedRankName)
{
    badge->SetRank(rank);
    rankText->SetText(localizedRankName);
}

}
