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

// Plays effects on champions or heroes. FxPrioritySystem decides which effects a character shows at the same time.
class CharactersFxPlayer
{
public:
    Event<const Views::FxData&> OnFxPlayed;

    bool Contains(Views::ICharacterWorldView& worldView) const { return characters.contains(&worldView); }
    void OnCharacterCreated(Views::ICharacterWorldView& worldView);

    // Does nothing if the receiver is null or not visible. Otherwise, OnCharacterCreated must have been called for it.
    void PlayFx(Views::ICharacterWorldView* effectReceiver, const Views::FxDataPointer& fxData);

private:
    struct Character
    {
        Logic::FxPrioritySystem priorities;
        Subscription stopSubscription;
    };

    void PlayFx(Character& character, Views::ICharacterWorldView& receiver, Views::FxComponent& fx,
        const Views::FxDataPointer& fxData);

    std::unordered_map<Views::ICharacterWorldView*, Character> characters;
};

}
