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
State NewTutorialState(Context& context); // The choice of a hero, or without that the board of the first stage.

State NewChampionIntroductionTutorialState(Context& context);
State NewSynergyTutorialState(Context& context);
State NewStagePreBattleState(Context& context, const Config::BattleStageConfig& stage, bool enableCloseButton);

// After the prologue: asks for the player's name and leads into the first tournament.
std::shared_ptr<AutoOpenStates::IAutoOpenState> NewPvpUnlockedAutoOpen(
    Context& context, ScreenStack::IStateBase& screen);

struct SpeechDialogStateArgs
{
    std::string DialogId;                   // in the catalog of speech dialogs
    std::vector<std::string> DynamicParams; // for the placeholders of its text; they are never markup
    std::function<void()> OnShowDialog;     // at each line
    std::function<void()> OnContinue;       // when the player leaves a line
    const QQuickItem* PartToRead = nullptr; // of the screen below: The dialog stands above it. Null: at the foot.
};

State NewSpeechDialogState(Context& context, SpeechDialogStateArgs args);

struct SpeechDialogAutoOpenArgs
{
    std::optional<bool> UsePriorityQueue; // Only the dialogs that are marked so. None: all.
    std::function<void()> OnShowDialog;
    std::function<void()> OnContinueDialog;
    std::function<void()> OnCompleteDialog; // when the dialog has gone
    const QQuickItem* PartToRead = nullptr; // as in SpeechDialogStateArgs
};

// For the schedule of this screen: shows the dialogs that wait in the player for it, or for any screen.
std::shared_ptr<AutoOpenStates::IAutoOpenState> NewSpeechDialogAutoOpen(
    Context& context, ScreenStack::IStateBase& screen, SpeechDialogAutoOpenArgs args = {});

}
