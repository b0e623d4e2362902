namespace Wrenfold.Custom;

/// <summary>Fills an empty box with popcorn of its colour, a handful each second.</summary>
public sealed class WFCStoresSimplePopcornMachine : WFBehaviour
{
    public enum whatPopCornIsSelected { blue, red, yellow }

    const float RunTime = 5;
    const int Full = 5;

    public WFClickableObject? popcornButton;

    /// <summary>How a heap of this colour looks in a box.</summary>
    public Sprite? popcornSprite;
    public RComponent popcornSocket = new();
    public WFEInstantiateParticleSystem? popcornInst;
    public SoundClip? loopSound;
    public whatPopCornIsSelected selectedPopcornColor;
    public RObject machineOn = new(), machineOff = new();

    /// <summary>The one that is being filled.</summary>
    [Unsaved] public WFEPopcornBox? popcornBox;

    readonly WorkLock held;
    WorkRun? popping;

    public WFCStoresSimplePopcornMachine() => held = new(this);

    public event Action? OnPopcornGenerated;

    public bool isPlaying => popping is { IsRunning: true };

    WFSocket? Place => popcornSocket.GetTarget<WFSocket>();

    protected override void Started()
    {
        var sound = new OwnedSound(this, loopSound);
        popping = new(this, RunTime, on =>
        {
            sound.Set(on);
            popcornInst.Live()?.Set(on);
            if (machineOn.Target is { } lit) lit.Active = on;
            if (machineOff.Target is { } dark) dark.Active = !on;
        }, () =>
        {
            held.Release();
            popcornBox = null;
        });
        for (var second = 0; second < Full; second++) popping.At(second / RunTime, Fill);
        Taps.Hear(this, popcornButton, generatePopcorn);
        if (Place is not { } place) return;
        place.OnReceivedObject += PopcornSocket_OnReceivedObject;
        place.OnRemovedObject += PopcornSocket_OnRemovedObject;
        AtEnd(() =>
        {
            place.OnReceivedObject -= PopcornSocket_OnReceivedObject;
            place.OnRemovedObject -= PopcornSocket_OnRemovedObject;
        });
    }

    /// <summary>In the machine it is sorted with that.</summary>
    static void PopcornSocket_OnReceivedObject(object sender, WFDraggableObject box) => box.SortingGroup.Enabled = false;

    static void PopcornSocket_OnRemovedObject(object sender, WFDraggableObject box) => box.SortingGroup.Enabled = true;

    public void generatePopcorn()
    {
        if (isPlaying || Place?.FirstChild.Live() is not { } thing || thing.Object.First<WFEPopcornBox>() is not { currLevel: 0 } box) return;
        popcornBox = box;
        box.selectedPopcorn = (WFEPopcornBox.whatPopCornIsSelected)selectedPopcornColor;
        if (box.popcorn.Live() is { } heap) heap.Sprite = popcornSprite;
        held.Take(thing.Physics.DraggableCollider);
        popping!.Start();
        OnPopcornGenerated?.Invoke();
    }

    void Fill()
    {
        if (popcornBox.Live() is not { currLevel: < Full } box) return;
        box.popcornState(box.currLevel + 1);
        if (box.currLevel < Full) return;
        held.Release();
        var color = selectedPopcornColor.ToString();
        foreach (var heap in box.Object.AllBelow<WFClickSpawner>())
            if (heap.Name.Contains(color, StringComparison.OrdinalIgnoreCase)) heap.SetCollider(true);
    }
}
