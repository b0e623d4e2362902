namespace Wrenfold.Custom.Hotel;

/// <summary>A pane that keeps a print of each finger for a while.</summary>
public sealed class WFCWindowClick : WFInteractive
{
    const float FadeTime = 0.25f;

    public SceneObject? fingerTemplate;

    /// <summary>How long a print stays as it is.</summary>
    public float delay;

    /// <summary>Half the size of a print.</summary>
    Vector2 half;
    BoxCollider? col;

    protected override void Started()
    {
        col = Object.First<BoxCollider>();
        if (fingerTemplate.Live()?.First<SpriteDisplay>()?.Sprite is { } print) half = print.Local.Size / 2;
    }

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        base.OnPointerUp(sender, position);
        if (fingerTemplate.Live() is not { } template || col.Live()?.Bounds is not { } pane) return;
        var print = template.Copy(Object);
        print.NeverSaved = true;
        print.Transform.Position = new(Inside(position.X, half.X, pane.Left, pane.Right), -Inside(-position.Y, half.Y, -pane.Top, -pane.Bottom), 0);
        Run(YDestroyParticle(print));
    }

    /// <summary>The first border counts for a print that is too large.</summary>
    static float Inside(float place, float half, float first, float last) =>
        place - half < first ? first + half : place + half > last ? last - half : place;

    Steps YDestroyParticle(SceneObject print)
    {
        yield return delay;
        if (print.Live() == null) yield break;
        Glide.Alpha(this, print, 0, FadeTime);
        yield return FadeTime;
        if (print.Live() != null) print.Remove();
    }
}
