namespace Wrenfold.Extensions;

/// <summary>A tap lights it and puts it out.</summary>
public sealed class WFECandle : WFBehaviour
{
    const float Highest = 1.1f, Lowest = 0.92f, Spark = 0.005f;

    /// <summary>The flame.</summary>
    public SpriteDisplay? candleSprite;

    /// <summary>Where it is tapped. Without that, a candle to carry is tapped anywhere.</summary>
    public WFClickableObject? candleClick;

    /// <summary>The flame flickers.</summary>
    public bool animated;
    public SoundClip? onSound, offSound;

    /// <summary>How fast it flickers and grows, in its own heights a second.</summary>
    public float animSpeed = 0.5f, lightUpSpeed = 6;
    public bool isLit;

    WFDraggableObject? draggable;
    bool isGrown = true;
    int way = 1;

    float Height
    {
        get => candleSprite!.Transform.LocalScale.Y;
        set => candleSprite!.Transform.LocalScale = new(1, value, 1);
    }

    protected override void Started()
    {
        Touches.Hear(this, candleClick, up: HandleClick);
        if (Fill(out draggable))
        {
            Things.Hear(this, draggable, gone: Draggable_OnDestroyEvent);
            if (candleClick.Live() == null)
            {
                draggable.OnTapped += HandleClick;
                AtEnd(() => draggable.OnTapped -= HandleClick);
            }
        }
        SaveCare.Of(this).Settle(Calm);
    }

    /// <summary>No save keeps a flicker.</summary>
    void Calm()
    {
        if (isLit) Height = 1;
    }

    void HandleClick(object sender, Vector2 position)
    {
        isLit = !isLit;
        CandleLight(true);
    }

    void Draggable_OnDestroyEvent(object sender) => PutOut();

    /// <summary>Without a sound.</summary>
    public void PutOut()
    {
        isLit = false;
        CandleLight(false);
    }

    void CandleLight(bool sound)
    {
        candleSprite!.Object.Active = isLit;
        if (sound) WFSoundManager.Instance?.Play(isLit ? onSound : offSound);
        if (!isLit) return;
        Height = Spark;
        isGrown = false;
    }

    /// <summary>No routine: a suitcase ends all that run in what it packs.</summary>
    protected override void Frame()
    {
        if (!isLit) return;
        if (!isGrown) LitCandle();
        else if (animated) AnimateCandle();
    }

    void LitCandle()
    {
        Height = MathF.Min(1, Height + lightUpSpeed * Clock.FrameTime);
        isGrown = Height == 1;
    }

    void AnimateCandle()
    {
        way = Height > Highest ? -1 : Height < Lowest ? 1 : way;
        Height += animSpeed * Clock.FrameTime * way;
    }
}
