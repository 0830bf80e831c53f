#pragma once

#include "Tovrask.Bravadon.Logic/Challenges/SocialTournamentHandler.h"

namespace Tovrask::Bravadon::Logic
{

// A friendly tournament of the mock backend. Each step is answered within three seconds. The opponent has the same army
// as the player.
class LocalMockSocialTournamentHandler : public SocialTournamentHandler
{
public:
    template<class... Arguments>
    explicit LocalMockSocialTournamentHandler(Arguments&&... arguments)
        : SocialTournamentHandler(std::forward<Arguments>(arguments)...)
    {
        state = SocialTournamentState::ChampionPoolRandomization;
    }

    Ref<Networking::SocialUserData> GetOpponentData() const override;
    void FinishChampionPoolSelection() override;
    void FinishArmyPlacement(Ref<Networking::ArmySchema> army) override;
    void FinishBattle(Data::BattleResult battleResult) override;
    void Dispose() override;

private:
    static constexpr int PlacementSeconds = 120;

    Ref<Networking::FriendlyTournamentStandings> GetStandings() const override;
    int GetPlacementTimer() const override { return PlacementSeconds; }
    void AfterAWhile(std::function<void()> step);
    void StartPlacement();

    int wins = 0;
    int losses = 0;
    Timer answer;
    Timer placementEnd;
};

}
