#pragma once

#include <memory>
#include <vector>

namespace Tovrask::Bravadon::Data
{
struct GridRewardPresent;
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;

// Opens chests that are still closed, gives currencies that are not `IsAlreadyRewarded`, and notes it in the presents.
// All or nothing: when a chest cannot be rolled, it throws before anything is given.
void GrantWhatIsOwed(const std::vector<std::shared_ptr<Data::GridRewardPresent>>& presents,
    Data::PlayerUserData& player, const ApplicationContext& application);

}
