#include "Host.Qt/FailureWindow.h"

#include <QtGui/QGuiApplication>
#include <QtGui/QMouseEvent>
#include <gtest/gtest.h>

namespace Host
{

TEST(FailureWindow, ClosesByItsButtonOrEscape)
{
    const auto window = NewFailureWindow("The game is running already.", "Close");
    const QPoint message(window->width() / 2, window->height() / 4);
    const QPoint button(window->width() / 2, window->height() * 4 / 5);
    const auto click = [&](QPoint point)
    {
        QMouseEvent release(QEvent::MouseButtonRelease, point, point, Qt::LeftButton, {}, {});
        QGuiApplication::sendEvent(window.get(), &release);
    };
    const auto press = [&](Qt::Key key)
    {
        QKeyEvent event(QEvent::KeyPress, key, {});
        QGuiApplication::sendEvent(window.get(), &event);
    };

    window->show();
    click(message);
    press(Qt::Key_A);
    EXPECT_TRUE(window->isVisible()) << "Other clicks and keys do not close the window.";
    click(button);
    EXPECT_FALSE(window->isVisible());

    window->show();
    press(Qt::Key_Escape);
    EXPECT_FALSE(window->isVisible());
}

}
