#include "Host.Qt/Scene/Remains.h"

#include "Base/MainLoop.h"

#include <QtCore/QDeadlineTimer>
#include <QtCore/QPointer>

#include <deque>

namespace Host
{

namespace
{

constexpr Base::TimeSpan Rest = Base::TimeSpan::FromMilliseconds(50); // until the next screen has been made
constexpr std::chrono::milliseconds TimePerFrame(2);

std::deque<QPointer<QObject>> remains; // Some go before, with what they lie in.
Base::Timer next;

void DeleteSome()
{
    const QDeadlineTimer deadline(TimePerFrame);
    while (!remains.empty() && !deadline.hasExpired())
    {
        const QPointer<QObject> first = remains.front();
        remains.pop_front();
        delete first;
    }
    if (!remains.empty())
        next = Base::MainLoop::After({}, DeleteSome);
}

}

void Remains::Add(QObject& object)
{
    if (remains.empty())
        next = Base::MainLoop::After(Rest, DeleteSome);
    remains.emplace_back(&object);
}

void Remains::DeleteAll()
{
    next.End();
    while (!remains.empty())
    {
        const QPointer<QObject> first = remains.front();
        remains.pop_front();
        delete first;
    }
}

}
