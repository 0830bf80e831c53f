#include "Tovrask.Bravadon.Logic/Currencies/TransactionSaver.h"

#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/PlayerRepository.h"

namespace Tovrask::Bravadon::Logic
{
TransactionSaver::TransactionSaver(Banker& banker, PlayerRepository& players, const UserContext& user)
    : transactions(banker.OnCurrencyChange.Subscribe([this, &players, &user]
          { save = MainLoop::After({}, [&] { players.TrySavePlayer(*user.CurrentPlayer()); }); }))
{
}
}
