#pragma once

#include "Host.Qt/Images/ImageComponent.h"
#include "Host.Qt/Scene/Parts.h"
#include "Host.Qt/Timelines/Director.h"
#include "Tovrask.Bravadon.Data/Dungeons/DungeonMapData.h"
#include "Tovrask.Bravadon.Timeline/SequenceListTrack.h"

#include <QQmlComponent>

namespace Tovrask::Bravadon::Config
{
struct DungeonDecorationsViewConfig;
}

namespace Tovrask::Bravadon::Views
{

// Converts a position from the data, where y points up. (0, 0) is the middle of a block.
QPointF ToPoint(const Data::VectorIntData& position);

// Returns the positions of the stones between two blocks, in the coordinates of the upper block. They form a gentle S
// from the last island of the lower block up to the first island of the upper one. Near the islands, there are no
// stones.
std::vector<QPointF> GetPathBetweenBlocks(
    const Data::VectorIntData& upperIsland, const Data::VectorIntData& lowerIsland, double pathingSpace);

// A stepping stone.
class DungeonPathPointUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    void SetState(Data::DungeonTransitionState state, const Config::DungeonDecorationsViewConfig& viewConfig);
    Host::Director& LoopDirector() const { return *loopDirector; }

private:
    HOST_PART(ImageComponent, rockImage)
    Q_PROPERTY(QString passedSprite MEMBER passedSprite)
    HOST_PART(Director, loopDirector)

    QString passedSprite;
};

// A path of stones. If it can be taken now, its stones hop one after the other.
class DungeonPathUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    void AddPathPointUiView(QQmlComponent& pathPointUiViewPrefab, QPointF position);
    void RefreshPathState(Data::DungeonTransitionState state, const Config::DungeonDecorationsViewConfig& viewConfig);

private:
    HOST_PART(Director, loopPathDirector)
    PART(Tovrask::Bravadon::Timeline::TimelineSequenceListComponent, sequenceListComponent)

    std::vector<DungeonPathPointUiView*> pathPointViews;
};

}
