/*
 * Changes a balloon's colour at a tap. The tap starts a one second growth to one and a half times
 * its size; when that ends, TweenComplete fires the particles in the colour shown so far, puts the
 * size back and has SetColor pick the next one. isSwelling spans that whole stretch and keeps
 * further taps out.
 */
namespace Wrenfold.Custom;

/// <summary>A balloon that swells at a tap, bursts into its colour and is there again in another one.</summary>
public sealed class WFCBakeryBalloonsChangeColor : WFBehaviour
{
    const float SwellTime = 1, Swollen = 1.5f;

    public List<Color> colorPool = [];
    public bool randomColors = true;
    public SoundClip? sound;

    WFClickableObject? _clickable;
    WFEInstantiateParticleSystem? _psInstance;
    SpriteDisplay? _mainRenderer;
    Color _newColor;
    int _colorNum;
    OwnedSound? _audio;
    bool isSwelling;

    protected override void Started()
    {
        _clickable = Object.First<WFClickableObject>();
        _mainRenderer = Object.First<SpriteDisplay>();
        _psInstance = Object.FirstBelow<WFEInstantiateParticleSystem>();
        _audio = new(this, sound);
        Scale = Vector2.One;
        Taps.Hear(this, _clickable, Clickable_OnPointerDown);
        SaveCare.Of(this).Settle(() => Glide.Finish(this));
        SetColor(randomColors);
    }

    /// <summary>
    /// Without random choice the first call shows entry 0 and already moves the index on, so the
    /// index names the colour to come; with it, the index names the one on show.
    /// </summary>
    void SetColor(bool random)
    {
        if (colorPool.Count == 0) return;
        var ring = new Ring(colorPool.Count);
        if (random) _colorNum = ring.Random(notThis: _colorNum);
        _newColor = colorPool[_colorNum];
        if (_mainRenderer.Live() is { } picture) picture.Color = _newColor;
        if (!random) _colorNum = ring.Next(_colorNum);
    }

    void Clickable_OnPointerDown()
    {
        if (isSwelling) return;
        isSwelling = true;
        Glide.Scale(this, Object, new(Swollen), SwellTime, Ease.InBounce, TweenComplete);
        _audio!.Play();
    }

    void TweenComplete()
    {
        if (_psInstance.Live()?.particleSys.Live() is { } burst)
        {
            // Has to come before SetColor, which overwrites _newColor with the next colour.
            burst.StartColor = _newColor;
            burst.Play();
        }
        Scale = Vector2.One;
        isSwelling = false;
        SetColor(randomColors);
    }
}
