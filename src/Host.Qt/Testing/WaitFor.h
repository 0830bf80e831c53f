#pragma once

#include <QtTest/QTest>

namespace Host::Testing
{

// For what takes real time, such as sockets: events are handled until this holds. False after ten minutes, which no
// machine is too busy for.
template<class Condition>
bool WaitFor(Condition&& holds)
{
    return QTest::qWaitFor(std::forward<Condition>(holds), 600'000);
}

}
