namespace Wrenfold.Custom.Cinema;

/// <summary>Both curtains before the big screen: a tap on either of them draws them together, or apart.</summary>
public sealed class WFCCinemaCinemaRoomCurtains : WFBehaviour
{
    const float MoveTime = 1;
    const int BeforeThem = 21, BehindThem = 9;
    const float DrawnIn = 0.5f;

    public bool isOpen = true;
    public SoundClip? curtainSound;
    public WFClickableObject? left, right;

    /// <summary>How wide each of them is, and how high.</summary>
    public Vector2 openScale = Vector2.One, shutScale = Vector2.One;

    /// <summary>Reaches out between them, past their edge, and is drawn in behind them while they are shut.</summary>
    public SortGroup? arm;

    protected override void Started()
    {
        var curtains = new TwoPlaces(this, isOpen, MoveTime, Ease.InOutSine, turned: open =>
        {
            isOpen = open;
            WFSoundManager.Instance?.Play(curtainSound);
            Reach(false);
        }, reached: Reach);
        Reach(isOpen);
        curtains.Scale(arm.Live()?.Transform, new(DrawnIn), Vector2.One);
        foreach (var curtain in (ReadOnlySpan<WFClickableObject?>)[left, right])
        {
            curtains.Scale(curtain.Live()?.Transform, shutScale, openScale);
            Taps.Hear(this, curtain, () =>
            {
                if (!curtains.IsMoving) curtains.Toggle();
            });
        }
    }

    void Reach(bool before)
    {
        if (arm.Live() is { } reaching) reaching.SortingOrder = before ? BeforeThem : BehindThem;
    }
}
