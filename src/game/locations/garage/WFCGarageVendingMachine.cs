namespace Wrenfold.Custom;

/// <summary>What somebody presses out of it tumbles into its mouth, and lies there until it is taken.</summary>
public sealed class WFCGarageVendingMachine : WFBehaviour
{
    const float Step = 0.1f, Lying = 90;

    /// <summary>In the world: the machine stands where its mouth is there.</summary>
    static readonly Vector2 falls = new(63.811f, 2.937f), lies = new(63.811f, 2.823f);

    /// <summary>Shuts the machine while something lies in its mouth.</summary>
    public SceneObject? block;
    public WFEObjectAnimation? anim;
    public SoundClip? Sound;

    readonly OneRun tumbling;

    public WFCGarageVendingMachine() => tumbling = new(this);

    protected override void Started()
    {
        if (Object.First<WFClickSpawner>() is not { } spawner || spawner.spawnTarget.Live()?.Object.First<WFSocket>() is not { } mouth) return;
        var sound = new OwnedSound(this, Sound);
        // The machine gives way under a finger, what lies in it does not.
        var (high, low) = (mouth.WorldToLocal(falls), mouth.WorldToLocal(lies));
        SocketPose.In(this, mouth, _ => new(Place: low, Angle: Lying));
        SocketFilter.Refuse(this, mouth, thing => !spawner.Owns((int)thing));
        Block(spawner, false);
        WhileHeld.In(this, mouth, _ => Block(spawner, true), _ =>
        {
            tumbling.Stop();
            Block(spawner, false);
            anim.Live()?.PlayTheAnimation();
        });
        HandOut.Of(this, spawner)?.OnOut(item =>
        {
            sound.Play();
            anim.Live()?.PlayTheAnimation();
            tumbling.Start(Move(item, mouth, high, low));
        });
        SaveCare.Of(this).Settle(tumbling.Stop);
    }

    void Block(WFClickSpawner spawner, bool shut)
    {
        // The cover may come a moment too late for the second of two quick presses.
        spawner.canSpawn = !shut;
        if (block.Live() is { } cover) cover.Active = shut;
    }

    Steps Move(WFDraggableObject item, WFSocket mouth, Vector2 high, Vector2 low)
    {
        (item.LocalPosition, item.LocalRotation) = (Vector2.Zero, 0);
        try
        {
            Glide.LocalPlace(this, item.Object, high, Step, Ease.Linear);
            yield return Step;
            Glide.Angle(this, item.Object, Lying, Step, Ease.Linear);
            yield return Step;
            Glide.LocalPlace(this, item.Object, low, Step, Ease.Linear);
            yield return Step;
        }
        finally
        {
            Glide.Stop(this);
            // A hand may have been quicker.
            if (item.Live() != null && item.CurrentSocketParent == mouth) (item.LocalPosition, item.LocalRotation) = (low, Lying);
        }
    }
}
