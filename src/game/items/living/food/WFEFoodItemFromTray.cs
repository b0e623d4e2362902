namespace Wrenfold.Extensions;

/// <summary>Food that comes from a tray: it shows a piece while it is carried, and what is liquid is spilled where nothing holds it.</summary>
public sealed class WFEFoodItemFromTray : WFBehaviour
{
    const string err1 = "<color=brown><b>", err2 = "</b></color>";

    public SceneObject? showWhenInAir;
    public bool isLiquid;

    /// <summary>The spill: something below it, or a template.</summary>
    public SceneObject? destroyObject;

    /// <summary>Seconds until the spill shows, and how long it does.</summary>
    public float destroyDelay, destroyLength;

    /// <summary>Where a liquid stays.</summary>
    public WFTagsDefinitions.SensitiveType[] allowInSocketTags = [];

    readonly WorkLock untouchable;
    Routine? melting;
    WFEFoodItem? food;
    WFDraggableObject? draggable;

    public WFEFoodItemFromTray() => untouchable = new(this);

    protected override void Started()
    {
        if (!Fill(out draggable)) Complain("Draggable");
        else if (!Fill(out food)) Complain("FoodItem");
        else
        {
            Touches.Hear(this, draggable, down: HandlePointerDown, up: HandlePointerUp);
            Things.Hear(this, draggable, leave: HandleRemoved);
            // Fresh out of its tray it is in a hand already.
            showWhenInAir.Live()?.Active = draggable.IsMoving;
            SaveCare.Of(this).Settle(EndMelting);
        }
    }

    void Complain(string missing)
    {
        Log.Error($"{err1}WFEFoodItemFromTray needs a {missing} to operate on {Object.Parent?.Name}/{Name}{err2}");
        Enabled = false;
    }

    void HandlePointerDown(object sender, Vector2 position) => showWhenInAir.Live()?.Active = true;

    void HandleRemoved(object sender, WFSocket socket) => untouchable.Release();

    void HandlePointerUp(object sender, Vector2 position)
    {
        showWhenInAir.Live()?.Active = false;
        if (!isLiquid || !Object.IsShown) return;
        var touched = draggable!.Physics.DraggableCollider;
        if (Object.Parent?.First<WFSocket>() is { } socket && Array.Exists(allowInSocketTags, socket.HasTag))
        {
            // From now on it moves only with what holds it.
            untouchable.Take(touched);
            return;
        }
        untouchable.Until(melting = Run(Spill()), touched);
    }

    void EndMelting()
    {
        if (melting is not { HasEnded: false }) return;
        melting.Stop();
        draggable!.DestroyMe();
    }

    Steps Spill()
    {
        var spill = destroyObject.Live();
        var isCopied = spill != null && WFUtilities.IsTemplateObject(spill);
        yield return destroyDelay;
        if (!isCopied) spill.Live()?.Active = true;
        yield return destroyLength;
        showWhenInAir.Live()?.Active = false;
        if (isCopied) spill = PassingCopy.Show(spill!, WorldPosition3, tint: food!.eatParticleColor);
        else spill.Live()?.Active = false;
        if (spill != null) PassingCopy.Sort(spill, draggable!.SortingGroup.SortingLayer, draggable.SortingOrder);
        draggable!.DestroyMe();
    }
}
