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

// Rendering a drawing takes long, so other threads do it. LoadPicture then finds it ready.
class PictureWorkers : public QObject
{
public:
    PictureWorkers();
    ~PictureWorkers() override;

    void Prepare(const PictureRequest& request); // Somebody may show it soon.

    // Goes before what is only prepared. `onReady` is called at once when the picture is there, and also when it has
    // failed: LoadPicture tells why.
    void Order(const PictureRequest& request, QObject& receiver, std::function<void()> onReady);

    // Waits for the orders, at most until then. False when there were none.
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
