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
    std::function<void()> CloseStateAction; // in place of popping
};

struct PlayerProfileRanksStateArgs
{
    Ref<Data::RankChangeData> RankChangeData; // that has led here, for analytics; null for none
};

State NewRankChangeState(Context& context, RankChangeStateArgs args);
State NewPlayerProfileRanksState(Context& context, PlayerProfileRanksStateArgs args = {});

// Entries of a schedule; each opens above that screen. A season changes in the order of the last three.
using ScheduleEntry = std::shared_ptr<AutoOpenStates::IAutoOpenState>;
using SmallRankBadge = Host::ScenePointer<>; // on that screen: where the large one flies to

ScheduleEntry NewRankChangeAutoOpen(
    Context& context, ScreenStack::IStateBase& screen, std::optional<Data::RankChangeType> type = {});
ScheduleEntry NewRankBadgeFlyInAutoOpen(Context& context, ScreenStack::IStateBase& screen, SmallRankBadge badge);
ScheduleEntry NewSeasonEndedMessageAutoOpen(Context& context, ScreenStack::IStateBase& screen);
ScheduleEntry NewRankInheritanceAutoOpen(Context& context, ScreenStack::IStateBase& screen);
ScheduleEntry NewSeasonEndAutoOpen(Context& context, ScreenStack::IStateBase& screen);
ScheduleEntry NewSeasonStartAutoOpen(
    Context& context, ScreenStack::IStateBase& screen, SmallRankBadge badge, std::function<void()> onClose);

}
