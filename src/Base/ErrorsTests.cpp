#include "Base/Errors.h"

#include <gtest/gtest.h>

#include <limits>
#include <optional>
#include <stdexcept>
#include <vector>

using namespace Base;

namespace
{

struct Attack
{
    virtual ~Attack() = default;
    int strength = 7;
};
struct MeleeAttack : Attack
{
};
struct RangeAttack : Attack
{
};

template<class Function>
std::string ErrorOf(Function function)
{
    try
    {
        function();
    }
    catch (...)
    {
        return Describe(std::current_exception());
    }
    return "";
}

TEST(Errors, DescribeNamesTypeMessageParameterAndCause)
{
    const auto withCause = []
    {
        try
        {
            throw IoException("disk full");
        }
        catch (...)
        {
            throw FormatException("bad save", std::current_exception());
        }
    };
    EXPECT_EQ(ErrorOf(withCause), "FormatException: bad save ---> IoException: disk full");
    EXPECT_EQ(
        ErrorOf([] { throw ArgumentException("no dots", "key"); }), "ArgumentException: no dots (parameter 'key')");
    EXPECT_EQ(ErrorOf([] { throw NotSupportedException(); }), "NotSupportedException");
    EXPECT_EQ(ErrorOf([] { throw std::runtime_error("foreign"); }), "runtime_error: foreign");
    EXPECT_EQ(ErrorOf([] { throw 1; }), "an error of unknown type");
}

TEST(Errors, CheckedHelpersThrowInsteadOfCrashing)
{
    Attack* const nothing = nullptr;
    EXPECT_THROW(Need(nothing), NullReferenceException);
    EXPECT_THROW(Need(std::shared_ptr<Attack>()), NullReferenceException);
    EXPECT_THROW(Need(std::optional<int>()), NullReferenceException);

    const auto melee = std::make_shared<MeleeAttack>();
    const std::shared_ptr<const Attack> attack = melee;
    EXPECT_EQ(Need(attack).strength, 7);
    EXPECT_EQ(As<MeleeAttack>(attack), melee);
    EXPECT_EQ(As<MeleeAttack>(nothing), nullptr);
    EXPECT_THROW(As<RangeAttack>(attack.get()), InvalidCastException);

    std::vector<int> stages{1, 2, 3};
    At(stages, 2) = 4;
    EXPECT_EQ(stages[2], 4);
    EXPECT_THROW(At(stages, 3), ArgumentOutOfRangeException);
    EXPECT_THROW(At(stages, -1), ArgumentOutOfRangeException);
}

TEST(Errors, ConvertsNumbersTheSameOnEveryMachine)
{
    const std::pair<double, int> cases[] = {
        {2.9, 2},
        {-2.9, -2},
        {2147483647.5, INT32_MAX},
        {2147483648.0, INT32_MIN},
        {-1e20, INT32_MIN},
        {std::numeric_limits<double>::quiet_NaN(), INT32_MIN},
    };
    for (const auto& [value, expected] : cases)
        EXPECT_EQ(ToInt32(value), expected) << value;

    EXPECT_EQ(RoundEven(2.5f), 2.0f);
    EXPECT_EQ(RoundEven(-3.5), -4.0);
}

TEST(Errors, RunAllCallsEveryListenerAndThrowsTheFirstError)
{
    std::vector<std::string> reports;
    const Reporter before = SetReporter([&](const std::exception_ptr& error) { reports.push_back(Describe(error)); });
    const Finally restore([&] { SetReporter(before); });

    std::vector<int> listeners{1, 2, 3};
    int calls = 0;
    const auto run = [&]
    {
        RunAll(listeners,
            [&](int listener)
            {
                listeners.clear(); // A listener may change the list.
                ++calls;
                if (listener > 1)
                    throw IoException(std::to_string(listener));
            });
    };
    EXPECT_EQ(ErrorOf(run), "IoException: 2");
    EXPECT_EQ(calls, 3);
    EXPECT_EQ(reports, std::vector<std::string>{"IoException: 3"});

    Guard([] { throw TimeoutException("late"); });
    EXPECT_EQ(reports.back(), "TimeoutException: late");
}

}
