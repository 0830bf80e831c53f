#include "Tovrask.Bravadon.Views/Boards/TileWorldView.h"

namespace Tovrask::Bravadon::Views
{

void TileWorldView::OnCreated()
{
    WorldObject::OnCreated();
    SetColorType(TileColorType::Normal);
}

void TileWorldView::SetColorType(TileColorType type)
{
    colorType = type;
    SetColor(GetColor());
    rewardParticleSystem->SetActive(ShouldHaveParticles());
}

void TileWorldView::SetColor(QColor color)
{
    tileSprite->SetActive(color.alpha() > 0);
    tileSprite->SetTint(color);
    if (!ShouldHaveParticles())
        return;

    // The particles are equally opaque, whatever alpha the tile's color has.
    color.setAlphaF(rewardHighlightColor.alphaF());
    rewardParticleSystem->SetStartColor(color);
}

bool TileWorldView::ShouldHaveParticles() const
{
    return colorType == TileColorType::Origin || colorType == TileColorType::Universal ||
           colorType == TileColorType::Class;
}

QColor TileWorldView::GetColor() const
{
    switch (colorType)
    {
    case TileColorType::Normal:
        return normalColor;
    case TileColorType::Range:
        return rangeHighlightColor;
    case TileColorType::Position:
        return positionHighlightColor;
    case TileColorType::Error:
        return errorHighlightColor;
    case TileColorType::Origin:
    case TileColorType::Class:
        return rewardHighlightColor;
    case TileColorType::Universal:
        return universalColor;
    case TileColorType::Opponent:
        return opponentHighlightColor;
    }
    throw NotSupportedException("A tile has no such colour.");
}

}
