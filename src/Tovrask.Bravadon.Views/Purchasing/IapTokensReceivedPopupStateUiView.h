#pragma once

#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Views/Screens/ClosableStateUiView.h"
#include "Tovrask.Timeline/TweenValueTrack.h"

namespace Tovrask::Bravadon::Views
{

// Shows the tokens that came with a pack of gems. An animation counts the displayed balance up to the new amount.
class IapTokensReceivedPopupStateUiView : public Tovrask::Bravadon::Views::ClosableStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    void SetTokenSprites(const AssetReference& token, const AssetReference& pile);
    void SetRewardedTokens(int currentTokens, int rewardedTokens);

protected:
    void OnCreated() override;

private:
    HOST_PART(ImageComponent, mainTokenImage)
    HOST_PART(ImageComponent, tokenImage)
    HOST_PART(TextComponent, tokenAmountLabel)
    HOST_PART(TextComponent, entryPointTokenAmount)
    HOST_PART(Director, tokenRewardDirector)
    std::unique_ptr<Tovrask::Timeline::FloatTweenTrack> tokensIncrease;
};

}
