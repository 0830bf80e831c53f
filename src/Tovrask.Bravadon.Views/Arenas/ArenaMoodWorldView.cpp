#include "Tovrask.Bravadon.Views/Arenas/ArenaMoodWorldView.h"

#include "Tovrask.Audio/AudioManager.h"

namespace Tovrask::Bravadon::Views
{

void ArenaMoodWorldView::OnCreated()
{
    SceneObject::OnCreated();
    sky->SetParent(nullptr, Host::Placement::KeepLocal);
}

void ArenaMoodWorldView::OnDestroyed()
{
    StopRainSfx();
    sky->Destroy(); // The sky is not a child of this view.
    SceneObject::OnDestroyed();
}

void ArenaMoodWorldView::SetArenaMood(const ArenaMoodParams& arenaMoodParams)
{
    const bool isTournament = arenaMoodParams.ArenaState == ArenaState::Tournament;
    const bool isHome = arenaMoodParams.ArenaState == ArenaState::Home;
    if (!isTournament && !isHome)
        throw ArgumentOutOfRangeException("arenaMoodParams");

    arenaVignette->SetActive(isTournament && arenaMoodParams.Vignette);
    arenaDarkSplit->SetActive(arenaMoodParams.DarkSplit);
    // On the home screen, Vignette stands for the mood of the ranked mode.
    SetRankedMood(isHome && arenaMoodParams.Vignette, arenaMoodParams.Instant);
}

void ArenaMoodWorldView::SetRankedMood(bool isRanked, bool instant)
{
    arenaOrnaments->SetActive(isRanked);
    enableRankedMoodDirector->TryStop();
    disableRankedMoodDirector->TryStop();
    Host::Director& change = isRanked ? *enableRankedMoodDirector : *disableRankedMoodDirector;
    if (instant)
        change.PlayInstant();
    else
        change.PlayFromStart();
}

void ArenaMoodWorldView::SetBattleMood(bool rain)
{
    rainVfx->SetActive(rain);
    if (!rain)
    {
        StopRainSfx();
        return; // The vignette stays, because it may belong to the mood that SetArenaMood has set.
    }

    arenaVignette->SetActive(true);
    if (rainSfxInstance) // The sound of the rain is already playing.
        return;

    rainSfxInstance = Audio::AudioManager::AcquireInstance(AssetReference(rainSfx.toStdString()));
    rainSfxInstance->Play();
}

void ArenaMoodWorldView::StopRainSfx()
{
    if (rainSfxInstance)
        Audio::AudioManager::ReleaseInstance(std::exchange(rainSfxInstance, nullptr), /*stopImmediately=*/false);
}

}
