namespace Wrenfold.Extensions;

/// <summary>What everything that grows in the garden has in common.</summary>
static class Growing
{
    /// <summary>How far it springs up: nothing else moves like a plant that has just come a bit further.</summary>
    const float Spring = 1.5f;

    /// <summary>Waters whatever grows on a place, for one frame.</summary>
    public static void Water(SceneObject place)
    {
        place.FirstBelow<WFESeedHole>()?.Grow();
        place.FirstBelow<WFESprout>()?.Grow();
    }

    /// <summary>What was picked and is still about.</summary>
    public static List<WFDraggableObject> Harvest(WFSpawnerBase home) =>
        [.. WFPoolManager.Instance!.InPlay(home.templatesToSpawn).Where(static crop => crop.Object.FirstAbove<WFESeedHole>() == null)];

    /// <summary>When the harvest of many days lies about, some of it makes room for the next one.</summary>
    /// <param name="count">So many have to be at home.</param>
    public static void FetchHarvest(WFSpawnerBase home, int count)
    {
        var harvest = Harvest(home);
        while (home.poolTransform!.Children.Count < count && OldestBack.Spare(harvest) is { } crop)
        {
            harvest.Remove(crop);
            crop.DestroyMe();
        }
    }

    public static void Punch(Component owner, SceneObject plant, float seconds, Action? then = null) =>
        Tweens.PunchScale(plant, new() { X = Spring, Y = Spring, Time = seconds, Then = then, Owner = owner });

    public static void Play(Component where, SoundClip? sound) => WFSoundManager.Instance?.Play(sound, is3D: true, target: where.Transform);
}
