namespace Wrenfold.Custom;

/// <summary>Fetches the photographs of all carts of the big wheel, to leaf through and to print.</summary>
public sealed class WFCFrimble1WheelRoomPhotoBooth : WFCFrimble1SurfUpPhotoBooth
{
    public WFClickableObject? getCapturesTrigger, buttonToLeft, buttonToRight;
    [Unsaved] public List<Sprite> captures = [];

    /// <summary>The number of the photograph that shows.</summary>
    [Unsaved] public int i;

    protected override void SetListeners(bool value)
    {
        // Heard before the one that prints, so that a first press gives a picture too.
        Listen(trigger, FetchForPrint, value);
        base.SetListeners(value);
        Listen(getCapturesTrigger, Fetch, value);
        Listen(buttonToLeft, ToLeft, value);
        Listen(buttonToRight, ToRight, value);
    }

    void Fetch(object sender, Vector2 position)
    {
        captures = WFCFrimble1WheelCart.Captures;
        i = 0;
        SetScreen(captures.Count > 0 ? captures[0] : null);
    }

    void FetchForPrint(object sender, Vector2 position)
    {
        if (captures.Count == 0) Fetch(sender, position);
    }

    void ToLeft(object sender, Vector2 position) => Leaf(-1);

    void ToRight(object sender, Vector2 position) => Leaf(1);

    void Leaf(int by)
    {
        i = captures.Count == 0 ? 0 : Maths.Wrap(i + by, captures.Count);
        if (captures.Count > 0) SetScreen(captures[i]);
    }

    /// <summary>What was printed is no longer among those to leaf through, until it is fetched anew.</summary>
    protected override void Spawner_OnDraggableSpawned(object sender, WFDraggableObject draggable)
    {
        base.Spawner_OnDraggableSpawned(sender, draggable);
        if (i >= captures.Count) return;
        captures.RemoveAt(i);
        Leaf(1);
    }
}
