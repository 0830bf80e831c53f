#pragma once

#include <functional>
#include <string>

#include "Tovrask.Bravadon.Controllers/Screens/State.h"

namespace Tovrask::Bravadon::Controllers
{

struct FlagSelectionStateArgs
{
    std::string PreSelectedCountry;                 // a code; empty for the player's own
    std::string TitleLocalizationKey;               // Blank: the usual title.
    std::function<void(std::string)> OnFlagChanged; // with the code; "NF" for none
};

State NewSetPlayerNameState(Context& context);
State NewFlagSelectionState(Context& context, FlagSelectionStateArgs args);
State NewAvatarSelectionState(Context& context);

}
