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

// Opens the chests that are still closed, and gives the currencies that are not `IsAlreadyRewarded`. The presents are
// then marked as given.
// If the content of a chest cannot be drawn, an exception is thrown before anything is given.
void GrantWhatIsOwed(const std::vector<std::shared_ptr<Data::GridRewardPresent>>& presents,
    Data::PlayerUserData& player, const ApplicationContext& application);

}
