namespace Wrenfold.Custom.Hospital;

/// <summary>
/// The head of a scanner on its arm. A finger pushes it about in its box, or two buttons drive it along whoever lies below;
/// the picture on the wall goes with it.
/// </summary>
public sealed class WFCHospitalXray : WFBehaviour
{
    /// <summary>How far the picture goes while the head travels from one end to the other.</summary>
    const float PictureWay = 1.2f;

    public WFClickableObject? leftBut, rightBut;

    /// <summary>The head, below the arm that goes sideways with it.</summary>
    public RObject rhead = new();
    public RObject xrayscreen = new();

    /// <summary>Shows behind the picture while it scans.</summary>
    public RObject rbackground = new();
    public SoundClip? sound, holdSound;

    /// <summary>In the world.</summary>
    public float limitx1 = 146.2f, limitx2 = 148.8f, limity1 = 4.3f, limity2 = 4.95f;

    /// <summary>How far a held button drives it in a frame.</summary>
    public float move = 0.05f;

    readonly WorkLock driven;
    OwnedSound? aud, aud2;
    WFClickableObject? head;

    public WFCHospitalXray() => driven = new(this);

    protected override void Started()
    {
        aud = new(this, sound);
        aud2 = new(this, holdSound, loop: true, positional: false);
        HearButton(leftBut, -1);
        HearButton(rightBut, 1);
        RefWait.When(this, YSetup, rhead);
        SaveCare.Of(this).Settle(Rest);
    }

    void YSetup()
    {
        if (rhead.Target?.First<WFClickableObject>() is not { } eye) return;
        head = eye;
        DragLimits.On(this, eye, place => new(Math.Clamp(place.X, limitx1, limitx2), Math.Clamp(place.Y, limity1, limity2)), TakeArmAlong);
        Touches.Hear(this, eye, down: (_, _) => Scan(), up: (_, _) => Rest());
        MoveImage();
    }

    void HearButton(WFClickableObject? button, int direction)
    {
        DelegatePosition drive = (_, _) => Drive(direction);
        Touches.Hear(this, button, down: drive, hold: drive, up: (_, _) => Rest());
    }

    void Drive(int direction)
    {
        if (head.Live() is not { } eye) return;
        if (!driven.Busy)
        {
            driven.Take(eye);
            aud?.Set(true);
        }
        Scan();
        var x = eye.WorldPositionX + direction * move;
        if (x < limitx1 || x > limitx2) return;
        Arm(eye).Position += new Vector3(direction * move, 0, 0);
        MoveImage();
    }

    /// <summary>The head has moved; the arm comes after it and leaves it where it is.</summary>
    void TakeArmAlong()
    {
        if (head.Live() is not { } eye) return;
        var place = eye.WorldPosition;
        Arm(eye).Position = Arm(eye).Position with { X = place.X };
        eye.WorldPosition = place;
        MoveImage();
    }

    static Transform Arm(WFClickableObject head) => head.Transform.Parent ?? head.Transform;

    void MoveImage()
    {
        if (xrayscreen.Target?.Transform is not { } strip || head.Live() is not { } eye) return;
        strip.LocalPosition = new(strip.LocalPosition.X, MathF.Abs((eye.WorldPositionX - limitx1) / (limitx2 - limitx1) * PictureWay), 0);
    }

    void Scan()
    {
        if (rbackground.Target is { } backdrop) backdrop.Active = true;
        aud2?.Set(true);
    }

    void Rest()
    {
        if (rbackground.Target is { } backdrop) backdrop.Active = false;
        driven.Release();
        aud?.Stop();
        aud2?.Stop();
    }
}
