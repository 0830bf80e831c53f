#pragma once

#include "Tovrask.Bravadon.Logic/Currencies/IBanker.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildsHandler.h"

namespace Tovrask::Bravadon::Data
{
struct GuildBillData;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;

// Founds and changes guilds, and takes the price when the server has done it: also when its answer was lost, or the
// game was closed before it came. The bill lies in the saved player until then.
class GuildPayments : public TaskOwner
{
public:
    using Answer = GuildsHandler::Answer<Networking::GuildCreateUpdateRequestResult>;

    Event<const Data::GuildBillData&> OnPaidLate; // Whoever has asked has heard of no success.

    GuildPayments(GuildsHandler& guilds, const ApplicationContext& application, const UserContext& user);
    ~GuildPayments() { EndTasks(); }

    Answer Found(Networking::CreateUpdateGuildParams guild, Price price);
    Answer Change(Networking::CreateUpdateGuildParams guild, Price price);

private:
    using Request = Answer (GuildsHandler::*)(const Networking::CreateUpdateGuildParams&);

    Answer Buy(Request request, Networking::CreateUpdateGuildParams guild, Price price);
    Task<> SettleAsync(bool isKnown);
    void Settle(bool isKnown);

    GuildsHandler& guilds;
    const ApplicationContext& application;
    const UserContext& user;
    bool isAsking = false; // Until it is known what became of it.
    Subscription earlierBill;
};

}
