#include "Tovrask.Bravadon.Views/Characters/ChampionStatusEffectView.h"

#include <QtQml/QQmlInfo>

namespace Tovrask::Bravadon::Views
{

QString ChampionStatusEffectView::StatusEffectName() const
{
    const std::string_view name = Base::NameOfValue(statusEffect);
    return QString::fromUtf8(name);
}

void ChampionStatusEffectView::SetStatusEffectName(const QString& name)
{
    const auto named = Base::ValueFromText<Simulation::StatusEffects>(name.toStdString());
    if (!named)
        qmlWarning(this) << "StatusEffects.cpp has no status effect " << name << ".";
    statusEffect = named.value_or(Simulation::StatusEffects::None);
}

void ChampionStatusEffectView::Init()
{
    offsetPosition = position();
    if (onDisableDirector)
    {
        // The build refuses a timeline that does not end by itself.
        onDisableDirector->MustHave().End();
        disableEndSubscription = onDisableDirector->OnStopped.Subscribe([this] { SetStatus(false); });
    }
    SetStatus(false);
}

// If the status returns while the effect is still ending, the effect starts again afterwards.
void ChampionStatusEffectView::UpdateStatusEffect(bool isStatusActive)
{
    if (isStatusActive && !isViewActive)
    {
        OnEffectStarted.Raise(statusEffect);
        SetStatus(true);
        if (detachFromParent)
            DetachFxTransform();
    }
    else if (!isStatusActive && isViewActive && !IsOnDisableDirectorPlaying())
    {
        PlayOnDisableTimeline();
        OnEffectEnded.Raise(statusEffect);
    }
}

void ChampionStatusEffectView::PlaceAt(const QQuickItem& anchor)
{
    setPosition(parentItem()->mapFromItem(&anchor, QPointF{}) + offsetPosition);
}

void ChampionStatusEffectView::SetStatus(bool isStatusActive)
{
    isViewActive = isStatusActive;
    SetActive(isStatusActive);
    if (fxTransform)
        fxTransform->SetActive(isStatusActive);
}

void ChampionStatusEffectView::PlayOnDisableTimeline()
{
    if (!onDisableDirector)
        return SetStatus(false);

    onDisableDirector->Play();
    // With the end mode Hold, the timeline never stops, so the effect stays visible. Play is called before this check,
    // because otherwise the exception would be thrown again in every frame.
    if (onDisableDirector->endMode == Host::Director::Hold)
        throw InvalidOperationException(
            "On Disable timeline can not have Wrap Mode set as Hold! : " + onDisableDirector->Name());
}

// Leaves fxTransform at the place where the effect starts, even if the champion moves on.
void ChampionStatusEffectView::DetachFxTransform()
{
    if (!fxTransform)
        return;

    fxTransform->SetParent(nullptr, Host::Placement::KeepLocal);
    fxTransform->SetPosition(Host::WorldObject::PointOf(*this));
    fxTransform->SetRotation({});
}

void ChampionStatusEffectView::OnDestroyed()
{
    if (detachFromParent && fxTransform)
        fxTransform->Destroy(); // After DetachFxTransform, fxTransform is no longer a part of this object.
    SceneObject::OnDestroyed();
}

}
