/*
 * Follows whatever is dragged over the surface and tells the tools apart by name. A sponge carries
 * the foam emitter along, a squeegee stops it and clears bubbles under its bounds, and other
 * things are ignored. The tool last used is also heard for the lifting of the finger, which ends
 * foam and sounds; leaving the surface ends only the foam.
 */
namespace Wrenfold.Custom.Police;

/// <summary>A surface to wash. A sponge leaves foam wherever it rubs; the squeegee wipes it off.</summary>
public sealed class WFCPoliceBubbles2 : WFInteractive
{
    static readonly NameWords sponges = new(["sponge"], ignoreCase: true), squeegees = new(["squeegee"], ignoreCase: true);

    WFEInstantiateParticleSystem? foam;
    WFCPoliceBubblesSound? sounds;
    WFDraggableObject? tool;
    Vector2 last;

    protected override void Started()
    {
        FillFromParent(out sounds);
        if (!FillFromCildren(out foam) || !Fill<WFHovering>(out var surface)) return;
        Sockets.HearOver(this, surface, drag: DragOverHover, exit: Leave, drop: Leave);
        AtEnd(Forget);
    }

    void DragOverHover(object sender, WFDraggableObject thing, Vector2 position)
    {
        // Only sideways movement counts, so a stroke straight up or down foams or wipes without
        // starting a sound.
        var rubs = position.X != last.X;
        last = position;
        if (squeegees.FindIn(thing.Name))
        {
            foam!.Stop();
            Wipe(thing.Physics.SeenBounds);
            if (rubs) sounds.Live()?.PlaySqueegeeSound();
        }
        else if (sponges.FindIn(thing.Name))
        {
            foam!.WorldPosition = position;
            if (foam.particleSys.Live() is { IsEmitting: false } effect) effect.Play();
            if (rubs) sounds.Live()?.PlaySpongeSound();
        }
        else return;
        // Dragging calls this again and again; without this check the handler would be added each
        // time.
        if (tool == thing) return;
        Forget();
        tool = thing;
        thing.OnPointerUp += Draggable_OnPointerUp;
    }

    /// <summary>Only what the blade passes.</summary>
    void Wipe(Box blade)
    {
        if (foam!.particleSys.Live() is not { } effect) return;
        // By reference, so that the zero lands in the living particle and not in a copy.
        foreach (ref var bubble in effect.Living)
            if (blade.Contains(bubble.Place)) bubble.Left = 0;
    }

    void Leave(object sender, WFDraggableObject thing, Vector2 position) => foam!.Stop();

    void Draggable_OnPointerUp(object sender, Vector2 position)
    {
        sounds.Live()?.SpongeSoundStopped();
        sounds.Live()?.SqueegeeSoundStopped();
        foam!.Stop();
        Forget();
    }

    void Forget()
    {
        if (tool.Live() is { } known) known.OnPointerUp -= Draggable_OnPointerUp;
        tool = null;
    }
}
