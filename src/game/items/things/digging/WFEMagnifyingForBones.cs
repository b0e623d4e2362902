namespace Wrenfold.Extensions;

/// <summary>Held over a bone that still lies in the mud, it shows how that will look when it is clean.</summary>
public sealed class WFEMagnifyingForBones : WFInteractive
{
    const int InFront = 30000;

    public SoundClip? foundSound;

    readonly GhostCopy ghost;
    WFEDinoBones? found;

    public WFEMagnifyingForBones() => ghost = new(this);

    protected override void Started() => SaveCare.Of(this).Settle(() => Show(null));

    protected override void OnPointerHold(object sender, Vector2 position)
    {
        Show(UnderTool.Find(Object, WorldPosition, static touched => touched.First<WFEDinoBones>() is { hasBeenMoved: false } bone ? bone : null));
        // It hangs on the glass, to be seen in it, but stays where the bone is.
        if (ghost.Copy is { } clean) clean.Transform.Position = found!.Transform.Position;
    }

    protected override void OnPointerUp(object sender, Vector2 position) => Show(null);

    void Show(WFEDinoBones? bone)
    {
        if (bone == found) return;
        found = bone;
        ghost.End();
        if (bone == null) return;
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
