#include "Host/IDevice.h"
#include "Host/Platform.h"
#include "Tovrask.Bravadon.Controllers/Battles/SimulationController.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenu.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/ArmyPlacementController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/BoardWorldController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentFinisher.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentStarter.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentStateController.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Dungeons/DungeonEventData.h"
#include "Tovrask.Bravadon.Data/Events/EventsData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/DeveloperMenus/MenuContent.h"
#include "Tovrask.Bravadon.Logic/Dungeons/DungeonMapRules.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentParametersCreator.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRules.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentStateModel.h"
#include "Tovrask.Pooling/InstancePool.h"

#include <charconv>

namespace Tovrask::Bravadon::Controllers
{

namespace MenuContent = Logic::MenuContent;

// Changes the current tournament, or ends it.
class TournamentStateMenu : public StateDeveloperMenu<TournamentStateController>
{
public:
    using StateDeveloperMenu::StateDeveloperMenu;

    DebugRows Rows() override
    {
        Data::TournamentParametersData& rules = *Tournament().Parameters;
        return {
            Slider("HeroHealth", Hero().HealthPercentage(), 0, 100,
                [this](int percentage) { Hero().HealthRatio = static_cast<float>(percentage) / 100; }),
            Slider("TournamentNumber", Player().NumberOfTournamentsPlayed(), 0, 200,
                [this](int number) { Player().SetNumberOfTournamentsPlayed(number); }),
            Toggle("ForceInstancePoolGrow", Pooling::InstancePool::ForceGrowInstancePool),
            Toggle("ToggleFocusModeFeature", rules.FocusMode,
                [this](bool isOn) { Tournament().Parameters->FocusMode = isOn; }),
            Toggle("TournamentTimersData", rules.TournamentTimers != nullptr, [this](bool isOn) { SetTimers(isOn); }),
            Button("SaveAsOpponentFormation",
                [this]
                {
                    Model().SavePlayerArmyForOpponent();
                    ShowArmies();
                }),
            Button("ClearOpponentFormation",
                [this]
                {
                    Model().ClearOpponentFormation();
                    ShowArmies();
                }),
            Button("ClearBoard", [this] { Model().ClearPlayerFormation(); }), // The model's events update the board.
            Button("EndTournament", [this] { Finish(*Rules()); }),
            Button("Win", [this] { Decide(/*hasWon=*/true); }),
            Button("Lose", [this] { Decide(/*hasWon=*/false); }),
            Button("AlmostWin", [this] { AlmostWin(); }),
            Button("CopyRandomSeed", [this] { Host::Platform::Current().device->CopyText(std::to_string(Seed())); }),
            Button("PasteRandomSeed", [this] { PasteRandomSeed(); }),
            Button("StartTournamentOnTopOfCurrent",
                [this]
                {
                    TournamentStarter(ScreenMachine(), Context())
                        .StartTournament(Logic::CreateTournamentParameters(
                                             {.TournamentTypeId = MenuContent::Tournament}, Player(), Catalogs()),
                            /*opponents=*/{});
                }),
            Text("TournamentsListInfo", DescribeTournaments()),
            Text("SimulationRandomSeed", std::to_string(Seed())),
            Toggle(
                "PlayAsTeamB", rules.PlayAsTeamB, [this](bool isOn) { Tournament().Parameters->PlayAsTeamB = isOn; }),
        };
    }

private:
    Logic::TournamentStateModel& Model() const { return StateController().Model(); }
    Data::HeroData& Hero() const { return Need(Player().Army->Hero.Get()); }
    std::unique_ptr<Logic::TournamentConfig> Rules() const
    {
        return Application().Tournament.ConfigurationProvider.GetCurrentConfig();
    }

    Data::TournamentData& Tournament() const
    {
        Require(Player().IsInTournament(), "The tournament is over.");
        return *Player().CurrentTournament();
    }

    SimulationController& Battle() const
    {
        return *Require(StateController().SimulationController(), "The board is not there yet.");
    }

    int Seed() const { return Battle().RandomSeed(); }

    void SetTimers(bool isOn) const
    {
        Ref<Data::TournamentTimersData>& timers = Tournament().Parameters->TournamentTimers;
        if (!isOn)
        {
            timers = nullptr;
            return;
        }
        timers = New<Data::TournamentTimersData>();
        timers->NextBattleTimer = 60; // Both timers are in seconds.
        timers->TransitionalScreensTimer = 10;
    }

    void ShowArmies() const
    {
        StateController().World().RespawnArmies();
        StateController().ArmyPlacement().ShowArmies();
    }

    void Finish(const Logic::TournamentConfig& rules) const
    {
        Application().Tournament.Handler.SetTournamentStep(Data::TournamentStep::Finish, rules);
        TournamentFinisher(ScreenMachine(), Context()).FinishCurrentTournament();
    }

    template<class Change>
    void ForOpponentHeroes(Change change) const // Calls change(opponent, hero) for each hero.
    {
        for (const auto& opponent : Tournament().Opponents)
        {
            for (const auto& battle : opponent->Battles)
            {
                if (battle->Army && battle->Army->Hero)
                    change(*opponent, *battle->Army->Hero);
            }
        }
    }

    void Decide(bool hasWon) const
    {
        if (Tournament().Parameters->IsSocial && Tournament().Battles.empty())
            throw InvalidOperationException("Play a battle first, because the friend must get its result.");

        ForOpponentHeroes([=](auto&, Data::HeroData& hero) { hero.HealthRatio = hasWon ? 0 : 1; });
        Hero().HealthRatio = hasWon ? 1 : 0;
        Tournament().CurrentOpponent = nullptr; // Null means that the tournament is decided.

        const auto rules = Rules();
        if (Logic::IsInDungeonEventTournament(Player()))
            Logic::SetOutcome(*Player().Events->DungeonEvent->LastDungeonMoveData, hasWon);
        if (rules->IsSingleBattle())
            return Finish(*rules);

        // Longer tournaments continue as after their last battle, with the reward.
        Application().Tournament.Handler.SetTournamentStep(Data::TournamentStep::PostBattle, *rules);
        PresentState(NewTournamentEndState(Context()));
    }

    void AlmostWin() const
    {
        const Ref<Data::TournamentOpponentData>& current = Tournament().CurrentOpponent;
        ForOpponentHeroes(
            [&](const Data::TournamentOpponentData& opponent, Data::HeroData& hero)
            {
                hero.HealthRatio = current && opponent.Id == current->Id ? 0.01f : 0;
                hero.HealthLostInLastBattle = 1; // Any value above 0 means that the last battle was lost.
            });
    }

    // The pasted seed applies to the next battle, or to the current battle if it starts again.
    void PasteRandomSeed() const
    {
        const std::string text = Host::Platform::Current().device->PasteText();
        int seed = 0;
        if (std::from_chars(text.data(), text.data() + text.size(), seed).ec != std::errc())
            throw InvalidOperationException("The clipboard contains no number.");

        Tournament().CachedRandomSeed = seed;
        Battle().SetSeed(seed);
    }

    std::string DescribeTournaments() const
    {
        std::string text = "\n";
        for (size_t i = 0; i < Player().Tournaments.size(); ++i)
        {
            const Data::TournamentData& tournament = *Player().Tournaments[i];
            text += Format("{0} | id: {1} | type id: {2} | currently active: {3}\n", i, tournament.Id,
                tournament.Parameters->TournamentTypeId, tournament.Id == Tournament().Id ? "True" : "False");
        }
        return text;
    }
};

DEVELOPER_MENU(TournamentStateMenu)

}
