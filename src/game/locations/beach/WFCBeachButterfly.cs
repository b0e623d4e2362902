namespace Wrenfold.Custom;

/// <summary>Sits on a flower, flies to another one after a while, and at once when somebody touches it.</summary>
public sealed class WFCBeachButterfly : Behaviour
{
    const float Speed = 2, SoundDelay = 0.5f, Volume = 0.5f;
    const int InFront = 30000;

    /// <summary>Its children are where it sits. The sort group of each says before what.</summary>
    public Transform? pathContainer;

    /// <summary>How many seconds it stays, at least and at most.</summary>
    public int timeBetweenFlightsStart, timeBetweenFlightsEnd;
    public SoundClip? butterflySound;

    readonly OneRun life;

    /// <summary>What flies.</summary>
    WFClickableObject? clickable;
    WFEObjectAnimation? anim;

    public WFCBeachButterfly() => life = new(this);

    protected override void Started()
    {
        anim = Object.FirstBelow<WFEObjectAnimation>();
        clickable = Object.FirstBelow<WFClickableObject>();
        if (clickable.Live() is not { } body || pathContainer.Live() is not { Children.Count: > 0 }) return;
        Touches.Hear(this, body, up: HandleOnPointerUp);
        Rest();
    }

    void Rest() => life.Start(FlyTo(Chance.Int(timeBetweenFlightsStart, timeBetweenFlightsEnd + 1)));

    void HandleOnPointerUp(object sender, Vector2 position) => life.Start(FlyTo(0));

    Steps FlyTo(float delay)
    {
        if (delay > 0) yield return delay;
        if (clickable.Live() is not { } body) yield break;
        var perch = pathContainer!.Children[Chance.Int(0, pathContainer.Children.Count)];
        body.Scale = new(perch.Position.X > body.WorldPositionX ? -1 : 1, 1);
        SetFlying(body, true, InFront);
        Glide.Place(this, body.Object, perch.Position.Flat(), ease: Ease.InOutQuadratic, speed: Speed, then: () =>
        {
            SetFlying(body, false, perch.Object.First<SortGroup>()?.SortingOrder ?? 0);
            Rest();
        });
    }

    /// <summary>Nobody catches it in the air.</summary>
    void SetFlying(WFClickableObject body, bool flies, int order)
    {
        if (body.EventCollider is { } touched) touched.Enabled = !flies;
        if (body.SortingGroup is { } group) group.SortingOrder = order;
        if (flies)
        {
            WFSoundManager.Instance?.Play(butterflySound, Volume, SoundDelay, is3D: true, target: body.Transform);
            anim.Live()?.PlayAnimation(true);
        }
        else anim.Live()?.StandStill();
    }
}
