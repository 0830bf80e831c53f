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
    std::string log;
    void Refresh() { log += "refresh "; }
    void Show(const std::string& currency, int balance) { log += std::to_string(balance) + " " + currency + " "; }
};

TEST(Event, CallsFunctionsAndMethodsInOrderUntilTheirSubscriptionEnds)
{
    Wallet wallet;
    Shop shop;
    Subscriptions subscriptions;
    subscriptions.push_back(wallet.OnBalanceChanged.Subscribe(&shop, &Shop::Show));
    subscriptions.push_back(wallet.OnBalanceChanged.Subscribe(&shop, &Shop::Refresh));
    Subscription last = wallet.OnBalanceChanged.Subscribe([&](const std::string&, int) { shop.log += "function "; });

    wallet.OnBalanceChanged.Raise("coins", 5);
    EXPECT_EQ(shop.log, "5 coins refresh function ");

    last = Subscription();
    subscriptions.clear();
    shop.log.clear();
    wallet.OnBalanceChanged.Raise("coins", 6);
    EXPECT_EQ(shop.log, "") << "All subscriptions have ended.";
    EXPECT_TRUE(wallet.OnBalanceChanged.IsEmpty());
}

TEST(Event, HandlersMayChangeTheirEventAndRaiseItAgain)
{
    Event<> event;
    std::string calls;
    Subscription added;
    Subscription removed;
    Subscription changing = event.Subscribe(
        [&]
        {
            changing.End(); // Otherwise the inner Raise would call this handler again.
            removed.End();
            added = event.Subscribe([&] { calls += "added, "; });
            event.Raise();
            calls += "end of the inner Raise, ";
        });
    removed = event.Subscribe([&] { calls += "removed, "; });
    const Subscription unchanged = event.Subscribe([&] { calls += "unchanged, "; });

    event.Raise();
    const std::string fromInnerRaise = "unchanged, added, ";
    const std::string fromOuterRaise = "unchanged, ";
    EXPECT_EQ(calls, fromInnerRaise + "end of the inner Raise, " + fromOuterRaise)
        << "The added handler did not exist yet when the outer Raise began.";
}

TEST(Event, AHandlerMayDestroyTheEventAndTheArguments)
{
    auto wallet = std::make_unique<Wallet>();
    auto currency = std::make_unique<std::string>("a name too long to be stored in place");
    std::string seen;
    Subscription ended;
    const Subscription first = wallet->OnBalanceChanged.Subscribe(
        [&]
        {
            wallet.reset();
            currency.reset();
            ended.End(); // A subscription can also end after its event was destroyed.
        });
    ended = wallet->OnBalanceChanged.Subscribe([&] { seen += "The ended handler was called."; });
    const Subscription last = wallet->OnBalanceChanged.Subscribe([&](const std::string& name, int) { seen += name; });

    wallet->OnBalanceChanged.Raise(*currency, 1);
    EXPECT_EQ(seen, "a name too long to be stored in place") << "The last handler still gets the argument.";
}

TEST(Event, AllHandlersRunBeforeAnErrorIsThrown)
{
    Event<> event;
    int calls = 0;
    const Subscription failing = event.Subscribe([&] { throw IoException("disk full"); });
    const Subscription working = event.Subscribe([&] { ++calls; });

    EXPECT_THROW(event.Raise(), IoException);
    EXPECT_EQ(calls, 1);
    EXPECT_THROW(event.Raise(), IoException);
    EXPECT_EQ(calls, 2) << "The error has not ended any subscription.";
}

TEST(Event, AHandlerMayOwnAnotherSubscription)
{
    Event<> event;
    auto owned = std::make_shared<Subscription>(event.Subscribe([] {}));
    Subscription owner = event.Subscribe([owned] {});
    owned.reset(); // Now only the second handler keeps the first subscription.

    owner.End();
    EXPECT_TRUE(event.IsEmpty()) << "The end of the second handler also ends the first subscription.";
}

TEST(Event, FindsAndRemovesHandlersByObjectAndMethod)
{
    Event<std::string, int> listeners;
    Shop shop, other;
    listeners.Add(&shop, &Shop::Refresh);
    EXPECT_TRUE(listeners.Contains(&shop, &Shop::Refresh));
    EXPECT_FALSE(listeners.Contains(&shop, &Shop::Show));
    EXPECT_FALSE(listeners.Contains(&other, &Shop::Refresh));

    listeners.Add(&other, &Shop::Refresh);
    listeners.Raise("coins", 1);
    EXPECT_EQ(shop.log, "refresh ");

    listeners.Remove(&shop, &Shop::Refresh);
    listeners.Raise("coins", 2);
    EXPECT_EQ(shop.log, "refresh ") << "The removed handler is not called again.";
    EXPECT_EQ(other.log, "refresh refresh ") << "The same method of the other shop is still called.";
}

}
