#include "Tovrask.Bravadon.Views/Battles/RoundDamageWorldView.h"

#include "Tovrask.Bravadon.Views/Effects/ChampionFxData.h"
#include "Tovrask.Bravadon.Views/Effects/FxComponent.h"
#include "Tovrask.Timers/Timer.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

constexpr float CelebrationSeconds = 2; // whatever the battle's speed

void Celebrate(ChampionWorldViewBase& champion)
{
    champion.FxPlayer().StopAllFx();
    const auto victory = std::make_shared<ChampionVictoryFxData>();
    victory->Champion = &champion;
    for (FxComponent* fx : champion.FxPlayer().GetFxComponent(*victory))
        fx->Play(victory);
}

}

void RoundDamageWorldView::PlaySimplifiedSequence(const RoundDamageViewData& viewData)
{
    for (const ChampionRoundDamageViewData& champion : viewData.WinnerChampions)
    {
        if (champion.View)
            Guard([&] { Celebrate(*champion.View); }); // The battle ends all the same.
    }
    end = Timers::Timer::Create(CelebrationSeconds);
    end->UnscaledDeltaTime = true;
    end->AddListener([this] { OnComplete.Raise(); });
    end->Start();
}

void RoundDamageWorldView::OnDisabled()
{
    if (end)
        end->Destroy();
}

void BattleStateWorldView::PlayRoundDamageSequence(
    const RoundDamageViewData& roundDamageViewData, std::function<void()> onComplete)
{
    onCompleteRoundDamage = std::move(onComplete);
    roundDamageWorldView->PlaySimplifiedSequence(roundDamageViewData);
}

void BattleStateWorldView::OnEnabled()
{
    completed = roundDamageWorldView->OnComplete.Subscribe(
        [this]
        {
            if (const auto onComplete = std::exchange(onCompleteRoundDamage, nullptr))
                onComplete();
        });
}

}
