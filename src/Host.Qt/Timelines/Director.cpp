#include "Host.Qt/Timelines/Director.h"

#include "Host/Platform.h"

#include <algorithm>
#include <cmath>
#include <functional>
#include <limits>

namespace Host
{

namespace
{

// Returns the last moment before `time`. A frame covers the moments after its start, but not the start itself. A frame
// that starts at the returned moment therefore also covers `time`.
double JustBefore(double time) { return std::nextafter(time, std::numeric_limits<double>::lowest()); }

QString Text(std::string_view text) { return QString::fromUtf8(text); }

// Returns whether the clip is active at this time, although it has not started yet or has ended. A held clip fills the
// gap to its neighbour.
bool IsHeld(const Clip& clip, const QList<Clip*>& all, double time)
{
    if (time >= clip.End())
    {
        const auto hasStartedSince = [&](const Clip* other)
        { return other->start > clip.start && other->start <= time; };
        return clip.holdsAfter && std::ranges::none_of(all, hasStartedSince);
    }
    const auto hasNotEndedYet = [&](const Clip* other) { return other->start < clip.start && other->End() > time; };
    return clip.holdsBefore && time < clip.start && std::ranges::none_of(all, hasNotEndedYet);
}

float WeightOf(const Clip& clip, const QList<Clip*>& all, double time, double timelineEnd)
{
    // The last moment of the timeline still shows the clips that end there, because a director can hold this moment.
    const bool isLastMoment = time == clip.End() && time >= timelineEnd;
    const bool isInside = time >= clip.start && (time < clip.End() || isLastMoment);
    if (!isInside)
        return IsHeld(clip, all, time) ? 1 : 0;

    const double fadeInWeight = clip.fadeIn > 0 ? (time - clip.start) / clip.fadeIn : 1;
    const double fadeOutWeight = clip.fadeOut > 0 ? (clip.End() - time) / clip.fadeOut : 1;
    return static_cast<float>(std::clamp(std::min(fadeInWeight, fadeOutWeight), 0.0, 1.0));
}

}

// The tracks of the timeline with their mixers, as Rebuild creates them. If a running mixer ends this graph, the graph
// is kept until the mixer returns.
class Director::Graph
{
public:
    struct Node
    {
        const Track* track;
        const Node* above;
        std::unique_ptr<Mixer> mixer;
        std::vector<ClipState> clips;
    };

    // The first frame begins just before the director's time, so that it also sends the signals at this time.
    Graph(Director& director, const Timeline& timeline)
        : speed(director.speed), from(JustBefore(director.time)), end(timeline.Duration())
    {
        for (Track* track : timeline.Tracks())
            AddTrack(director, *track, /*above=*/nullptr);
    }

    void Play()
    {
        isPlaying = true;
        CallAll(&Mixer::Play);
    }

    void Pause()
    {
        if (std::exchange(isPlaying, false))
            CallAll(&Mixer::Pause);
    }

    void Stop()
    {
        Pause();
        CallAll(&Mixer::Stop);
    }

    void EndTracks(const QString& trackName)
    {
        for (const auto& node : nodes)
        {
            if (node->track->name == trackName)
                EndTrack(*node);
        }
    }

    // A track that fails is reported once and left out.
    void Evaluate(Node& node, TrackFrame& frame)
    {
        for (ClipState& state : node.clips)
        {
            state.time = std::clamp(frame.time - state.clip->start, 0.0, state.clip->duration);
            state.weight = WeightOf(*state.clip, node.track->Clips(), frame.time, end);
        }
        frame.clips = node.clips;
        try
        {
            node.mixer->Evaluate(frame);
        }
        catch (...)
        {
            Base::Report(std::current_exception());
            EndTrack(node);
        }
    }

    // A track without its own target uses the target of the group above it.
    QObject* TargetOf(const Node& node, const std::map<const Track*, QPointer<QObject>>& bindings) const
    {
        for (const Node* current = &node; current; current = current->above)
        {
            const auto binding = bindings.find(current->track);
            if (binding != bindings.end()) // A binding replaces the track's own target, even by null.
                return binding->second;
            if (current->track->target)
                return current->track->target;
        }
        return nullptr;
    }

    std::vector<std::unique_ptr<Node>> nodes;
    double speed;
    double from; // The next frame covers only moments after this time.
    const double end;
    bool isSeek = false;
    int timesShown = 0;

private:
    void AddTrack(Director& director, Track& track, const Node* above)
    {
        if (track.isMuted)
            return;

        nodes.push_back(std::make_unique<Node>(&track, above, track.MakeMixer(director)));
        Node& node = *nodes.back();
        for (const Clip* clip : track.Clips())
            node.clips.push_back({.clip = clip, .time = 0, .weight = 0});
        for (Track* below : track.Tracks())
            AddTrack(director, *below, &node);
    }

    void CallAll(void (Mixer::*function)())
    {
        for (const auto& node : nodes)
        {
            if (node->mixer)
                Base::Guard([&] { std::invoke(function, *node->mixer); });
        }
    }

    void EndTrack(Node& node)
    {
        if (!node.mixer)
            return;

        endedMixers.push_back(std::move(node.mixer)); // kept, because this mixer may be running
        Base::Guard([&] { endedMixers.back()->Stop(); });
    }

    std::vector<std::unique_ptr<Mixer>> endedMixers;
    bool isPlaying = false;
};

void Director::SetAsset(Timeline* timeline)
{
    Stop();
    asset = timeline;
}

Timeline& Director::NeedAsset() const
{
    if (!asset)
        throw Base::InvalidOperationException("The director " + Name() + " has no timeline.");
    return *asset;
}

double Director::Duration() const { return asset ? asset->Duration() : 0; }

void Director::SetTime(double seconds)
{
    time = std::max(seconds, 0.0);
    if (!graph)
        return;

    graph->from = JustBefore(time); // so that signals at exactly this time are sent, too
    graph->isSeek = true;
}

void Director::Play()
{
    const bool canPlay = HasBegun() && IsActiveInHierarchy(); // An inactive director gets no frames.
    if (!canPlay || state == State::Playing)
        return;

    EnsureGraph();
    if (state == State::Stopped)
        expectations.BeginRun();
    state = State::Playing;
    graph->Play();
    Q_EMIT played();
    OnPlayed.Raise(this);
}

void Director::Pause()
{
    if (state != State::Playing)
        return;

    state = State::Paused;
    graph->Pause();
    Q_EMIT paused();
    OnPaused.Raise(this);
}

void Director::PauseAt(double seconds)
{
    Pause();
    SetTime(seconds);
    Evaluate();
    const bool hasStopped = !graph; // A mixer may stop the director.
    if (!hasStopped)
        graph->from = time; // Signals at this time are skipped when the director resumes.
}

void Director::Stop()
{
    const bool wasStopped = state == State::Stopped;
    state = State::Stopped;
    EndGraph();
    time = initialTime;
    if (wasStopped)
        return;

    const ScenePointer<Director> self = this;
    expectations.SendRest(); // A receiver may destroy the director.
    if (!self)
        return;
    Q_EMIT stopped(); // Only templates handle this signal. They cannot destroy the director at once.
    OnStopped.Raise(this);
}

void Director::TryStop()
{
    if (IsPlaying())
        Stop();
}

void Director::Evaluate(double passedSeconds)
{
    EnsureGraph();
    Show(passedSeconds);
}

void Director::Rebuild()
{
    EndGraph();
    graph = std::make_shared<Graph>(*this, NeedAsset());
    if (state == State::Playing)
        graph->Play();
}

void Director::PlayFromStart(bool rebuilds)
{
    if (rebuilds)
        Rebuild();
    Rewind();
    expectations.BeginRun(); // Play calls BeginRun only if the director is stopped.
    Play();
}

void Director::PlayFromStartWithDelay(double seconds)
{
    Rewind();
    Evaluate();
    expectations.BeginRun(); // Play calls BeginRun only if the director is stopped.
    PlayWithDelay(seconds);
}

void Director::PlayWithDelay(double seconds)
{
    EnsureGraph(); // Comes first, because building the graph resets the delay.
    delay = seconds;
    Play();
}

void Director::PlayWithSpeed(double newSpeed)
{
    EnsureGraph();
    graph->speed = newSpeed;
    Play();
}

void Director::PlayInstant()
{
    SetTime(Duration());
    Evaluate();
}

void Director::StopAndReset()
{
    Rewind();
    Evaluate();
    Stop();
}

void Director::SetBinding(std::string_view trackName, QObject* target)
{
    for (const Track* track : FindTracks(trackName))
        bindings[track] = target;
}

void Director::SetTrackMuteStatus(std::string_view trackName, bool isMuted)
{
    for (Track* track : FindTracks(trackName))
        track->isMuted = isMuted;
}

void Director::MuteTrackInstance(std::string_view trackName)
{
    EnsureGraph();
    graph->EndTracks(Text(trackName));
}

std::vector<Track*> Director::FindTracks(std::string_view trackName) const
{
    std::vector<Track*> found = NeedAsset().AllTracks();
    std::erase_if(found, [name = Text(trackName)](const Track* track) { return track->name != name; });
    return found;
}

Track& Director::FirstTrack(std::string_view trackName) const
{
    const std::vector<Track*> found = FindTracks(trackName);
    if (found.empty())
        throw Base::ArgumentNullException("trackName",
            "Could not find the track " + std::string(trackName) + " on " + NeedAsset().name.toStdString());
    return *found.front();
}

Clip& Director::FirstClip(std::string_view trackName, std::string_view clipName) const
{
    const QString name = Text(clipName);
    for (Clip* clip : FirstTrack(trackName).Clips())
    {
        if (clip->name == name)
            return *clip;
    }
    throw Base::ArgumentNullException("clipName",
        "Could not find clip [" + std::string(clipName) + "] on [" + std::string(trackName) + "] at [" +
            NeedAsset().name.toStdString() + "] timeline.");
}

void Director::StartControl()
{
    clockBefore = clock;
    clock = Manual; // From now on, SetControlTime moves the time.
    SetTime(0);
    Play();
}

void Director::SetControlTime(double seconds, double passedSeconds)
{
    const double length = Duration();
    const bool loops = endMode == Loop && length > 0;
    const double newTime = loops ? std::fmod(seconds, length) : std::min(seconds, length);
    const bool isJump = passedSeconds <= 0 || newTime < time;
    if (isJump)
        SetTime(newTime);
    else
        time = newTime; // SetTime would report a jump to the mixers.
    Evaluate(passedSeconds);
}

void Director::StopControl()
{
    clock = clockBefore;
    Stop();
}

void Director::OnCreated() { time = initialTime; }

void Director::OnEnabled()
{
    frames = Platform::Current().frames.During(FrameStage::Directors).Subscribe(this, &Director::Step);
    if (playsWhenEnabled)
        Play();
}

void Director::OnDisabled()
{
    frames.End();
    // After this call, Stop does not send the remaining signals. Their receivers may be about to be destroyed, too.
    expectations.AbandonRun();
    Stop();
}

void Director::EnsureGraph()
{
    if (!graph)
        Rebuild();
}

void Director::Rewind()
{
    initialTime = 0;
    SetTime(0);
}

void Director::Step(const Frame& frame)
{
    if (state != State::Playing || clock == Manual)
        return;

    const double seconds = clock == Game ? frame.duration : frame.unscaledDuration;
    if (seconds > 0 || graph->isSeek) // After a seek, the new moment is shown even if the game's time stands still.
        Advance(seconds);
}

void Director::Advance(double seconds)
{
    if (state != State::Playing)
        return;
    if (delay > 0)
    {
        delay -= seconds;
        if (delay > 0)
            return;
        seconds = -delay; // the time that has passed since the end of the delay
        delay = 0;
    }

    const double length = graph->end;
    const double reachedTime = time + seconds * graph->speed; // may lie beyond the end
    const double shownTime = std::clamp(reachedTime, 0.0, length);
    const bool isOver = graph->speed >= 0 ? reachedTime >= length : reachedTime <= 0;
    time = shownTime;
    const bool isShown = Show(seconds);
    if (!isShown || state != State::Playing || time != shownTime)
        return; // A mixer has stopped, paused or moved this director.
    if (!isOver)
        return;

    switch (endMode)
    {
    case None:
        return Stop();
    case Hold:
        return;
    case Rest:
        return Pause();
    case Loop:
        return StartNextRound(reachedTime, seconds);
    }
}

// `reachedTime` is the time that this frame would have reached without the end of the loop. The part beyond the end
// belongs to the next round.
void Director::StartNextRound(double reachedTime, double passedSeconds)
{
    const double length = graph->end;
    SetTime(graph->speed >= 0 ? 0 : length); // so that the signals at the start of the loop are sent, too
    graph->isSeek = false;                   // For the mixers, a new round is no jump.
    if (length <= 0)
        return;

    const double timeBeyondEnd = std::fmod(reachedTime, length); // negative if the director plays backwards
    time = reachedTime >= 0 ? timeBeyondEnd : length + timeBeyondEnd;
    Show(passedSeconds);
}

// Returns false if a mixer has stopped, rebuilt or destroyed this director, or has shown another moment. The memory of
// a destroyed director is freed later, so this function may still read its members.
bool Director::Show(double passedSeconds)
{
    const std::shared_ptr<Graph> shown = graph; // kept until the mixers return
    const int timesShown = ++shown->timesShown; // grows further if a mixer shows another moment
    TrackFrame frame{.director = *this,
        .target = nullptr,
        .clips = {},
        .from = shown->from,
        .time = time,
        .duration = passedSeconds,
        .speed = shown->speed,
        .isSeek = std::exchange(shown->isSeek, false),
        .isPlaying = IsPlaying()};
    if (passedSeconds > 0) // Otherwise, no signals are sent, so the next frame must send them.
        shown->from = time;

    for (const auto& node : shown->nodes)
    {
        if (!node->mixer)
            continue;

        frame.target = shown->TargetOf(*node, bindings);
        shown->Evaluate(*node, frame);
        const bool isInterrupted = graph != shown || shown->timesShown != timesShown;
        if (isInterrupted)
            return false;
    }
    return true;
}

void Director::EndGraph()
{
    delay = 0;
    if (const std::shared_ptr<Graph> ended = std::exchange(graph, nullptr))
        ended->Stop();
}

}
