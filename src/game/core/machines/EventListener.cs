/*
 * SetUp looks the event up by name, Entered subscribes Hear to it, and Left calls the kept action
 * to unsubscribe. Finishing in Entered does not end the listening.
 */
namespace Wrenfold.Core;

/// <summary>Lets a content machine hear an event of a component, from entering its state until it leaves it.</summary>
public sealed class EventListener : MachineAction
{
    public ObjectVariable? targetObject;
    public string eventName = "";
    public Variable?[] results = [];
    [SentEvent] public string calledEvent = "";

    ClassInfo? declared;
    NamedEvent? listened;
    Action? leave;

    protected override void SetUp()
    {
        if (Linked(targetObject) is not { } target) return;
        // A kind known to the table wins; otherwise the class of the value held during SetUp
        // decides, or Component if there is none.
        declared = target.Kind.Length > 0 && ClassTable.TryFind(target.Kind, out var info) ? info : ClassTable.Find(target.Value.Live()?.GetType() ?? typeof(Component));
        listened = declared?.FindEvent(eventName);
        if (listened is not { Count: > 4 }) return;
        Log.Error("Event have too manny params", Machine);
        listened = null;
    }

    protected override void Entered()
    {
        if (listened != null && Linked(targetObject)?.Part(declared!.Type) is { } target) leave = listened.Listen(target, Hear);
        Finish();
    }

    protected override void Left()
    {
        leave?.Invoke();
        leave = null;
    }

    void Hear(object?[] arguments)
    {
        // Paired by position up to the shorter list: of three arguments, two results take the
        // first two. A null argument leaves its variable unchanged.
        for (var i = 0; i < arguments.Length && i < results.Length; i++)
            if (arguments[i] != null) Linked(results[i])?.TakeValue(arguments[i]);
        // Sent last, so that the machine already finds the new values.
        if (calledEvent.Length > 0) Machine.Send(calledEvent);
    }
}
