namespace Wrenfold.Custom.FarmHouse;

/// <summary>Gives wool, tuft by tuft, and is warm again when the tufts have come back.</summary>
public sealed class WFCFarmHouseGoat : WFBehaviour
{
    /// <summary>From shorn to full.</summary>
    public List<Sprite> stages = [];
    public int index;
    public List<SoundClip> sheepSounds = [];
    [Unsaved] public WFClickSpawner? spawner;
    [Unsaved] public WFDraggableObject? sheepDraggable;

    protected override void Started()
    {
        Taps.Hear(this, sheepDraggable = Object.First<WFDraggableObject>(), () => WFSoundManager.Instance?.Play(sheepSounds[Chance.Int(0, sheepSounds.Count)]));
        HandOut.Of(this, spawner = Object.FirstOwn<WFClickSpawner>())?.OnOut(Give).OnBack(_ => ShowFleece());
        // As much as there is: what other places have by now grows again, and would count as used up.
        spawner!.itemsLeft = -1;
        ShowFleece();
    }

    void Give(WFDraggableObject tuft)
    {
        if (!tuft.IsMoving) tuft.BeginDrop();
        // It feels each pull, also one that leaves its fleece as thin as before.
        Object.First<ContentMachine>()?.Send("OnPointerTap");
        ShowFleece();
    }

    /// <summary>The last tuft always stays in the pool, so that a shorn goat is one that has no other.</summary>
    void ShowFleece()
    {
        index = Math.Clamp(spawner!.poolTransform!.Children.Count - 1, 0, stages.Count - 1);
        if (sheepDraggable.Live()?.Sprites?.MainSprite.Live() is { } picture) picture.Sprite = stages[index];
    }
}
