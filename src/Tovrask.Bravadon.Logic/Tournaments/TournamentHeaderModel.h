#pragma once

#include "Base/Event.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentPlayerData.h"

namespace Tovrask::Bravadon::Config
{
struct HeroCatalogEntry;
}

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;

// The opponent at the top of the board. OnTimerEndedEvent is raised when the time to place champions is over.
class TournamentHeaderModel
{
public:
    TournamentHeaderModel(const ApplicationContext& application, Ref<Data::PlayerUserData> currentPlayer,
        bool hideHeroLevels, bool showOptionsButton);

    Event<> OnTimerEndedEvent;
    void FireTimerEndedEvent() { OnTimerEndedEvent.Raise(); }

    Data::TournamentPlayerData CurrentOpponent;
    bool ShowHealth = false;
    bool IsOpponentLevelUnknown = false;
    const bool HideHeroLevels;
    const bool ShowOptionsButton;

    // If this is false, the header shows only the opponent's name, or nothing if the name is empty.
    bool CanDisplayOpponent() const { return CurrentOpponent.Army != nullptr; }
    bool IsCampaignStage() const;
    const Config::HeroCatalogEntry& GetHeroCatalogEntryForPlayer(const Data::TournamentPlayerData& player) const;
    std::string TryGetNameWithFlag(const Data::UserData& user) const;

private:
    const ApplicationContext& application;
    const Ref<Data::PlayerUserData> currentPlayer;
};

// Returns the name with its flag, if the current player may see the flag. The style is a TmpStyle.
std::string GetNameWithFlag(const ApplicationContext& application, const Data::PlayerUserData& currentPlayer,
    const Data::UserData& user, std::string_view style);

}
