#pragma once

#include "Base/Record.h"

#include <functional>

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

// Replaces the player's game with a prepared saved game. Its timers, battle pass and rank start anew. Its JSON has the
// same format as the backend's offers: {"uS": ...}.
namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;
class UserStateHandler;

// Used when the player skips the tutorial.
void LoadUserState(std::string_view userStateJson, UserStateHandler& handler, ApplicationContext& application,
    const std::function<void(Data::PlayerUserData&)>& onBeforeSave = {});

// For development. If `forceOverride` is false, the prepared game replaces the current one at once. If it is true, the
// player decides on the restore screen.
void RestoreUserState(std::string_view userStateJson, UserStateHandler& handler, ApplicationContext& application,
    bool forceOverride, const std::function<void(Data::PlayerUserData&)>& onBeforeOffer = {});

}
