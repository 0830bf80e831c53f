#pragma once

#include <QtTest/QTest>

namespace Host::Testing
{

// Handles events until the condition holds. Use this for things that take real time, such as sockets. Returns false
// after ten minutes, which is enough even for a busy machine.
template<class Condition>
bool WaitFor(Condition&& holds)
{
    return QTest::qWaitFor(std::forward<Condition>(holds), 600'000);
}

}
