#include "Tovrask.Bravadon.Controllers/DeveloperMenus/MockTournaments.h"

#include "Base/Guid.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Logic/DeveloperMenus/MenuContent.h"

namespace Tovrask::Bravadon::Controllers
{

namespace MenuContent = Logic::MenuContent;

Ref<Data::TournamentOpponentData> NewMockOpponent(const std::string& name, int round, const MockGuild& guild)
{
    constexpr int Level = 15;

    const auto battle = New<Data::BattleData>();
    battle->NumberOfCurrentRound = round;
    battle->Army = New<Data::ArmyData>();
    battle->Army->AddChampion(
        New<Data::PlacedChampionData>(MenuContent::Champion, Level, New<Data::ChampionPositionData>(3, 3)));
    battle->Army->Hero = New<Data::HeroData>(MenuContent::Hero, Level);

    const auto opponent = New<Data::TournamentOpponentData>();
    opponent->Id = NewGuid();
    opponent->User = New<Data::UserData>();
    opponent->User->Name = name;
    opponent->User->FlagShortCode = MenuContent::Flag;
    opponent->AvatarId = MenuContent::Avatar;
    opponent->AvatarFrameId = MenuContent::AvatarFrame;
    opponent->Battles = {battle};
    opponent->GuildName = guild.Name;
    opponent->GuildCrestPatternId = guild.CrestPatternId;
    opponent->GuildCrestIconId = guild.CrestIconId;
    opponent->GuildCrestFrameId = guild.CrestFrameId;
    return opponent;
}

}
