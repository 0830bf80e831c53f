#include "Tovrask.Bravadon.Views/Purchasing/IapTokensReceivedPopupStateUiView.h"

#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

constexpr const char* IncreaseTrackName = "EntryPointTokensIncrease";

}

void IapTokensReceivedPopupStateUiView::OnCreated()
{
    BaseStateUiView::OnCreated();
    tokensIncrease = Tovrask::Timeline::GetTweenTrack<float>(*tokenRewardDirector, IncreaseTrackName,
        [this](float tokens) { entryPointTokenAmount->SetText(std::to_string(ToInt32(std::ceil(tokens)))); });
}

void IapTokensReceivedPopupStateUiView::SetTokenSprites(const AssetReference& token, const AssetReference& pile)
{
    ShowSprite(*tokenImage, token);
    ShowSprite(*mainTokenImage, pile);
}

void IapTokensReceivedPopupStateUiView::SetRewardedTokens(int currentTokens, int rewardedTokens)
{
    tokenAmountLabel->SetText("+" + std::to_string(rewardedTokens));
    tokensIncrease->StartValue = static_cast<float>(currentTokens - rewardedTokens);
    tokensIncrease->FinalValue = static_cast<float>(currentTokens);
    tokenRewardDirector->PlayFromStartWithDelay(0); // shows the first moment at once, unlike PlayFromStart
}

}
