namespace Wrenfold.Custom.Hotel;

/// <summary>A toy cannon. A finger on its handle turns the barrel, and a tap on its button fires some coloured balls.</summary>
public sealed class WFCCannon : WFBehaviour
{
    /// <summary>Degrees for each unit that the finger goes aside.</summary>
    const float Turn = 65;
    const int BallOrder = 10000;

    /// <summary>The handle and the button.</summary>
    public WFClickableObject? dragPoint, clickPoint;
    public SceneObject? ball;

    /// <summary>The muzzle; balls fly to its right.</summary>
    public Transform? point;
    public Color[] colors = [];
    public float maxX = 50, minX = -50;
    public SoundClip? moveSound, fireSound;
    public SceneObject? targets;

    bool canFire = true;
    float deltaX;
    Vector2 prevPos;
    WFSprites? sprites;
    OwnedSound? aud;

    protected override void Started()
    {
        sprites = Object.FirstBelow<WFSprites>();
        // It still points to where somebody left it yesterday.
        deltaX = Maths.AngleBetween(sprites.Live()?.Transform.LocalAngles.Z ?? 0, 0);
        aud = new(this, moveSound, loop: true, positional: false);
        Touches.Hear(this, dragPoint, down: (_, position) => prevPos = InView(position), hold: HandleHold);
        Taps.Hear(this, dragPoint, aud.Stop, TapMoment.Release);
        Taps.Hear(this, clickPoint, HandleClick, TapMoment.Release);
        // Balls push none of them over.
        foreach (var target in targets.Live()?.AllBelow<Collider>(inactiveToo: true) ?? []) target.UsedByEffector = true;
    }

    void HandleHold(object sender, Vector2 position)
    {
        position = InView(position);
        deltaX = Math.Clamp(deltaX + (position.X - prevPos.X) * Turn, minX, maxX);
        if (sprites.Live() is { } barrel) barrel.Transform.LocalAngles = new(0, 0, -deltaX);
        aud!.Set(Vector2.DistanceSquared(position, prevPos) >= 1e-10f);
        prevPos = position;
    }

    /// <summary>Another finger may swipe the room meanwhile.</summary>
    static Vector2 InView(Vector2 position) => position - WFCameraBounds.Instance!.WorldPosition;

    void HandleClick()
    {
        if (canFire) Run(YFire());
    }

    Steps YFire()
    {
        canFire = false;
        try
        {
            for (var n = Chance.Int(3, 7); n > 0; n--)
            {
                Fire();
                yield return Chance.Float(0.1f, 0.4f);
            }
        }
        finally
        {
            canFire = true;
        }
    }

    void Fire()
    {
        if (ball.Live() is not { } template || point.Live() is not { } muzzle) return;
        var copy = template.Copy(muzzle.Position);
        copy.NeverSaved = true;
        if (copy.First<WFCCannonBall>() is not { } shot) return;
        WFSoundManager.Instance?.Play(fireSound);
        if (shot.Sprite is { } look) (look.Color, look.SortingOrder) = (colors[Chance.Int(0, colors.Length)], BallOrder);
        if (shot.RBody is not { } body) return;
        body.Kind = BodyKind.Dynamic;
        body.Velocity = (muzzle.ToWorld(new(Chance.Int(10, 15), 0, 0)) - muzzle.Position).Flat();
    }
}
