namespace Wrenfold.Extensions;

/// <summary>A ham that nobody hangs back on its place once it was bitten, until it begins anew.</summary>
public sealed class WFEHamMuseum : WFInteractive
{
    /// <summary>The state of a ham that is cooked and bitten once.</summary>
    const int Bitten = 4;

    /// <summary>Its place.</summary>
    public RObject hamSocket = new();
    public bool hasBeenEaten;

    WFEFoodItem? fi;

    protected override void Created()
    {
        base.Created();
        SocketFilter.Refuse(this, GetObject<WFDraggableObject>()!, socket => hasBeenEaten && hamSocket.Target?.First<WFSocket>()?.HasTag(socket.socketTag) == true);
    }

    protected override void Started()
    {
        Things.Hear(this, GetObject<WFDraggableObject>(), gone: BeginAnew);
        if (!Fill(out fi)) return;
        fi.OnStateChanged += HasBeenEatenFromIt;
        AtEnd(() => fi.OnStateChanged -= HasBeenEatenFromIt);
    }

    void HasBeenEatenFromIt(float percent) => hasBeenEaten |= fi!.currentState <= Bitten;

    void BeginAnew(object sender) => hasBeenEaten = false;
}
