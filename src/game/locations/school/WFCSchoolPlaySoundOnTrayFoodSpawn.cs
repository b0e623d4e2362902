namespace Wrenfold.Custom;

/// <summary>A sound for each dish that a counter hands out.</summary>
public sealed class WFCSchoolPlaySoundOnTrayFoodSpawn : WFBehaviour
{
    public SoundClip? spwnSound;

    protected override void Started()
    {
        var audContr = new OwnedSound(this, spwnSound);
        HandOut.Of(this, Object.First<WFClickSpawner>())?.OnOut(_ => audContr.Play());
    }
}
