#pragma once

#include <optional>

namespace Tovrask::Bravadon::Data
{
enum class RewardSource;
struct GridRewardPresent;
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{
struct ApplicationContext;

// Opens a chest that is still closed, gives currencies that are not `IsAlreadyRewarded`, and notes it in the present.
// With a source the banker reports the currencies.
void GrantWhatIsOwed(Data::GridRewardPresent& present, Data::PlayerUserData& player, ApplicationContext& application,
    std::optional<Data::RewardSource> source = {});
}
