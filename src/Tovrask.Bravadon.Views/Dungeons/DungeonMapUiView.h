#pragma once

#include "Host.Qt/Scrolling/ScrollArea.h"
#include "Tovrask.Bravadon.Timeline/SequenceBuilder.h"
#include "Tovrask.Bravadon.Views/Dungeons/DungeonBlockCellUiView.h"
#include "Tovrask.Bravadon.Views/Onboarding/SpotlightComponent.h"

namespace Tovrask::Audio
{
class AudioObject;
}

namespace Tovrask::Bravadon::Views
{

class DungeonHeroUiView;
class HeroDetailsUiView;

// The changes after a move. Each of them is optional.
struct SequenceBuilderData
{
    DungeonHeroUiView* HeroWorldView = nullptr;
    HeroDetailsUiView* HeroStatusUiView = nullptr; // must be set if HeroWorldView is set
    float HealthChange = 0;
    DungeonNodeUiView* BattleResultNodeUiView = nullptr;
    Data::DungeonNodeState NodeState{}; // won or lost
    DungeonBlockCellUiView* UnlockBlockUiView = nullptr;
    std::vector<DungeonNodeUiView*> UnlockNodeUiViews;
};

struct NewDungeonSequenceBuilderData
{
    std::vector<DungeonNodeUiView*> NodeUiViews;
    std::vector<DungeonBlockCellUiView*> BlockUiViews;
    DungeonNodeUiView* FirstNodeUiView = nullptr;
};

// The sea with all blocks. They are numbered from the bottom, where the player begins.
class DungeonMapUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int amountOfBlocks MEMBER amountOfBlocks NOTIFY amountOfBlocksChanged)
    Q_PROPERTY(double scrollProgress MEMBER scrollProgress WRITE SetScrollProgress) // animated from 0 to 1 by timelines
    Q_PROPERTY(QString ambientOceanLoopAudioData MEMBER ambientOceanLoopAudioData)

public:
    using SceneObject::SceneObject;

    Event<> OnAnimationSequenceFinished;

    void Initialize(int newAmountOfBlocks);
    DungeonBlockCellUiView& InstantiateBlockCell(int index);
    void ScrollToBlock(int index); // without an animation

    // Only one sequence plays at a time. OnAnimationSequenceFinished is raised at its end, unless it was cancelled.
    void PlayAnimationSequence(const SequenceBuilderData& data); // Scrolls to a block before unlocking it.
    void PlayNewDungeonAnimationSequence(
        const NewDungeonSequenceBuilderData& data, const DungeonNodeUiView& lastIsland);
    void TryCancelAnimations();

    void PlayOceanAmbientLoopAudio();
    void StopOceanAmbientLoopAudio();

Q_SIGNALS:
    void amountOfBlocksChanged();

protected:
    void OnDestroyed() override;

private:
    Timeline::SequenceBuilder& NewSequence();
    void AppendHealthChange(Timeline::SequenceBuilder& sequence, const SequenceBuilderData& data);
    void AppendBattleResult(
        Timeline::SequenceBuilder& sequence, DungeonNodeUiView& node, Data::DungeonNodeState result);
    void AppendScroll(Timeline::SequenceBuilder& sequence, Host::Director& scroll, double target);
    void AppendUnlock(Timeline::SequenceBuilder& sequence, DungeonNodeUiView& node, bool mustAwait);
    double TopOfBlock(int index) const; // in the coordinates of the blocks' parent
    double ScrollPositionOf(double topOfBlock) const;
    void SetScrollProgress(double progress);

    PART(QQmlComponent, blockUiPrefab) // a DungeonBlockCellUiView
    PART(QQuickItem, scrollParentTransform)
    HOST_PART(ScrollArea, scroller)
    HOST_PART(Director, newStageScrollDirector)
    HOST_PART(Director, newDungeonScrollDirector)
    VIEW_PART(SpotlightComponent, spotlightComponent)

    int amountOfBlocks = 0;
    double scrollProgress = 0;
    double scrollStart = 0;
    double scrollEnd = 0;
    QString ambientOceanLoopAudioData;
    std::shared_ptr<Audio::AudioObject> oceanLoopAudioObject;
    std::unique_ptr<Timeline::SequenceBuilder> masterSequence;
};

}
