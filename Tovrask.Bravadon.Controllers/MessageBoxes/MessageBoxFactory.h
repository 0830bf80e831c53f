#pragma once

#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxStateController.h"

// Makes the game's message boxes. Whoever asks for one pushes it.
namespace Tovrask::Bravadon::Controllers::MessageBoxFactory
{

bool IsMessageBox(const IStateBase* state, MessageBoxType type); // Null is none.

std::shared_ptr<IStateBase> CreateExitGameMessage(Context& context);        // The game waits meanwhile.
std::shared_ptr<IStateBase> CreateUpdateAvailableMessage(Context& context); // It cannot be left.
std::shared_ptr<IStateBase> CreateAcceptRestoreAreYouSureMessage(
    Context& context, std::function<void()> callback, std::optional<DateTime> restoredPlayerLastDayActive);
std::shared_ptr<IStateBase> CreateDenyRestoreAreYouSureMessage(
    Context& context, std::function<void()> callback, std::optional<DateTime> restoredPlayerLastDayActive);
std::shared_ptr<IStateBase> CreateCancelTournamentMessage(
    Context& context, std::string headerKey, std::string messageKey, std::function<void()> onConfirm);
std::shared_ptr<IStateBase> CreateNewRecruitMessage(Context& context); // The player counts as told.

}
