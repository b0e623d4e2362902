namespace Wrenfold.Extensions;

/// <summary>Held before a mouth for a moment, it brushes: it wobbles about the teeth, and paste foams.</summary>
public sealed class WFEToothbrush : WFInteractive
{
    /// <summary>How it is turned and mirrored at a mouth to its left, and at one to its right.</summary>
    public float leftSideRotate, rightSideRotate;
    public bool leftMirror, rightMirror, left = true;

    /// <summary>How long it is held before a mouth until it begins.</summary>
    public float brushDelay = 1.2f;

    /// <summary>Half the width of the bristles, to place <see cref="brushLocation"/> by.</summary>
    public float brushLength = 0.5f;
    public float brushSpeed = 10;

    /// <summary>Where the bristles are, seen from the brush.</summary>
    public Vector2 brushLocation;
    public SceneObject? toothpasteParticle;
    public SoundClip? brushSound;
    public WFTagsDefinitions.SensitiveType mouthSocket = new();

    [Unsaved] public bool canBrush = true;
    SceneObject? tempPart;
    OwnedSound? aud;

    public WFDraggableObject Draggable => GetObject<WFDraggableObject>()!;

    public Vector2 BrushPoint => Draggable.Sprites!.Transform.ToWorld(brushLocation.At(0)).Flat();

    protected override void Started()
    {
        aud = new(Draggable.Sprites!, brushSound, loop: true);
        aud.Controller.Live()?.FillRoom();
    }

    protected override void OnOverHoverEnter(object sender, WFHovering hover)
    {
        canBrush = true;
        Mirror(false);
    }

    protected override void OnOverHoverHold(object sender, WFHovering hover)
    {
        if (hover.hoverTag != mouthSocket) return;
        Mirror(left ? leftMirror : rightMirror);
        Draggable.Sprites!.LocalRotation = left ? leftSideRotate : rightSideRotate;
        WorldPosition += hover.WorldPosition - BrushPoint;
        if (!canBrush || Draggable.TimeHoverSocket <= brushDelay) return;

        Finish();
        canBrush = false;
        Run(YBrush());
        if (toothpasteParticle.Live() is not { } paste) return;
        tempPart = paste.Copy(hover.Transform.Position, parent: hover.Object.Parent);
        tempPart.NeverSaved = true;
        tempPart.First<ParticleEffect>()?.Play();
    }

    protected override void OnOverHoverExit(object sender, WFHovering hover)
    {
        Finish();
        Mirror(false);
        Draggable.Sprites!.LocalRotation = Draggable.draggableRotation;
    }

    protected override void OnPointerUp(object sender, Vector2 position) => Finish();

    Steps YBrush()
    {
        aud?.Play();
        while (!canBrush)
        {
            WorldPositionX += MathF.Sin(brushSpeed * Clock.Now) / 5;
            yield return Wait.Frame;
        }
    }

    void Finish()
    {
        canBrush = true;
        aud?.Stop();
        Stop(nameof(YBrush));
        tempPart.Live()?.Remove();
        tempPart = null;
    }

    void Mirror(bool mirrored) =>
        Draggable.Sprites!.SetMirror(mirrored ? WFSocketTag.FlipDirection.FlipX : WFSocketTag.FlipDirection.None);
}
