#include "Tovrask.Bravadon.Views/Navigation/CurrencyStatusUiView.h"

#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Views
{

void CurrencyStatusUiView::OnCreated()
{
    OverlayCanvasUiView::OnCreated();
    for (CurrencyHolderUiView* holder : CurrencyHolders())
    {
        holder->OnButtonClick.Add([this](const std::string& id) { OnRedirectButtonClicked.Raise(id); });
        if (holder != progressionHolder) // Prestige points do not raise this event.
            holder->OnCollectAnimationCompleted.Add([this] { OnCollectAnimationCompleted.Raise(); });
    }
}

std::array<CurrencyHolderUiView*, 5> CurrencyStatusUiView::CurrencyHolders() const
{
    return {progressionHolder, softCurrencyHolder, premiumCurrencyHolder, runeCurrencyHolder, tokensHolder};
}

CurrencyHolderUiView* CurrencyStatusUiView::GetCurrencyHolderById(std::string_view id) const
{
    const auto holders = CurrencyHolders();
    const auto holder = std::ranges::find(holders, id, &CurrencyHolderUiView::CurrencyId);
    return holder == holders.end() ? nullptr : *holder;
}

void CurrencyStatusUiView::UpdateAmounts(
    const Balances& balanceOf, int leagueMinLimit, int leagueMaxLimit, bool animate)
{
    for (CurrencyHolderUiView* holder : CurrencyHolders())
        holder->ChangeAmount(balanceOf(holder->CurrencyId()), animate && holder->IsActive());
    progressionHolder->UpdateLimits(leagueMinLimit, leagueMaxLimit);
}

void CurrencyStatusUiView::LockAllButtons(bool isLocked)
{
    optionsButton->LockButton(isLocked);
    vaultCurrencyBarUiView->LockButton(isLocked);
    for (CurrencyHolderUiView* holder : CurrencyHolders())
        holder->LockButton(isLocked);
}

void CurrencyStatusUiView::TriggerCurrencyAnimation(Host::Vector2 startPosition, std::string_view currencyId)
{
    if (CurrencyHolderUiView* const holder = GetCurrencyHolderById(currencyId); holder && holder->IsActive())
        holder->PlayCollectAnimation(startPosition);
}

void CurrencyStatusUiView::PlayWobbleCurrencyAnimation(std::string_view currencyId)
{
    if (CurrencyHolderUiView* const holder = GetCurrencyHolderById(currencyId); holder && holder->IsActive())
        holder->PlayWobbleAnimation();
}

void CurrencyStatusUiView::SetVisibility(bool visible)
{
    const bool wasVisible = IsShown();
    Show(visible);
    if (visible && !wasVisible)
        currencyStatusInDirector->PlayFromStart();
}

void CurrencyStatusUiView::SetTokenSprite(const AssetReference& sprite)
{
    ShowSprite(tokensHolder->IconTransform(), sprite);
}

void CurrencyStatusUiView::SetLeadsToShop(bool leads)
{
    if (std::exchange(leadsToShop, leads) != leads)
        Q_EMIT leadsToShopChanged();
}

// A holder counts up to a new amount, but not while the holder is hidden. So a hidden holder gets the new amount at
// once.
void CurrencyStatusUiView::ShowHolder(CurrencyHolderUiView& holder, bool visible)
{
    holder.SetActive(visible);
    if (!visible)
        holder.ForceUpdateAmount();
}

}
