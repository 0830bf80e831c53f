#pragma once

#include "Tovrask.Bravadon.Views/BattlePass/BattlePassProgressUiView.h"
#include "Tovrask.Bravadon.Views/Countdowns/CountdownTimerUiView.h"
#include "Tovrask.Bravadon.Views/Shop/ShopOfferSectionCellUiView.h"

namespace Tovrask::Bravadon::Views
{

// The cell that sells the battle pass. One of its texts shows the extra points from quests, in percent. The cell is
// taller while the catch-up banner is shown.
class ShopBattlePassOfferUiView : public Tovrask::Bravadon::Views::ShopOfferBaseUiView
{
    Q_OBJECT
    QML_ELEMENT
public:
    CountdownTimerUiView& Countdown() const { return *countdownTimerUiView; }
    BattlePassCatchUpBannerUiView& CatchUpBanner() const { return *catchUpBannerUiView; }

private:
    VIEW_PART(CountdownTimerUiView, countdownTimerUiView)
    VIEW_PART(BattlePassCatchUpBannerUiView, catchUpBannerUiView)
};

}
