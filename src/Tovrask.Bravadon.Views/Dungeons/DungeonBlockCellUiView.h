#pragma once

#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Dungeons/DungeonPathUiView.h"

namespace Tovrask::AssetBundles
{
class ViewTemplate;
}

namespace Tovrask::Bravadon::Views
{

// An island of the map, drawn around (0, 0).
class DungeonNodeUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(State nodeState MEMBER nodeState NOTIFY nodeStateChanged)
    Q_PROPERTY(double cloudiness MEMBER cloudiness NOTIFY cloudinessChanged) // 0 to 1

public:
    enum State // the same values as in Data::DungeonNodeState
    {
        Won,
        Lost,
        Potential,
        Locked,
        Blocked
    };
    Q_ENUM(State)

    using SceneObject::SceneObject;

    Event<>& OnNodeTapped() { return nodeButton->OnClicked; }

    void SetUiData(const Data::DungeonNodeData& uiData, const Config::DungeonDecorationsViewConfig& viewConfig);
    void SetState(Data::DungeonNodeState state);
    void DisableClouds() { setProperty("cloudiness", 0); }
    void PlayTooltipDirector() { tooltipDirector->PlayFromStart(); } // Shows whether the battle was won.

    Host::Director& GetWinDirector() const { return *winDirector; }
    Host::Director& GetLoseDirector() const { return *loseDirector; }
    Host::Director& GetUnlockDirector() const { return *unlockNodeDirector; }
    Host::Director& GetLockDirector() const { return *lockNodeDirector; }

Q_SIGNALS:
    void nodeStateChanged();
    void cloudinessChanged();

private:
    friend class DungeonBlockCellUiView;

    VIEW_PART(ButtonComponent, nodeButton)
    HOST_PART(SceneObject, islandHolder)
    HOST_PART(Director, unlockNodeDirector)
    HOST_PART(Director, lockNodeDirector)
    HOST_PART(Director, winDirector)
    HOST_PART(Director, loseDirector)
    HOST_PART(Director, tooltipDirector)

    State nodeState = Locked;
    double cloudiness = 1;
    std::vector<DungeonPathUiView*> paths; // one for each of the island's TransitionOuts, in the same order
};

// One block of the map.
class DungeonBlockCellUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(double cloudiness MEMBER cloudiness NOTIFY cloudinessChanged) // 0 to 1
    Q_PROPERTY(QString nodeTappedAudio MEMBER nodeTappedAudio)

public:
    using SceneObject::SceneObject;

    DungeonNodeUiView& InstantiateNodeUiView(
        const AssetBundles::ViewTemplate& island, const Data::DungeonNodeData& node);
    void InstantiateDecorationUiView(const AssetBundles::ViewTemplate& decoration, const Data::VectorIntData& position);
    void InstantiateLinkToPreviousBlock(const Data::DungeonNodeData& ownFirstNode,
        const Data::DungeonNodeData& lastNodeBelow, const Config::DungeonDecorationsViewConfig& viewConfig);

    void SetUiData(const Data::DungeonBlockData& block, Data::DungeonTransitionState pathToPreviousBlock,
        const Config::DungeonDecorationsViewConfig& viewConfig);
    void DisableSideClouds() { setProperty("cloudiness", 0); }
    void PlayNodeTappedAudio() const;

    Host::Director& GetUnlockDirector() const { return *unlockBlockDirector; }
    Host::Director& GetLockDirector() const { return *lockBlockDirector; }

Q_SIGNALS:
    void cloudinessChanged();

private:
    DungeonPathUiView& InstantiatePath(const std::vector<QPointF>& stones);

    PART(QQmlComponent, nodePrefab)            // a DungeonNodeUiView
    PART(QQmlComponent, pathPrefab)            // a DungeonPathUiView
    PART(QQmlComponent, pathPointUiViewPrefab) // a DungeonPathPointUiView
    HOST_PART(SceneObject, contentParent)
    HOST_PART(SceneObject, decorationParent)
    HOST_PART(SceneObject, pathParent)
    HOST_PART(Director, unlockBlockDirector)
    HOST_PART(Director, lockBlockDirector)

    double cloudiness = 1;
    QString nodeTappedAudio;
    DungeonPathUiView* pathUiViewToPreviousBlock = nullptr;
};

}
