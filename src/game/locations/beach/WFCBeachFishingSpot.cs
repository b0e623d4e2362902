namespace Wrenfold.Custom.Beach;

/// <summary>A seat on the pier whose line stirs the water. A fish that is taken off the hook wriggles free and leaps back into the sea.</summary>
public sealed class WFCBeachFishingSpot : FishingSeat
{
    const float Gravity = 22, Spin = 300;

    static readonly Vector2 Leap = new(-3, 8);

    public event Action? OnFishingStart;

    public SoundClip? initiateSound;

    /// <summary>Shows on the water where the line goes in.</summary>
    public RObject wave = new();

    public float actionTime = 1.5f;
    public SoundClip? splashSound;

    readonly OneRun leaping;

    public WFCBeachFishingSpot() => leaping = new(this);

    protected override SoundClip? CastSound => initiateSound;
    protected override float WayTime => actionTime;

    protected override void Started()
    {
        base.Started();
        SaveCare.Of(this).Settle(leaping.Stop);
    }

    protected override void ShowCast(Vector2? place)
    {
        if (place != null) OnFishingStart?.Invoke();
        if (wave.Target is not { } ripple) return;
        ripple.Active = place != null;
        if (place is { } hook) ripple.Transform.Position = ripple.Transform.Position with { X = hook.X };
    }

    protected override void FishTaken(WFDraggableObject fish) => leaping.Start(Escape(fish), WhileRunning.Beside);

    /// <summary>However its leap ends, it is back among the others.</summary>
    Steps Escape(WFDraggableObject fish)
    {
        var touch = new WorkLock(fish);
        try
        {
            yield return Wait.EndOfFrame;
            touch.Take(fish.Physics.DraggableCollider);
            WFCameraManager.Instance?.DropDraggable(fish);
            fish.StopMoving();
            fish.Physics.Kinematic = true;
            for (var speed = Leap; fish.WorldPositionY > 0 && !fish.IsMoving; speed.Y -= Gravity * Clock.FrameTime)
            {
                fish.WorldPosition += speed * Clock.FrameTime;
                fish.LocalRotation += Spin * Clock.FrameTime;
                yield return Wait.Frame;
            }
            WFSoundManager.Instance?.Play(splashSound);
        }
        finally
        {
            touch.Release();
            if (fish.Live() != null) fish.DestroyMe();
        }
    }
}
