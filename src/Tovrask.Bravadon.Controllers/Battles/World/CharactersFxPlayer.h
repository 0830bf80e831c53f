#pragma once

#include "Base/Event.h"
#include "Tovrask.Bravadon.Logic/Battles/FxPrioritySystem.h"
#include "Tovrask.Bravadon.Views/Effects/FxData.h"

#include <unordered_map>

namespace Tovrask::Bravadon::Views
{
class FxComponent;
}

namespace Tovrask::Bravadon::Controllers
{

// Plays effects on champions or heroes. Of those that compete on one character the strongest plays.
class CharactersFxPlayer
{
public:
    Event<const Views::FxData&> OnFxPlayed;

    bool Contains(Views::ICharacterWorldView& worldView) const { return characters.contains(&worldView); }
    void OnCharacterCreated(Views::ICharacterWorldView& worldView);

    // Nothing plays on those that are not seen. Characters must have been created before.
    void PlayFx(Views::ICharacterWorldView* effectReceiver, const Views::FxDataPointer& fxData);

private:
    struct Character
    {
        Logic::FxPrioritySystem priorities;
        Subscription stopped;
    };

    void PlayFx(Character& character, Views::ICharacterWorldView& receiver, Views::FxComponent& fx,
        const Views::FxDataPointer& fxData);

    std::unordered_map<Views::ICharacterWorldView*, Character> characters;
};

}
