#include "Tovrask.Bravadon.Controllers/Music/MusicController.h"

#include "Tovrask.Audio/AudioManager.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Tournaments/GameModeViewConfig.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Timers/Timer.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

constexpr float SecondsOfOpening = 0.1f;

}

void MusicController::Play(const AssetReference& music, MusicPlayMode mode, float delaySeconds)
{
    if (mode == MusicPlayMode::KeepExisting)
        return;
    if (mode == MusicPlayMode::OverrideIfDifferentOrContinueExisting && music == currentAudioEvent)
        return;

    Stop();
    currentAudioEvent = music;
    // Even without a delay, a new screen gets time to open before the music file is read.
    delay = Timers::Timer::Create(std::max(delaySeconds, SecondsOfOpening));
    delay->UnscaledDeltaTime = delaySeconds <= 0; // Music without a delay starts even while the game is paused.
    delay->AddListener([this] { PlayInternal(); });
    delay->Start();
}

void MusicController::PlayMainThemeMusic(const Logic::UserContext& user, const Config::Catalogs& catalogs)
{
    const auto* const mode = catalogs.TournamentsCatalog->GetEntry(user.CurrentPlayer()->SelectedTournamentTypeId);
    if (mode) // If the game no longer has this mode, the home screen selects another one.
        Play(Need(mode->tournamentViewConfig).hubMusicEventData, MusicPlayMode::OverrideIfDifferentOrContinueExisting);
}

void MusicController::Stop()
{
    if (delay)
        delay->Destroy(); // Otherwise, the delayed music would still start.
    delay = nullptr;
    if (currentMusic)
        Audio::AudioManager::ReleaseInstance(std::exchange(currentMusic, nullptr), /*stopImmediately=*/false);
}

void MusicController::SetVolume(float volume)
{
    if (currentMusic)
        currentMusic->SetVolume(volume);
}

void MusicController::PlayInternal()
{
    if (!currentAudioEvent.RuntimeKeyIsValid())
        return; // Empty music means silence.

    currentMusic = Audio::AudioManager::AcquireInstance(currentAudioEvent);
    currentMusic->Play();
}

}
