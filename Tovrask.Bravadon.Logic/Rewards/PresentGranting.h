#pragma once

namespace Tovrask::Bravadon::Data
{
struct GridRewardPresent;
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{
struct ApplicationContext;

// Opens a chest that is still closed, gives currencies that are not `IsAlreadyRewarded`, and notes it in the present.
void GrantWhatIsOwed(Data::GridRewardPresent& present, Data::PlayerUserData& player, ApplicationContext& application);
}
