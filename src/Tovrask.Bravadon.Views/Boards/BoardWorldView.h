#pragma once

#include "Host.Qt/World/Camera.h"
#include "Tovrask.Bravadon.Simulation/Forward.h"
#include "Tovrask.Bravadon.Views/Boards/TileWorldView.h"

#include <QtQml/QQmlComponent>

namespace Tovrask::Bravadon::Views
{

// The tiles of a battle's board. A tile's side is one unit of the world; the board's corner lies at (0, 0).
class BoardWorldView : public Host::WorldObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QSize boardSize READ BoardSize NOTIFY boardSizeChanged) // in tiles

public:
    using WorldObject::WorldObject;

    void Init(Simulation::BoardComponent& data, const Host::Camera& cameraWorld);
    void UpdateState(Simulation::BoardComponent& data); // Does nothing before Init.

    Simulation::BoardComponent& Data() const;
    int Width() const;
    int Height() const;
    QSize BoardSize() const { return boardData ? QSize(Width(), Height()) : QSize(); }
    void SetBoardGuidelinesVisible(bool isVisible) { boardGuidelines->SetActive(isVisible); }

    // Positions on the board, in tiles.
    Host::Vector3 CenterPosition() const;
    Host::Vector3 BottomCenterPosition() const;
    Host::Vector3 UpperCenterPosition() const;
    Host::Vector3 RoundDamagePosition() const { return CenterPosition() + Host::Vector3{0, 2, 0}; }

    TileWorldView* GetTile(int x, int y) const; // Null outside the board.
    TileWorldView* GetTile(const Simulation::BoardTile& tile) const;
    Host::Vector3 GetTileOffset(int x, int y) const { return Need(GetTile(x, y)).WorldPositionOffset; }
    bool IsBottomTile(int x, int y) const;
    void SetTilesOffset(Host::Vector3 offset, Simulation::TileSide tileSide); // Takes effect with the next UpdateState.

    void SetTileColor(int x, int y, TileColorType colorType);
    void SetTileColor(int centerX, int centerY, int radius, TileColorType colorType);

    // Stores where the tiles are on the screen. GetTileAtScreenPosition and GetNearestNonEmptyTile only find tiles near
    // these stored positions.
    void UpdateTilesScreenPosition(bool skipNonPlayerTiles);
    TileWorldView* GetTileAtScreenPosition(Host::Vector2 screenPosition) const; // null if no tile is near
    TileWorldView* GetNearestNonEmptyTile(Host::Vector2 screenPosition, float tilesTolerance) const;

    Host::Vector3 GetTileScreenPosition(const TileWorldView& tile) const; // z is the depth

Q_SIGNALS:
    void boardSizeChanged();

private:
    struct SeenTile
    {
        Host::Vector3 place;
        TileWorldView* tile;
    };

    void InstantiateTiles();
    void UpdateTilesState();
    template<class Condition>
    TileWorldView* FindNearest(Host::Vector2 screenPosition, float tilesAway, const Condition& isCandidate) const;

    PART(QQmlComponent, tilePrefab)
    HOST_PART(SceneObject, boardGuidelines)
    Simulation::BoardComponent* boardData = nullptr;
    const Host::Camera* worldCamera = nullptr;
    std::vector<TileWorldView*> tiles;
    std::vector<SeenTile> screenPositionToTile;
};

}
