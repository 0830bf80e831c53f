#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/State.h"

#include <functional>
#include <optional>
#include <string>
#include <vector>

class QQuickItem;

namespace Tovrask::AutoOpenStates
{
class IAutoOpenState;
}

namespace Tovrask::Bravadon::Config
{
struct BattleStageConfig;
}

namespace Tovrask::Bravadon::Controllers
{

State NewIntroCinematicState(Context& context);
// opens the selection of a hero, or the board of the first stage if PrologueConfig turns this selection off
State NewTutorialState(Context& context);

State NewChampionIntroductionTutorialState(Context& context);
State NewSynergyTutorialState(Context& context);
State NewStagePreBattleState(Context& context, const Config::BattleStageConfig& stage, bool enableCloseButton);

// Opens after the prologue. It asks for the player's name and leads to the first tournament.
std::shared_ptr<AutoOpenStates::IAutoOpenState> NewPvpUnlockedAutoOpen(
    Context& context, ScreenStack::IStateBase& screen);

struct SpeechDialogStateArgs
{
    std::string DialogId;                   // in the catalog of speech dialogs
    std::vector<std::string> DynamicParams; // values for the placeholders in the text; never read as markup
    std::function<void()> OnShowDialog;     // called when a line appears
    std::function<void()> OnContinue;       // called when the player closes a line
    // The dialog is moved up so that it does not cover this item. If this is null, the dialog is at the bottom.
    const QQuickItem* PartToRead = nullptr;
};

State NewSpeechDialogState(Context& context, SpeechDialogStateArgs args);

struct SpeechDialogAutoOpenArgs
{
    std::optional<bool> UsePriorityQueue; // true: only dialogs with this flag; false: only those without it; empty: all
    std::function<void()> OnShowDialog;
    std::function<void()> OnContinueDialog;
    std::function<void()> OnCompleteDialog; // called after the dialog has closed
    const QQuickItem* PartToRead = nullptr; // as in SpeechDialogStateArgs
};

// Returns an entry for the schedule of `screen`. It opens the speech dialogs in the player's queue that are for this
// screen, or for any screen.
std::shared_ptr<AutoOpenStates::IAutoOpenState> NewSpeechDialogAutoOpen(
    Context& context, ScreenStack::IStateBase& screen, SpeechDialogAutoOpenArgs args = {});

}
