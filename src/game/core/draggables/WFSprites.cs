namespace Wrenfold.Core;

/// <summary>The pictures of a thing in one place: to tint, to hide, and to mirror when a socket asks for it.</summary>
public sealed class WFSprites : WFBehaviour
{
    public SpriteDisplay? mainSprite;
    public Color[] colors = [];
    SpriteDisplay[] renderers = [];

    public SpriteDisplay? MainSprite => mainSprite.Live() ?? (mainSprite = Object.FirstBelow<SpriteDisplay>(inactiveToo: true));

    /// <summary>Collected anew when one of them was removed or hangs elsewhere by now.</summary>
    public SpriteDisplay[] Renderers
    {
        get
        {
            foreach (var display in renderers)
                if (display.Live() == null || !WFUtilities.IsChildOf(display.Object, Object)) return renderers = [.. Object.AllBelow<SpriteDisplay>(inactiveToo: true)];
            return renderers;
        }
        set => renderers = value;
    }

    protected override void Created()
    {
        // Hidden ones too: the colours are kept in this order, whatever shows the next day.
        renderers = [.. Object.AllBelow<SpriteDisplay>(inactiveToo: true)];
        mainSprite = mainSprite.Live() ?? Object.FirstBelow<SpriteDisplay>();
        if (colors.Length == 0) colors = [.. renderers.Select(display => display.Color)];
    }

    public void DisableAll() => SetAll(false);

    public void EnableAll() => SetAll(true);

    void SetAll(bool on)
    {
        foreach (var display in Object.AllBelow<SpriteDisplay>(inactiveToo: true)) display.Enabled = on;
    }

    /// <summary>Mirrors what the set hangs under.</summary>
    public void SetMirror(WFSocketTag.FlipDirection direction)
    {
        if (Transform.Parent is not { } parent) return;
        var (x, y) = (parent.LocalScale.X, parent.LocalScale.Y);
        Vector2? scale = direction switch
        {
            WFSocketTag.FlipDirection.None => new(MathF.Abs(x), MathF.Abs(y)),
            WFSocketTag.FlipDirection.FlipX => new(-MathF.Abs(x), y),
            WFSocketTag.FlipDirection.FlipY => new(x, -MathF.Abs(y)),
            WFSocketTag.FlipDirection.Both => new(-MathF.Abs(x), -MathF.Abs(y)),
            _ => null,
        };
        if (scale is { } mirrored) parent.LocalScale = new(mirrored, 1);
    }

    public void ResetColors()
    {
        for (var i = 0; i < Renderers.Length && i < colors.Length; i++) renderers[i].Color = colors[i];
    }

    /// <summary>One of them has another colour from now on, also after a tint.</summary>
    internal void Paint(SpriteDisplay picture, Color color)
    {
        picture.Color = color;
        var i = Array.IndexOf(Renderers, picture);
        if (i >= 0 && i < colors.Length) colors[i] = color;
    }

    public void TintColors(Color c)
    {
        foreach (var display in Renderers) display.Color = c;
    }

    /// <summary>From wherever it leans, back upright and into its place.</summary>
    /// <param name="speed">How much of the way it goes in a second.</param>
    internal Steps StandUp(float speed)
    {
        var (angle, place) = (LocalRotation, LocalPosition);
        for (var share = 0f; share < 1;)
        {
            share = Math.Min(1, share + speed * Clock.FrameTime);
            LocalRotation = Maths.BlendAngle(angle, 0, share);
            LocalPosition = Maths.Blend(place, default, share);
            yield return Wait.Frame;
        }
    }
}
