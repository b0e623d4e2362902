/*
 * Three flags, one for each button, are turned by ComputeColor into a colour, the stream's tint
 * and the sample picture. PullLever picks the matching IceCreamType, remembers the cone and starts
 * filling, a timed run whose steps are set up once in Started. Those steps change the stream's
 * picture and call AddScoop three times. Buttons and lever do nothing while the run lasts.
 */
namespace Wrenfold.Custom;

/// <summary>
/// Three buttons mix eight colours of soft ice. A press on the machine fills the empty cone below its tap with three scoops.
/// </summary>
public sealed class WFCStoresIcecreamMachine : WFBehaviour
{
    /// <summary>
    /// The number of a colour is its index into samples, BLUE being 0 and NONE 7, so a new order
    /// here needs the same order there.
    /// </summary>
    public enum CreamColor { BLUE, RED, ORANGE, PURPLE, GREEN, YELLOW, RAINBOW, NONE }

    [Record]
    public sealed class IceCreamType
    {
        public CreamColor icecreamColor;

        /// <summary>The first, second and third scoop.</summary>
        public Sprite[] sprites = [];
    }

    /// <summary>A scoop comes with every second step of the stream.</summary>
    const float RunTime = 2.7f, FrameTime = 0.4f;
    /// <summary>
    /// EmptyCone is a currentState; the scoops take the three states after it, 3, 4 and 5.
    /// </summary>
    const int EmptyCone = 2, Scoops = 3, Frames = 6;

    static readonly Vector3 hiddenStream = new(0, -0.247f, 0);

    public IceCreamType[] icecreamTypes = [];
    public WFSocket? coneSocket;

    /// <summary>The stream, with its states "Flowing" and "Default".</summary>
    public RComponent liquidAnim = new();
    public RObject machineOn = new(), machineOff = new(), blueOn = new(), blueOff = new(), yellowOn = new(), yellowOff = new(), redOn = new(), redOff = new();
    public Sprite[] liquidSprites = [];
    public WFClickableObject? blueClick, yellowClick, redClick;
    public CreamColor currentColor = CreamColor.NONE;
    public bool blue, yellow, red;
    public SoundClip? onSound;

    /// <summary>Shows what the next cone will taste of: a picture for each colour, in their order.</summary>
    public SpriteDisplay? sample;
    public Sprite[] samples = [];

    WorkRun? filling;
    WFDraggableObject? cone;
    /// <summary>
    /// Index into icecreamTypes for the scoops of this run. It keeps its former value when no entry
    /// has the current colour.
    /// </summary>
    int typeNum;

    public event Action? OnIceCreamMade;

    AnimatorComponent? Stream => liquidAnim.GetTarget<AnimatorComponent>();

    protected override void Started()
    {
        var sound = new OwnedSound(this, onSound);
        filling = new(this, RunTime, on =>
        {
            sound.Set(on);
            ShowOne(machineOn, machineOff, on);
            if (on) Stream?.Play("Flowing");
            else HideStream();
        }, () =>
        {
            // A run that ends under WFSharing.beforeSave is not announced as ice cream made.
            if (!WFSharing.beforeSave) OnIceCreamMade?.Invoke();
        });
        for (var step = 0; step <= Frames; step++)
        {
            // A for loop shares one variable among its lambdas, so each step needs a copy of its
            // own; otherwise all would see the final value, 7.
            var now = step;
            // At takes a share of the run: step 2 comes at 0.8 of 2.7 seconds, about 0.3.
            filling.At(now * FrameTime / RunTime, () =>
            {
                // Six steps show pictures 0, 1, 2, 0, 1, 2; step 6 hides the stream.
                if (now < Frames) ShowStream(now % 3);
                else HideStream();
                // Steps 2, 4 and 6 add scoops 0, 1 and 2, at 0.8, 1.6 and 2.4 seconds. Step 0 is
                // even too, but would give scoop -1.
                if (now > 0 && now % 2 == 0) AddScoop(now / 2 - 1);
            });
        }
        Taps.Hear(this, blueClick, () => Press(ref blue));
        Taps.Hear(this, yellowClick, () => Press(ref yellow));
        Taps.Hear(this, redClick, () => Press(ref red));
        Taps.Hear(this, Object.First<WFClickableObject>(), PullLever);
        // Brings lamps, tint and sample in line with the flags before the first press.
        ComputeColor();
    }

    void Press(ref bool color)
    {
        if (filling!.IsRunning) return;
        color = !color;
        ComputeColor();
    }

    public void ComputeColor()
    {
        ShowOne(blueOn, blueOff, blue);
        ShowOne(yellowOn, yellowOff, yellow);
        ShowOne(redOn, redOff, red);
        (currentColor, var tint) = (blue, yellow, red) switch
        {
            (false, false, false) => (CreamColor.NONE, new ColorBytes(0, 0, 0)),
            (false, false, true) => (CreamColor.RED, new(255, 0, 0)),
            (false, true, false) => (CreamColor.YELLOW, new(255, 241, 25)),
            (false, true, true) => (CreamColor.ORANGE, new(255, 152, 0)),
            (true, false, false) => (CreamColor.BLUE, new(25, 171, 255)),
            (true, false, true) => (CreamColor.PURPLE, new(209, 27, 75)),
            (true, true, false) => (CreamColor.GREEN, new(51, 255, 75)),
            (true, true, true) => (CreamColor.RAINBOW, new(255, 255, 255)),
        };
        if (Stream?.Object.First<SpriteDisplay>() is { } stream) stream.Color = tint;
        if (sample.Live() is { } shown && (int)currentColor < samples.Length) shown.Sprite = samples[(int)currentColor];
    }

    void PullLever()
    {
        if (filling!.IsRunning || currentColor == CreamColor.NONE || coneSocket.Live()?.FirstChild.Live() is not { } held || !IsEmpty(held)) return;
        // The scoops come in later steps, so the cone is kept here rather than looked up in the
        // socket again.
        cone = held;
        var type = Array.FindIndex(icecreamTypes, one => one.icecreamColor == currentColor);
        if (type >= 0) typeNum = type;
        filling.Locks(held.Physics.DraggableCollider).Start();
    }

    /// <summary>
    /// A plain cone needs at least six foodObjects, since AddScoop reaches index 5.
    /// </summary>
    static bool IsEmpty(WFDraggableObject held) => held.Object.First<WFEIcecreamHandler>() is { } other
        ? other.IsBare
        : held.Object.First<WFEFoodItem>() is { currentState: EmptyCone, foodObjects.Count: > EmptyCone + Scoops };

    void AddScoop(int scoop)
    {
        // The cone may be gone by the time a scoop is due; the run then goes on without adding
        // any.
        if (cone.Live() is not { } filled) return;
        var ice = icecreamTypes[typeNum].sprites[scoop];
        // A cone for the spoon has a soft filling of its own.
        if (filled.Object.First<WFEIcecreamHandler>() is { } other) other.FillIcecream(ice.ColorInTheMiddle with { A = 1 }, scoop);
        else if (filled.Object.First<WFEFoodItem>() is { } food)
        {
            // Scoop 0 gives state 3 and scoop 2 gives 5. The picture goes on the foodObject of
            // that same number.
            food.currentState = EmptyCone + 1 + scoop;
            if (food.foodObjects[food.currentState].First<SpriteDisplay>() is { } look) look.Sprite = ice;
            food.UpdateSprite();
        }
    }

    void ShowStream(int frame)
    {
        if (Stream?.Object.First<SpriteDisplay>() is { } stream && frame < liquidSprites.Length) stream.Sprite = liquidSprites[frame];
    }

    void HideStream()
    {
        if (Stream is not { } stream) return;
        stream.Play("Default");
        stream.Transform.LocalPosition = hiddenStream;
        stream.Transform.LocalScale = new(1, 0, 1);
    }

    static void ShowOne(RObject on, RObject off, bool isOn) => OneShown.Either(isOn, on.Target, off.Target);
}
