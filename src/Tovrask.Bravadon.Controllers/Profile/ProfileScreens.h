#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/State.h"

#include <functional>
#include <string>

namespace Tovrask::Bravadon::Controllers
{

struct FlagSelectionStateArgs
{
    std::string PreSelectedCountry;                 // a code; empty for the player's own
    std::string TitleLocalizationKey;               // Blank: the usual title.
    std::string NoFlagLocalizationKey;              // Blank: the usual name for no country.
    std::function<void(std::string)> OnFlagChanged; // with the code; "NF" for none
};

struct PlayerProfileStatsStateArgs
{
    std::string SocialId; // The player's own makes it the own profile.
    std::string PreviousScreenId;
};

State NewPlayerProfileStatsState(Context& context, PlayerProfileStatsStateArgs args);
State NewOwnProfileState(Context& context, std::string previousScreenId); // at the tab of the mode that is played
State NewSetPlayerNameState(Context& context);
State NewFlagSelectionState(Context& context, FlagSelectionStateArgs args);
State NewAvatarSelectionState(Context& context);

}
