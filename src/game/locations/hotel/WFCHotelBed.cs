namespace Wrenfold.Custom.Hotel;

/// <summary>A double bed. Each of its two places has a cover of its own, which shows over whoever sleeps there.</summary>
public sealed class WFCHotelBed : WFBehaviour
{
    public WFSocket? sleepSocket1, sleepSocket2;

    /// <summary>Places on its edge, which need no help.</summary>
    public WFSocket[] sitSockets = [];
    public Vector2 pillowOffset;
    public RObject blanket1 = new(), blanket2 = new();

    public SceneObject? Blanket1 => blanket1.Target;
    public SceneObject? Blanket2 => blanket2.Target;

    public bool inBed1 => sleepSocket1.Live() is { Count: > 0 };
    public bool inBed2 => sleepSocket2.Live() is { Count: > 0 };

    protected override void Started()
    {
        Sockets.Hear(this, sleepSocket1, HandleAdd1, HandleRemove1);
        Sockets.Hear(this, sleepSocket2, HandleAdd2, HandleRemove2);
        SaveCare.Of(this).Refresh(_ => HandleLoad());
    }

    void HandleLoad()
    {
        SetBlanket(inBed1, 0);
        SetBlanket(inBed2, 1);
    }

    public void SetBlanket(bool shown, int place)
    {
        if ((place == 0 ? Blanket1 : Blanket2) is { } cover) cover.Active = shown;
    }

    void HandleAdd1(object sender, WFDraggableObject sleeper) => SetBlanket(true, 0);
    void HandleAdd2(object sender, WFDraggableObject sleeper) => SetBlanket(true, 1);
    void HandleRemove1(object sender, WFDraggableObject sleeper) => SetBlanket(inBed1, 0);
    void HandleRemove2(object sender, WFDraggableObject sleeper) => SetBlanket(inBed2, 1);
}
