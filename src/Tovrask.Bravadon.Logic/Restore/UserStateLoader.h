#pragma once

#include "Base/Record.h"

#include <functional>

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

// Makes a prepared game the player's own, as if it began today. It is written as the backend offers one: {"uS": ...}.
namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;
class UserStateHandler;

// For whoever skips the tutorial.
void LoadUserState(std::string_view userStateJson, UserStateHandler& handler, ApplicationContext& application,
    const std::function<void(Data::PlayerUserData&)>& onBeforeSave = {});

// For developers. With `forceOverride` it is only offered, and the restore screen asks.
void RestoreUserState(std::string_view userStateJson, UserStateHandler& handler, ApplicationContext& application,
    bool forceOverride, const std::function<void(Data::PlayerUserData&)>& onBeforeOffer = {});

}
