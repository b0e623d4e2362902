/*
 * Copies the template on a tap. In plain mode each copy is removed after LifeOf seconds, and
 * copies may overlap. In loop mode createdPs holds the running copy: one tap creates it, the next
 * lets it go. Create returns null if the template or the place is missing, and then nothing
 * starts.
 */
namespace Wrenfold.Custom;

/// <summary>A tap sends out an effect: once, or until the next tap.</summary>
public sealed class WFCPreschoolOnClickParticleSystem : TapReaction
{
    const float OwnDuration = -1;

    /// <summary>The template of the effect.</summary>
    public SceneObject? ps;

    /// <summary>Where it is, and what it hangs from.</summary>
    public Transform? spawnCoordinates;

    /// <summary>Seconds; -1 for as long as the effect itself lasts.</summary>
    public float duration = OwnDuration;
    public bool loopOnFirstClickTurnOffOnSecond;
    public bool setSpawnCoordinateRotation, setSpawnCoordinateScale, setRotationZero = true;
    SceneObject? createdPs;

    /// <summary>An effect runs until the next tap.</summary>
    public bool secondClick => createdPs.Live() != null;

    protected override void Tapped(Vector2 position)
    {
        if (loopOnFirstClickTurnOffOnSecond) CreateLoopingParticle();
        else CreateParticleSystem();
    }

    public void CreateParticleSystem()
    {
        if (Create() is { } effect) effect.RemoveAfter(LifeOf(effect));
    }

    public void CreateLoopingParticle()
    {
        var running = createdPs.Live();
        // The old copy is forgotten at once but removed later, so a third tap can start a new one
        // while it runs out.
        createdPs = running == null ? Create() : null;
        // First tap: running is null, so the new copy loops. Second tap: the old copy stops
        // looping.
        foreach (var effect in (running ?? createdPs)?.AllBelow<ParticleEffect>(inactiveToo: true) ?? []) effect.Loops = running == null;
        running?.RemoveAfter(LifeOf(running));
    }

    SceneObject? Create()
    {
        if (ps.Live() is not { } template || spawnCoordinates.Live() is not { } place) return null;
        var effect = template.Copy(place.Position, setRotationZero ? default : template.Transform.LocalAngles, Object);
        effect.NeverSaved = true;
        if (Object.First<SortGroup>() is { } group && effect.Has<SortGroup>()) PassingCopy.Sort(effect, group.SortingLayer, group.SortingOrder);
        effect.Transform.Put(place, Keep.World);
        // Replaces the angles given to Copy, so setRotationZero has no effect here.
        if (setSpawnCoordinateRotation) effect.Transform.Angles = place.Angles;
        if (setSpawnCoordinateScale) effect.Transform.LocalScale = place.LocalScale;
        effect.Active = true;
        effect.FirstBelow<ParticleEffect>()?.Play();
        return effect;
    }

    /// <summary>
    /// With -1 it is the duration of the first particle effect found, or 1 second without one; a
    /// set value such as 3 is used as it is.
    /// </summary>
    float LifeOf(SceneObject effect) => duration == OwnDuration ? effect.FirstBelow<ParticleEffect>()?.Duration ?? 1 : duration;
}
