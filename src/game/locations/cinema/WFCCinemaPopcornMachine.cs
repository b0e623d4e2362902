namespace Wrenfold.Custom.Cinema;

/// <summary>Fills an empty box with popcorn: blue, red or yellow, as the buttons say.</summary>
public sealed class WFCCinemaPopcornMachine : WFBehaviour
{
    public enum whatPopCornIsSelected { blue, red, yellow }

    public WFClickableObject? redButton, yellowButton, blueButton;

    /// <summary>How a heap of each colour looks in a box.</summary>
    public Sprite? yellowSprite, redSprite, blueSprite;
    public RComponent popcornSocket = new();

    /// <summary>What hops while it works.</summary>
    public WFEInstantiateParticleSystem? yellowInst, redInst, blueInst;
    public SceneObject? working;

    /// <summary>The corn in the machine, in the order of the colours.</summary>
    public SceneObject?[] corn = [];

    /// <summary>Shut while it works.</summary>
    public WFEToggleAnimation? toggleAnim;
    public SoundClip? loopSound;
    public whatPopCornIsSelected selectedPopcornColor = whatPopCornIsSelected.yellow;

    OneShown? shownCorn;
    OwnedSound? sound;
    PopcornRun? popping;

    public bool isPlaying => popping is { IsRunning: true };

    public WFEPopcornBox? popcornBox => popping?.Box;

    protected override void Started()
    {
        shownCorn = new(corn) { Index = (int)selectedPopcornColor };
        sound = new(this, loopSound);
        popping = new PopcornRun(this, popcornSocket, Show).Locks(toggleAnim.Live()?.Object.First<WFClickableObject>());
        Taps.Hear(this, redButton, () => Pop(whatPopCornIsSelected.red, redSprite));
        Taps.Hear(this, yellowButton, () => Pop(whatPopCornIsSelected.yellow, yellowSprite));
        Taps.Hear(this, blueButton, () => Pop(whatPopCornIsSelected.blue, blueSprite));
    }

    void Pop(whatPopCornIsSelected color, Sprite? heap)
    {
        if (isPlaying) return;
        selectedPopcornColor = color;
        shownCorn!.Index = (int)color;
        if (popping!.Start((WFEPopcornBox.whatPopCornIsSelected)color, heap)) toggleAnim.Live()?.Close();
    }

    void Show(bool works)
    {
        sound!.Set(works);
        if (working.Live() is { } light) light.Active = works;
        var hops = selectedPopcornColor switch
        {
            whatPopCornIsSelected.red => redInst,
            whatPopCornIsSelected.yellow => yellowInst,
            _ => blueInst,
        };
        hops.Live()?.Set(works);
    }
}
