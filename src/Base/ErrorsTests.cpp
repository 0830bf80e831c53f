#include "Base/Errors.h"

#include "Base/ReportOnce.h"
#include "Base/Testing.h"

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

TEST(Errors, EachReporterReceivesTheSameErrorOnce)
{
    const Reporter before = SetReporter({});
    const Finally restore([&] { SetReporter(before); });
    for (const char* reporter : {"the first reporter", "the next reporter"})
    {
        int reports = 0;
        SetReporter([&](const std::exception_ptr&) { ++reports; });
        for (int repetition = 0; repetition < 3; ++repetition)
            ReportOnce(std::make_exception_ptr(IoException("disk full")));
        EXPECT_EQ(reports, 1) << reporter;
    }
}

TEST(Errors, NeedReturnsTheObjectOrThrows)
{
    const auto attack = std::make_shared<Attack>();
    EXPECT_EQ(&Need(attack), attack.get());

    Attack* const nothing = nullptr;
    EXPECT_THROW(Need(nothing), NullReferenceException);
    EXPECT_THROW(Need(std::shared_ptr<Attack>()), NullReferenceException);
    EXPECT_THROW(Need(std::optional<int>()), NullReferenceException);
}

TEST(Errors, AsReturnsTheDerivedObjectOrThrows)
{
    const auto melee = std::make_shared<MeleeAttack>();
    const std::shared_ptr<const Attack> attack = melee;
    EXPECT_EQ(As<MeleeAttack>(attack), melee);
    EXPECT_THROW(As<RangeAttack>(attack.get()), InvalidCastException);

    Attack* const nothing = nullptr;
    EXPECT_EQ(As<MeleeAttack>(nothing), nullptr) << "Null stays null.";
}

TEST(Errors, AtReturnsTheElementOrThrows)
{
    std::vector<int> stages{1, 2, 3};
    At(stages, 2) = 4;
    EXPECT_EQ(stages[2], 4);
    EXPECT_THROW(At(stages, 3), ArgumentOutOfRangeException);
    EXPECT_THROW(At(stages, -1), ArgumentOutOfRangeException);
}

// If a value does not fit, the result of a plain cast depends on the machine. ToInt32 always returns INT32_MIN.
TEST(Errors, ToInt32GivesTheSameResultOnEveryMachine)
{
    const std::tuple<const char*, double, int> cases[] = {
        {"drops the fraction", 2.9, 2},
        {"also drops the fraction of a negative number", -2.9, -2},
        {"the largest integer", 2147483647.5, INT32_MAX},
        {"a number that is slightly too large", 2147483648.0, INT32_MIN},
        {"a number that is too small", -1e20, INT32_MIN},
        {"not a number", std::numeric_limits<double>::quiet_NaN(), INT32_MIN},
    };
    for (const auto& [name, value, expected] : cases)
        EXPECT_EQ(ToInt32(value), expected) << name;
}

TEST(Errors, RoundEvenRoundsHalvesToEvenNumbers)
{
    EXPECT_EQ(RoundEven(2.5f), 2.0f);
    EXPECT_EQ(RoundEven(-3.5), -4.0);
}

struct ReportTest : SteppedTest
{
};

TEST_F(ReportTest, RunAllCallsEveryListenerAndThrowsTheFirstError)
{
    std::string calls;
    const auto call = [&](const std::string& listener)
    {
        calls += listener + ", ";
        if (listener != "working")
            throw IoException(listener);
    };
    const std::vector<std::string> listeners{"working", "broken", "also broken"};
    EXPECT_EQ(ErrorOf([&] { RunAll(listeners, call); }), "IoException: broken");
    EXPECT_EQ(calls, "working, broken, also broken, ");
    EXPECT_EQ(TakeReport(), "IoException: also broken")
        << "RunAll can only throw the first error, so it reports the others.";
}

TEST(Errors, AListenerOfRunAllMayChangeTheList)
{
    std::vector<std::string> listeners{"first", "second"};
    std::string calls;
    RunAll(listeners,
        [&](const std::string& listener)
        {
            calls += listener + ", ";
            listeners = {"new", "new"};
        });
    EXPECT_EQ(calls, "first, second, ") << "RunAll calls the listeners that were in the list at the beginning.";
}

TEST_F(ReportTest, GuardReportsTheError)
{
    Guard([] { throw TimeoutException("late"); });
    EXPECT_EQ(TakeReport(), "TimeoutException: late");
}

}
