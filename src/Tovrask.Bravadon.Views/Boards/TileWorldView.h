#pragma once

#include "Host.Qt/Images/ImageComponent.h"
#include "Host.Qt/Sprites/Particles.h"
#include "Host.Qt/World/WorldObject.h"

namespace Tovrask::Bravadon::Views
{

// What the color of a tile means before a battle.
enum class TileColorType
{
    Normal,
    Range,
    Position,
    Error,
    Origin,
    Universal,
    Class,
    Opponent,
};

// Lights up one tile of the board. The ground itself belongs to the arena.
class TileWorldView : public Host::WorldObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QColor normalColor MEMBER normalColor)
    Q_PROPERTY(QColor universalColor MEMBER universalColor)
    Q_PROPERTY(QColor rangeHighlightColor MEMBER rangeHighlightColor)
    Q_PROPERTY(QColor positionHighlightColor MEMBER positionHighlightColor)
    Q_PROPERTY(QColor errorHighlightColor MEMBER errorHighlightColor)
    Q_PROPERTY(QColor rewardHighlightColor MEMBER rewardHighlightColor)
    Q_PROPERTY(QColor opponentHighlightColor MEMBER opponentHighlightColor)

public:
    using WorldObject::WorldObject;

    struct Cell
    {
        int x = 0;
        int y = 0;
    };
    Cell BoardPosition;
    Host::Vector3 WorldPositionOffset; // takes effect with the next SetPosition

    TileColorType ColorType() const { return colorType; }
    void SetColorType(TileColorType type);
    void SetColor(QColor color); // for a color that belongs to no type; ColorType stays the same

    void SetPosition(Host::Vector3 tilePosition) { SetLocalPosition(tilePosition + WorldPositionOffset); }
    void SetSize(float tileSize) { SetWorldScale(tileSize); }

protected:
    void OnCreated() override;

private:
    bool ShouldHaveParticles() const;
    QColor GetColor() const;

    HOST_PART(ImageComponent, tileSprite)
    HOST_PART(Particles, rewardParticleSystem)
    QColor normalColor = Qt::transparent;
    QColor universalColor;
    QColor rangeHighlightColor;
    QColor positionHighlightColor;
    QColor errorHighlightColor;
    QColor rewardHighlightColor;
    QColor opponentHighlightColor;
    TileColorType colorType = TileColorType::Normal;
};

}
