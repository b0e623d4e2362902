namespace Wrenfold.Custom;

/// <summary>
/// A rocket on the screen of an arcade machine flies where its stick is pushed. A star that it meets jingles and comes up
/// elsewhere. Whoever holds the button down sees it somersault.
/// </summary>
public sealed class StarFlight : WFBehaviour
{
    const float Touching = 0.35f, Rise = 0.5f, Somersault = 0.8f;

    /// <summary>A finger on the very middle of the stick points nowhere.</summary>
    const float LeastPush = 0.02f;

    public WFJoystick? stick;
    public LongPressButton? button;

    /// <summary>It points where it flies. Its picture, which faces right, turns over below it.</summary>
    public Transform? rocket, picture;
    public List<SceneObject> stars = [];

    /// <summary>From the middle of the screen to where the rocket stops.</summary>
    public Vector2 reach;

    /// <summary>Units in a second, with the stick at its rim.</summary>
    public float speed = 2;
    public SoundClip? starSound, somersaultSound;

    protected override void Started()
    {
        if (stick.Live() is { } lever)
        {
            lever.dragged += Fly;
            AtEnd(() => lever.dragged -= Fly);
        }
        if (button.Live() is { } pressed)
        {
            pressed.onLongPress += TurnOver;
            AtEnd(() => pressed.onLongPress -= TurnOver);
        }
        SaveCare.Of(this).Settle(() => Glide.Finish(this));
    }

    void Fly(Vector3 push)
    {
        if (push.Length() < LeastPush || rocket.Live() is not { } ship) return;
        var place = Vector2.Clamp(ship.LocalPosition.Flat() + push.Flat() * speed * Clock.FrameTime, -reach, reach);
        ship.LocalPosition = place.At(ship.LocalPosition.Z);
        ship.LocalAngles = new(0, 0, Maths.AngleOf(push.Flat()));
        foreach (var star in stars)
            if (Vector2.Distance(star.Transform.LocalPosition.Flat(), place) < Touching) Meet(star, place);
    }

    void Meet(SceneObject star, Vector2 place)
    {
        WFSoundManager.Instance?.Play(starSound);
        // Never right before the rocket, and at its own height, where no other one hides it.
        var next = Chance.Float(-reach.X, reach.X);
        if (MathF.Abs(next - place.X) < reach.X / 2) next += place.X > 0 ? -reach.X : reach.X;
        star.Transform.LocalPosition = star.Transform.LocalPosition with { X = Math.Clamp(next, -reach.X, reach.X) };
        star.Transform.LocalScale = Vector3.Zero;
        Glide.Scale(this, star, Vector2.One, Rise, Ease.OutBack);
    }

    void TurnOver(object sender)
    {
        if (picture.Live() is not { } ship) return;
        WFSoundManager.Instance?.Play(somersaultSound);
        Glide.Value(this, 0, 360, angle => ship.LocalAngles = new(0, 0, angle), Somersault, Ease.InOutSine);
    }
}
