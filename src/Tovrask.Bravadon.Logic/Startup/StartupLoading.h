#pragma once

#include "Base/Record.h"

namespace Host
{
class AudioMixer;
}

namespace Tovrask::Native
{
class NativeFactory;
}

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Networking
{
struct ApiClientInfo;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;
struct ManagerFactory;

Ref<Data::PlayerUserData> CreateDefaultPlayer(
    const ApplicationContext& application, const ManagerFactory& managers, const Native::NativeFactory& native);

// Returns the saved player, or a new one. Throws if there is a save that cannot be read, because a new player must not
// replace it.
Ref<Data::PlayerUserData> LoadCurrentPlayer(
    const ApplicationContext& application, const ManagerFactory& managers, const Native::NativeFactory& native);

// Replaces the saved player with the player of a recorded session. If this throws, nothing has changed.
Ref<Data::PlayerUserData> LoadRecordedPlayer(std::string_view userState, const ApplicationContext& application,
    const ManagerFactory& managers, const Native::NativeFactory& native);

// Unlocks all leagues for which the player has enough prestige points.
void UnlockPendingLeagues(const ApplicationContext& application, Data::PlayerUserData& player);
void UnlockCharactersByProgression(const ApplicationContext& application, Data::PlayerUserData& player);
void ObtainCharactersByProgression(ApplicationContext& application, Data::PlayerUserData& player);
// If GameConfig::unlockAll is true, unlocks all leagues for a new player.
void CheckAndUnlockAll(ApplicationContext& application, Data::PlayerUserData& player);
int GetUnlockedArmySize(const Data::PlayerUserData& player, const ApplicationContext& application);

// The player may have switched off music or effects.
void SetSavedAudioLevels(Host::AudioMixer& audioMixer, const Data::PlayerUserData& player);
void SetSavedQuality(const Data::PlayerUserData& player);

// Returns the address of the backend and the data that identify this device.
Networking::ApiClientInfo GetClientInfo();

}
