#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/State.h"

#include <functional>
#include <string>

namespace Tovrask::Bravadon::Controllers
{

struct FlagSelectionStateArgs
{
    std::string PreSelectedCountry;                 // a country code; if empty, the player's own flag
    std::string TitleLocalizationKey;               // if empty, the usual title
    std::string NoFlagLocalizationKey;              // if empty, the usual name for "no country"
    std::function<void(std::string)> OnFlagChanged; // called with the country code, or "NF" for no flag
};

struct PlayerProfileStatsStateArgs
{
    std::string SocialId; // the player whose profile is shown, possibly the current player
    std::string PreviousScreenId;
};

State NewPlayerProfileStatsState(Context& context, PlayerProfileStatsStateArgs args);
State NewOwnProfileState(Context& context, std::string previousScreenId); // Opens the tab for the current game mode.
State NewSetPlayerNameState(Context& context);
State NewFlagSelectionState(Context& context, FlagSelectionStateArgs args);
State NewAvatarSelectionState(Context& context);

}
