namespace Wrenfold.Extensions;

/// <summary>Held over a bone that still lies in the mud, it shows how that will look when it is clean.</summary>
public sealed class WFEMagnifyingForBones : WFInteractive
{
    const int InFront = 30000;

    public SoundClip? foundSound;

    readonly GhostCopy ghost;

    public WFEMagnifyingForBones() => ghost = new(this);

    protected override void Started()
    {
        SaveCare.Of(this).Settle(ghost.End);
        new HeldTool<WFEDinoBones>(this, () => WorldPosition, static touched => touched.First<WFEDinoBones>() is { hasBeenMoved: false } bone ? bone : null)
            .Enter(Show).Hold(StayOver).Leave(_ => ghost.End());
    }

    /// <summary>The copy hangs on the glass, to be seen in it, but stays where the bone is.</summary>
    void StayOver(WFEDinoBones bone)
    {
        if (ghost.Copy is { } clean) clean.Transform.Position = bone.Transform.Position;
    }

    void Show(WFEDinoBones bone)
    {
        WFSoundManager.Instance?.Play(foundSound);
        var thing = bone.GetObject<WFDraggableObject>()!;
        var clean = ghost.Show(thing, thing.Sprites!.Object, Object, null);
        clean.Transform.Angles = bone.Transform.Angles;
        foreach (var display in clean.AllBelow<SpriteDisplay>())
        {
            display.Sprite = bone.Clean;
            display.MaskInteraction = MaskInteraction.Inside;
            (display.SortingLayer, display.SortingOrder) = (SortingLayer.S_DRAGGABLE, InFront);
        }
    }
}
