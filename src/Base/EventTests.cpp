#include "Base/Event.h"

#include <gtest/gtest.h>

#include <string>

using namespace Base;

namespace
{

struct Wallet
{
    Event<std::string, int> OnBalanceChanged;
};

struct Shop
{
    std::string seen;
    void Refresh() { seen += "!"; }
    void Show(const std::string& currency, int balance) { seen += currency + std::to_string(balance); }
};

TEST(Event, CallsFunctionsAndMethodsInOrderUntilTheirSubscriptionEnds)
{
    Wallet wallet;
    Shop shop;
    Subscriptions subscriptions;
    subscriptions.push_back(wallet.OnBalanceChanged.Subscribe(&shop, &Shop::Show));
    subscriptions.push_back(wallet.OnBalanceChanged.Subscribe(&shop, &Shop::Refresh));
    Subscription last = wallet.OnBalanceChanged.Subscribe([&](const std::string&, int) { shop.seen += "?"; });

    wallet.OnBalanceChanged.Raise("coins", 5);
    EXPECT_EQ(shop.seen, "coins5!?");

    last = Subscription();
    subscriptions.clear();
    wallet.OnBalanceChanged.Raise("coins", 6);
    EXPECT_EQ(shop.seen, "coins5!?");
    EXPECT_TRUE(wallet.OnBalanceChanged.IsEmpty());
}

TEST(Event, HandlersMayChangeTheListWhileItRuns)
{
    Event<> event;
    std::string calls;
    Subscription added;
    Subscription removed;
    Subscription itself = event.Subscribe(
        [&]
        {
            calls += "a";
            itself.End();
            removed.End();
            added = event.Subscribe([&] { calls += "n"; });
            event.Raise(); // calls the new handler, but not the two that have ended
        });
    removed = event.Subscribe([&] { calls += "r"; });
    const Subscription stays = event.Subscribe([&] { calls += "s"; });

    event.Raise();
    EXPECT_EQ(calls, "asns");
}

TEST(Event, AHandlerMayDestroyTheEventAndTheArguments)
{
    auto wallet = std::make_unique<Wallet>();
    auto currency = std::make_unique<std::string>("a name too long to be stored in place");
    std::string seen;
    Subscription later;
    const Subscription first = wallet->OnBalanceChanged.Subscribe(
        [&]
        {
            wallet.reset();
            currency.reset();
            later.End(); // ends the subscription, although the event is gone
        });
    later = wallet->OnBalanceChanged.Subscribe([&] { seen += "never"; });
    const Subscription last = wallet->OnBalanceChanged.Subscribe([&](const std::string& name, int) { seen += name; });

    wallet->OnBalanceChanged.Raise(*currency, 1);
    EXPECT_EQ(seen, "a name too long to be stored in place");
}

TEST(Event, AllHandlersRunBeforeTheFirstErrorComesOut)
{
    Event<> event;
    int calls = 0;
    const Subscription failing = event.Subscribe([&] { throw IoException("disk full"); });
    const Subscription working = event.Subscribe([&] { ++calls; });

    EXPECT_THROW(event.Raise(), IoException);
    EXPECT_THROW(event.Raise(), IoException);
    EXPECT_EQ(calls, 2);
}

TEST(Event, WhatAHandlerOwnsMayEndFurtherSubscriptions)
{
    Event<> event;
    auto owned = std::make_shared<Subscription>(event.Subscribe([] {}));
    Subscription owner = event.Subscribe([owned] {});
    owned.reset();

    owner.End();
    EXPECT_TRUE(event.IsEmpty());
}

TEST(Event, FindsAddedHandlersByObjectAndMethod)
{
    Event<std::string, int> listeners;
    Shop shop, other;
    listeners.Add(&shop, &Shop::Refresh);
    EXPECT_TRUE(listeners.Contains(&shop, &Shop::Refresh));
    EXPECT_FALSE(listeners.Contains(&shop, &Shop::Show));
    EXPECT_FALSE(listeners.Contains(&other, &Shop::Refresh));

    listeners.Remove(&shop, &Shop::Refresh);
    listeners.Raise("coins", 1);
    EXPECT_EQ(shop.seen, "");
}

}
