#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{
struct TournamentParametersData;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;
class UserContext;

// The steps between the prologue and the first tournament.
enum class PvpUnlockState
{
    AskName,
    SpeechDialog,
    SetName,
    TournamentIntro,
    EnterTournament,
};

class PvpUnlockedPopupModel
{
public:
    PvpUnlockedPopupModel(
        const UserContext& user, ApplicationContext& application); // removes all queued speech dialogs

    static bool IsDue(const UserContext& user, const ApplicationContext& application);

    PvpUnlockState State = PvpUnlockState::AskName;

    void MarkUnlockedPvpAsSeen();
    Ref<Data::TournamentParametersData> GetCurrentTournamentParameters() const;

private:
    const UserContext& user;
    const ApplicationContext& application;
};

}
