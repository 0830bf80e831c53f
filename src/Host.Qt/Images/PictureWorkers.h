#pragma once

#include "Host.Qt/Images/Pictures.h"

#include <QtCore/QDeadlineTimer>
#include <QtCore/QHash>
#include <QtCore/QObject>
#include <QtCore/QThreadPool>

#include <functional>
#include <memory>

namespace Host
{

// Renders drawings in other threads, because this takes long. Afterwards, LoadPicture returns them at once.
class PictureWorkers : public QObject
{
public:
    PictureWorkers();
    ~PictureWorkers() override;

    void Prepare(const PictureRequest& request); // for pictures that may be shown soon

    // Renders a picture before all prepared ones. If the picture is already loaded, `onReady` is called at once.
    // `onReady` is also called after an error, and LoadPicture then throws the error.
    void Order(const PictureRequest& request, QObject& receiver, std::function<void()> onReady);

    // Waits for all orders, at most until the deadline. Returns false if there were no orders.
    bool Await(QDeadlineTimer deadline);

private:
    struct Job;

    std::shared_ptr<Job> JobFor(const PictureRequest& request);
    void Start(std::shared_ptr<Job> job, int priority);
    void Deliver(std::shared_ptr<Job> job);

    QHash<PictureRequest, std::shared_ptr<Job>> jobs;
    QThreadPool pool;
};

}
