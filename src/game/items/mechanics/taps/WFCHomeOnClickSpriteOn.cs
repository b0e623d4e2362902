namespace Wrenfold.Custom;

/// <summary>Each tap shows or hides its pictures.</summary>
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
            if (picture.Live() != null) picture!.Enabled = isOn;
        if (setBackDelay <= 0) return;
        CancelCalls(nameof(Apply));
        CallLater(nameof(Apply), setBackDelay);
    }
}
