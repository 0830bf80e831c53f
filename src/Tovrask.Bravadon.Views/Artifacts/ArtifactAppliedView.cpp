#include "Tovrask.Bravadon.Views/Artifacts/ArtifactAppliedView.h"

#include "Tovrask.Bravadon.Views/Characters/ChampionWorldViewBase.h"

namespace Tovrask::Bravadon::Views
{

void ArtifactAppliedView::OnCreated()
{
    WorldObject::OnCreated();
    if (!autoDestroy)
        return;

    showTimeline->MustHave().End();
    endSubscription = showTimeline->OnStopped.Subscribe([this] { Destroy(); });
}

void ArtifactAppliedView::ShowArtifactApplied(const ChampionWorldViewBase& championWorldView)
{
    if (const QQuickItem* bone = championWorldView.GetBone(parentBone))
        SetPosition(PointOf(*bone));
    PlayVfx();
}

void ArtifactAppliedView::ShowArtifactApplied(Host::Vector3 position)
{
    SetPosition(position);
    PlayVfx();
}

void ArtifactAppliedView::PlayVfx() { showTimeline->PlayFromStart(); }

}
