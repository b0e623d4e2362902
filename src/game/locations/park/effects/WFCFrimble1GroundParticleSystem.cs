/*
 * Pairs each draggable that touches the ground with its own copy of a particle template, and
 * removes the copy when the contact ends. Contacts without a draggable pass null and are ignored.
 * Entries whose thing was removed are cleared at the next landing.
 */
namespace Wrenfold.Custom;

/// <summary>Whatever lands on this ground stirs something up below it, until it is taken away.</summary>
public sealed class WFCFrimble1GroundParticleSystem : WFBehaviour
{
    public SceneObject? ps;
    public float delay;

    readonly List<(WFDraggableObject Thing, SceneObject Effect)> items = [];

    protected override void ContactBegan(Contact contact) => InstantiateParticleSystem(contact.Other.Object.First<WFDraggableObject>());

    protected override void ContactEnded(Contact contact) => DestroyParticleSystem(contact.Other.Object.First<WFDraggableObject>());

    public void InstantiateParticleSystem(WFDraggableObject? target)
    {
        if (target.Live() is not { } thing || ps.Live() is not { } template) return;
        // What was eaten or thrown away where it lay never left the ground.
        while (items.Find(static item => item.Thing.IsRemoved) is { Thing: { } gone }) DestroyParticleSystem(gone);
        // The copy takes the thing's place and the template's angles, and hangs under the ground.
        var copy = template.Copy(thing.WorldPosition.At(0), template.Transform.Angles, Object);
        copy.NeverSaved = true;
        Run(PlayPs(copy));
        items.Add((thing, copy));
    }

    Steps PlayPs(SceneObject copy)
    {
        yield return delay;
        // The contact may have ended during the delay, and the copy gone with it.
        if (copy.Live() != null) copy.FirstBelow<ParticleEffect>()?.Play();
    }

    public void DestroyParticleSystem(WFDraggableObject? draggable)
    {
        // Takes the first match, so a thing with two entries loses one effect for each contact
        // that ends.
        var left = items.FindIndex(item => item.Thing == draggable);
        if (left < 0) return;
        items[left].Effect.Live()?.Remove();
        items.RemoveAt(left);
    }
}
