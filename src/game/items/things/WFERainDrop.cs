/*
 * Draws a line from where the drop began to fall to where it is now, and lets the first bowl found
 * on it take the drop. Fall has to come first, since it records the start of that line.
 */
namespace Wrenfold.Extensions;

/// <summary>Falls into the bowl below, if there is one, and fills it a little.</summary>
public sealed class WFERainDrop : WFInteractive
{
    const string Bowl = "OldBowlSocketParent_socket";
    const float Amount = 0.07f;

    static readonly List<Hit> hits = [];

    public SoundClip? dropletSound;

    Vector2 initPosition;

    internal void Fall()
    {
        Active = true;
        initPosition = WorldPosition;
        GetObject<WFDraggableObject>()!.BeginDrop();
    }

    protected override void OnAir(object sender)
    {
        base.OnAir(sender);
        Probe.Line(hits, initPosition, WorldPosition, PhysicsLayer.RegionMask);
        foreach (var hit in hits)
        {
            if (hit.Object!.Name != Bowl) continue;
            WFSoundManager.Instance?.Play(dropletSound, is3D: true, target: hit.Object.Transform);
            Fill(hit.Object.First<WFSocket>());
            Active = false;
            return;
        }
    }

    static void Fill(WFSocket? place)
    {
        // A bowl with an empty socket, or water already at full width, swallows the drop without
        // any change.
        if (place is not { Count: > 0 } || place.Object.FirstBelow<WFEBowlFromCave>()?.growThis is not { LocalScale.X: < 1 and var level } water) return;
        // From 0.95 one drop leads to 1, not 1.02.
        level = MathF.Min(1, level + Amount);
        water.LocalScale = new(level, level, 1);
    }
}
