#include "Tovrask.Bravadon.Views/Profile/PlayerProfileStatsStateUiView.h"

namespace Tovrask::Bravadon::Views
{

void PlayerProfileStatsStateUiView::SetScreenForPopupMode(bool isStranger)
{
    isPopupMode = isStranger;
    Q_EMIT isPopupModeChanged();
}

void PlayerProfileStatsStateUiView::ShowContent()
{
    profileHolder->SetActive(true);
    spinnerIndicator->SetActive(false);
}

TooltipSettingsData PlayerProfileStatsStateUiView::TooltipSettingsFor(const QQuickItem& source) const
{
    const bool isLeft = mapFromItem(&source, source.boundingRect().center()).x() < width() / 2;
    return {{isLeft ? 230.f : 0.f, 28}, TooltipArrowPosition::Bottom, {0, 28}};
}

}
