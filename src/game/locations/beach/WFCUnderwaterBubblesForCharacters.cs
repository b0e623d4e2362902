/*
 * Blows bubbles, with a random sound, at the mouth of a character once per stay on this collider.
 * Two events lead there: a collision reports one who lands, and a layer update rescans the
 * children for those put down. Both go through the known set, where only the first Add succeeds
 * and reaches Blow.
 */
namespace Wrenfold.Custom.Beach;

/// <summary>Whoever comes to stand here blows bubbles.</summary>
public sealed class WFCUnderwaterBubblesForCharacters : WFBehaviour
{
    public SoundClip[] bubbleSounds = [];

    readonly HashSet<WFECharacterController> known = [];
    readonly List<WFECharacterController> here = [];
    WFEInstantiateParticleSystem? ps;
    WFPlacementCollider? placementCollider;

    protected override void Started()
    {
        if (!Fill(out placementCollider) || !Fill(out ps)) return;
        GetCharacter();
        placementCollider.OnLayerUpdate += GetCharacter;
        placementCollider.OnCollision += Land;
        AtEnd(() =>
        {
            placementCollider.OnLayerUpdate -= GetCharacter;
            placementCollider.OnCollision -= Land;
        });
    }

    void Land(object sender, Contact collision)
    {
        if (collision.Other.Object.First<WFECharacterController>() is { } person && known.Add(person)) Blow(person);
    }

    /// <summary>
    /// A floor hears of a fall, but not of somebody who is put down on it: both change who stands there. Whoever still sinks
    /// belongs to it already.
    /// </summary>
    void GetCharacter()
    {
        here.Clear();
        // Somebody falling counts only if already known, so a rescan after Land but before the
        // fall ends doesn't drop them and blow a second time.
        foreach (var child in Transform.Children)
            if (child.Object.First<WFECharacterController>() is { } person && (!person.DraggableObject.IsFalling || known.Contains(person))) here.Add(person);
        foreach (var person in here)
            if (known.Add(person)) Blow(person);
        // Forgets whoever has left, so that coming back blows bubbles again.
        known.IntersectWith(here);
    }

    void Blow(WFECharacterController person)
    {
        if (person.socketData.mouth.Live() is not { } mouth || ps!.particleSys.Live() is not { } bubbles) return;
        bubbles.Transform.Position = mouth.WorldPosition3;
        // The group lets the bubbles sort one step above this character's current order.
        var group = bubbles.Object.FirstOrAdd<SortGroup>();
        (group.SortingLayer, group.SortingOrder) = (SortingLayer.S_INTERACTIVE, person.DraggableObject.SortingOrder + 1);
        ps.Play();
        if (bubbleSounds.Length > 0) WFSoundManager.Instance?.Play(bubbleSounds[Chance.Int(0, bubbleSounds.Length)], is3D: true, target: person.Transform);
    }
}
