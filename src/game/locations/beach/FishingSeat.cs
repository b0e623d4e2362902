namespace Wrenfold.Custom.Beach;

/// <summary>
/// Whoever sits here with a rod fishes: down goes the hook, something bites, up it comes and hangs there until a finger takes it.
/// No save finds the line in the water.
/// </summary>
public abstract class FishingSeat : WFBehaviour
{
    const string Fish = "fish";

    /// <summary>Heights of the hook below the tip of the rod.</summary>
    const float AtRest = -0.3f, Caught = -1;

    const float RodInHand = -60, KnotAbove = 0.1f;

    public SoundClip? reelSound;

    /// <summary>How far the hook sinks.</summary>
    public float depth = 5;

    /// <summary>Seconds until something bites.</summary>
    public float waitTime = 3;

    readonly OneRun fishing;
    Angler? angler;
    WFClickSpawner? spawner;
    SceneObject? rig;
    WFSocket? hook;
    LineDisplay? line;

    protected FishingSeat() => fishing = new(this);

    protected abstract SoundClip? CastSound { get; }

    /// <summary>Seconds for the hook to go down, and as many to come up.</summary>
    protected abstract float WayTime { get; }

    /// <summary>The hook goes into the water there, or is out of it.</summary>
    protected virtual void ShowCast(Vector2? place) { }

    /// <summary>Taken off the hook.</summary>
    protected virtual void FishTaken(WFDraggableObject fish) { }

    protected override void Started()
    {
        spawner = Object.First<WFClickSpawner>();
        ShowCast(null);
        angler = new(this, Object.FirstOwn<WFSocket>()) { Begins = Begin, Ends = PutToRest };
        angler.Watch();
        SaveCare.Of(this).Settle(PutToRest);
    }

    void Begin()
    {
        if (angler!.Rod?.Sprites is not { } look || look.Transform.Children is not [_, var tip, ..]) return;
        rig = tip.Object;
        rig.Active = true;
        line = rig.FirstBelow<LineDisplay>();
        if (rig.FirstBelow<WFSocket>() is not { } socket || spawner.Live() is not { } sea) return;
        hook = socket;
        angler.Rod.LocalRotation = 0;
        sea.spawnTarget = socket.Transform;
        socket.OnReceivedObject += Hang;
        socket.OnRemovedObject += TakeOff;
        Widen();
        fishing.Start(GoFishing());
    }

    /// <summary>Whoever fishes is in view as long as the line is.</summary>
    void Widen() => angler!.Person?.SocketUpdated(this, angler.Rod!);

    Steps GoFishing()
    {
        do
        {
            WFSoundManager.Instance?.Play(CastSound, is3D: true, target: Transform);
            ShowCast(hook!.WorldPosition);
            yield return Wait.Inner(Wind(hook.LocalPositionY - depth));
            yield return waitTime;
            // It takes nothing that a finger brings.
            hook.maxAcceptedItems = 1;
            spawner!.GenerateNewItem();
            Widen();
            WFSoundManager.Instance?.Play(reelSound, is3D: true, target: Transform);
            yield return Wait.Inner(Wind(Caught));
            ShowCast(null);
        }
        while (hook.Count == 0);
    }

    Steps Wind(float to)
    {
        var from = hook!.LocalPositionY;
        for (var time = 0f; time < WayTime; time += Clock.FrameTime)
        {
            PutHook(Maths.Blend(from, to, time / WayTime));
            yield return Wait.Frame;
        }
        PutHook(to);
    }

    void PutHook(float height)
    {
        hook!.LocalPositionY = height;
        line.Live()?.SetPoint(1, new(0, height + KnotAbove, 0));
    }

    /// <summary>Below the hook, not before it.</summary>
    void Hang(object sender, WFDraggableObject bite)
    {
        bite.LocalPositionY -= WFUtilities.CalculateBoundsFromRenderers(bite.Object).height / 2;
        bite.OnTapped += Free;
    }

    /// <summary>A tap is enough.</summary>
    void Free(object sender, Vector2 position) => hook.Live()?.Discard((WFDraggableObject)sender);

    void TakeOff(object sender, WFDraggableObject bite)
    {
        hook!.maxAcceptedItems = 0;
        bite.OnTapped -= Free;
        if (bite.Object.Tag == Fish) FishTaken(bite);
        fishing.Start(GoFishing());
    }

    void PutToRest()
    {
        if (hook.Live() is not { } known) return;
        fishing.Stop();
        known.OnReceivedObject -= Hang;
        known.OnRemovedObject -= TakeOff;
        foreach (var bite in known.DraggablesList.ToArray())
        {
            bite.OnTapped -= Free;
            // What is below the boards has never been caught.
            if (angler!.Person?.IsInMenu() == true || bite.WorldPositionY < WorldPositionY) bite.DestroyMe();
            else known.Discard(bite);
        }
        known.maxAcceptedItems = 0;
        PutHook(AtRest);
        if (angler!.IsInHand) angler.Rod!.LocalRotation = RodInHand;
        spawner!.spawnTarget = spawner.Transform;
        rig!.Active = false;
        ShowCast(null);
        (rig, hook, line) = (null, null, null);
    }
}
