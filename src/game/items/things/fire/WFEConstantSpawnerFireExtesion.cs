namespace Wrenfold.Extensions;

/// <summary>Sets whatever a spawner hands out on fire: a torch, a burning log.</summary>
public sealed class WFEConstantSpawnerFireExtesion : WFBehaviour
{
    const float Before = -9;

    public WFConstantSpawner? constSpawner;
    public bool needsFire;
    public RObject fire = new();

    /// <summary>A torch that burnt in the evening burns in the morning.</summary>
    [Stored] bool isLit;
    WFEFire? followed;

    WFEFire? Flames => fire.Target?.First<WFEFire>();

    protected override void Started()
    {
        if (constSpawner.Live() is { } spawner)
        {
            spawner.OnDraggableSpawned += HandleDraggable;
            AtEnd(() => spawner.OnDraggableSpawned -= HandleDraggable);
        }
        SaveCare.Of(this).Refresh(_ => TakeUpFire(), delay: 0.1f);
    }

    protected override void Removed() => Follow(null);

    void TakeUpFire()
    {
        var wasLit = isLit;
        Follow(Flames);
        if (wasLit) Flames?.FireUp();
    }

    void Follow(WFEFire? flames)
    {
        if (followed.Live() is { } former)
        {
            former.OnFireStart -= NoteFire;
            former.OnFireEnd -= NoteEnd;
        }
        followed = flames;
        if (flames == null) return;
        flames.OnFireStart += NoteFire;
        flames.OnFireEnd += NoteEnd;
    }

    void NoteFire(object sender) => isLit = true;

    void NoteEnd(object sender) => isLit = false;

    void HandleDraggable(object sender, WFDraggableObject draggable)
    {
        if (needsFire && fire.Target is { } flames && draggable.Sprites is { } look)
        {
            WFUtilities.SetParent(flames, look.Object);
            flames.Transform.LocalPosition = new(0, 0, Before);
            flames.First<WFEFire>()?.FireUp();
        }
        foreach (var touched in draggable.Object.AllBelow<BoxCollider>()) touched.Enabled = true;
        Object.FirstOwn<WFSocket>()?.DiscardAll();
    }
}
