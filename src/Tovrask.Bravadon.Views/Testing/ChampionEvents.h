#pragma once

#include "Tovrask.Bravadon.Views/Effects/ChampionFxData.h"
#include "Tovrask.Bravadon.Views/Effects/FxComponent.h"

namespace Tovrask::Bravadon::Views
{

// Shows an event on a champion, without a battle. Returns how many effects show it.
template<class Event>
size_t Show(ChampionWorldViewBase& champion)
{
    const auto data = std::make_shared<Event>();
    if constexpr (std::derived_from<Event, InstigatorFxData>)
        data->Instigator = &champion;
    else if constexpr (std::derived_from<Event, TargetFxData>)
        data->Target = &champion;
    else
        data->Champion = &champion;

    const std::vector<FxComponent*> effects = champion.FxPlayer().GetFxComponent(*data);
    for (FxComponent* effect : effects)
        effect->Play(data);
    return effects.size();
}

}
