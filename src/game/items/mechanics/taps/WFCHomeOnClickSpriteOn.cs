namespace Wrenfold.Custom;

/// <summary>Each tap shows or hides its pictures, and the light that comes from them.</summary>
public sealed class WFCHomeOnClickSpriteOn : TapReaction
{
    public bool isOn;
    public SpriteDisplay?[] spriteRenderers = [];

    /// <summary>Where others switch the same pictures: after so many seconds they are set back, again and again.</summary>
    public float setBackDelay;

    protected override void Started() => Apply();

    protected override void Tapped(Vector2 position)
    {
        isOn = !isOn;
        Apply();
    }

    void Apply()
    {
        foreach (var picture in spriteRenderers)
        {
            if (picture.Live() == null) continue;
            picture!.Enabled = isOn;
            picture.Object.First<SceneLight>()?.Enabled = isOn;
        }
        if (setBackDelay <= 0) return;
        CancelCalls(nameof(Apply));
        CallLater(nameof(Apply), setBackDelay);
    }
}
