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

    void MakeImage()
    {
        try
        {
            image = whole.isNull() ? MakePicture(request, file) : MakeSilhouette(whole, request.silhouette);
        }
        catch (const Base::IoException&)
        {
            // The receivers call LoadPicture, which throws the same error again.
        }
    }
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
    // A job that was prepared before is now queued a second time, with the higher priority. It still runs only once.
    if (job->receivers.empty())
        Start(job, Ordered);
    job->receivers.emplace_back(&receiver, std::move(onReady));
}

// Returns false if there were no orders.
bool PictureWorkers::Await(QDeadlineTimer deadline)
{
    bool hadOrders = false;
    bool hasDelivered = true;
    while (hasDelivered) // Repeated, because the receiver of a picture may order another picture.
    {
        hasDelivered = false;
        for (const std::shared_ptr<Job>& job : jobs.values())
        {
            const bool isOrdered = !job->receivers.empty();
            hadOrders |= isOrdered;
            if (isOrdered && job->done.tryAcquire(/*n=*/1, static_cast<int>(deadline.remainingTime())))
            {
                Deliver(job);
                hasDelivered = true;
            }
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
        job->whole = LoadPicture(WithoutSilhouette(request)); // The cache already contains this picture.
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
            const bool wasTaken = job->isTaken.test_and_set();
            if (wasTaken)
                return; // A job that was prepared and then ordered is in the queue twice.

            job->MakeImage();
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
