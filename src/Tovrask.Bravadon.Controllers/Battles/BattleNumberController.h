#pragma once

#include <string>

namespace Tovrask::Bravadon::Logic
{
class TournamentConfig;
}

namespace Tovrask::Bravadon::Views
{
class BattleNumberUiView;
}

namespace Tovrask::Bravadon::Controllers
{

// Shows which round is played, such as "Round 3", or "Battle" if there is only one.
class BattleNumberController
{
public:
    explicit BattleNumberController(Views::BattleNumberUiView& view) : view(view) {}

    static std::string GetBattleNumberText(int battleNumber, const Logic::TournamentConfig& config);
    void SetBattleNumber(int battleNumber, const Logic::TournamentConfig& config);

private:
    Views::BattleNumberUiView& view;
};

}
