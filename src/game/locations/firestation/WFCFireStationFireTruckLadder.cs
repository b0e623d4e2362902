namespace Wrenfold.Custom.FireStation;

/// <summary>The lever that raises the ladder of an engine and lowers it again. The bucket stays level.</summary>
public sealed class WFCFireStationFireTruckLadder : WFBehaviour
{
    const float Raised = 8, Time = 0.7f;

    public Transform? ladder;

    /// <summary>Beside it.</summary>
    public WFClickableObject? lever;
    public SpriteDisplay? ladderUpIndicator, ladderDownIndicator;
    public Transform? bucket;
    public bool isOpen;
    public SoundClip? sound;

    TwoPlaces? arm;
    OwnedSound? ac;

    public bool isPlaying => arm is { IsMoving: true };

    protected override void Started()
    {
        lever = Object.First<WFClickableObject>();
        ac = new(this, sound);
        // One that lies to the left of its turntable rises clockwise.
        var angle = bucket.Live() is { } end && ladder.Live() is { } foot && end.Position.X < foot.Position.X ? -Raised : Raised;
        arm = new TwoPlaces(this, isOpen, Time, Ease.InOutSine, turned: up => Show(isOpen = up)).Turn(ladder, 0, angle).Turn(bucket, 0, -angle).Locks(lever.Live()?.EventCollider);
        Show(isOpen);
        Taps.Hear(this, lever, OnPointerDown);
    }

    public void OnPointerDown()
    {
        if (isPlaying) return;
        ac!.Play();
        arm?.Toggle();
    }

    /// <summary>Down from wherever it is, before the engine drives.</summary>
    public void Lower()
    {
        if (!isOpen) return;
        ac!.Play();
        arm?.Shut();
        if (Object.First<WFEClickObjectAnimation>() is { isInOriginalState: false } handle) handle.PlayAnimation(true);
    }

    void Show(bool up)
    {
        ladderUpIndicator.Live()?.Enabled = up;
        ladderDownIndicator.Live()?.Enabled = !up;
    }
}
