#pragma once

#include "Base/Record.h"
#include "Host/Scene/ISceneObject.h"
#include "Tovrask.Bravadon.Controllers/Screens/State.h"

#include <functional>

namespace Tovrask::AutoOpenStates
{
class IAutoOpenState;
}

namespace Tovrask::Bravadon::Data
{
enum class RankChangeType;
struct RankChangeData;
}

namespace Tovrask::Bravadon::Controllers
{

struct RankChangeStateArgs
{
    Ref<Data::RankChangeData> RankChangeData;
    bool DequeRankChange = true;
    std::function<void()> CloseStateAction; // if set, it is called instead of closing the screen
};

struct PlayerProfileRanksStateArgs
{
    // for analytics: the latest rank change; null if no rank change opened the screen
    Ref<Data::RankChangeData> RankChangeData;
};

State NewRankChangeState(Context& context, RankChangeStateArgs args);
State NewPlayerProfileRanksState(Context& context, PlayerProfileRanksStateArgs args = {});

// Each function below makes an entry for the schedule of `screen`. The entry opens another screen above it. When a
// season changes, the last three entries open in this order.
using ScheduleEntry = std::shared_ptr<AutoOpenStates::IAutoOpenState>;
using SmallRankBadge = Host::ScenePointer<>; // the small badge on `screen`, to which the large badge flies

ScheduleEntry NewRankChangeAutoOpen(
    Context& context, ScreenStack::IStateBase& screen, std::optional<Data::RankChangeType> type = {});
ScheduleEntry NewRankBadgeFlyInAutoOpen(Context& context, ScreenStack::IStateBase& screen, SmallRankBadge badge);
ScheduleEntry NewSeasonEndedMessageAutoOpen(Context& context, ScreenStack::IStateBase& screen);
ScheduleEntry NewRankInheritanceAutoOpen(Context& context, ScreenStack::IStateBase& screen);
ScheduleEntry NewSeasonEndAutoOpen(Context& context, ScreenStack::IStateBase& screen);
ScheduleEntry NewSeasonStartAutoOpen(
    Context& context, ScreenStack::IStateBase& screen, SmallRankBadge badge, std::function<void()> onClose);

}
