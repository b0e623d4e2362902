namespace Wrenfold.Extensions;

/// <summary>Takes sand where there is some, and pours it into a bucket.</summary>
public sealed class WFESandShovel : WFBehaviour
{
    const string FillBucketArea = @"Miscs\FillBucketArea";

    /// <summary>What lies on it.</summary>
    public SceneObject? sand;
    public SoundClip? sandSound;
    [Unsaved] public WFDraggableObject? draggable;

    protected override void Started()
    {
        if (!Fill(out draggable)) return;
        Things.Hear(this, draggable, hold: HandleOnOverSocketHold);
        draggable.OnOverHoverEnter += HandleOnOverHoverEnter;
        AtEnd(() => draggable.OnOverHoverEnter -= HandleOnOverHoverEnter);
    }

    void HandleOnOverHoverEnter(object sender, WFHovering hover) => Load(true);

    void HandleOnOverSocketHold(object sender, WFSocket socket)
    {
        if (socket.socketTag.name != FillBucketArea || sand.Live() is not { Active: true }) return;
        if (socket.Object.FirstAbove<WFEFillAndSpawn>() is not { state: 0 or 1 } bucket) return;
        Load(false);
        bucket.AdvanceState();
    }

    void Load(bool full)
    {
        if (sand.Live() is not { } load || load.Active == full) return;
        load.Active = full;
        WFSoundManager.Instance?.Play(sandSound, is3D: true, target: Transform);
    }
}
