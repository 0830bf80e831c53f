#include "Tovrask.Bravadon.Views/Characters/ChampionWorldViewBase.h"

#include "Tovrask.AssetBundles/ViewTemplate.h"
#include "Tovrask.Bravadon.Simulation/ChampionStatus.h"
#include "Tovrask.Bravadon.Views/Artifacts/ArtifactAppliedView.h"
#include "Tovrask.Bravadon.Views/Characters/ChampionStatusEffectView.h"

namespace Tovrask::Bravadon::Views
{

QQuickItem* ChampionWorldViewBase::GetBone(ChampionBone championBone) const
{
    switch (championBone)
    {
    case Bone::None:
        return nullptr;
    case Bone::Head:
        return &HeadTransform();
    case Bone::RightWrist:
        return &RightWristTransform();
    case Bone::LeftWrist:
        return &LeftWristTransform();
    case Bone::Root:
        return &RigPosition();
    }
    throw ArgumentOutOfRangeException("championBone", "There is no such bone");
}

void ChampionWorldViewBase::SetTeam(const QString& newTeam)
{
    if (team == newTeam)
        return;

    team = newTeam;
    Q_EMIT teamChanged();
}

void ChampionWorldViewBase::SetWalking(bool isWalking) { AnimatorController().SetWalking(isWalking); }

void ChampionWorldViewBase::RotateTowardsCamera() { SetLocalAngles({0, 180, 0}); }

void ChampionWorldViewBase::OnCreated()
{
    WorldObject::OnCreated();
    Setup();
}

void ChampionWorldViewBase::Setup()
{
    statusEffectViews = FindAll<ChampionStatusEffectView>();
    for (ChampionStatusEffectView* view : statusEffectViews)
    {
        view->Init();
        if (view->VfxStatusEffect() == Simulation::StatusEffects::Freeze)
        {
            view->OnEffectStarted.Add([this](Simulation::StatusEffects) { SetFrozen(true); });
            view->OnEffectEnded.Add([this](Simulation::StatusEffects) { SetFrozen(false); });
        }
    }
}

void ChampionWorldViewBase::UpdateStatusEffects(const Simulation::ChampionStatus& championStatus)
{
    for (ChampionStatusEffectView* view : statusEffectViews)
    {
        const bool isActive = championStatus.HasVisibleEffect(view->VfxStatusEffect());
        view->UpdateStatusEffect(isActive);
        if (!isActive)
            continue;

        const QQuickItem* bone = GetBone(view->ParentBone());
        view->PlaceAt(bone ? *bone : *view->parentItem());
    }
}

void ChampionWorldViewBase::DisableAllStatusEffects()
{
    for (ChampionStatusEffectView* view : statusEffectViews)
        view->UpdateStatusEffect(false);
}

void ChampionWorldViewBase::PlaySpawnEffect(const Config::RaritiesCatalogEntry& championRarity)
{
    spawnEffectView->Play(championRarity);
}

void ChampionWorldViewBase::EquipArtifact(const AssetBundles::ViewTemplate& artifactAppliedViewPrefab)
{
    auto& artifact = *As<ArtifactAppliedView>(&artifactAppliedViewPrefab.Create(this));
    attachedArtifacts.push_back(&artifact);
    artifact.ShowArtifactApplied(*this);
}

void ChampionWorldViewBase::SetAttachArtifactsVisibility(bool isVisible)
{
    for (const auto& artifact : attachedArtifacts)
    {
        if (artifact) // Some artifacts destroy themselves after their animation.
            artifact->SetActive(isVisible);
    }
}

void ChampionWorldViewBase::SetFrozen(bool isFrozen) { AnimatorController().SetFrozen(isFrozen); }

void ChampionWorldViewBase::OnRecycle()
{
    SetLocalPosition({});
    SetLocalRotation({});
    SetWorldScale(1);
    AnimatorController().SetActive(true);
    SetWalking(false);
    FxPlayer().StopAllFx();
    DisableAllStatusEffects(); // A frozen figure can move again after this.
    ResetMaterial();
    SetTeam({});
    ragdollFxPlayer->Stop();
    shadow->SetActive(true);
}

void ChampionWorldViewBase::OnRelease()
{
    for (const auto& artifact : std::exchange(attachedArtifacts, {}))
    {
        if (artifact) // Some artifacts destroy themselves after their animation.
            artifact->Destroy();
    }
    FxPlayer().StopAllFx();
    DisableAllStatusEffects();
}

}
