#include "Tovrask.Bravadon.Views/Navigation/ProgressionHolderUiView.h"

#include "Base/Format.h"

namespace Tovrask::Bravadon::Views
{

void ProgressionHolderUiView::UpdateLimits(int min, int max)
{
    if (minLimit == min && maxLimit == max)
        return;

    minLimit = min;
    maxLimit = max;
    OnUpdateAmount(static_cast<float>(currentAmountValue));
}

void ProgressionHolderUiView::OnUpdateAmount(float currencyAmount)
{
    const auto min = static_cast<float>(minLimit);
    const auto max = static_cast<float>(maxLimit);
    if (currencyAmount >= max)
    {
        amountText->SetText("MAX");
        return fillImage->SetFillAmount(1);
    }
    amountText->SetText(Format("{0} / {1}", ToInt32(RoundEven(currencyAmount)), maxLimit));
    fillImage->SetFillAmount(min < max ? std::clamp((currencyAmount - min) / (max - min), 0.f, 1.f) : 0);
}

}
