namespace Wrenfold.Extensions;

/// <summary>
/// Something that holds a liquid: how much there is, its colour, and how others mix in. What it is says how it is drunk, and
/// what else follows when it is filled or poured out.
/// </summary>
public abstract class WFELiquidItem : WFInteractive, IMouthful
{
    /// <summary>Less than this is nothing: steps don't add up exactly.</summary>
    const float Drop = 0.0005f;

    /// <summary>It is full, or has lost the first sip since.</summary>
    public event Delegate? OnIsFull, OnisEmtpy;

    public Color color;

    /// <summary>How much there is, and from where on it is full or empty.</summary>
    public float scale = 0.3f, maxScale = 1, minScale;

    /// <summary>How far it leans to pour, full and empty.</summary>
    public float startTilt = 30, endTilt = 110;

    /// <summary>How much goes with each step, and with each sip; without one of its own a sip is a step.</summary>
    public float pourSpeed = 0.05f, drinkLevel;
    public bool canDrink = true, canPour, hasWaterTop = true;

    /// <summary>How much of the surface is seen from above.</summary>
    public float waterAngle = 15;
    public SpriteDisplay? waterSprite;

    /// <summary>Where others pour in.</summary>
    public WFSocket? waterSocket;

    /// <summary>Out of play, it becomes full again; else empty.</summary>
    public bool fillOnSpawn;
    public SoundClip? drinkSound;

    /// <summary>Lies on the surface.</summary>
    public EdgeCollider? waterCollider;
    public bool stopWaterCollider;

    /// <summary>What was poured in last.</summary>
    public Color lastColor;
    [Unsaved] public WFDraggableObject? wfo;
    [Unsaved] public WFEWaterSpriteController? controller;

    /// <summary>What it comes back with.</summary>
    [Stored] Color firstColor;

    public bool IsFilled => scale >= maxScale;
    public bool IsEmpty => scale <= minScale;
    public float Level => scale * maxScale;
    public virtual bool IsReady => canDrink && !IsEmpty;

    /// <summary>How high its surface lies in the world.</summary>
    internal float SurfaceHeight => waterSprite.Live() is { Bounds: var water } ? water.Bottom + water.Size.Y * Level : WorldPositionY;

    /// <summary>To be called by each kind when it starts.</summary>
    protected void LiquidSetup()
    {
        if (lastColor == Color.Clear) lastColor = color;
        if (firstColor == Color.Clear) firstColor = color;
        wfo = GetObject<WFDraggableObject>();
        controller = Object.FirstBelow<WFEWaterSpriteController>();
        Things.Hear(this, wfo, gone: HandleDestroy);
        if (waterCollider.Live() is { } surface) surface.Enabled = false;
        if (controller.Live() is { } shown) shown.circleShink = hasWaterTop ? waterAngle : 0;
        ShowColor();
        ShowLevel();
    }

    void HandleDestroy(object sender)
    {
        color = lastColor = firstColor;
        SetLevel(fillOnSpawn ? maxScale : 0);
    }

    /// <summary>Rinsed, it can be filled again.</summary>
    public void Empty() => SetLevel(0);

    void SetLevel(float level)
    {
        scale = level;
        ShowColor();
        ShowLevel();
        waterSocket.Live()?.SetCollider(true);
    }

    protected void ShowColor()
    {
        if (controller.Live() is { } shown) shown.color = color;
    }

    protected void ShowLevel()
    {
        if (controller.Live() is { } shown) shown.fill = Level;
        SetWaterCollider();
    }

    public void SetWaterCollider()
    {
        if (!stopWaterCollider && waterCollider.Live()?.Transform is { } surface) surface.Position = surface.Position with { Y = SurfaceHeight };
    }

    public virtual void Drink()
    {
        if (!IsEmpty) WFSoundManager.Instance?.Play(drinkSound);
    }

    /// <summary>One step less. False when it is empty, or has just become so.</summary>
    public virtual bool Pour(float speed) => !IsEmpty && Lower(speed);

    /// <summary>One step more. False when it is full, or has just become so.</summary>
    public bool Fill(float speed) => Fill(speed, Color.Clear);

    public virtual bool Fill(float speed, Color color)
    {
        if (IsFilled) return false;
        Mix(color);
        return Raise(speed);
    }

    public Color CombineColors(Color a, Color b) => Maths.Blend(a, b, 0.5f);

    /// <summary>A steady stream of one colour mixes once, and nothing is left of what was drunk up.</summary>
    protected void Mix(Color poured)
    {
        if (poured == Color.Clear || !IsEmpty && lastColor != Color.Clear && Maths.Near(lastColor, poured)) return;
        color = IsEmpty ? poured : CombineColors(poured, color);
        lastColor = poured;
        ShowColor();
    }

    protected bool Raise(float step)
    {
        var fits = scale + step <= maxScale + Drop;
        scale = Math.Min(scale + step, maxScale);
        ShowLevel();
        return fits;
    }

    protected bool Lower(float step)
    {
        var left = scale - step;
        scale = left > Drop ? left : 0;
        ShowLevel();
        return left > -Drop;
    }

    protected void TellFull() => OnIsFull?.Invoke(this);

    protected void TellFirstDrop() => OnisEmtpy?.Invoke(this);
}
