namespace Wrenfold.Core;

/// <summary>Takes callbacks from any thread and runs them in the next frame.</summary>
public sealed class EventProcessor : Behaviour
{
    public static EventProcessor? instance;

    readonly Lock m_queueLock = new();
    List<Action> m_queuedEvents = [], m_executingEvents = [];

    protected override void Created() => instance = this;

    public void QueueEvent(Action action)
    {
        lock (m_queueLock) m_queuedEvents.Add(action);
    }

    protected override void Frame()
    {
        lock (m_queueLock) (m_queuedEvents, m_executingEvents) = (m_executingEvents, m_queuedEvents);
        foreach (var action in m_executingEvents)
        {
            // One that fails must neither hold up the others nor come again.
            try
            {
                action();
            }
            catch (Exception error)
            {
                Log.Exception(error, this);
            }
        }
        m_executingEvents.Clear();
    }
}
