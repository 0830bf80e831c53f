#include "Tovrask.Bravadon.Controllers/Battles/World/CharactersFxPlayer.h"

#include "Base/Format.h"
#include "Host/Scene/ISceneObject.h"
#include "Tovrask.Bravadon.Views/Effects/FxComponent.h"
#include "Tovrask.Bravadon.Views/Effects/IFxPlayer.h"

namespace Tovrask::Bravadon::Controllers
{

using Views::FxComponent;
using Views::FxData;
using Views::ICharacterWorldView;

namespace
{

Logic::FxInfo GetFxInfo(const FxComponent& fx)
{
    const bool isAdditive = fx.BlendType() == FxComponent::Additive;
    return {fx.Id(), isAdditive ? Logic::BlendType::Additive : Logic::BlendType::Override, fx.Priority()};
}

std::string NameOf(const ICharacterWorldView& worldView)
{
    const auto* object = dynamic_cast<const Host::ISceneObject*>(&worldView);
    return object ? object->Name() : Base::NameOf(typeid(worldView));
}

}

void CharactersFxPlayer::OnCharacterCreated(ICharacterWorldView& worldView)
{
    const auto [place, isNew] = characters.try_emplace(&worldView);
    if (!isNew)
        throw ArgumentException("This character is known already.");

    Character& character = place->second;
    character.stopSubscription = worldView.OnFxStopped.Subscribe(
        [&character](ICharacterWorldView*, FxComponent* fx) { character.priorities.DidStop(GetFxInfo(*fx)); });
}

void CharactersFxPlayer::PlayFx(ICharacterWorldView* effectReceiver, const Views::FxDataPointer& fxData)
{
    if (!effectReceiver || !effectReceiver->IsEnabled())
        return;

    const FxData& data = *fxData;
    const std::vector<FxComponent*>& effects = effectReceiver->FxPlayer().GetFxComponent(data);
    if (effects.empty() && data.IsMandatoryVfx)
        throw NotImplementedException(Format("Target {0} doesn't have valid component to play: {1}",
            NameOf(*effectReceiver), Base::NameOf(typeid(data))));

    for (FxComponent* fx : effects)
        PlayFx(characters.at(effectReceiver), *effectReceiver, *fx, fxData);
}

void CharactersFxPlayer::PlayFx(
    Character& character, ICharacterWorldView& receiver, FxComponent& fx, const Views::FxDataPointer& fxData)
{
    const auto [toStop, toPlay] = character.priorities.GetActions(GetFxInfo(fx));
    for (const Logic::FxInfo& info : toStop)
    {
        receiver.FxPlayer().GetFxComponent(info.Id).Stop();
        character.priorities.DidStop(info);
    }
    for (const Logic::FxInfo& info : toPlay)
    {
        const bool isLucky = fx.CanPlay(); // draws a random number, even if the probability is ignored
        if (!isLucky && !fxData->IgnoreProbability)
            continue;

        fx.Play(fxData);
        if (fx.IsPlaying()) // The effect may have ended at once.
            character.priorities.DidPlay(info);
        OnFxPlayed.Raise(*fxData);
    }
}

}
