#include "Tovrask.Bravadon.Views/Dungeons/DungeonMapUiView.h"

#include "Host.Qt/Bundles/LoadView.h"
#include "Tovrask.Audio/AudioManager.h"
#include "Tovrask.Audio/AudioObject.h"
#include "Tovrask.Bravadon.Views/Dungeons/DungeonHeroUiView.h"
#include "Tovrask.Bravadon.Views/Home/HeroDetailsUiView.h"

namespace Tovrask::Bravadon::Views
{

using Data::DungeonNodeState;
using Timeline::SequenceBuilder;

namespace
{

constexpr float LookAtLastIslandSeconds = 3;

}

void DungeonMapUiView::Initialize(int newAmountOfBlocks)
{
    amountOfBlocks = newAmountOfBlocks;
    Q_EMIT amountOfBlocksChanged();
}

DungeonBlockCellUiView& DungeonMapUiView::InstantiateBlockCell(int index)
{
    auto& block = Host::LoadView<DungeonBlockCellUiView>(*blockUiPrefab, *scrollParentTransform);
    block.setY(TopOfBlock(index));
    // Each block is drawn behind the next lower block, so its path ends behind the islands of that block.
    block.setZ(-index);
    return block;
}

void DungeonMapUiView::ScrollToBlock(int index)
{
    scroller->StopScrolling();
    scroller->SetPosition(ScrollPositionOf(TopOfBlock(index)));
}

void DungeonMapUiView::PlayAnimationSequence(const SequenceBuilderData& data)
{
    SequenceBuilder& sequence = NewSequence();
    if (data.HeroWorldView)
        AppendHealthChange(sequence, data);
    if (data.BattleResultNodeUiView)
        AppendBattleResult(sequence, *data.BattleResultNodeUiView, data.NodeState);
    if (DungeonBlockCellUiView* block = data.UnlockBlockUiView)
    {
        AppendScroll(sequence, *newStageScrollDirector, ScrollPositionOf(block->y()));
        sequence.Append(block->GetUnlockDirector(), /*mustAwait=*/true);
    }
    for (DungeonNodeUiView* node : data.UnlockNodeUiViews)
    {
        // All islands are unlocked at the same time, so the sequence waits only for the last island.
        const bool isLast = node == data.UnlockNodeUiViews.back();
        AppendUnlock(sequence, *node, /*mustAwait=*/isLast);
    }

    sequence.PlayAnimationsAsync();
}

// Scrolls from the last island down to the first one. Then clouds cover the map, and the first island is unlocked.
void DungeonMapUiView::PlayNewDungeonAnimationSequence(
    const NewDungeonSequenceBuilderData& data, const DungeonNodeUiView& lastIsland)
{
    ScrollToBlock(amountOfBlocks - 1);
    spotlightComponent->PlayAtPosition(&lastIsland);

    SequenceBuilder& sequence = NewSequence();
    sequence.AppendDelay(LookAtLastIslandSeconds);
    AppendScroll(sequence, *newDungeonScrollDirector, ScrollPositionOf(TopOfBlock(0)));
    for (DungeonNodeUiView* node : data.NodeUiViews)
        sequence.Append(node->GetLockDirector(), data.BlockUiViews.empty() && node == data.NodeUiViews.back());
    for (DungeonBlockCellUiView* block : data.BlockUiViews)
        sequence.Append(block->GetLockDirector(), block == data.BlockUiViews.back());

    AppendUnlock(sequence, Need(data.FirstNodeUiView), /*mustAwait=*/true);
    sequence.PlayAnimationsAsync();
}

void DungeonMapUiView::TryCancelAnimations()
{
    if (masterSequence)
        masterSequence->Stop();
}

void DungeonMapUiView::PlayOceanAmbientLoopAudio()
{
    if (oceanLoopAudioObject)
        return;

    oceanLoopAudioObject =
        Audio::AudioManager::AcquireInstance(AssetReference(ambientOceanLoopAudioData.toStdString()));
    oceanLoopAudioObject->Play();
}

void DungeonMapUiView::StopOceanAmbientLoopAudio()
{
    if (oceanLoopAudioObject)
        Audio::AudioManager::ReleaseInstance(std::exchange(oceanLoopAudioObject, nullptr), false);
}

void DungeonMapUiView::OnDestroyed()
{
    TryCancelAnimations();
    StopOceanAmbientLoopAudio();
    SceneObject::OnDestroyed();
}

SequenceBuilder& DungeonMapUiView::NewSequence()
{
    masterSequence = std::make_unique<SequenceBuilder>();
    masterSequence->OnComplete.Add([this] { OnAnimationSequenceFinished.Raise(); });
    return *masterSequence;
}

void DungeonMapUiView::AppendHealthChange(SequenceBuilder& sequence, const SequenceBuilderData& data)
{
    const DungeonHeroUiView& hero = *data.HeroWorldView;
    const HeroDetailsUiView& status = Need(data.HeroStatusUiView);
    const bool isHealed = data.HealthChange > 0;
    Host::Director& reaction = isHealed ? hero.GetDungeonHealDirector() : hero.GetDungeonDamageDirector();

    spotlightComponent->SetPosition(&hero.FigureItem());
    sequence.Append(spotlightComponent->IntroDirector(), /*mustAwait=*/true);
    sequence.AppendDelay(/*seconds=*/0.3f);
    sequence.Append(isHealed ? status.HealTextDirector() : status.DamageTextDirector(), /*mustAwait=*/false);
    sequence.Append(status.HealthChangeDirector(), /*mustAwait=*/false);
    sequence.Append(reaction, /*mustAwait=*/true);
    sequence.AppendDelay(/*seconds=*/0.2f);
    sequence.Append(spotlightComponent->OutroDirector(), /*mustAwait=*/true);
}

void DungeonMapUiView::AppendBattleResult(SequenceBuilder& sequence, DungeonNodeUiView& node, DungeonNodeState result)
{
    if (result != DungeonNodeState::Won && result != DungeonNodeState::Lost)
        throw NotSupportedException("NodeState");

    Host::Director& director = result == DungeonNodeState::Won ? node.GetWinDirector() : node.GetLoseDirector();
    sequence.AppendCallback([&node, result] { node.SetState(result); });
    sequence.Append(director, /*mustAwait=*/true);
}

void DungeonMapUiView::AppendScroll(SequenceBuilder& sequence, Host::Director& scroll, double target)
{
    sequence.AppendCallback(
        [this, target]
        {
            scrollStart = scroller->Position(); // An earlier step may have scrolled the map.
            scrollEnd = target;
        });
    sequence.Append(scroll, /*mustAwait=*/true);
}

void DungeonMapUiView::AppendUnlock(SequenceBuilder& sequence, DungeonNodeUiView& node, bool mustAwait)
{
    sequence.AppendCallback([&node] { node.SetState(DungeonNodeState::Potential); });
    sequence.Append(node.GetUnlockDirector(), mustAwait);
}

double DungeonMapUiView::TopOfBlock(int index) const
{
    return (amountOfBlocks - 1 - index) * static_cast<double>(Data::DungeonMapData::BlockHeight);
}

// At this position, the block is in the middle of the screen, whatever the screen's height.
double DungeonMapUiView::ScrollPositionOf(double topOfBlock) const
{
    const double above = (scroller->height() - Data::DungeonMapData::BlockHeight) / 2;
    return std::clamp(scrollParentTransform->y() + topOfBlock - above, 0., scroller->LastPosition());
}

void DungeonMapUiView::SetScrollProgress(double progress)
{
    scrollProgress = progress;
    scroller->SetPosition(std::lerp(scrollStart, scrollEnd, progress));
}

}
