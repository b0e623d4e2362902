namespace Wrenfold.Custom;

/// <summary>A roller blind. A tap draws it up or lets it down.</summary>
public sealed class WFCDaycareCurtain : WFBehaviour
{
    const float Down = 5.29f, Up = 7.77f, Time = 0.1f;

    public SceneObject? curtain;

    /// <summary>Hangs from its rail, to be pulled.</summary>
    public WFClickableObject? ball;

    /// <summary>The sun on the floor. It comes in from above, as far as the blind is up.</summary>
    public Transform? light;
    [Stored] bool curtainDown = true;

    /// <summary>What a finger meets: all of the curtain, or the little that looks out below its box.</summary>
    public BoxCollider? down;
    public SoundClip? curtainSoundUp, curtainSoundDown;

    protected override void Started()
    {
        if (curtain.Live() is not { Transform: var cloth }) return;
        var (up, low) = (new OwnedSound(this, curtainSoundUp), new OwnedSound(this, curtainSoundDown));
        var blind = new TwoPlaces(this, !curtainDown, Time, turned: isUp =>
        {
            curtainDown = !isUp;
            (isUp ? up : low).Play();
            FitTouch();
        }).Slide(cloth, At(Down), At(Up)).Scale(light, Vector2.UnitX, Vector2.One);
        FitTouch();
        Taps.Hear(this, Object.First<WFClickableObject>(), blind.Toggle);
        Taps.Hear(this, ball, blind.Toggle);

        Vector2 At(float height)
        {
            var place = cloth.Position with { Y = height };
            return (cloth.Parent?.ToLocal(place) ?? place).Flat();
        }
    }

    void FitTouch()
    {
        if (down.Live() is not { } touched) return;
        (touched.Size, touched.Offset) = curtainDown
            ? (new Vector2(3.713959f, 2.933025f), new Vector2(13.31181f, 5.332375f))
            : (new Vector2(3.713959f, 0.6851187f), new Vector2(13.31181f, 6.45f));
    }
}
