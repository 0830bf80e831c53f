#include "Tovrask.Bravadon.Views/Dungeons/DungeonPathUiView.h"

#include "Host.Qt/Bundles/LoadView.h"
#include "Tovrask.Bravadon.Config/Dungeons/DungeonIslandsCatalog.h"
#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Views
{

using Data::DungeonTransitionState;

QPointF ToPoint(const Data::VectorIntData& position) { return QPointF(position.X, -position.Y); }

std::vector<QPointF> GetPathBetweenBlocks(
    const Data::VectorIntData& upperIsland, const Data::VectorIntData& lowerIsland, double pathingSpace)
{
    const QPointF start = ToPoint(upperIsland);
    const QPointF end = ToPoint(lowerIsland) + QPointF(0, Data::DungeonMapData::BlockHeight);
    const QPointF way = end - start;
    const QPointF bend = QPointF(way.y(), -way.x()) / 2;
    const QPointF first = start + 0.35 * way + bend;
    const QPointF second = start + 0.65 * way - bend;

    const double distance = std::hypot(way.x(), way.y(), static_cast<double>(upperIsland.Z - lowerIsland.Z));
    const int count = ToInt32(RoundEven(distance / pathingSpace));
    std::vector<QPointF> stones;
    for (int k = count - 1; k >= 2; --k)
    {
        const double t = static_cast<double>(k) / count;
        const double u = 1 - t;
        stones.push_back(u * u * u * start + 3 * u * u * t * first + 3 * u * t * t * second + t * t * t * end);
    }
    return stones;
}

void DungeonPathPointUiView::SetState(
    DungeonTransitionState state, const Config::DungeonDecorationsViewConfig& viewConfig)
{
    switch (state)
    {
    case DungeonTransitionState::Passed:
        return rockImage->SetSource(passedSprite);
    case DungeonTransitionState::Current:
        return ShowSprite(*rockImage, viewConfig.GetRandomNormalRock());
    case DungeonTransitionState::Future:
        return ShowSprite(*rockImage, viewConfig.GetRandomSunkenRock());
    case DungeonTransitionState::Blocked:
        return rockImage->SetSource({});
    }
    throw ArgumentOutOfRangeException("transitionState");
}

void DungeonPathUiView::AddPathPointUiView(QQmlComponent& pathPointUiViewPrefab, QPointF position)
{
    auto& stone = Host::LoadView<DungeonPathPointUiView>(pathPointUiViewPrefab, *this);
    stone.setPosition(position);
    stone.setZ(position.y()); // A lower stone is nearer, so it covers the stones above it.
    pathPointViews.push_back(&stone);
    sequenceListComponent->Directors.push_back(&stone.LoopDirector());
}

void DungeonPathUiView::RefreshPathState(
    DungeonTransitionState state, const Config::DungeonDecorationsViewConfig& viewConfig)
{
    for (DungeonPathPointUiView* stone : pathPointViews)
        stone->SetState(state, viewConfig);

    if (state == DungeonTransitionState::Current)
        loopPathDirector->Play();
    else
        loopPathDirector->Stop();
}

}
