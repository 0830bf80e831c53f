#pragma once

#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Screens/BaseStateUiView.h"
#include "Tovrask.Timeline/TweenValueTrack.h"

namespace Tovrask::Bravadon::Views
{

// The tokens that came with a pack of gems are counted into the player's own.
class IapTokensReceivedPopupStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& OnCloseButtonClicked() { return closeButton->OnClicked; }

    void SetTokenSprites(const AssetReference& token, const AssetReference& pile);
    void SetRewardedTokens(int currentTokens, int rewardedTokens);

protected:
    void OnCreated() override;

private:
    VIEW_PART(ButtonComponent, closeButton)
    HOST_PART(ImageComponent, mainTokenImage)
    HOST_PART(ImageComponent, tokenImage)
    HOST_PART(TextComponent, tokenAmountLabel)
    HOST_PART(TextComponent, entryPointTokenAmount)
    HOST_PART(Director, tokenRewardDirector)
    std::unique_ptr<Tovrask::Timeline::FloatTweenTrack> tokensIncrease;
};

}
