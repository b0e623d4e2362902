namespace Wrenfold.Custom;

/// <summary>Throws out of the socket beside it whatever has none of some words in its name. A child may try.</summary>
public sealed class WFCAllowDraggablesWhitName : Behaviour
{
    public string[] list = [];
    WFSocket? socket;

    protected override void Started()
    {
        socket = Object.First<WFSocket>();
        Sockets.Hear(this, socket, before: Check);
    }

    void Check(object sender, WFDraggableObject thing)
    {
        var fits = new NameWords(list).FindIn(thing.Name);
        Log.Info(fits ? "hi" : "bye");
        if (!fits) socket!.Discard(thing);
    }
}
