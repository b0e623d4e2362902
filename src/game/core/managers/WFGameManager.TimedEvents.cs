namespace Wrenfold.Core;

public sealed partial class WFGameManager
{
    /// <summary>
    /// Delayed and repeating callbacks of a location. Each fires at most once a frame and never catches up;
    /// removals wait for the next update, so that a callback may remove itself or others.
    /// </summary>
    public sealed class TimedEventsDispatcher
    {
        public sealed class TimedEvent
        {
            public float delayBetwenCalls;
            public float lastTime;
            public WFBehaviour.Delegate? Called;
        }

        readonly List<TimedEvent> events = [];
        readonly List<TimedEvent> toRemove = [];

        public void AddTimedEvent(WFBehaviour.Delegate fct, float delay, bool beginNow) =>
            events.Add(new() { Called = fct, delayBetwenCalls = delay, lastTime = beginNow ? 0 : Clock.Now + delay });

        /// <summary>Removes the first event of this callback that is not on its way out yet.</summary>
        public void RemoveTimedEvent(WFBehaviour.Delegate fct)
        {
            foreach (var timed in events)
            {
                if (timed.Called != fct || toRemove.Contains(timed)) continue;
                toRemove.Add(timed);
                return;
            }
        }

        public void SetTimedEventInterval(WFBehaviour.Delegate fct, float interval)
        {
            if (Find(fct) is { } timed) timed.delayBetwenCalls = interval;
        }

        public float GetTimedEventInterval(WFBehaviour.Delegate fct) => Find(fct)?.delayBetwenCalls ?? -1;

        public void Update()
        {
            foreach (var gone in toRemove) events.Remove(gone);
            toRemove.Clear();

            for (var i = 0; i < events.Count; i++)
            {
                var timed = events[i];
                if (timed.lastTime > Clock.Now) continue;
                timed.lastTime = Clock.Now + timed.delayBetwenCalls;
                timed.Called?.Invoke(timed);
            }
        }

        TimedEvent? Find(WFBehaviour.Delegate fct)
        {
            foreach (var timed in events)
                if (timed.Called == fct) return timed;
            return null;
        }
    }
}
