#pragma once

#include "Base/Record.h"
#include "Base/Task.h"

namespace Tovrask::Native
{
class NativeFactory;
}

namespace Tovrask::Bravadon::BackendConfigs
{
struct CdnItemConfigs;
}

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

// What the start-up screen loads besides the authored data.
namespace Tovrask::Bravadon::Logic
{
struct ApplicationContext;
struct ManagerFactory;

// The saved player, or a new one. Throws when there is a save that cannot be read: it must not be replaced.
Ref<Data::PlayerUserData> LoadCurrentPlayer(
    const ApplicationContext& application, const ManagerFactory& managers, const Native::NativeFactory& native);

// The tables that the backend offers now. Null when it does not answer: the authored ones hold then.
Task<Ref<BackendConfigs::CdnItemConfigs>> LoadBackendTablesAsync();
}
