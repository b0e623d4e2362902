namespace Wrenfold.Core;

/// <summary>
/// Hears what becomes of a thing that can be carried, until the owner ends. The fingers that carry it are heard by <see cref="Touches"/>.
/// <code>Things.Hear(this, cup, come: Settle, gone: Empty);</code>
/// </summary>
public static class Things
{
    /// <param name="enter">A finger holds it over a socket that would take it.</param>
    /// <param name="hold">In every frame in between.</param>
    /// <param name="exit">It was held on, or let go there.</param>
    /// <param name="come">It has come to rest in a socket.</param>
    /// <param name="leave">It was taken out of one, or fell out.</param>
    /// <param name="gone">It is taken out of play. Whatever comes back later is to be fresh.</param>
    public static void Hear(Component owner, WFDraggableObject? thing,
        WFBehaviour.DelegateSocket? enter = null, WFBehaviour.DelegateSocket? hold = null, WFBehaviour.DelegateSocket? exit = null,
        WFBehaviour.DelegateSocket? come = null, WFBehaviour.DelegateSocket? leave = null, WFBehaviour.Delegate? gone = null)
    {
        if (thing.Live() is not { } heard) return;
        heard.OnOverSocketEnter += enter;
        heard.OnOverSocketHold += hold;
        heard.OnOverSocketExit += exit;
        heard.OnOverSocketRecieve += come;
        heard.OnRemovedFromSocket += leave;
        heard.OnDestroyEvent += gone;
        owner.AtEnd(() =>
        {
            heard.OnOverSocketEnter -= enter;
            heard.OnOverSocketHold -= hold;
            heard.OnOverSocketExit -= exit;
            heard.OnOverSocketRecieve -= come;
            heard.OnRemovedFromSocket -= leave;
            heard.OnDestroyEvent -= gone;
        });
    }
}
