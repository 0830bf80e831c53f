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

// The saved player, or a new one. Throws when there is a save that cannot be read: it must not be replaced.
Ref<Data::PlayerUserData> LoadCurrentPlayer(
    const ApplicationContext& application, const ManagerFactory& managers, const Native::NativeFactory& native);

// The player of a recorded session becomes the saved one. When this throws, nothing has changed.
Ref<Data::PlayerUserData> LoadRecordedPlayer(std::string_view userState, const ApplicationContext& application,
    const ManagerFactory& managers, const Native::NativeFactory& native);

// The way through the leagues may have become shorter since the player was saved.
void UnlockPendingLeagues(const ApplicationContext& application, Data::PlayerUserData& player);
void UnlockCharactersByProgression(const ApplicationContext& application, Data::PlayerUserData& player);
void ObtainCharactersByProgression(ApplicationContext& application, Data::PlayerUserData& player);
void CheckAndUnlockAll(ApplicationContext& application, Data::PlayerUserData& player); // Where a developer wants it.
int GetUnlockedArmySize(const Data::PlayerUserData& player, const ApplicationContext& application);

// The player may have switched off music or effects.
void SetSavedAudioLevels(Host::AudioMixer& audioMixer, const Data::PlayerUserData& player);
void SetSavedQuality(const Data::PlayerUserData& player);

// As whom this device asks the backend.
Networking::ApiClientInfo GetClientInfo();

}
