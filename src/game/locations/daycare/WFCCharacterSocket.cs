namespace Wrenfold.Custom;

/// <summary>A mattress. Whoever lies there is covered, and neither mattress nor pillow is pulled away from under a sleeper.</summary>
public sealed class WFCCharacterSocket : WFInteractive
{
    /// <summary>Shows where it belongs while it is carried.</summary>
    public RObject placeHolder = new();
    public SceneObject? blanket, pilowsocket;

    /// <summary>Where one sleeps.</summary>
    public SceneObject? character;

    readonly Hold asleep = new();

    protected override void Started()
    {
        WhileHeld.In(this, character.Live()?.First<WFSocket>(), _ => CharSocket_OnReceivedObject(), _ => CharSocket_OnRemovedObject());
        AtEnd(asleep.Release);
    }

    protected override void OnPointerDrag(object sender, Vector2 position) => ShowPlace(true);

    protected override void OnPointerUp(object sender, Vector2 position) => ShowPlace(false);

    protected override void Removed()
    {
        base.Removed();
        ShowPlace(false);
    }

    /// <summary>Away from home there is none.</summary>
    void ShowPlace(bool on)
    {
        if (placeHolder.Target is { } outline) outline.Active = on;
    }

    void CharSocket_OnReceivedObject()
    {
        if (blanket.Live() is { } cover) cover.Active = true;
        asleep.Release();
        if (GetObject<WFDraggableObject>() is { } mattress) asleep.Take(mattress);
        if (pilowsocket.Live()?.First<WFSocket>() is not { } pillows) return;
        asleep.Take(pillows);
        if (pillows.FirstChild.Live() is { } pillow) asleep.Take(pillow);
    }

    void CharSocket_OnRemovedObject()
    {
        if (blanket.Live() is { } cover) cover.Active = false;
        asleep.Release();
    }
}
