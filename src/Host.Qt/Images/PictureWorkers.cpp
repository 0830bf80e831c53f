#include "Host.Qt/Images/PictureWorkers.h"

#include "Base/Errors.h"

#include <QtCore/QPointer>
#include <QtCore/QSemaphore>

#include <atomic>

namespace Host
{

namespace
{

constexpr int MostWorkers = 3;

enum Priority
{
    Prepared,
    Ordered
};

}

struct PictureWorkers::Job
{
    PictureRequest request;
    QByteArray file; // read before the job starts, because the bundle may close meanwhile
    QImage whole;    // the picture whose silhouette is requested; null for all other requests
    std::vector<std::pair<QPointer<QObject>, std::function<void()>>> receivers;

    std::atomic_flag isTaken; // A job that was prepared and then ordered is in the queue twice, but must run only once.
    QImage image;             // null if the job has failed
    QSemaphore done;
};

PictureWorkers::PictureWorkers()
{
    pool.setMaxThreadCount(std::clamp(QThread::idealThreadCount() - 1, 1, MostWorkers));
}

PictureWorkers::~PictureWorkers()
{
    pool.clear();
    pool.waitForDone();
}

void PictureWorkers::Prepare(const PictureRequest& request)
{
    if (!IsPictureLoaded(request) && !jobs.contains(request))
        Start(JobFor(request), Prepared);
}

void PictureWorkers::Order(const PictureRequest& request, QObject& receiver, std::function<void()> onReady)
{
    if (IsPictureLoaded(request))
        return onReady();

    const std::shared_ptr<Job> job = JobFor(request);
    if (job->receivers.empty())
        Start(job, Ordered); // A prepared job moves forward: it is queued again, but runs only once.
    job->receivers.emplace_back(&receiver, std::move(onReady));
}

// Returns false if there were no orders.
bool PictureWorkers::Await(QDeadlineTimer deadline)
{
    bool hadOrders = false;
    bool hasMore = true;
    while (hasMore) // Repeated, because a receiver may order another picture.
    {
        hasMore = false;
        for (const std::shared_ptr<Job>& job : jobs.values())
        {
            if (job->receivers.empty())
                continue;

            hadOrders = true;
            if (!job->done.tryAcquire(1, static_cast<int>(deadline.remainingTime())))
                continue;
            Deliver(job);
            hasMore = true;
        }
    }
    return hadOrders;
}

std::shared_ptr<PictureWorkers::Job> PictureWorkers::JobFor(const PictureRequest& request)
{
    if (const std::shared_ptr<Job> known = jobs.value(request))
        return known;

    const auto job = std::make_shared<Job>();
    job->request = request;
    if (request.silhouette.isValid())
    {
        PictureRequest whole = request;
        whole.silhouette = QColor();
        job->whole = LoadPicture(whole); // cached, because the caller has already loaded this picture
    }
    else
        job->file = ReadPictureFile(request.path);
    jobs.insert(request, job);
    return job;
}

void PictureWorkers::Start(std::shared_ptr<Job> job, int priority)
{
    pool.start(
        [this, job]
        {
            if (job->isTaken.test_and_set())
                return; // A job that was prepared and then ordered is in the queue twice.

            try
            {
                job->image = job->whole.isNull() ? MakePicture(job->request, job->file)
                                                 : MakeSilhouette(job->whole, job->request.silhouette);
            }
            catch (const Base::IoException&)
            {
                // LoadPicture will throw the same error.
            }
            job->done.release();
            QMetaObject::invokeMethod(
                this, [this, job] { Deliver(job); }, Qt::QueuedConnection);
        },
        priority);
}

void PictureWorkers::Deliver(std::shared_ptr<Job> job)
{
    if (jobs.value(job->request) != job)
        return; // Await has already delivered it.

    jobs.remove(job->request);
    if (!job->image.isNull())
        KeepPicture(job->request, job->image);
    for (const auto& [receiver, onReady] : std::exchange(job->receivers, {}))
    {
        if (receiver)
            onReady();
    }
}

}
