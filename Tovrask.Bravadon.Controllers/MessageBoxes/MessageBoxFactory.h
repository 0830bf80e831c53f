#pragma once

#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxStateController.h"

// Makes the game's message boxes. Whoever asks for one pushes it.
namespace Tovrask::Bravadon::Controllers::MessageBoxFactory
{

bool IsMessageBox(const IStateBase* state, MessageBoxType type); // Null is none.

std::shared_ptr<IStateBase> CreateExitGameMessage(Context& context); // The game waits meanwhile.
std::shared_ptr<IStateBase> CreateMatchmakingFailedMessage(
    Context& context, std::function<void()> onRetry, std::function<void()> onCancel);
std::shared_ptr<IStateBase> CreateResultNotSentMessage(Context& context, std::function<void()> onRetry);
std::shared_ptr<IStateBase> CreateCancelTournamentMessage(
    Context& context, std::string headerKey, std::string messageKey, std::function<void()> onConfirm);
std::shared_ptr<IStateBase> CreateNewRecruitMessage(Context& context); // The player counts as told.

}
